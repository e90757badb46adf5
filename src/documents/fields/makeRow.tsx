import type { ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import type { InfoLink } from '@/ui/details/infoRows'
import type { HistoryItem, HistoryItemId } from '../rows'

export interface RowOptions {
  /** Replaces the usual label. */
  readonly name?: TextLike
  /** Replaces the document's own value. */
  readonly value?: ReactNode
  /** Decides whether the row is shown, in place of the document's field. */
  readonly check?: unknown
  readonly id?: HistoryItemId
  readonly tags?: readonly HistoryItemId[]
}

/** The label is an element with the text key as its `key`, by which `isNamed` finds the row. */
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

/** A link to the page on which planned payments are changed. */
export function changeLink(text: TextKey, params: Readonly<Record<string, unknown>>): InfoLink {
  return { text: localize(text), onClick: () => void modalActions.setPage('changePayments', params) }
}

/** Makes a builder of rows that show one field as it is. */
export const fieldRow =
  <Field extends string>(label: TextKey, field: Field) =>
  (document: { readonly [Name in Field]?: ReactNode }, options?: RowOptions): HistoryItem =>
    makeRow(label, document[field], document[field], options)

/** Each entry on a line of its own; nothing where there is none. */
export const lineList = (lines: readonly ReactNode[]): ReactNode =>
  // biome-ignore lint/suspicious/noArrayIndexKey: lines have nothing but their place
  lines.length > 0 ? lines.map((line, index) => <p key={index}>{line}</p>) : undefined
