/*
 * Draws the chosen day's month as a table of weeks, in which each cell reads its own contents from
 * the store. Clicks and arrow keys hand a new day to chooseDay, and the grid follows when the
 * chosen prop changes. A move by key also leaves its target in a ref, from which the layout effect
 * moves the focus to the newly chosen cell.
 */
import { type KeyboardEvent, useLayoutEffect, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { useToday } from '@/core/utils/useToday'
import { dayByKey, dayRows } from '@/forms/dates/calendar/calendarGrid'
import { dayjs } from '@/i18n/dates/dayjs'
import { type Day, isSameMonth, monthStart, todayDay } from '@/i18n/dates/days'
import { dateWithNameOfMonth } from '@/i18n/dates/format'
import { useTranslator } from '@/i18n/localize'
import { CalendarMarkBlock } from './CalendarMarkBlock'
import { chooseDay, selectDayContents, showDayView } from './calendarDays'

interface CellProps {
  readonly day: Day
  readonly chosen: Day
  /**
   * All cells share the grid's handler, which counts from the chosen day and not from the cell's
   * own.
   */
  readonly onKeyDown: (event: KeyboardEvent) => void
}

/** The Tab key reaches only the chosen day. The arrow keys lead to the others. A tap on the chosen day opens it. */
function Cell({ day, chosen, onKeyDown }: CellProps) {
  const translate = useTranslator()
  const { items, mark } = useSelector(selectDayContents)(day)
  // Such days carry their month, for example 31.01 in the grid of February, as the number alone
  // would be ambiguous.
  const isOtherMonth = !isSameMonth(day, chosen)
  // The buttons for the count and the note take the same value, so Tab passes by everything in the
  // other cells.
  const tabIndex = day === chosen ? 0 : -1
  return (
    <td className={mergeModifiers('ryx-month__cell', isOtherMonth && 'other-month', day === chosen && 'active')}>
      <button
        type="button"
        className="ryx-month__day"
        tabIndex={tabIndex}
        aria-pressed={day === chosen}
        aria-current={day === todayDay() ? 'date' : undefined}
        onKeyDown={onKeyDown}
        onClick={() => (day === chosen && items.length > 0 ? showDayView(day) : chooseDay(day))}
      >
        <span aria-hidden="true">{dayjs(day).format(isOtherMonth ? 'DD.MM' : 'DD')}</span>
        <span className="ryx-unseen">{dateWithNameOfMonth(day)}</span>
      </button>
      <div className="ryx-month__signs">
        {items.length > 0 && (
          <button type="button" className="ryx-month__count" tabIndex={tabIndex} onClick={() => showDayView(day)}>
            <span className="ryx-unseen">{translate('transactions/showAll')} </span>
            {items.length}
          </button>
        )}
        {mark && <CalendarMarkBlock day={day} mark={mark} tabIndex={tabIndex} mini />}
      </div>
    </td>
  )
}

/** The weeks of the chosen day's month. */
export function MonthGrid({ chosen }: { readonly chosen: Day }) {
  useToday()
  // An empty place in a row becomes an empty array, which flatMap removes, so the cells below get
  // real days only.
  const weeks = dayRows(monthStart(chosen), 'weeks').map(week => week.flatMap(day => day ?? []))
  const table = useRef<HTMLTableElement>(null)
  // A ref fits here because noting the target must not cause a render by itself.
  const dayToFocus = useRef<Day>(undefined)
  useLayoutEffect(() => {
    // The new cell is already in the document when this runs. The comparison keeps a day chosen by
    // other controls from pulling the focus into the table.
    if (dayToFocus.current === chosen) table.current?.querySelector<HTMLElement>('[aria-pressed="true"]')?.focus()
    // Cleared after each change, so that an old target can't take the focus when its day is chosen
    // again in another way.
    dayToFocus.current = undefined
  }, [chosen])

  const followKey = (event: KeyboardEvent) => {
    dayToFocus.current = dayByKey(chosen, event.key, event.shiftKey, 'weeks')
    // A key that leads to no day keeps its usual effect in the browser.
    if (!dayToFocus.current) return
    // Stops the browser's own response to the key, such as scrolling by an arrow.
    event.preventDefault()
    // The target has to be in the ref before this call, since the effect compares it with the day
    // that results.
    chooseDay(dayToFocus.current)
  }
  return (
    <table ref={table} className="ryx-month" aria-label={dayjs(chosen).format('MMMM YYYY')}>
      <thead>
        <tr>
          {weeks[0]?.map(day => (
            <th key={day} scope="col">
              {dayjs(day).format('dd')}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {weeks.map(week => (
          <tr key={week[0]}>
            {week.map(day => (
              <Cell key={day} day={day} chosen={chosen} onKeyDown={followKey} />
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  )
}
