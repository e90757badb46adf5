/*
 * Turns the state of a calendar into rows of cells that are ready to draw, with texts, marks and
 * flags. The grid functions supply the days, dayCells or monthCells describes each one, and
 * selectionMarks decides for both what is picked. entryOf then reads the finished rows to find
 * where the Tab key enters. Nothing is stored here.
 */
import type { Modifier } from '@/core/utils/classNames'
import { dayjs } from '@/i18n/dates/dayjs'
import { type Day, type DayBounds, isSameMonth, todayDay, weekdayOf } from '@/i18n/dates/days'
import { canBePicked, dayRows, monthRows } from './calendarGrid'
import { type CalendarSettings, layoutOf } from './calendarSettings'
import type { PickType } from './pickedDays'

export interface CalendarCell {
  readonly day: Day
  readonly text: string
  /** The text for screen readers. */
  readonly label: string
  readonly modifiers: Modifier<string>
  readonly isSelected: boolean
  readonly isDisabled: boolean
  readonly isNow: boolean
}

/** Undefined fills the last row after the last day of a schedule's month. */
export type CalendarRows = readonly (readonly (CalendarCell | undefined)[])[]

interface ShownCalendar {
  readonly month: Day
  readonly picked: readonly Day[]
  readonly type: PickType
  readonly bounds: DayBounds
  readonly settings: CalendarSettings
}

/**
 * A week layout also shows days of the neighbouring months, so its labels name the month, year and
 * weekday. Schedules name no year, as they are not tied to one.
 */
const labelPatterns = { weeks: 'D MMMM YYYY, dddd', month: 'D', year: 'D MMMM' } as const

export const monthName = (month: Day): string => dayjs(month).format('MMMM')

function selectionMarks({ picked, type }: ShownCalendar, day: Day) {
  // Two different ends make a range. One day, or the same day twice, leaves both names undefined
  // and is matched by `includes` or not at all.
  const [start, end] = type === 'period' && picked[0] !== picked[1] ? picked : []
  // The ends must be in ascending order for this to hold. From 2026-12-29 to 2027-01-02, the 31st
  // is "between" and 2 January is "end".
  const isInPeriod = start !== undefined && end !== undefined && start <= day && day <= end
  const isSelected = isInPeriod || picked.includes(day)
  const place = day === start ? 'start' : day === end ? 'end' : 'between'
  return { isSelected, marks: [isSelected && 'active', isInPeriod && place] }
}

export function dayCells(calendar: ShownCalendar): CalendarRows {
  const { month, bounds, settings } = calendar
  const { customWeekEndLogic = false, customCalendar } = settings
  const layout = layoutOf(settings)
  const today = todayDay()

  const cellOf = (day: Day): CalendarCell => {
    const isOutside = !isSameMonth(day, month)
    // Without customWeekEndLogic the custom calendar is ignored, even if one is given.
    const isDisabled = !canBePicked(day, month, bounds, customWeekEndLogic ? customCalendar : undefined)
    // The days of a schedule stand for no real date, so today and weekends are marked in the week
    // layout alone.
    const isNow = layout === 'weeks' && day === today
    const isWeekend = layout === 'weeks' && !customWeekEndLogic && weekdayOf(day) > 4
    const { isSelected, marks } = selectionMarks(calendar, day)
    return {
      day,
      text: day.slice(-2),
      label: dayjs(day).format(labelPatterns[layout]),
      modifiers: [
        isOutside && (day < month ? 'prev-month' : 'next-month'),
        isDisabled && 'disable',
        isNow && 'today',
        isWeekend && 'weekend',
        ...marks,
      ],
      isSelected,
      isDisabled,
      isNow,
    }
  }
  return dayRows(month, layout).map(days => days.map(day => (day ? cellOf(day) : undefined)))
}

/**
 * Bounds are not applied to months: each cell is open, in line with the header, which turns years
 * freely.
 */
export function monthCells(calendar: ShownCalendar): CalendarRows {
  const today = todayDay()

  const cellOf = (month: Day): CalendarCell => {
    const isNow = isSameMonth(month, today)
    const { isSelected, marks } = selectionMarks(calendar, month)
    return {
      day: month,
      text: monthName(month),
      label: dayjs(month).format('MMMM YYYY'),
      modifiers: [isNow && 'today', ...marks],
      isSelected,
      isDisabled: false,
      isNow,
    }
  }
  return monthRows(calendar.month).map(months => months.map(cellOf))
}

/** The day that the Tab key moves the focus to: a selected one, else today, else the first that can be picked. */
export function entryOf(rows: CalendarRows, month: Day, ofMonths: boolean): Day | undefined {
  // Days of the neighbouring months are left out, so a picked 31 December does not take the Tab
  // key while January is shown.
  const cells = rows.flat().filter(cell => cell !== undefined && (ofMonths || isSameMonth(cell.day, month)))
  const open = cells.filter(cell => cell?.isDisabled === false)
  // A selected day wins even if it is disabled. If no day is open, the first cell is used, so the
  // keyboard can still enter the table.
  const entry = cells.find(cell => cell?.isSelected) ?? open.find(cell => cell?.isNow) ?? open[0] ?? cells[0]
  return entry?.day
}
