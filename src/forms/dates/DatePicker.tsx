/*
 * Draws a grid of days or months and reports what is picked as date texts. The given value is read
 * into `picked`, a click passes through `pick` and a key through `followKey`, and `report` turns
 * the picked days back into texts for the caller. Picks are held in state, so several days or a
 * period can be gathered and reported by the button at the end. The month shown and the focused
 * day are separate state: keys move both without picking anything.
 */
import { type KeyboardEvent, useState } from 'react'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { dayjs } from '@/i18n/dates/dayjs'
import type { DateInput } from '@/i18n/dates/read'
import { localize } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { type CalendarCell, CalendarCells } from './CalendarCells'
import { CalendarHeader, monthName } from './CalendarHeader'
import {
  type CalendarLayout,
  canBePicked,
  dayByKey,
  dayRows,
  monthByKey,
  monthRows,
  placeInLayout,
  type WorkCalendar,
} from './calendarGrid'
import {
  type Day,
  dayBounds,
  dayText,
  isSameMonth,
  limitDay,
  monthStart,
  partsOf,
  readDay,
  todayDay,
  weekdayOf,
} from './days'
import { isBetween, type PickType, pickDay } from './pickedDays'
import './DatePicker.css'

export interface CalendarSettings {
  readonly selectType?: 'day' | 'month' | undefined
  readonly startDate?: DateInput
  readonly endDate?: DateInput
  /** The days of a monthly schedule: 1 to 31, of no certain month. */
  readonly noWeeks?: boolean | undefined
  /** Hides the year; with `noWeeks` these are the days of a yearly schedule. */
  readonly isYear?: boolean | undefined
  /** Marks no weekends; with `customCalendar` its days off can't be picked. */
  readonly customWeekEndLogic?: boolean | undefined
  readonly customCalendar?: WorkCalendar | undefined
  /** `no-header`, `no-day-names`, `hidden` and the caller's own. */
  readonly classModifiers?: Modifier
}

interface CommonProps extends CalendarSettings {
  readonly id?: string | undefined
  /** Reports every tap, not only the button below the calendar. */
  readonly changeAfterPick?: boolean | undefined
  readonly autoFocus?: boolean | undefined
}

interface OneDateProps extends CommonProps {
  readonly type?: 'simple' | undefined
  readonly value?: string | null | undefined
  /**
   * Gets null when no day is picked. Without this handler the calendar ignores taps.
   */
  readonly onChange?: ((date: string | null, picker: { readonly props: OneDateProps }) => void) | undefined
}

interface ManyDatesProps extends CommonProps {
  readonly type: 'multi' | 'period'
  readonly value?: string | readonly string[] | null | undefined
  readonly onChange?: ((dates: readonly string[], picker: { readonly props: ManyDatesProps }) => void) | undefined
}

export type DatePickerProps = OneDateProps | ManyDatesProps

/**
 * `isYear` alone leaves the layout at `weeks` and only hides the year; it changes the layout just
 * together with `noWeeks`.
 */
function layoutOf({ noWeeks = false, isYear = false }: CalendarSettings): CalendarLayout {
  if (!noWeeks) return 'weeks'
  return isYear ? 'year' : 'month'
}

/**
 * A single text is treated as a list of one, and null or undefined as an empty list. Texts that
 * can't be read as a day are dropped silently.
 */
function pickedIn(value: DatePickerProps['value'], layout: CalendarLayout): readonly Day[] {
  const texts = typeof value === 'string' ? [value] : (value ?? [])
  return texts.flatMap(text => {
    const day = readDay(text)
    return day ? placeInLayout(day, layout) : []
  })
}

/**
 * The check of `type` also tells TypeScript which `onChange` it is: several dates go out as a
 * list, a single one as a text or null.
 */
function report(props: DatePickerProps, picked: readonly Day[]) {
  const dates = picked.map(dayText)
  if (props.type === 'multi' || props.type === 'period') props.onChange?.(dates, { props })
  else props.onChange?.(dates[0] ?? null, { props })
}

/** A calendar for one day, several days, a period or months. A picked day is given as "2026-12-31 00:00:00". */
export function DatePicker(props: DatePickerProps) {
  const { value, type = 'simple', selectType = 'day', classModifiers, autoFocus = false } = props
  const { changeAfterPick = type === 'simple', isYear = false, customWeekEndLogic = false } = props
  const layout = layoutOf(props)
  const ofMonths = selectType === 'month'
  const bounds = dayBounds(props.startDate, props.endDate)
  const today = todayDay()

  const [shownValue, setShownValue] = useState(value)
  const [picked, setPicked] = useState(() => pickedIn(value, layout))
  // State is set during the render, so React draws again at once and the old days never appear.
  // The comparison is by identity: a new array with the same dates also resets `picked` and
  // discards days not yet reported, so callers should keep the array stable between renders.
  if (value !== shownValue) {
    setShownValue(value)
    setPicked(pickedIn(value, layout))
  }
  // Computed once, at the first render: the month of the first picked day, or else of today. In
  // the choice of days, today is first brought within the bounds, so that the calendar opens where
  // something can be picked.
  const [month, setMonth] = useState(() =>
    monthStart(placeInLayout(picked[0] ?? (ofMonths ? today : limitDay(today, bounds)), layout)),
  )
  // Undefined until a key or a tap sets it, so the calendar takes no focus by itself unless
  // `autoFocus` is set.
  const [focused, setFocused] = useState<Day>()

  const pick = (day: Day) => {
    if (!props.onChange) return
    const next = pickDay(picked, day, type)
    setFocused(day)
    setPicked(next)
    // Passes `next`, because `picked` still holds the old days until the next render.
    if (changeAfterPick) report(props, next)
  }

  // Keys that lead nowhere, such as Tab, keep their usual effect. For the others the default is
  // prevented, or the arrows would scroll the page as well.
  const followKey = (event: KeyboardEvent, day: Day) => {
    const reached = ofMonths ? monthByKey(day, event.key) : dayByKey(day, event.key, event.shiftKey, layout)
    if (!reached) return
    event.preventDefault()
    // Days are held within the bounds, months are not. The month follows, so the focused cell is
    // among those drawn.
    const next = placeInLayout(ofMonths ? reached : limitDay(reached, bounds), layout)
    setFocused(next)
    setMonth(monthStart(next))
  }

  const drawDay = (day: Day): CalendarCell => {
    // Without `customWeekEndLogic` a given `customCalendar` has no effect on the days.
    const calendar = customWeekEndLogic ? props.customCalendar : undefined
    const isDisabled = !canBePicked(day, month, bounds, calendar)
    const isInPeriod = type === 'period' && isBetween(picked, day)
    const isSelected = picked.includes(day) || isInPeriod
    // The schedule layouts stand for no certain date, so they mark neither today nor weekends.
    const isNow = layout === 'weeks' && day === today
    const marksWeekend = layout === 'weeks' && !customWeekEndLogic
    // Days compare as texts in date order: with 2026-12-01 shown, 2026-11-30 is smaller and gets
    // `prev-month`. The cell's text is the last two characters, here "30". Weekdays above 4 count
    // as the weekend.
    return {
      day,
      text: day.slice(-2),
      label: dayjs(day).format({ weeks: 'D MMMM YYYY, dddd', month: 'D', year: 'D MMMM' }[layout]),
      modifiers: [
        !isSameMonth(day, month) && (day < month ? 'prev-month' : 'next-month'),
        isDisabled && 'disable',
        isNow && 'today',
        marksWeekend && weekdayOf(day) > 4 && 'weekend',
        isSelected && 'active',
        isInPeriod && 'between',
      ],
      isSelected,
      isDisabled,
      isNow,
    }
  }

  // The bounds aren't consulted here, so no month is drawn as disabled.
  const drawMonth = (day: Day): CalendarCell => {
    const isInPeriod = type === 'period' && isBetween(picked, day)
    const isSelected = picked.includes(day) || isInPeriod
    const isNow = isSameMonth(day, today)
    return {
      day,
      text: monthName(day),
      label: dayjs(day).format('MMMM YYYY'),
      modifiers: [isNow && 'today', isSelected && 'active', isInPeriod && 'between'],
      isSelected,
      isDisabled: false,
      isNow,
    }
  }

  // Places without a day stay undefined in their row and are left out of the search for the
  // current cell.
  const rows = ofMonths
    ? monthRows(month).map(months => months.map(drawMonth))
    : dayRows(month, layout).map(days => days.map(day => (day ? drawDay(day) : undefined)))
  const cells = rows.flat().filter(cell => cell !== undefined)
  const ownCells = cells.filter(({ day }) => ofMonths || isSameMonth(day, month))
  // Picks the one cell that Tab leads to: the focused day, else a selected one, today, the first
  // that can be picked, or simply the first. Only the focused day may belong to a neighbouring
  // month. If it is no longer drawn after the month has changed, the next rule applies, so the
  // grid stays reachable.
  const current =
    cells.find(({ day }) => day === focused) ??
    ownCells.find(({ isSelected }) => isSelected) ??
    ownCells.find(({ isNow, isDisabled }) => isNow && !isDisabled) ??
    ownCells.find(({ isDisabled }) => !isDisabled) ??
    ownCells[0]

  const hasYear = !isYear
  const { year } = partsOf(month)
  // Days are titled by month and year, months by the year alone. Hidden parts are false and
  // filtered out, so no stray word or space remains.
  const title = [!ofMonths && monthName(month), hasYear && year].filter(part => part !== false).join(' ')

  return (
    <div id={props.id} className={mergeModifiers('ryx-date-picker', type, classModifiers)}>
      {layout !== 'month' && (
        <CalendarHeader month={month} bounds={bounds} ofYears={ofMonths} hasYear={hasYear} onChange={changeMonth} />
      )}
      <p className="ryx-unseen" role="status">
        {title}
      </p>
      <CalendarCells
        label={title}
        head={!ofMonths && layout === 'weeks' && <DayNames marksWeekend={!customWeekEndLogic} />}
        rows={rows}
        rowClass={ofMonths ? 'ryx-date-picker__quarter' : 'ryx-date-picker__week'}
        cellClass={ofMonths ? 'ryx-date-picker__month' : 'ryx-date-picker__day'}
        isMulti={type !== 'simple'}
        current={current?.day}
        focused={focused}
        autoFocus={autoFocus}
        onKey={followKey}
        onPick={pick}
      />
      {!changeAfterPick && (
        <div className="ryx-date-picker__button-box">
          <Button
            className="ryx-date-picker__button"
            text={localize('components/datePicker/button/select')}
            onClick={() => report(props, picked)}
          />
        </div>
      )}
    </div>
  )
}

// `satisfies` checks the values against `PickType` while keeping their literal types.
DatePicker.TYPE = { SIMPLE: 'simple', MULTI: 'multi', PERIOD: 'period' } as const satisfies Record<string, PickType>
DatePicker.SELECT_TYPE = { DAY: 'day', MONTH: 'month' } as const
