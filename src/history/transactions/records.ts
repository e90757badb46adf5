import type { Amount } from '@/core/money'
import type { ServerDate } from '@/i18n/dates/days'

/** One operation of a statement. */
export interface StatementDocument {
  /** The index in the statement. It is set by the client. */
  readonly number?: number
  readonly docDate?: ServerDate
  readonly date?: ServerDate
  /** Negative for outgoing money. */
  readonly amount?: Amount
  /** The currency of the operation. `currencyIsoCode` is the currency of the product. */
  readonly currOperation?: string
  readonly currencyIsoCode?: string
  readonly amountCardCurrency?: Amount
  readonly docNumber?: string
  readonly agentAccount?: string
  readonly description?: string
  readonly postingDate?: ServerDate
  /** The purpose of the payment. */
  readonly ground?: string
  /** A text of several lines. */
  readonly payerOrReceiver?: string
  readonly message?: string
  readonly commissionAmount?: Amount
  readonly cashback?: Amount
  readonly fps?: boolean
  readonly visa?: boolean
}

/** One of a card's latest operations, as the processing centre sends them. */
export interface MiniStatementOperation {
  /** The index in the statement. It is set by the client. */
  readonly number?: number
  readonly date?: ServerDate
  readonly type?: string
  readonly place?: string
  /** Begins with "-" for outgoing money. */
  readonly amount?: string
  readonly currencyCode?: string
}
