import { dayjs } from '@/i18n/dates/dayjs'
import { type Day, dayBounds, partsOf, readDay, todayDay } from '@/i18n/dates/days'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import type { DateInput } from '@/i18n/dates/read'
import type { FormMessage } from '../validation/validate'

/** Which part of a date a field is about: the day of any month, the day and month of any year, or all of it. */
export type DateType = 'day' | 'month' | undefined

const patternOf = (type: DateType) => ({ day: 'DD', month: 'DD.MM', full: DATE_ONLY_FORMAT })[type ?? 'full']

/** Completes a part of a date as the schedules' calendars do: with January, or with a leap year. */
function complete(text: string, type: DateType): string {
  if (type === 'day' && /^\d\d$/.test(text)) return `${text}.01.${partsOf(todayDay()).year}`
  return type === 'month' && /^\d\d\.\d\d$/.test(text) ? `${text}.2000` : text
}

export const readFieldValue = (value: string | null | undefined, type: DateType): Day | undefined =>
  readDay(complete(value ?? '', type))

export const showDay = (day: Day, type?: DateType): string => dayjs(day).format(patternOf(type))

/** The typed text as a date, which may be invalid. */
export const readTyped = (text: string, type: DateType) => dayjs(complete(text, type), DATE_ONLY_FORMAT, true)

interface DateLimits {
  readonly dateType?: DateType
  readonly startDate?: DateInput
  readonly endDate?: DateInput
}

/** What is wrong with the value of a date field, which keeps also a text that is no date. */
export function wrongDate(value: string | null | undefined, limits: DateLimits = {}): FormMessage | undefined {
  // A part of it is hidden by the server.
  if (!value || value.includes('*')) return undefined
  const day = readFieldValue(value, limits.dateType)
  // "15 марта 1990" is a date, but not one that the field reads.
  if (!day && /\p{L}/u.test(value)) return 'validator/wrongValue'
  const withZeros = value.replace(/\b\d\b/g, '0$&')
  if (!day && readFieldValue(withZeros, limits.dateType)) return ['validator/dateWithoutZeros', withZeros]
  if (!day) return value.includes('_') ? 'validator/minLengthWithMaskChar' : 'validator/noSuchDate'
  const { from, to } = dayBounds(limits.startDate, limits.endDate)
  if (day < from) return ['validator/tooEarly', showDay(from)]
  return day > to ? ['validator/tooLate', showDay(to)] : undefined
}
