/*
 * Holds the state of a calendar: the picked days, the month on view and the day that has the
 * keyboard focus. The value is read into picked days, pickDay works out the result of each tap,
 * and report turns it back into texts for the owner. Cells are computed anew on each render from
 * this state, then drawn by CalendarTable, which sends taps and keys back here. Days that come in,
 * are reached by keys or are turned to pass through placeInLayout, so they fit the layout being
 * shown.
 */
import { type KeyboardEvent, useState } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { type Day, dayBounds, fieldDay, limitDay, monthStart, partsOf, readDay, todayDay } from '@/i18n/dates/days'
import { localize, useTranslator } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { CalendarHeader } from './CalendarHeader'
import { CalendarTable } from './CalendarTable'
import { dayCells, entryOf, monthCells, monthName } from './calendarCells'
import { type CalendarLayout, dayByKey, monthByKey, placeInLayout } from './calendarGrid'
import { type CalendarSettings, layoutOf } from './calendarSettings'
import { type PickType, pickDay } from './pickedDays'
import './DatePicker.css'

interface CommonProps extends CalendarSettings {
  readonly id?: string | undefined
  /** Reports every tap. Otherwise a button below the calendar reports what is picked. */
  readonly changeAfterPick?: boolean | undefined
  readonly autoFocus?: boolean | undefined
}

interface OneDateProps extends CommonProps {
  readonly type?: 'simple' | undefined
  readonly value?: string | null | undefined
  readonly onChange?: ((date: string | null, picker: { readonly props: DatePickerProps }) => void) | undefined
}

interface ManyDatesProps<Type extends 'multi' | 'period'> extends CommonProps {
  readonly type: Type
  readonly value?: string | readonly string[] | null | undefined
  readonly onChange?: ((dates: readonly string[], picker: { readonly props: DatePickerProps }) => void) | undefined
}

/**
 * The type decides what onChange receives: a list for several days or a period, otherwise one text
 * or null.
 */
export type DatePickerProps = OneDateProps | ManyDatesProps<'multi'> | ManyDatesProps<'period'>

/**
 * A single text counts as a list of one, and null or undefined as an empty list. Texts that are no
 * date are dropped without an error, so the result can be shorter than the value.
 */
function pickedIn(value: DatePickerProps['value'], layout: CalendarLayout): readonly Day[] {
  const texts = typeof value === 'string' ? [value] : (value ?? [])
  return texts.flatMap(text => {
    const day = readDay(text)
    return day ? placeInLayout(day, layout) : []
  })
}

/**
 * The days go out in the order they are held. A period with just one end picked is reported as a
 * list of one, so the owner has to expect that length. With nothing picked, one day becomes null
 * and the other types an empty list.
 */
function report(props: DatePickerProps, picked: readonly Day[]) {
  const dates = picked.map(fieldDay)
  if (props.type === 'multi' || props.type === 'period') props.onChange?.(dates, { props })
  else props.onChange?.(dates[0] ?? null, { props })
}

/**
 * Monday comes first, in step with the rows of the grid, so columns 5 and 6 are Saturday and
 * Sunday.
 */
const dayNameKeys = (['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const).map(
  day => `components/datePicker/day/${day}` as const,
)

const DayNames = ({ marksWeekend }: { readonly marksWeekend: boolean }) => (
  <thead>
    <tr>
      {dayNameKeys.map((key, column) => (
        <th
          key={key}
          scope="col"
          className={mergeModifiers('ryx-date-picker__day-name', marksWeekend && column > 4 && 'weekend')}
        >
          {localize.lowerCase(key)}
        </th>
      ))}
    </tr>
  </thead>
)

/** A calendar for one day, several days, a period, or for months. A day is given as "2026-12-31 00:00:00". */
export function DatePicker(props: DatePickerProps) {
  const { value, type = 'simple', selectType = 'day', isYear = false, classModifiers, autoFocus = false } = props
  // One day is reported at once by default, while several days and periods wait for the button. An
  // explicit false gives the button to a single day too.
  const { changeAfterPick = type === 'simple' } = props
  const translate = useTranslator()
  const layout = layoutOf(props)
  const ofMonths = selectType === 'month'
  const hasWeeks = !ofMonths && layout === 'weeks'
  const bounds = dayBounds(props.startDate, props.endDate)

  const [shownValue, setShownValue] = useState(value)
  const [picked, setPicked] = useState(() => pickedIn(value, layout))
  // A new value from the owner replaces the picks during render, before the old ones can be
  // painted. Arrays are compared by identity, so an owner that builds a new array on each render
  // discards picks that were not reported yet.
  if (value !== shownValue) {
    setShownValue(value)
    setPicked(pickedIn(value, layout))
  }
  // Computed once, on mount: the month of the first picked day, or else of today moved into the
  // bounds. A later value does not turn the calendar away from the month the user is looking at.
  const [month, setMonth] = useState(() => monthStart(picked[0] ?? placeInLayout(limitDay(todayDay(), bounds), layout)))
  const [focused, setFocused] = useState<Day>()

  // Without onChange the calendar only shows its days, so a tap changes nothing. The report uses
  // `next`, because `picked` still holds the old days until the next render.
  const pick = (day: Day) => {
    if (!props.onChange) return
    const next = pickDay(picked, day, type)
    setPicked(next)
    setFocused(day)
    if (changeAfterPick) report(props, next)
  }

  const followKey = (event: KeyboardEvent, day: Day) => {
    const reached = ofMonths ? monthByKey(day, event.key) : dayByKey(day, event.key, event.shiftKey, layout)
    // Keys without a meaning here, such as Tab or a letter, keep their usual effect. For the
    // others the default is prevented, so the page does not scroll as well.
    if (!reached) return
    event.preventDefault()
    const next = placeInLayout(ofMonths ? reached : limitDay(reached, bounds), layout)
    // Both states change in one render. The new month therefore already contains the focused cell
    // when CalendarTable looks for it: ArrowDown on 2026-12-31 shows January and focuses the 7th.
    setFocused(next)
    setMonth(monthStart(next))
  }

  const turnTo = (target: Day) => {
    // A remembered day may not be in the new month, which would leave no cell for the Tab key.
    // Clearing it lets entryOf choose one, and the focus stays on the header.
    setFocused(undefined)
    setMonth(placeInLayout(target, layout))
  }

  const shown = { month, picked, type, bounds, settings: props }
  const rows = ofMonths ? monthCells(shown) : dayCells(shown)
  // A calendar of days gives "декабрь 2026", a yearly schedule just "декабрь" and a calendar of
  // months just "2026"; trim removes the space beside an empty part.
  const titleParts = [ofMonths ? '' : monthName(month), isYear ? '' : partsOf(month).year]
  const title = layout === 'month' ? translate('components/periodPicker/month') : titleParts.join(' ').trim()

  return (
    <div id={props.id} className={mergeModifiers('ryx-date-picker', type, classModifiers)}>
      {layout !== 'month' && (
        <CalendarHeader
          title={title}
          month={month}
          bounds={bounds}
          ofYears={ofMonths}
          hasYear={!isYear}
          onChange={turnTo}
        />
      )}
      <div className={mergeModifiers('ryx-date-picker__room', hasWeeks && 'weeks')}>
        <CalendarTable
          label={title}
          head={hasWeeks && <DayNames marksWeekend={!props.customWeekEndLogic} />}
          rows={rows}
          cellClass={ofMonths ? 'ryx-date-picker__month' : 'ryx-date-picker__day'}
          entry={focused ?? entryOf(rows, month, ofMonths)}
          focused={focused}
          autoFocus={autoFocus}
          onKey={followKey}
          onPick={pick}
        />
      </div>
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

// `satisfies` checks these values against PickType while keeping them literal, so they can be
// passed as `type`.
DatePicker.TYPE = { SIMPLE: 'simple', MULTI: 'multi', PERIOD: 'period' } as const satisfies Record<string, PickType>
DatePicker.SELECT_TYPE = { DAY: 'day', MONTH: 'month' } as const
