import type { Dayjs } from 'dayjs'
import { dayjs } from './dayjs'
import type { Moment } from './days'

/** Whatever can be read as a date. */
export type DateInput = string | number | Date | Dayjs | null | undefined

/** What has a time, and so may be converted to another time zone. */
export type MomentInput = Moment | number | Date | Dayjs | null | undefined

const usualDayLength = 'DD.MM.YYYY'.length

const usualPatterns = ['YYYY.MM.DD', 'DD.MM.YYYY', 'DD-MM-YYYY', 'DD.MM.YYYY HH:mm:ss']
const rfc2822 = /^([A-Z][a-z]{2}, )?\d{1,2} [A-Z][a-z]{2} \d{4} /

/** Checked here, since the library would read 31 February as 2 March. */
function beginsWithIsoDate(text: string): boolean {
  const day = text.slice(0, 10)
  return /^\d{4}-\d\d-\d\d$/.test(day) && String(new Date(day).toJSON()).startsWith(day)
}

/**
 * Reads a date text: first as a whole, then, unless `strict`, by a pattern that covers only its beginning.
 * The browser's own parsing is not used: it reads 05.12.2024 as the 12th of May.
 * A missing value is the current time; a text that is no date gives an invalid date.
 */
export function parseDateCrutch(
  value: DateInput,
  extraPattern?: string | null,
  strict = false,
  mode: 'local' | 'utc' = 'local',
): Dayjs {
  const read = mode === 'utc' ? dayjs.utc : dayjs
  if (typeof value !== 'string') return read(value)
  const text = value.trim()
  if (beginsWithIsoDate(text) || rfc2822.test(text)) return read(text)

  const patterns = extraPattern ? [...usualPatterns, extraPattern] : usualPatterns
  for (const pattern of patterns) {
    const date = read(text, pattern, true)
    if (date.isValid()) return date
  }
  if (!strict) {
    for (const pattern of patterns) {
      const date = read(text.slice(0, pattern.length), pattern, true)
      if (date.isValid()) return date
    }
  }
  return read(null)
}

/** The server writes date-times in UTC without saying so. A day without a time begins at midnight wherever it is read. */
export function getDateValueFromApi(value: DateInput, toLocal = true): Dayjs {
  const isDay = typeof value === 'string' && value.trim().length === usualDayLength
  const date = parseDateCrutch(value ?? null, undefined, true, isDay && toLocal ? 'local' : 'utc')
  return toLocal ? date.local() : date
}

/** "+03:00" for "GMT+03:00". */
export const timeZone = (zone: string | undefined): string | undefined => (zone ? zone.split('GMT')[1] : zone)

/** Reads a text that has a time but no time zone as UTC. */
export const prepareDateString = (text: string): Dayjs =>
  parseDateCrutch(/\dT(?!.*(Z|[+-]\d\d))/.test(text) ? `${text}Z` : text)

/** @public */
export const getDateEvelopedWithZulu = (text: string): Date => prepareDateString(text).toDate()

export const removeZuluForServer = <Text extends string>(text: Text): Text => text.replace('Z', '') as Text
