import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import type { Day } from '@/i18n/dates/days'
import type { CalendarCell, CalendarRows } from './calendarCells'

interface CalendarTableProps {
  readonly label: string
  /** The row above the cells. */
  readonly head?: ReactNode
  readonly rows: CalendarRows
  readonly cellClass: string
  /** The day that the Tab key moves the focus to. */
  readonly entry: Day | undefined
  /** The day that was reached with the arrow keys; it takes the focus. */
  readonly focused: Day | undefined
  readonly autoFocus: boolean
  readonly onKey: (event: KeyboardEvent, day: Day) => void
  readonly onPick: (day: Day) => void
}

const focusEntry = (grid: HTMLElement | null, options?: FocusOptions) =>
  grid?.querySelector<HTMLElement>('[tabindex="0"]')?.focus(options)

/** A table of days or months, in which the arrow keys move the focus. */
export function CalendarTable({
  label,
  head,
  rows,
  cellClass,
  entry,
  focused,
  autoFocus,
  onKey,
  onPick,
}: CalendarTableProps) {
  const grid = useRef<HTMLTableElement>(null)
  useLayoutEffect(() => {
    if (autoFocus) focusEntry(grid.current, { preventScroll: true })
  }, [autoFocus])
  useLayoutEffect(() => {
    if (focused) focusEntry(grid.current)
  }, [focused])

  const drawCell = ({ day, text, modifiers, isSelected, isDisabled, isNow, ...cell }: CalendarCell) => (
    <td key={day}>
      <button
        type="button"
        className={mergeModifiers(cellClass, modifiers)}
        tabIndex={day === entry ? 0 : -1}
        aria-label={cell.label}
        aria-pressed={isSelected}
        aria-disabled={isDisabled || undefined}
        aria-current={isNow ? 'date' : undefined}
        onKeyDown={event => onKey(event, day)}
        onClick={() => {
          if (!isDisabled) onPick(day)
        }}
      >
        {text}
      </button>
    </td>
  )

  return (
    // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: the arrow keys move in this table
    <table ref={grid} role="grid" aria-label={label} className="ryx-date-picker__body">
      {head}
      <tbody>
        {rows.map((cells, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows of every month are the same
          <tr key={row}>{cells.map(cell => cell && drawCell(cell))}</tr>
        ))}
      </tbody>
    </table>
  )
}
