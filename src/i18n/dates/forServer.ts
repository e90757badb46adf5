import type { Dayjs } from 'dayjs'
import { dayjs } from './dayjs'
import { type Day, type Moment, readDay } from './days'
import { ApiDMYFormat, ApiTFormat } from './patterns'
import type { DateInput } from './read'

/** The date and time in UTC. A day has no time, and a moment is written so already: both are sent as they are. */
export const getDateApi = (value: Date | Dayjs | number): Moment => dayjs(value).utc().format(ApiTFormat) as Moment

/** The day of a date field or of a date object on this device; empty without one. */
export const getDateApiDMY = (value: DateInput): Day | '' => readDay(value) ?? ''

/** @public */
export function dateForApiDMYToDate(text: string): Date | undefined {
  const day = dayjs(text, ApiDMYFormat, true)
  return day.isValid() ? day.toDate() : undefined
}

/** Sets the time of the given date to midnight. It changes the given object itself. @public */
export function dateRemoveTime(day: Date | null = new Date()): Date | undefined {
  day?.setHours(0, 0, 0, 0)
  return day ?? undefined
}

/** @public */
export const startDateValueOfDay = (value: Dayjs): string => value.startOf('day').format(ApiTFormat)
