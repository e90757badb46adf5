import { type ReactNode, useRef } from 'react'
import { usePartsInSight } from './usePartsInSight'

const rowsInPart = 4
const fewParts = 12

interface LongListProps<Row> {
  readonly className?: string | undefined
  readonly rows: readonly Row[]
  /** Draws one row with its key. */
  readonly draw: (row: Row) => ReactNode
}

/** A list of any length, which draws only the rows near what is in sight. */
export function LongList<Row>({ className, rows, draw }: LongListProps<Row>) {
  const list = useRef<HTMLDivElement>(null)
  const count = Math.ceil(rows.length / rowsInPart)
  const { first, end, before, after } = usePartsInSight(list, count, fewParts)
  const parts = Array.from({ length: Math.min(end, count) - first }, (_, index) => (first + index) * rowsInPart)
  return (
    <div ref={list}>
      <div style={{ height: before }} />
      {parts.map(start => (
        <ul key={start} className={className}>
          {rows.slice(start, start + rowsInPart).map(draw)}
        </ul>
      ))}
      <div style={{ height: after }} />
    </div>
  )
}
