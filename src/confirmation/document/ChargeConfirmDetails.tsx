import { isValidElement, type ReactNode } from 'react'
import { partition } from '@/core/utils/partition'
import type { ConfirmationItem } from '@/documents/rows'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import { localize } from '@/i18n/localize'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import { ConfirmationDocumentView } from './ConfirmationDocumentView'

const transactionDate = 'transactions/mini/transactionDate'

const keyOf = ({ header }: ConfirmationItem) => (isValidElement(header) ? header.key : null)

/** A payment to the state through the Faster Payments System. */
export const isChargeByFps = ({ model }: ConfirmationResponse) => model?.fpsPayment === true

interface ChargeConfirmDetailsProps {
  readonly items: readonly ConfirmationItem[]
  readonly title?: ReactNode
  readonly params: ConfirmationRequest
  readonly isSaid?: (row: ConfirmationItem) => boolean
  /** Given once the document is sent. */
  readonly response?: ConfirmationResponse
  /** The number of the payment in the payment system. */
  readonly awId?: string | undefined
}

/** The document of a payment to the state, which begins with the payment's purpose. */
export function ChargeConfirmDetails({ items, awId, ...view }: ChargeConfirmDetailsProps) {
  const moment = formatTimezoneZonedDate(view.response?.signDate ?? view.response?.date, DATE_FULL_FORMAT)
  const dated = items.map(row =>
    moment && (keyOf(row) === transactionDate || keyOf(row) === 'history/docDate')
      ? { ...row, header: localize(transactionDate), info: moment }
      : row,
  )
  const lacksId = awId && !items.some(row => keyOf(row) === 'history/paySystemOperationId')
  const id = lacksId ? [{ header: localize('history/paySystemOperationId'), info: awId }] : []
  const { in: purpose, out: others } = partition(dated, row => keyOf(row) === 'history/description')
  return <ConfirmationDocumentView {...view} items={[...purpose, ...others, ...id]} />
}
