import type { Amount } from '@/core/money'
import type { MiniStatementOperation, StatementDocument } from '../transactions/records'

/** The balances and totals of a statement's period. */
export interface StatementRests {
  readonly incomingBalance?: Amount
  readonly outgoingBalance?: Amount
  readonly commissionsForPeriod?: Amount
  readonly availableBalance?: Amount
  readonly ownFunds?: Amount
  readonly blockedFunds?: Amount
  /** Of a credit card, or the overdraft of another. */
  readonly creditLimit?: Amount
  readonly unusedCreditLimit?: Amount
  readonly indebtednessCreditLimit?: Amount
  readonly interestRate?: Amount
  readonly penalty?: Amount
  readonly amountPrincipalDebt?: Amount
  readonly amountAccruedInterest?: Amount
  readonly penaltyOverdueDebts?: Amount
  readonly repaymentNextPayment?: Amount
  /** The day on which the next payment is due. */
  readonly nextPaymentPeriod?: string
  /** All that came in. */
  readonly debetOperationsAmount?: Amount
  /** All that went out. */
  readonly creditOperationsAmount?: Amount
}

export interface StatementInfoRow {
  readonly name?: string
  readonly value?: string
}

export interface StatementEntry extends StatementRests {
  readonly currencyIsoCode?: string
  readonly documents?: readonly StatementDocument[]
  readonly infos?: readonly StatementInfoRow[]
  /** Stands in for `availableBalance`. */
  readonly rest?: Amount
}

interface Reply {
  readonly result?: boolean
  readonly messages?: readonly string[]
  /** By it the bank prints or mails what it has formed. */
  readonly storedDataId?: string
}

export interface StatementResponse extends Reply {
  /** 1 asks for the footer with blocks, any other for the lines of `infos`. */
  readonly format?: number
  readonly cards?: readonly StatementEntry[]
  /** Also of deposits. */
  readonly accounts?: readonly StatementEntry[]
}

export interface MiniStatement extends Reply {
  readonly operations?: readonly MiniStatementOperation[]
  readonly availableBalance?: Amount
  readonly currIsoCode?: string
  readonly currencyCode?: string
  /** When the card had that balance. */
  readonly date?: string
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly statementInfo?: {
      /** Rows of one page. */
      readonly recordsCount?: number
      /** Seconds between two requests. */
      readonly frequencyDemands?: number
      /** The longest period, in days. */
      readonly statementDepth?: number
      readonly showTime?: boolean
    }
  }
}
