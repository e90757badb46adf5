import type { Dayjs } from 'dayjs'
import { dayjs } from './dayjs'
import type { Day } from './days'
import { DATE_ONLY_FORMAT, TIME_ONLY_WITHOUT_SECONDS } from './patterns'
import { type DateInput, getDateValueFromApi, type MomentInput, parseDateCrutch } from './read'

/** A server date in the device's time zone. */
export const date = (value: Day | MomentInput, pattern?: string): string =>
  value ? getDateValueFromApi(value).format(pattern || DATE_ONLY_FORMAT) : ''

const asWritten = (value: DateInput, pattern: string): string =>
  value ? getDateValueFromApi(value, false).format(pattern) : ''

/** A server date as the server wrote it, not converted to the device's time zone. */
export const serverDate = (value: DateInput): string => asWritten(value, DATE_ONLY_FORMAT)
export const semiServerDate = (value: DateInput): string => asWritten(value, 'MM.YYYY')
export const credServerDate = (value: DateInput): string => asWritten(value, 'DD.MM')
/** @public */
export const serverTime = (value: DateInput): string => asWritten(value, TIME_ONLY_WITHOUT_SECONDS)
/** "12 марта 2024" for "2024-03-12 21:30:00". */
export const cardExpiryDay = (value: string | undefined): string => asWritten(value?.split(' ')[0], 'D MMMM YYYY')

export const formatDateValue = (value: DateInput, pattern: string): string =>
  value ? parseDateCrutch(value, pattern).format(pattern) : ''

export const dateWithNameOfMonth = (value: DateInput): string => formatDateValue(value, 'D MMMM YYYY')

/** The day that `serverDate` shows, or `date` with `converted`, as a date object. */
export function dateValue(value: Day | MomentInput, pattern?: string, converted = false): Dayjs | undefined {
  const shownPattern = (converted && pattern) || DATE_ONLY_FORMAT
  const shown = dayjs(converted ? date(value, shownPattern) : serverDate(value), shownPattern, true)
  return shown.isValid() ? shown : undefined
}

/** "Сегодня в 9:05". Days other than yesterday, today and tomorrow are written in full. */
export const calendarDate = (value: Day | MomentInput, pattern?: string, converted?: boolean): string =>
  dateValue(value, pattern, converted)?.calendar() ?? ''

/** The given parts of the local time: `['h', 'm']` gives "09:05". */
export function getTime(value: string | number | Date, parts: readonly ('h' | 'm' | 's')[]): string {
  const time = dayjs(value)
  return parts.map(part => time.format({ h: 'HH', m: 'mm', s: 'ss' }[part])).join(':')
}

/** How many years, months and days before today the preset periods begin. */
const periods = {
  today: [0, 0, 0],
  threeDays: [0, 0, 3],
  thisWeek: [0, 0, 7],
  lastWeek: [0, 0, 14],
  thisMonth: [0, 1, 0],
  lastMonth: [0, 2, 0],
  lastNinetyDays: [0, 0, 90],
  lastThreeMonth: [0, 3, 0],
  lastYear: [1, 0, 0],
} as const

export type PeriodName = keyof typeof periods

const isPeriodName = (name: string): name is PeriodName => Object.hasOwn(periods, name)

/** The first day of a preset period that ends today. If its month has no such day, it is in the next month. */
export function getDate(period: string | undefined, pattern?: string): string | false {
  if (!period || !isPeriodName(period)) return false
  const [years, months, days] = periods[period]
  const today = new Date()
  return date(new Date(today.getFullYear() - years, today.getMonth() - months, today.getDate() - days), pattern)
}
