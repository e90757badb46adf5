import type { Dayjs } from 'dayjs'
import { dayjs } from '@/i18n/dates/dayjs'
import { DATE_API_FULL_FORMAT } from '@/i18n/dates/patterns'
import { type DateInput, parseDateCrutch } from '@/i18n/dates/read'

const periodStarts: Readonly<Record<string, (end: Dayjs) => Dayjs>> = {
  threeDays: end => end.subtract(3, 'day'),
  thisWeek: end => end.subtract(7, 'day'),
  lastWeek: end => end.subtract(14, 'day'),
  thisMonth: end => end.subtract(1, 'month'),
  lastMonth: end => end.subtract(2, 'month'),
  lastNinetyDays: end => end.subtract(90, 'day'),
  lastThreeMonth: end => end.subtract(3, 'month'),
  lastFourMonth: end => end.subtract(4, 'month'),
  lastYear: end => end.subtract(1, 'year'),
  startOfCurrentMonth: end => end.startOf('month'),
  endOfCurrentMonth: end => end.endOf('month'),
}

/** The start of a named period that ends at the given date. For an unknown name it is the date itself. */
export function dateShift(period: string, end: DateInput = new Date()): Dayjs {
  const start = Object.hasOwn(periodStarts, period) ? periodStarts[period] : undefined
  return start ? start(dayjs(end)) : dayjs(end)
}

/** The form in which date fields and calendars keep a date. */
export const dateToString = (date: DateInput): string => (date ? dayjs(date).format(DATE_API_FULL_FORMAT) : '')

export const dateFromString = (text: DateInput, strict = false, pattern: string = DATE_API_FULL_FORMAT): Dayjs =>
  parseDateCrutch(text ?? null, pattern, strict)

/** Whole calendar days from one date to another. */
export const dateDiffInDays = (from: DateInput, to: DateInput): number =>
  dayjs(to).startOf('day').diff(dayjs(from).startOf('day'), 'day')

/** A card is good until the end of the day it expires on. */
export function cardExpireStatus(card?: { readonly expirationDate?: string | null }): '' | 'expires' | 'expired' {
  if (!card?.expirationDate) return ''
  const [day, month, year] = card.expirationDate.split(/[.:\s]+/).map(Number)
  const left = dayjs(new Date(year ?? 0, (month ?? 0) - 1, day)).diff(dayjs(), 'day')
  if (left < 0) return 'expired'
  return left < 30 ? 'expires' : ''
}
