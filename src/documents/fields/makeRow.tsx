import type { ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import type { InfoLink } from '@/ui/details/infoRows'
import type { HistoryItem, HistoryItemId } from '../rows'

export interface RowOptions {
  /** Replaces the usual label. */
  readonly name?: TextLike
  /** Replaces what the document says. */
  readonly value?: ReactNode
  /** Whether the row shows, where that is not a question of the field. */
  readonly check?: unknown
  readonly id?: HistoryItemId
  readonly tags?: readonly HistoryItemId[]
}

/** The label keeps its key, `name.props.get`: by it others find the row. */
export const makeRow = (
  label: TextLike,
  value: ReactNode,
  field: unknown,
  { name, value: given, check, id, tags }: RowOptions = {},
): HistoryItem => ({
  name: localize.textPropsPrepare(name ?? label),
  value: given ?? value,
  check: check ?? field,
  id,
  tags,
})

/** Leads to the page on which planned payments are changed. */
export function changeLink(text: TextKey, params: Readonly<Record<string, unknown>>): InfoLink {
  return { text: localize(text), onClick: () => void modalActions.setPage('changePayments', params) }
}

/** Builds a row that shows one field as it is. */
export const fieldRow =
  <Field extends string>(label: TextKey, field: Field) =>
  (document: { readonly [Name in Field]?: ReactNode }, options?: RowOptions): HistoryItem =>
    makeRow(label, document[field], document[field], options)

/** Each entry on a line of its own; nothing where there is none. */
export const lineList = (lines: readonly ReactNode[]): ReactNode =>
  // biome-ignore lint/suspicious/noArrayIndexKey: lines have nothing but their place
  lines.length > 0 ? lines.map((line, index) => <p key={index}>{line}</p>) : undefined
