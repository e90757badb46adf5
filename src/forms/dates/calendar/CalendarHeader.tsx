/*
 * Draws the row above a calendar: a button to each side, the month's name and a box for the year.
 * It keeps no month of its own; the buttons and the box compute a target month and hand it to
 * onChange, and the new month comes back as a prop. The title is in a status element, so screen
 * readers hear it after a turn.
 */
import { useState } from 'react'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { addDays, addMonths, type Day, type DayBounds, dayAt, daysInMonth, partsOf } from '@/i18n/dates/days'
import { useTranslator } from '@/i18n/localize'
import { ChevronLeftIcon } from '@/icons/controls/ChevronLeftIcon'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { monthName } from './calendarCells'

interface YearFieldProps {
  readonly month: Day
  readonly onChange: (month: Day) => void
}

/**
 * The box shows the year of the current month, so isEmpty is needed to let the user clear it while
 * typing. Leaving the box brings the year back.
 */
function YearField({ month, onChange }: YearFieldProps) {
  const translate = useTranslator()
  const [isEmpty, setEmpty] = useState(false)
  const parts = partsOf(month)

  const type = (text: string) => {
    const year = Number.parseInt(text, 10)
    setEmpty(Number.isNaN(year))
    // The year is held between 0 and 9999, so "12345" becomes 9999 and "-5" becomes 0. The month
    // stays and the day is the first. A text without a number leaves the calendar where it was.
    if (!Number.isNaN(year)) onChange(dayAt(Math.min(Math.max(year, 0), 9999), parts.month, 1))
  }

  return (
    <input
      className="ryx-date-picker__month-current-year"
      inputMode="numeric"
      autoComplete="off"
      aria-label={translate('components/periodPicker/year')}
      value={isEmpty ? '' : parts.year}
      onChange={event => type(event.target.value)}
      onFocus={event => event.target.select()}
      onBlur={() => setEmpty(false)}
      onKeyDown={event => {
        // Enter would send the form around the calendar.
        if (event.key === 'Enter') event.preventDefault()
      }}
    />
  )
}

interface CalendarHeaderProps {
  readonly title: string
  readonly month: Day
  readonly bounds: DayBounds
  /** Moves by whole years, for a calendar of months. */
  readonly ofYears: boolean
  readonly hasYear: boolean
  readonly onChange: (month: Day) => void
}

export function CalendarHeader({ title, month, bounds, ofYears, hasYear, onChange }: CalendarHeaderProps) {
  const translate = useTranslator()
  const step = ofYears ? 12 : 1
  // A month is out when its last day is before the bounds or its first day after them. With bounds
  // from 2027-01-30, January 2027 ends on the 31st and stays reachable, while December 2026 is
  // refused. Days compare correctly as strings because they are written year first.
  const isOut = (target: Day) => addDays(target, daysInMonth(target) - 1) < bounds.from || target > bounds.to

  const turnButton = (side: 'prev' | 'next') => {
    const target = addMonths(month, side === 'prev' ? -step : step)
    // Months are chosen without bounds.
    const isRefused = !ofYears && isOut(target)
    const name = `ryx-date-picker__month-${side}`
    return (
      <button
        type="button"
        className={mergeClasses(name, isRefused && 'disable')}
        aria-label={translate(`components/datePicker/${side}${ofYears ? 'Year' : 'Month'}`)}
        aria-disabled={isRefused || undefined}
        onClick={() => {
          // aria-disabled leaves the button focusable and clickable, so the refusal has to be
          // repeated here.
          if (!isRefused) onChange(target)
        }}
      >
        {side === 'prev' ? <ChevronLeftIcon /> : <ChevronRightIcon />}
      </button>
    )
  }

  return (
    <div className={mergeModifiers('ryx-date-picker__header', ofYears && 'alone')}>
      {turnButton('prev')}
      <div className="ryx-date-picker__month-current">
        {!ofYears && <span className="ryx-date-picker__month-current-name">{monthName(month)}</span>}
        {hasYear && <YearField month={month} onChange={onChange} />}
        <span className="ryx-unseen" role="status">
          {title}
        </span>
      </div>
      {turnButton('next')}
    </div>
  )
}
