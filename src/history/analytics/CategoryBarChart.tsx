/*
 * Draws a row of bars for one category, with one bar for each calculated month. The months are
 * computed here from the function that the parent passes, then the statistic of the label is
 * looked up in each of them. If no month has it, grey-box bars that are hidden from screen readers
 * take the place of the list.
 */
import { useMemo } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { dayjs } from '@/i18n/dates/dayjs'
import { useTranslator } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { monthName } from '../helpers/operationDates'
import type { selectMonthsCalculation } from './analyticsSelectors'

const tallest = 130
const placeholders = [100, 80, 120, 150]

/**
 * The largest value gets the full 130 pixels: of the placeholders, 100 becomes 130 × 100 / 150,
 * about 87. Negative sums are drawn with no height, and the 1 avoids a division by zero if the
 * largest value is 0.
 */
const column = (value: number, values: readonly number[]) => (
  <span className="ryx-bars__column" style={{ height: (tallest * Math.max(0, value)) / (Math.max(...values) || 1) }} />
)

export interface CategoryBarChartProps {
  readonly label: string
  readonly calculateMonths: ReturnType<typeof selectMonthsCalculation>
}

/** The sums of one category in each of the fetched months. */
export function CategoryBarChart({ label, calculateMonths }: CategoryBarChartProps) {
  const translate = useTranslator()
  // The function itself is the factory, so the months are computed again only when the selector
  // hands over another function.
  const months = useMemo(calculateMonths, [calculateMonths])

  // Months without the category stay as undefined, so that the indexes still match those of the
  // months.
  const found = months.map(({ statistics }) => statistics.find(statistic => statistic.label === label))
  if (!found.some(Boolean)) {
    return (
      <div className="ryx-bars" aria-hidden>
        {placeholders.map(value => (
          <span key={value} className="ryx-bars__bar">
            {column(value, placeholders)}
          </span>
        ))}
      </div>
    )
  }
  const values = found.map(statistic => statistic?.value ?? 0)
  // The year is added once the months span more than one, as two Januaries would otherwise look
  // alike.
  const hasYears = new Set(months.map(({ start }) => start.getFullYear())).size > 1
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: a long row is scrolled by keys too
    <ul className="ryx-bars ryx-bars--months" tabIndex={0} aria-label={translate('analytics/byMonths', label)}>
      {months.map(({ start }, index) => (
        <li key={+start} className={mergeModifiers('ryx-bars__bar', dayjs().isSame(start, 'month') && 'active')}>
          <span className="ryx-bars__value">{getFormattedAmount(values[index], { softScale: true })}</span>
          {column(values[index] ?? 0, values)}
          <span>{monthName(start.getMonth() + 1)}</span>
          {hasYears && <span>{start.getFullYear()}</span>}
        </li>
      ))}
    </ul>
  )
}
