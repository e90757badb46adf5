/*
 * Lays out the rows of a document in one section: stamp, rows meant to stand before the heading,
 * heading, remaining rows and an optional button for saving a template. `shownRows` makes the
 * split, and the caller's `isSaid` then trims the second group only.
 */
import type { ReactNode } from 'react'
import type { ConfirmationItem } from '@/documents/rows'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { InfoPad } from '@/ui/details/InfoPad'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import { ConfirmationDocumentAside } from './ConfirmationDocumentAside'
import { shownRows } from './shownRows'
import './ConfirmationDocumentView.css'

interface ConfirmationDocumentViewProps {
  readonly items: readonly ConfirmationItem[]
  readonly params: ConfirmationRequest
  readonly response?: ConfirmationResponse | undefined
  /** The heading of the rows; "Документ" by default. */
  readonly title?: ReactNode
  readonly hideTitle?: boolean
  /** Tells which rows are left out, since they stand above already. */
  readonly isSaid?: (row: ConfirmationItem) => boolean
}

/**
 * `name` and `value` follow the spread, so they replace fields of the same names that a row may
 * bring along.
 */
const Rows = ({ rows }: { readonly rows: readonly ConfirmationItem[] }) => (
  <ul>
    {rows.map((row, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the rows have no id
      <InfoPad key={index} item={{ ...row, name: row.header, value: row.info, forceDisplay: true }} />
    ))}
  </ul>
)

/** The document that is being signed or was signed. */
export function ConfirmationDocumentView({
  items,
  params,
  response,
  title,
  hideTitle,
  isSaid,
}: ConfirmationDocumentViewProps) {
  const shown = shownRows(items)
  const { before } = shown
  const rows = isSaid ? shown.rows.filter(row => !isSaid(row)) : shown.rows
  // Counted after the filter: with nothing in `before` and two rows that `isSaid` both matches,
  // the sum is 0 and the whole section goes, stamp and template button included.
  if (before.length + rows.length === 0) return null
  return (
    <section className="ryx-signed">
      <ConfirmationDocumentAside response={response} params={params} />
      {before.length > 0 && <Rows rows={before} />}
      {!hideTitle && <h3 className="ryx-signed__title">{title ?? <Text k="confirmations/document" />}</h3>}
      <Rows rows={rows} />
      {params.onSaveTemplate && (
        <Button classModifiers={['third', 'supplemental']} onClick={params.onSaveTemplate}>
          <Text k="confirmations/saveTemplate" />
        </Button>
      )}
    </section>
  )
}
