import type { EntityType } from '@/core/data/entityTypes'
import type { Amount } from '@/core/money'

export const documentStatus = {
  canceled: 'canceled',
  commited: 'commited',
  dealing: 'dealing',
  declined: 'declined',
  declinedByClient: 'declinedByClient',
  waiting_for_user_accept: 'waiting_for_user_accept',
  wait_for_confirm_contract: 'wait_for_confirm_contract',
  inprogress: 'inprogress',
  planned: 'planned',
  processed: 'processed',
  processed_hold: 'processed_hold',
  recalled: 'recalled',
  recallInquiry: 'recallInquiry',
  returned: 'returned',
  stopped_as_fraud: 'stopped_as_fraud',
  need_confirm_fa: 'need_confirm_fa',
  accepted: 'accepted',
  unknown: 'unknown',
  expired: 'EXPIRED',
  accept: 'ACCEPT',
  decline: 'DECLINE',
  on_processing: 'ON_PROCESSING',
  issued: 'ISSUED',
} as const
export type DocumentStatus = (typeof documentStatus)[keyof typeof documentStatus]

/** The states of an operation of the Faster Payments System. */
export const documentStatusFps = {
  implemented: 'implemented',
  declined: 'declined',
  accepted: 'accepted',
  recall: 'recall',
  unknown: 'unknown',
} as const

/** The server names the type of a document in either field, and its day likewise. */
interface BankDocument {
  readonly docType?: string
  readonly type?: string
  readonly docDate?: string
  readonly date?: string
  readonly docNumber?: string
  /** Gives the colour of a state that has none of its own. */
  readonly iconTag?: string
}

/** A payment or transfer. Any field may be missing, and the server may send more. */
export interface OperationDocument extends BankDocument {
  readonly id: string
  readonly entityType?: EntityType
  readonly status?: DocumentStatus
  readonly operDate?: string
  readonly amount?: Amount
  readonly fromCurrencyIsoCode?: string
  readonly toCurrencyIsoCode?: string
  readonly fromId?: string
  readonly toId?: string
  /** Made by a payment link instead of a QR code. */
  readonly byLink?: boolean
  /** A budget payment made through the Faster Payments System. */
  readonly fpsPayment?: boolean
  readonly fpsStatus?: string
  readonly fpsC2BScenario?: string
  readonly autoPaymentRequestType?: string
  readonly autoPayment?: { readonly autoPaymentRequestType?: string }
}

/** A request for a bank service, as its list shows it. */
export interface ServiceOperation extends BankDocument {
  readonly docId: string
  readonly clientState?: DocumentStatus
  readonly targetId?: string
  readonly targetType?: string
  readonly targetNumber?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly OPERATIONS: readonly OperationDocument[]
    readonly AUTOPAYMENTS: readonly OperationDocument[]
  }
}
