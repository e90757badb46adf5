/*
 * Turns a period into short text and shows it on a chip, which falls back to a general title and
 * loses its active look when neither end is set.
 */
import type { Dayjs } from 'dayjs'
import { useEffect, useRef } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { dateFromString } from '@/core/utils/dates'
import { dayjs } from '@/i18n/dates/dayjs'
import { Text } from '@/i18n/localize'
import { monthName } from '../helpers/operationDates'
import type { Period } from './operationsFilter'

/** "1–26 дек", "26 ноя – 26 дек", or a period with one end: "26 ноя –". */
export function shownPeriod({ dateStart, dateEnd }: Partial<Period>): string | undefined {
  const start = dateStart ? dateFromString(dateStart) : undefined
  const end = dateEnd ? dateFromString(dateEnd) : undefined
  const show = (day: Dayjs | undefined) => {
    if (!day) return ''
    // The current year is left out, so the same day reads differently once the year has changed.
    const year = day.isSame(dayjs(), 'year') ? '' : ` ${day.year()}`
    // Day.js counts months from 0, so December is 11 and goes to `monthName` as 12.
    return `${day.date()} ${monthName(day.month() + 1, true)}${year}`
  }
  if (!start && !end) return undefined
  // `isSame` with 'month' compares the year too, so December of two different years takes the long
  // form. In the short form the month and any year come from the end alone. `trim` removes the
  // space left by a missing end.
  return end && start?.isSame(end, 'month') ? `${start.date()}–${show(end)}` : `${show(start)} – ${show(end)}`.trim()
}

interface PeriodChipProps {
  readonly period: Partial<Period>
  readonly onClick: () => void
}

/** Shows the period of a list among its quick filters. A tap opens the choice of another one. */
export function PeriodChip({ period, onClick }: PeriodChipProps) {
  const text = shownPeriod(period)
  const chip = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    if (text) chip.current?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }, [text])
  return (
    <button
      ref={chip}
      type="button"
      aria-haspopup="dialog"
      className={mergeModifiers('ryx-chips__chip', text && 'active')}
      onClick={onClick}
    >
      {text ?? <Text k="history/title/datePeriod" />}
    </button>
  )
}
