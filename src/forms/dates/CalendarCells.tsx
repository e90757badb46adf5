import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import type { Day } from './days'

export interface CalendarCell {
  readonly day: Day
  readonly text: string
  /** What a screen reader says. */
  readonly label: string
  readonly modifiers: Modifier
  readonly isSelected: boolean
  readonly isDisabled: boolean
  readonly isNow: boolean
}

interface CalendarCellsProps {
  readonly label: string
  /** The row above the cells. */
  readonly head?: ReactNode
  readonly rows: readonly (readonly (CalendarCell | undefined)[])[]
  readonly rowClass: string
  readonly cellClass: string
  readonly isMulti: boolean
  /** Where the Tab key leads. */
  readonly current: Day | undefined
  /** Takes the focus: a day that a key has led to. */
  readonly focused: Day | undefined
  readonly autoFocus: boolean
  readonly onKey: (event: KeyboardEvent, day: Day) => void
  readonly onPick: (day: Day) => void
}

/** Days or months in a grid that the arrow keys walk through. */
export function CalendarCells({
  label,
  head,
  rows,
  rowClass,
  cellClass,
  isMulti,
  current,
  focused,
  autoFocus,
  onKey,
  onPick,
}: CalendarCellsProps) {
  const grid = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (!focused && !autoFocus) return
    grid.current?.querySelector<HTMLElement>('[tabindex="0"]')?.focus({ preventScroll: !focused })
  }, [focused, autoFocus])

  const drawCell = ({ day, text, modifiers, isSelected, isDisabled, isNow, ...cell }: CalendarCell) => (
    <button
      key={day}
      type="button"
      // biome-ignore lint/a11y/useSemanticElements: a table's cell can't be pressed
      role="gridcell"
      className={mergeModifiers(cellClass, modifiers)}
      tabIndex={day === current ? 0 : -1}
      aria-label={cell.label}
      aria-selected={isSelected}
      aria-disabled={isDisabled || undefined}
      aria-current={isNow ? 'date' : undefined}
      onKeyDown={event => onKey(event, day)}
      onClick={() => {
        if (!isDisabled) onPick(day)
      }}
    >
      {text}
    </button>
  )

  return (
    // biome-ignore lint/a11y/useSemanticElements: see the cells
    <div ref={grid} role="grid" aria-label={label} aria-multiselectable={isMulti} className="ryx-date-picker__body">
      {head}
      {rows.map((cells, row) => (
        // biome-ignore lint/a11y/useSemanticElements lint/a11y/useFocusableInteractive lint/suspicious/noArrayIndexKey: see the cells
        <div key={row} role="row" className={rowClass}>
          {cells.map(cell => cell && drawCell(cell))}
        </div>
      ))}
    </div>
  )
}
