import type { Modifier } from '@/core/utils/classNames'
import type { DateInput } from '@/i18n/dates/read'
import type { CalendarLayout, WorkCalendar } from './calendarGrid'

/** The settings that date fields pass to their calendar. */
export interface CalendarSettings {
  readonly selectType?: 'day' | 'month' | undefined
  readonly startDate?: DateInput
  readonly endDate?: DateInput
  /** The days of a monthly schedule: 1 to 31, of no certain month. */
  readonly noWeeks?: boolean | undefined
  /** Hides the year; with `noWeeks` these are the days of a yearly schedule. */
  readonly isYear?: boolean | undefined
  /** Marks no weekends; with `customCalendar` the bank's days off can't be picked. */
  readonly customWeekEndLogic?: boolean | undefined
  readonly customCalendar?: WorkCalendar | undefined
  /** `no-header`, `no-day-names`, `hidden` or the caller's own. */
  readonly classModifiers?: Modifier<'hidden' | 'no-day-names' | 'no-header'>
}

export function layoutOf({ noWeeks = false, isYear = false }: CalendarSettings): CalendarLayout {
  if (!noWeeks) return 'weeks'
  return isYear ? 'year' : 'month'
}
