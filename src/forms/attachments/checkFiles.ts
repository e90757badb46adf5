import { keyboardAndCamera } from '@/platform/device/keyboardAndCamera'
import { isNative } from '@/platform/device/platform'
import { tellFileError } from './uploadFiles'

/** The limits of one field; absent or 0 means no limit. Sizes are in megabytes. */
export interface AttachmentSettings {
  /** With or without the dot, in any case. */
  readonly fileExtensions?: readonly string[]
  readonly count?: number
  readonly maxOneFileSize?: number
  readonly maxAllFilesSize?: number
  /** A wide page shows the button besides the drop zone. */
  readonly separateUploadLink?: boolean
  /** The bank's own words for one file that is too large, and for all together. */
  readonly errors?: { readonly errorMaximumFileSize?: string; readonly errorMaximumFileSizes?: string }
}

type Sized = { readonly size?: number }

const megabyte = 1_048_576
const exceeds = (bytes: number, megabytes = 0) => megabytes > 0 && bytes > megabytes * megabyte

/** In the form that a file element expects: ".pdf". */
export const extensionsOf = ({ fileExtensions = [] }: AttachmentSettings) =>
  fileExtensions.map(extension => extension.toLowerCase().replace(/^\.?/, '.'))

/** Why the chosen files can't be added to the attached ones: a key of the dictionary, or the bank's text. */
export function refusalOf(
  chosen: readonly Pick<File, 'name' | 'size'>[],
  attached: readonly Sized[],
  settings: AttachmentSettings,
): string | undefined {
  const { count, maxOneFileSize, maxAllFilesSize, errors } = settings
  const all: readonly Sized[] = [...attached, ...chosen]
  const total = all.reduce((sum, { size = 0 }) => sum + size, 0)
  if (chosen.some(({ size }) => exceeds(size, maxOneFileSize))) {
    return errors?.errorMaximumFileSize || 'attachments/fileMaxSizeExceeded'
  }
  if (exceeds(total, maxAllFilesSize)) return errors?.errorMaximumFileSizes || 'attachments/filesMaxSizeExceeded'
  if (count && all.length > count) return 'attachments/maxFileCountExceeded'
  const allowed = extensionsOf(settings)
  const isAllowed = (name: string) => allowed.includes(/\.[^.]*$/.exec(name.toLowerCase())?.[0] ?? '')
  return allowed.length > 0 && !chosen.every(({ name }) => isAllowed(name)) ? 'attachments/invalidExtension' : undefined
}

/** The body of the upload; undefined if there is none, usually after an alert that says why. */
export async function prepareToAttachFiles(
  chosen: readonly File[],
  attached: readonly Sized[],
  settings: AttachmentSettings,
): Promise<FormData | undefined> {
  const [first] = chosen
  if (!first) return isNative() ? void tellFileError('attachments/selectFileError') : undefined
  const refusal = refusalOf(chosen, attached, settings)
  if (refusal) return void tellFileError(refusal)
  if (isNative() && chosen.length === 1) {
    return keyboardAndCamera
      .createFormDataFromFile(first)
      .catch(() => void tellFileError('attachments/selectFileError'))
  }
  const body = new FormData()
  for (const [position, file] of chosen.entries()) body.append(String(position), file)
  return body
}
