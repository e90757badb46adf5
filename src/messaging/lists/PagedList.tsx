/*
 * Shows a list of entries either page by page or growing by a step at each tap. Both variants draw
 * their part of the entries through the same `Rows`. The paged list keeps its own position,
 * whereas the growing list leaves the count to its parent.
 */
import { type ReactElement, type ReactNode, useState } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { PagedRows } from '@/ui/list/PagedRows'
import './lists.css'

const usualCount = 3

interface ListProps<Entry> {
  readonly entries: readonly Entry[]
  /** Returns an `li`. */
  readonly row: (entry: Entry) => ReactNode
}

/**
 * The items are mapped without a wrapper, so `row` itself must give each `li` its `key`.
 */
const Rows = <Entry,>({ entries, row }: ListProps<Entry>) => <ul className="ryx-rows--lined">{entries.map(row)}</ul>

interface PagedListProps<Entry> extends ListProps<Entry> {
  readonly pageSize: number | undefined
  readonly emptyText: TextKey | ReactElement
}

/** Pages of letters, news or notifications. A new `key` shows the first page, a list that got shorter its last. */
export function PagedList<Entry>({ entries, row, pageSize, emptyText }: PagedListProps<Entry>) {
  const [offset, setOffset] = useState(0)
  // Zero falls back to the usual count too, which keeps the division below valid.
  const size = pageSize || usualCount
  // The start of the last page: 7 entries in pages of 3 give (3 - 1) * 3 = 6. An empty list gives
  // 0 instead of -3.
  const lastOffset = Math.max(0, Math.ceil(entries.length / size) - 1) * size
  return (
    <PagedRows
      rows={entries}
      pageSize={size}
      value={Math.min(offset, lastOffset)}
      onChange={setOffset}
      draw={page => <Rows entries={page} row={row} />}
      empty={
        <p className="ryx-message-list__empty">{typeof emptyText === 'string' ? <Text k={emptyText} /> : emptyText}</p>
      }
    />
  )
}

interface GrowingListProps<Entry> extends ListProps<Entry> {
  /** How many show at first, and how many more after each tap. */
  readonly step: number | undefined
  /**
   * Undefined until the first tap; the list then shows one step.
   */
  readonly count: number | undefined
  readonly onMore: (count: number) => void
}

/**
 * With 12 entries and a step of 5, the first tap reports 10 and the second 15, after which the
 * link disappears. The list grows only if the parent passes the reported number back as `count`.
 */
export function GrowingList<Entry>({ entries, row, step, count, onMore }: GrowingListProps<Entry>) {
  const more = step || usualCount
  const shown = count ?? more
  return (
    <>
      <Rows entries={entries.slice(0, shown)} row={row} />
      {shown < entries.length && (
        <StyledLink onClick={() => onMore(shown + more)}>
          <Text k="mails/showMore" />
        </StyledLink>
      )}
    </>
  )
}
