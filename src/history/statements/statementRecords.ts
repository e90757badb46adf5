import type { Amount } from '@/core/money'
import type { Day, ServerDate } from '@/i18n/dates/days'
import type { MiniStatementOperation, StatementDocument } from '../transactions/records'

/** The balances and totals of a statement's period. */
export interface StatementRests {
  readonly incomingBalance?: Amount
  readonly outgoingBalance?: Amount
  readonly commissionsForPeriod?: Amount
  readonly availableBalance?: Amount
  readonly ownFunds?: Amount
  readonly blockedFunds?: Amount
  /** The limit of a credit card, or of another card's overdraft. */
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
  readonly nextPaymentPeriod?: Day
  /** The total of incoming money. */
  readonly debetOperationsAmount?: Amount
  /** The total of outgoing money. */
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
  /** Used if `availableBalance` is missing or zero. */
  readonly rest?: Amount
}

interface Reply {
  readonly result?: boolean
  readonly messages?: readonly string[]
  /** The id by which the bank prints or e-mails the statement. */
  readonly storedDataId?: string
}

export interface StatementResponse extends Reply {
  /** With 1 the footer has blocks, with any other value the lines of `infos`. */
  readonly format?: number
  readonly cards?: readonly StatementEntry[]
  /** The entries of accounts and deposits. */
  readonly accounts?: readonly StatementEntry[]
}

export interface MiniStatement extends Reply {
  readonly operations?: readonly MiniStatementOperation[]
  readonly availableBalance?: Amount
  readonly currIsoCode?: string
  readonly currencyCode?: string
  /** The date of the balance. */
  readonly date?: ServerDate
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly statementInfo?: {
      /** Rows on one page. */
      readonly recordsCount?: number
      /** Seconds between two requests. */
      readonly frequencyDemands?: number
      /** The longest period, in days. */
      readonly statementDepth?: number
      readonly showTime?: boolean
    }
  }
}
