/*
 * Writes file sizes and geographic coordinates as short texts. A file size is converted to bytes,
 * from there to each candidate unit, and the candidate with the shortest number wins and gets its
 * label from the dictionary. Numbers go through `decimalText`, which puts a comma before the
 * fraction, except where the caller asks for a bare number.
 */
import type { TextKey } from '../dictionary'
import { localizeText } from '../translate'
import { decimalText } from './decimal'

export const FILE_SIZES = { BIT: 'BIT', BYTE: 'BYTE', KILOBYTE: 'KILOBYTE', MEGABYTE: 'MEGABYTE' } as const
export type FileSizeUnit = keyof typeof FILE_SIZES

/**
 * Bytes in one of each unit. Conversions go through bytes, so a new unit needs only its size and
 * label here.
 */
const units: Readonly<Record<FileSizeUnit, { readonly bytes: number; readonly label: TextKey }>> = {
  BIT: { bytes: 0.125, label: 'attachments/size/bit' },
  BYTE: { bytes: 1, label: 'attachments/size/byte' },
  KILOBYTE: { bytes: 1024, label: 'attachments/size/kbyte' },
  MEGABYTE: { bytes: 1_048_576, label: 'attachments/size/mbyte' },
}

/** Megabytes with at most two fraction digits: "5", "12,35". */
export const fileSize = (size: number | string): string => decimalText(Number(Number(size).toFixed(2)))

/** Rounded to one fraction digit, or to more if the number would be zero. */
function inUnit(bytes: number, unit: FileSizeUnit): number {
  const exact = bytes / units[unit].bytes
  // The first rounding that is not zero wins: 30 bytes are 0.0293 KB, which is 0 with one digit
  // and 0.03 with two. Below 0.0005 all three are zero, and so is the result.
  const rounded = [10, 100, 1000].map(step => Math.round(exact * step) / step)
  return rounded.find(Boolean) ?? 0
}

interface FileSizeOptions {
  readonly from?: FileSizeUnit
  /**
   * One unit forces the result into it; a list lets the shortest number decide. An empty list
   * means bytes, kilobytes and megabytes, so bits have to be asked for.
   */
  readonly to?: FileSizeUnit | readonly FileSizeUnit[]
  readonly withLabel?: boolean
}

/** The size in the unit that makes the number shortest: "1,5 кб" for 1536. */
export function convertFileSize(
  size: number,
  { from = 'BYTE', to = [], withLabel = true }: FileSizeOptions = {},
): number | string {
  const wanted: readonly FileSizeUnit[] = typeof to === 'string' ? [to] : to
  const targets: readonly FileSizeUnit[] = wanted.length ? wanted : ['BYTE', 'KILOBYTE', 'MEGABYTE']
  // Here the size comes back as a plain number without a label, even if `withLabel` is set.
  if (!size || targets.every(unit => unit === from)) return size

  const [first, ...others] = targets.map(unit => ({ unit, value: inUnit(size * units[from].bytes, unit) }))
  if (!first) return size
  // A tie keeps the earlier unit, so the order of `targets` matters. A zero from a later unit is
  // skipped, because "0" would otherwise win by its length: 10 bytes round to 0 MB. For 5,000,000
  // bytes the texts are "5000000", "4882.8" and "4.8", and megabytes win.
  const best = others.reduce(
    (shortest, next) => (next.value > 0 && `${next.value}`.length < `${shortest.value}`.length ? next : shortest),
    first,
  )
  return withLabel ? localizeText(units[best.unit].label, decimalText(best.value)) : best.value
}

/** 55°45′21″N */
export function coords(value: number, isLongitude = false): string {
  // Each part is cut to a whole number and its remainder passed down: 55.7558 leaves 45.348
  // minutes, and these leave 20.88 seconds, shown as 21.
  const degrees = Math.floor(value)
  const minutes = 60 * (value - degrees)
  const seconds = 60 * (minutes - Math.floor(minutes))
  const twoDigits = (part: number) => String(part).padStart(2, '0')
  return `${degrees}°${twoDigits(Math.floor(minutes))}′${twoDigits(Math.round(seconds))}″${isLongitude ? 'E' : 'N'}`
}
