/*
 * Finds the first limit that a chosen picture breaks, going from cheap checks to costly ones. Size
 * and type are read from the file itself; only a file that passes them is decoded to learn its
 * dimensions. On a native platform the decoding is left out, so no dimension is ever refused
 * there.
 */
import { isNative } from '@/platform/device/platform'

export interface PictureLimits {
  /** In bytes. */
  readonly minFileSize?: number
  readonly maxFileSize?: number
  /** In pixels; not checked on a phone. */
  readonly minWidth?: number
  readonly minHeight?: number
  readonly maxWidth?: number
  readonly maxHeight?: number
}

export const resolutionCodes = ['errorMinHeight', 'errorMinWidth', 'errorMaxHeight', 'errorMaxWidth'] as const
export type PictureRefusal =
  (typeof resolutionCodes)[number] | 'errorSmallSize' | 'errorBigSize' | 'errorWrongType' | 'fileError'

/**
 * Both names are accepted: `jpg` allows `image/jpg` and `image/jpeg`. A name that is absent here
 * gives the same type twice, which changes nothing.
 */
const otherTypes: Readonly<Record<string, string>> = { jpg: 'jpeg', bmp: 'x-windows-bmp' }

const typesOf = (names: readonly string[]) =>
  names.map(name => name.toLowerCase()).flatMap(name => [`image/${name}`, `image/${otherTypes[name] ?? name}`])

async function sizeOf(file: File) {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  // The URL has to last until decoding ends; `finally` releases it after a failure too, and the
  // rejection still reaches the caller.
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src))
  return { width: picture.naturalWidth, height: picture.naturalHeight }
}

/** The first error of a picture, or undefined. Rejects if the file can't be read as a picture. */
export async function checkPicture(
  file: File,
  allowedFileTypes: readonly string[],
  { minFileSize = 0, maxFileSize, minWidth = 0, minHeight = 0, maxWidth, maxHeight }: PictureLimits,
): Promise<PictureRefusal | undefined> {
  if (file.size < minFileSize) return 'errorSmallSize'
  if (maxFileSize && file.size > maxFileSize) return 'errorBigSize'
  // An empty type means that the browser doesn't know it, so it is no ground for refusal.
  if (file.type && !typesOf(allowedFileTypes).includes(file.type)) return 'errorWrongType'
  if (isNative()) return undefined
  const { width, height } = await sizeOf(file)
  if (height < minHeight) return 'errorMinHeight'
  if (width < minWidth) return 'errorMinWidth'
  if (maxHeight && height > maxHeight) return 'errorMaxHeight'
  return maxWidth && width > maxWidth ? 'errorMaxWidth' : undefined
}
