import { type ReactNode, useEffect, useRef, useState } from 'react'
import { createNearnessWatch, type NearnessWatch } from './nearness'

const rowsInPart = 20
/** A guess for rows that were never drawn. */
const usualHeight = 64

interface PartProps<Row> {
  readonly className?: string | undefined
  readonly rows: readonly Row[]
  readonly draw: (row: Row) => ReactNode
  readonly isDrawnFirst: boolean
  readonly watch: NearnessWatch
}

/** Some rows; far from what is in sight only their place. */
function Part<Row>({ className, rows, draw, isDrawnFirst, watch }: PartProps<Row>) {
  const list = useRef<HTMLUListElement>(null)
  const [emptyHeight, setEmptyHeight] = useState(isDrawnFirst ? undefined : rows.length * usualHeight)

  useEffect(() => {
    const { current } = list
    if (!current) return
    return watch(current, (isNear, height) => {
      // In a folded block nothing has a height, and what has the focus must stay.
      const isKept = height === 0 || current.contains(document.activeElement)
      if (isNear) setEmptyHeight(undefined)
      else if (!isKept) setEmptyHeight(height)
    })
  }, [watch])

  return (
    <ul ref={list} className={className} style={{ height: emptyHeight }}>
      {emptyHeight === undefined && rows.map(draw)}
    </ul>
  )
}

interface LongListProps<Row> {
  readonly className?: string | undefined
  readonly rows: readonly Row[]
  /** Draws one row with its key. */
  readonly draw: (row: Row) => ReactNode
}

/** A list of any length, which draws only the rows near what is in sight. */
export function LongList<Row>({ className, rows, draw }: LongListProps<Row>) {
  const [watch] = useState(createNearnessWatch)
  const parts = Array.from({ length: Math.ceil(rows.length / rowsInPart) }, (_, part) => part * rowsInPart)
  return parts.map(start => (
    <Part
      key={start}
      className={className}
      rows={rows.slice(start, start + rowsInPart)}
      draw={draw}
      isDrawnFirst={start < 2 * rowsInPart}
      watch={watch}
    />
  ))
}
