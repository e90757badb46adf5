import {
  addDays,
  addMonths,
  type Day,
  type DayBounds,
  dayAt,
  daysInMonth,
  isSameMonth,
  isWithin,
  partsOf,
  todayDay,
  weekdayOf,
} from '@/i18n/dates/days'

interface DayKind {
  readonly isWeekend?: boolean
}

const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const

/** Which days the bank works: by weekday, and the exceptions by date. */
export interface WorkCalendar extends Partial<Readonly<Record<(typeof weekdays)[number], DayKind>>> {
  readonly irregularDaysWithHierarchy?: readonly { readonly date: string; readonly type: DayKind }[]
}

export function isDayOff(day: Day, calendar: WorkCalendar): boolean {
  const exception = calendar.irregularDaysWithHierarchy?.find(({ date }) => date === day)
  const weekday = weekdays[weekdayOf(day)]
  return (exception?.type ?? (weekday && calendar[weekday]))?.isWeekend === true
}

/** What the calendar shows: weeks, or for schedules the days of any month ("month") or of any year ("year"). */
export type CalendarLayout = 'weeks' | 'month' | 'year'

/** A schedule's days have no year, so they are put into this January, or into a year with a 29 February. */
export function placeInLayout(day: Day, layout: CalendarLayout): Day {
  if (layout === 'weeks') return day
  const { month, date } = partsOf(day)
  return layout === 'year' ? dayAt(2000, month, date) : dayAt(partsOf(todayDay()).year, 0, date)
}

type Row<Cell> = readonly Cell[]

function inRows<Cell>(cells: readonly Cell[], length: number): readonly Row<Cell>[] {
  const count = Math.ceil(cells.length / length)
  return Array.from({ length: count }, (_, row) => cells.slice(row * length, (row + 1) * length))
}

/** The rows of a month; its first and last week are filled up with the days around it, or with undefined. */
export function dayRows(month: Day, layout: CalendarLayout): readonly Row<Day | undefined>[] {
  const before = layout === 'weeks' ? weekdayOf(month) : 0
  const days = daysInMonth(month)
  const cells = Array.from({ length: Math.ceil((before + days) / 7) * 7 }, (_, index) =>
    layout === 'weeks' || index < days ? addDays(month, index - before) : undefined,
  )
  return inRows(cells, 7)
}

export function monthRows(month: Day): readonly Row<Day>[] {
  const { year } = partsOf(month)
  return inRows(
    Array.from({ length: 12 }, (_, index) => dayAt(year, index, 1)),
    3,
  )
}

/** With the bank's calendar every working day within the bounds can be picked, also outside of the shown month. */
export function canBePicked(day: Day, month: Day, bounds: DayBounds, calendar?: WorkCalendar): boolean {
  if (!isWithin(day, bounds)) return false
  return calendar ? !isDayOff(day, calendar) : isSameMonth(day, month)
}

/** The day that a key moves the focus to; undefined for keys that don't move it. */
export function dayByKey(day: Day, key: string, withShift: boolean, layout: CalendarLayout): Day | undefined {
  const column = layout === 'weeks' ? weekdayOf(day) : (partsOf(day).date - 1) % 7
  const months = withShift ? 12 : 1
  const moves: Readonly<Record<string, () => Day>> = {
    ArrowLeft: () => addDays(day, -1),
    ArrowRight: () => addDays(day, 1),
    ArrowUp: () => addDays(day, -7),
    ArrowDown: () => addDays(day, 7),
    Home: () => addDays(day, -column),
    End: () => addDays(day, 6 - column),
    PageUp: () => addMonths(day, -months),
    PageDown: () => addMonths(day, months),
  }
  return moves[key]?.()
}

export function monthByKey(month: Day, key: string): Day | undefined {
  const column = partsOf(month).month % 3
  const steps: Readonly<Record<string, number>> = {
    ArrowLeft: -1,
    ArrowRight: 1,
    ArrowUp: -3,
    ArrowDown: 3,
    Home: -column,
    End: 2 - column,
    PageUp: -12,
    PageDown: 12,
  }
  const step = steps[key]
  return step === undefined ? undefined : addMonths(month, step)
}
