import type { ReactNode } from 'react'
import type { Address } from '@/core/address'
import { mergeModifiers } from '@/core/utils/classNames'
import { ListRow } from '@/ui/list/ListRow'
import { HighlightedText } from '@/ui/search/HighlightedText'
import { DueSum } from './DueSum'
import './bills.css'

interface BillRowProps {
  readonly title: string | undefined
  readonly sum: string
  readonly status: ReactNode
  /** A payment of the bill exists. */
  readonly isBeingPaid: boolean
  /** Why the bill was not paid. */
  readonly setback?: 'expired' | 'declined' | 'recalled' | undefined
  /** Shown under the status. A line without a text is left out. */
  readonly lines: readonly (readonly [text: string | undefined, label?: ReactNode])[]
  readonly searchWords?: readonly string[]
  readonly to?: Address | undefined
  readonly onClick?: (() => void) | undefined
  /** Buttons under the row, which don't open the bill. */
  readonly actions?: ReactNode
}

/** A bill in a list: its title, its sum and its status. */
export function BillRow({
  title,
  sum,
  status,
  isBeingPaid,
  setback,
  lines,
  searchWords = [],
  actions,
  ...row
}: BillRowProps) {
  const text = (
    <span className="ryx-bill__lines">
      <span className="ryx-bill__status">{status}</span>
      {lines.map(
        ([line, label], place) =>
          line && (
            // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
            <span key={place}>
              {label}
              <HighlightedText text={line} searchWords={searchWords} />
            </span>
          ),
      )}
    </span>
  )
  const shownSum = <HighlightedText text={sum} searchWords={searchWords} ignoreWhitespaces />
  const leadsToPayment = !isBeingPaid && !setback && Boolean(row.to || row.onClick)
  return (
    <ListRow
      {...row}
      // A bill is also shown to those who can't pay it here.
      staysWhenClosed
      className={mergeModifiers('ryx-bill', isBeingPaid && 'inprogress', setback)}
      title={<HighlightedText text={title} searchWords={searchWords} />}
      sum={leadsToPayment ? <DueSum>{shownSum}</DueSum> : shownSum}
      text={text}
    >
      {actions && <div className="ryx-bill__actions">{actions}</div>}
    </ListRow>
  )
}
