import { type ReactNode, useRef } from 'react'
import { usePartsInSight } from './usePartsInSight'

const rowsInPart = 4
const fewRows = 50
const partsAtFirst = 6

interface LongListProps<Row> {
  readonly className?: string | undefined
  readonly rows: readonly Row[]
  /** Draws one row with its key. */
  readonly draw: (row: Row) => ReactNode
}

function Parts<Row>({ className, rows, draw }: LongListProps<Row>) {
  const list = useRef<HTMLDivElement>(null)
  const { first, end, before, after } = usePartsInSight(list, Math.ceil(rows.length / rowsInPart), partsAtFirst)
  const parts = Array.from({ length: Math.max(0, end - first) }, (_, index) => (first + index) * rowsInPart)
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

/** A list of any length. In a long list only the rows near the screen are drawn. */
export const LongList = <Row,>(list: LongListProps<Row>) =>
  list.rows.length > fewRows ? <Parts {...list} /> : <ul className={list.className}>{list.rows.map(list.draw)}</ul>
