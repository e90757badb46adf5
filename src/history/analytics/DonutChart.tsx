/*
 * Draws the shares of the categories as coloured arcs of a ring, with any content in its middle.
 * Each arc is a full circle of which one dash is visible, moved to where the previous arc ended.
 * The same shares go into the label for screen readers, and without positive values a plain ring
 * is drawn.
 */
import type { ReactNode } from 'react'
import { getFormattedAmount } from '@/i18n/money/amounts'
import type { AnalyticsStatistic } from './OperationsStatistics'

const size = 280
const thickness = 27
/**
 * A stroke spreads equally to both sides of its line. With 126.5 the outer edge lies at 126.5 +
 * 13.5 = 140, just inside the box.
 */
const radius = (size - thickness) / 2
/** Arcs are measured in hundredths of the ring. */
const gap = 0.5

interface DonutChartProps {
  readonly data: readonly AnalyticsStatistic[]
  /** The name of the chart. Screen readers read it out with the shares. */
  readonly name: string
  /** Is shown in the middle of the ring. */
  readonly children: ReactNode
}

export function DonutChart({ data, name, children }: DonutChartProps) {
  // Zero and negative values cannot be arcs, and without them the whole is above zero whenever a
  // share is computed.
  const parts = data.filter(({ value }) => value > 0)
  const whole = parts.reduce((sum, { value }) => sum + value, 0)
  let passed = 0
  // Values of 30 and 10 give shares of 75 and 25, which start at 0 and 75.
  const arcs = parts.map(({ label, color, value }) => {
    const share = (value / whole) * 100
    passed += share
    return { label, color, share, start: passed - share }
  })
  const shares = arcs.map(({ label, share }) => `${label}: ${getFormattedAmount(share, { scale: 0 })} %`)
  // A pathLength of 100 lets dashes be given in shares. The gap is taken from an arc but leaves at
  // least half of it: a share of 0.6 is drawn as 0.3. A lone arc has no gap.
  const ring = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', strokeWidth: thickness, pathLength: 100 }
  return (
    <div className="ryx-donut">
      <svg viewBox={`0 0 ${size} ${size}`} role="img" aria-label={[name, ...shares].join('. ')}>
        {arcs.length === 0 && <circle {...ring} stroke="var(--line)" />}
        {arcs.map(({ label, color, share, start }) => (
          <circle
            key={label}
            {...ring}
            stroke={color}
            strokeDasharray={`${arcs.length > 1 ? Math.max(share - gap, share / 2) : share} 100`}
            strokeDashoffset={-start}
          />
        ))}
      </svg>
      <div className="ryx-donut__middle">{children}</div>
    </div>
  )
}
