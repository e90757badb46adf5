import { isValidElement, type ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import type { InfoRow } from '@/ui/details/infoRows'

/** Roles by which other code finds a row, such as the sum for the result page. */
export const HistoryItemId = {
  AMOUNT: 'AMOUNT',
  SOURCE: 'SOURCE',
  TARGET: 'TARGET',
  COMMISSION: 'COMMISSION',
  COMMISSION_DETAILS: 'COMMISSION_DETAILS',
  /** An attached file. */
  FILE: 'FILE',
  /** The value is a picture. */
  BASE64: 'BASE64',
  SOURCE_PRODUCT: 'SOURCE_PRODUCT',
  TARGET_PRODUCT: 'TARGET_PRODUCT',
  TARGET_NAME: 'TARGET_NAME',
  TARGET_BRANCH: 'TARGET_BRANCH',
  SOURCE_BRANCH: 'SOURCE_BRANCH',
  SERVICE_NAME: 'SERVICE_NAME',
  CONTRACT_NUMBER: 'CONTRACT_NUMBER',
  PHONE_NUMBER: 'PHONE_NUMBER',
  FPS_LOGO: 'FPS_LOGO',
  FPS_SUBSCRIPTION: 'FPS_SUBSCRIPTION',
} as const
export type HistoryItemId = (typeof HistoryItemId)[keyof typeof HistoryItemId]

/** One detail of a document. */
export interface HistoryItem extends InfoRow {
  /** Further roles of the row, beside its `id`. */
  readonly tags?: readonly HistoryItemId[] | undefined
  /** The server's name of a field that the server describes. */
  readonly extId?: string | undefined
  /** The row is shown above the document while it is being signed. */
  readonly before?: boolean | undefined
  readonly number?: string | undefined
}

/** Whether the row's label is that text of the dictionary. */
export const isNamed = ({ name }: HistoryItem, key: TextKey): boolean => isValidElement(name) && name.key === key

/** A detail of the document that is being signed. */
export interface ConfirmationItem extends HistoryItem {
  /** The label and the value of the row. */
  readonly header?: ReactNode
  readonly info?: ReactNode
}
