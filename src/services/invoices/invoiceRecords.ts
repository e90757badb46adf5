import type { Amount } from '@/core/money'
import { hasPassed } from '@/i18n/bankTime'
import type { ServerDate } from '@/i18n/dates/days'

/** A bill that a shop has sent to the customer through the bank. */
export interface InvoiceRecord {
  readonly id: string | number
  /** The provider through whose form it is paid. */
  readonly serviceId?: string | number
  readonly billFor?: string
  readonly billNum?: string
  readonly billDate?: ServerDate
  /** The last day on which it can be paid. */
  readonly validUntil?: ServerDate
  readonly inn?: string
  readonly toName?: string
  /** In roubles. */
  readonly totalAmount?: Amount
  readonly invoiceStatus?: string
  /** The status of the payment that was made for it. Empty while there is none. */
  readonly docStatus?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly INVOICES: readonly InvoiceRecord[]
  }
}

export type InvoiceDisplayStatus = 'expired' | 'active' | 'inprogress' | 'declined' | 'recalled'

const ofShop: Readonly<Record<string, InvoiceDisplayStatus>> = {
  NEW: 'active',
  DELIVERED: 'active',
  INPROCESS: 'inprogress',
  CANCELED: 'declined',
  RECALLED: 'recalled',
}
const ofPayment = ['inprogress', 'declined', 'recalled'] as const

export function invoiceStatusOf({
  validUntil,
  docStatus,
  invoiceStatus = '',
}: InvoiceRecord): InvoiceDisplayStatus | undefined {
  if (validUntil && hasPassed(validUntil)) return 'expired'
  return docStatus ? ofPayment.find(status => status === docStatus) : ofShop[invoiceStatus]
}

export const canReject = (status: InvoiceDisplayStatus | undefined) => status !== undefined && status !== 'inprogress'

export const canPay = (status: InvoiceDisplayStatus | undefined) => canReject(status) && status !== 'expired'
