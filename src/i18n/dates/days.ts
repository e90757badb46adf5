import type { Dayjs } from 'dayjs'
import { dayjs } from './dayjs'
import { ApiDMYFormat, DATE_API_FULL_FORMAT } from './patterns'
import { type DateInput, getDateValueFromApi, parseDateCrutch } from './read'

/** A day, "2026-12-31". It is the same day in every time zone, so it is never converted; days compare as texts. */
export type Day = `${number}-${number}-${number}`

/** A date and time in UTC, "2026-12-31T21:00:00", which is converted once, where it is shown. */
export type Moment = `${Day}T${string}`

/** What the server writes into a date field: a day or a moment. */
export type ServerDate = Day | Moment

/** A day as date fields and calendars keep it. `readDay` makes a day of it. */
export type FieldDay = `${Day} 00:00:00`

export const isDay = (text: string): text is Day => /^\d{4}-\d\d-\d\d$/.test(text)

/** A value of the server that is not known to be a date. */
export const asServerDate = (value: unknown): ServerDate | undefined =>
  typeof value === 'string' && (isDay(value) || /^\d{4}-\d\d-\d\dT/.test(value)) ? (value as ServerDate) : undefined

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
  return time.toISOString().slice(0, -'T00:00:00.000Z'.length) as Day
}

/** The day on which a moment falls on this device. A day stays itself. */
export const dayOf = (value: ServerDate | Date | Dayjs | number): Day =>
  getDateValueFromApi(value).format(ApiDMYFormat) as Day

/** The day that a field or a text names, whatever its form. Undefined if it can't be read. */
export function readDay(value: DateInput): Day | undefined {
  if (value === null || value === undefined || value === '') return undefined
  const day = parseDateCrutch(value, DATE_API_FULL_FORMAT).format(ApiDMYFormat)
  return isDay(day) ? day : undefined
}

export const fieldDay = (day: Day): FieldDay => `${day} 00:00:00`

/** The present day on this device. Ask for it when it is needed: a tab stays open over midnight. */
export const todayDay = (): Day => dayjs().format(ApiDMYFormat) as Day

export const monthStart = (day: Day): Day => `${day.slice(0, -2)}01` as Day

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
