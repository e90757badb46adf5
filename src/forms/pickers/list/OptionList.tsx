/*
 * Draws a long list of options in parts, so that the page holds few rows at a time. The groups are
 * cut into parts, `usePartsInSight` tells which of them to draw, and empty blocks take up the
 * height of the rest. The active row, its ids and the keys come from `keys`, which must be built
 * from the same `groups`, because both sides number the rows straight through all groups.
 * `OptionList` holds the focus and the listbox role, and `Rows` scrolls the active row into view.
 */
import { type ReactNode, useLayoutEffect, useMemo, useRef } from 'react'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { usePartsInSight } from '@/ui/list/usePartsInSight'
import type { Option, OptionGroup, OptionKeys } from './useOptionKeys'
import './OptionList.css'

const rowsInPart = 8
const fewParts = 3

interface Part<Row> {
  readonly group: string | undefined
  /**
   * Only the first part of a group has the heading, so a long group doesn't repeat it.
   */
  readonly isFirst: boolean
  /** The index of its first row in the whole list. */
  readonly start: number
  readonly rows: readonly Row[]
}

/**
 * Groups of 10 and 3 rows become parts of 8, 2 and 3 rows that start at 0, 8 and 10. A group
 * without rows gives no part, so its heading isn't drawn either. Parts are never empty, which
 * keeps each `start` unique and fit to be a React key.
 */
function partsOf<Row extends Option>(groups: readonly OptionGroup<Row>[]): readonly Part<Row>[] {
  const parts: Part<Row>[] = []
  let start = 0
  for (const { name, rows } of groups) {
    for (let at = 0; at < rows.length; at += rowsInPart) {
      const piece = rows.slice(at, at + rowsInPart)
      parts.push({ group: name, isFirst: at === 0, start, rows: piece })
      start += piece.length
    }
  }
  return parts
}

const Space = ({ height }: { readonly height: number }) => <div style={{ height }} />

interface OptionListProps<Row extends Option> {
  /** From `useOptionKeys`; the search field above uses the same. */
  readonly keys: OptionKeys<Row>
  readonly groups: readonly OptionGroup<Row>[]
  readonly isChosen: (row: Row) => boolean
  readonly draw: (row: Row) => ReactNode
  readonly multiple?: boolean
  readonly 'aria-label'?: string | undefined
  readonly 'aria-labelledby'?: string | undefined
  readonly autoFocus?: boolean
  readonly className?: string
}

/** Draws only rows near the visible ones, and always the active one, since screen readers read it out. */
function Rows<Row extends Option>({ keys, groups, isChosen, draw }: OptionListProps<Row>) {
  const { rows, active, step, optionId, pick } = keys
  const parts = useMemo(() => partsOf(groups), [groups])
  const box = useRef<HTMLDivElement>(null)
  const { count, first, end, before, after } = usePartsInSight(box, parts.length, fewParts)
  // Parts go in ascending order, so the first one that ends after the active row contains it: with
  // starts 0, 8 and 10, row 9 is in part 1. If no row is active, -1 gives part 0; an empty list
  // gives -1.
  const activePart = parts.findIndex(({ start, rows: own }) => active < start + own.length)

  // The last move that has been scrolled to. Without it, every later render would pull the list
  // back to the active row while the user scrolls.
  const shown = useRef<typeof step>(undefined)
  // Has no dependencies on purpose: one move may need several renders, each scrolling closer,
  // until the active part is among those in sight. It waits while `count` still belongs to another
  // set of parts.
  useLayoutEffect(() => {
    if (shown.current === step || count !== parts.length) return
    document.getElementById(optionId(active))?.scrollIntoView?.({ block: 'nearest' })
    // The position of a distant row is only estimated until the rows around it are drawn.
    if (activePart >= first && activePart < end) shown.current = step
  })

  const drawPart = ({ group, isFirst, start, rows: own }: Part<Row>) => (
    <ul key={start} role={group ? 'group' : 'presentation'} aria-label={group}>
      {group && isFirst && (
        <li role="presentation" className="ryx-options__heading">
          {group}
        </li>
      )}
      {own.map((row, at) => {
        // Counts through the whole list and not the part, as `optionId`, `pick` and
        // `aria-posinset` need.
        const index = start + at
        return (
          // biome-ignore lint/a11y: the list around has the focus and the keys
          <li
            key={row.id}
            id={optionId(index)}
            // biome-ignore lint/a11y: the right role in a list to choose from
            role="option"
            aria-selected={isChosen(row)}
            aria-disabled={row.isOff || undefined}
            aria-posinset={index + 1}
            aria-setsize={rows.length}
            className={mergeModifiers('ryx-options__item', index === active && 'active')}
            onClick={() => pick(index)}
          >
            {draw(row)}
          </li>
        )
      })}
    </ul>
  )
  // Fills the height above or below the drawn parts. If the active part lies there, it is drawn at
  // its estimated place: for 6 parts in 600 pixels with part 2 active, 200 pixels go above it and
  // 300 below.
  const drawOutside = (from: number, to: number, height: number) => {
    const part = parts[activePart]
    if (!part || activePart < from || activePart >= to) return <Space height={height} />
    const share = height / (to - from)
    return (
      <div role="presentation">
        <Space height={share * (activePart - from)} />
        {drawPart(part)}
        <Space height={share * (to - activePart - 1)} />
      </div>
    )
  }
  return (
    <div ref={box} role="presentation">
      {drawOutside(0, first, before)}
      {parts.slice(first, end).map(drawPart)}
      {drawOutside(end, parts.length, after)}
    </div>
  )
}

/** A list to choose from, of any length. */
export function OptionList<Row extends Option>(props: OptionListProps<Row>) {
  const { keys, multiple = false, autoFocus = false, className } = props
  const list = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    // The browser's own scrolling is turned off, since `Rows` brings the active row into view.
    if (autoFocus) list.current?.focus({ preventScroll: true })
  }, [autoFocus])
  return (
    <div
      {...keys.list}
      role="listbox"
      tabIndex={0}
      ref={list}
      aria-label={props['aria-label']}
      aria-labelledby={props['aria-labelledby']}
      aria-multiselectable={multiple || undefined}
      className={mergeClasses(mergeModifiers('ryx-options', keys.searchText !== undefined && 'searched'), className)}
      onKeyDown={keys.onKeyDown}
    >
      <Rows {...props} />
    </div>
  )
}
