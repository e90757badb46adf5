import { dateFromString } from '@/core/utils/dates'
import { dayjs } from '@/i18n/dates/dayjs'
import { ApiDMYFormat } from '@/i18n/dates/patterns'
import type { DateInput } from '@/i18n/dates/read'

/** A day as "2026-12-31", without a time or a zone; days are compared as texts. */
export type Day = string

interface DayParts {
  readonly year: number
  /** From 0. */
  readonly month: number
  readonly date: number
}

export function partsOf(day: Day): DayParts {
  const time = new Date(day)
  return { year: time.getUTCFullYear(), month: time.getUTCMonth(), date: time.getUTCDate() }
}

/** A date past the end of its month becomes a day of the next one. */
export function dayAt(year: number, month: number, date: number): Day {
  const time = new Date(0)
  time.setUTCFullYear(year, month, date)
  return time.toISOString().slice(0, -'T00:00:00.000Z'.length)
}

/** Undefined if the text or the date can't be read. */
export function readDay(value: DateInput): Day | undefined {
  if (value === null || value === undefined || value === '') return undefined
  const date = dateFromString(value)
  return date.isValid() ? date.format(ApiDMYFormat) : undefined
}

/** The format in which calendars and date fields report a day. */
export const dayText = (day: Day): string => `${day} 00:00:00`

export const todayDay = (): Day => dayjs().format(ApiDMYFormat)

export const monthStart = (day: Day): Day => `${day.slice(0, -2)}01`

export const isSameMonth = (first: Day, second: Day): boolean => monthStart(first) === monthStart(second)

export const addDays = (day: Day, count: number): Day => {
  const { year, month, date } = partsOf(day)
  return dayAt(year, month, date + count)
}

export const daysInMonth = (day: Day): number => {
  const { year, month } = partsOf(day)
  return partsOf(dayAt(year, month + 1, 0)).date
}

/** The 31st becomes the last day of a shorter month. */
export function addMonths(day: Day, count: number): Day {
  const { year, month, date } = partsOf(day)
  const target = dayAt(year, month + count, 1)
  return addDays(target, Math.min(date, daysInMonth(target)) - 1)
}

/** From 0 for Monday. */
export const weekdayOf = (day: Day): number => (new Date(day).getUTCDay() + 6) % 7

export interface DayBounds {
  readonly from: Day
  readonly to: Day
}

/** The time of a bound is ignored: its whole day is within the bounds. */
export const dayBounds = (start?: DateInput, end?: DateInput): DayBounds => ({
  from: readDay(start) ?? '0000-01-01',
  to: readDay(end) ?? '9999-12-31',
})

export const isWithin = (day: Day, { from, to }: DayBounds): boolean => day >= from && day <= to

export const limitDay = (day: Day, { from, to }: DayBounds): Day => {
  if (day < from) return from
  return day > to ? to : day
}
