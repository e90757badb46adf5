/*
 * Describes the bank's days off in the form of the app's own calendar, and uses that calendar's
 * check to find the next working day.
 */
import type { WorkCalendar } from '@/forms/dates/calendar/calendarGrid'
import { isDayOff } from '@/forms/dates/calendar/calendarGrid'
import type { Day } from '@/i18n/dates/days'
import { addDays, dayAt, partsOf } from '@/i18n/dates/days'
import { bankToday } from '../bankTime'

const dayOff = { isWeekend: true }

/** Weekends, and the first days of January. */
export function workCalendar(): WorkCalendar {
  const { year } = partsOf(bankToday())
  // 1 to 8 January of this year and of the next, so that a search begun in late December also
  // meets the coming holidays.
  const holidays = [year, year + 1].flatMap(one => Array.from({ length: 8 }, (_, day) => dayAt(one, 0, day + 1)))
  return {
    saturday: dayOff,
    sunday: dayOff,
    irregularDaysWithHierarchy: holidays.map(date => ({ date, type: dayOff })),
  }
}

/**
 * The given day itself is never the answer: a Friday leads to Monday, or further if that is a
 * holiday.
 */
export function workingDayAfter(day: Day): Day {
  const next = addDays(day, 1)
  return isDayOff(next, workCalendar()) ? workingDayAfter(next) : next
}
