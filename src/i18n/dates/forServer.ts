import type { Dayjs } from 'dayjs'
import { dayjs } from './dayjs'
import { ApiDMYFormat, ApiTFormat } from './patterns'
import { type DateInput, parseDateCrutch } from './read'

/** The date and time in UTC. */
export const getDateApi = (value: DateInput): string => (value ? parseDateCrutch(value).utc().format(ApiTFormat) : '')

export const getDateApiDMY = (value: DateInput): string => (value ? parseDateCrutch(value).format(ApiDMYFormat) : '')

export function dateForApiDMYToDate(text: string): Date | undefined {
  const day = dayjs(text, ApiDMYFormat, true)
  return day.isValid() ? day.toDate() : undefined
}

/** Sets the time of the given date to midnight. It changes the given object itself. */
export function dateRemoveTime(day: Date | null = new Date()): Date | undefined {
  day?.setHours(0, 0, 0, 0)
  return day ?? undefined
}

export const startDateValueOfDay = (value: Dayjs): string => value.startOf('day').format(ApiTFormat)
