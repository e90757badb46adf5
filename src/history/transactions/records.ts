import type { Amount } from '@/core/money'

/** One operation of a statement. */
export interface StatementDocument {
  /** Its place in the statement, from 0. The client counts it. */
  readonly number?: number
  readonly docDate?: string
  readonly date?: string
  /** Below zero when money went out. */
  readonly amount?: Amount
  /** The currency of the operation, and that of the product. */
  readonly currOperation?: string
  readonly currencyIsoCode?: string
  readonly amountCardCurrency?: Amount
  readonly docNumber?: string
  readonly agentAccount?: string
  readonly description?: string
  readonly postingDate?: string
  /** The purpose of the payment. */
  readonly ground?: string
  /** Several lines. */
  readonly payerOrReceiver?: string
  readonly message?: string
  readonly commissionAmount?: Amount
  readonly cashback?: Amount
  readonly fps?: boolean
  readonly visa?: boolean
}

/** One of a card's last operations, as its processing centre tells them. */
export interface MiniStatementOperation {
  /** Its place in the statement, from 0. The client counts it. */
  readonly number?: number
  readonly date?: string
  readonly type?: string
  readonly place?: string
  /** Begins with "-" when money went out. */
  readonly amount?: string
  readonly currencyCode?: string
}
