import type { entityTypes } from '@/core/data/entityTypes'
import type { Amount } from '@/core/money'

/** What the bank lets the customer do with a product. */
export type ProductActions = { readonly [permission in `can${string}`]?: boolean }

export interface BankingDetail {
  readonly name: string
  readonly value: string
  readonly order?: number
}

interface BaseProduct {
  readonly id: string
  /** The customer's own name of the product; the bank's name is `systemName`. */
  readonly name?: string
  readonly systemName?: string
  readonly number?: string
  readonly currencyIsoCode?: string
  readonly status?: string
  readonly isHidden?: boolean
  /** A product of another bank that the customer has added. */
  readonly isForeignBank?: boolean
  readonly isFavouriteProduct?: boolean
  /** The branch that keeps it. */
  readonly branchId?: string
  readonly actions?: ProductActions
  readonly currentDebtAmount?: Amount
  /** The phone linked to the product. */
  readonly phone?: string
  readonly linkFpsTarvik?: boolean
  readonly bankingDetails?: readonly BankingDetail[]
  readonly paymentRequisites?: {
    readonly account?: string
    readonly bic?: string
    readonly corrAccount?: string
    /** Of the bank. */
    readonly name?: string
  }
  readonly allowedBankServices?: readonly { readonly id: string }[]
  readonly cashOffID?: string
}

interface AccountType {
  readonly id?: string
  readonly typeId?: string
  readonly fullName?: string
  readonly isDeposit?: boolean
  readonly showAsAcc?: boolean
  readonly showAsDep?: boolean
}

export interface AccountRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.ACCOUNT
  readonly rest?: Amount
  readonly accountType?: AccountType
  readonly cards?: readonly { readonly id: string }[]
  readonly createDate?: string
  readonly closeDate?: string
  readonly canClose?: boolean
  /** Another account that stands behind this one. */
  readonly accountId?: string
}

export interface CardRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.CARD
  readonly accountId?: string
  readonly cardBin?: string
  readonly isVirtual?: boolean
  readonly isMain?: boolean
  /** A card without it is a credit card. */
  readonly isDebet?: boolean
  /** Money may be taken from the card. */
  readonly isWithdrawal?: boolean
  readonly cardType?: {
    readonly cardTypeId?: string
    readonly cardTypeName?: string
    readonly paymentSystemTypeName?: string
    readonly cardTypeImgUrl?: string
  }
  readonly cardProduct?: { readonly id: string; readonly name: string }
  readonly cardOption?: { readonly name: string }
  readonly kind?: { readonly name: string }
  /** The ids of the cards that were issued to this one. */
  readonly additional?: readonly string[]
  /** "DD.MM.YYYY HH:mm:ss" */
  readonly expirationDate?: string
  readonly balance?: Amount
  readonly balanceOwn?: Amount
  readonly hold?: Amount
  readonly currentCashback?: Amount
  readonly currentPercentRate?: string
  readonly mobilePaySystem?: string
  readonly cardHolderName?: string
  readonly embossedName?: string
  /** The account of the card may be shown. */
  readonly visibleAccount?: boolean

  readonly creditLimit?: Amount
  readonly currentDebtPercents?: Amount
  readonly payTerm?: string
  readonly percentRate?: Amount
  readonly percentRateNotation?: string
  readonly overDebtAmount?: Amount
  readonly overDebtPercentRate?: Amount
  readonly overdueDebtPercentRateNotation?: string
  readonly overDebtPercents?: Amount
  readonly penaltyOverLiabilities?: Amount
  readonly penaltyOverDebt?: Amount
  readonly minPayAmount?: Amount
  readonly totalAmountNextPay?: Amount
  readonly nextPayTerm?: string
  readonly gracePeriodAmount?: Amount
  readonly gracePeriodDate?: string
  readonly overdraftParam?: { readonly canOverdraft?: boolean; readonly minSum?: Amount; readonly maxSum?: Amount }

  /** The bank can send notices about the card. */
  readonly isCardInformation?: boolean
  readonly smsInfoTariff?: string
  readonly smsInfoNumber?: string
  readonly emailAddressInfo?: readonly unknown[]
  readonly phoneSmsInfo?: readonly unknown[]

  readonly loyaltyProgramInfo?: readonly string[]
  /** How often the customer may still ask for the code on the back. */
  readonly cvv2ReceiveAttemptsRemaining?: number
  readonly reissueWithDigital?: Readonly<Record<string, boolean>>
  /** The card in the wallets of phones. */
  readonly walletInfoSet?: readonly { readonly tokenReferenceId: string }[]
}

export interface DepositRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.DEPOSIT
  readonly accountId?: string
  readonly accountType?: AccountType
  readonly balance?: Amount
  readonly minDepBalance?: Amount
  readonly minAddSumm?: Amount
  readonly chargedInterest?: Amount
  readonly interestRate?: Amount
  readonly percentTerm?: { readonly name: string }
  readonly prolongable?: boolean
  readonly createDate?: string
  readonly closeDate?: string
  readonly withDrawal?: boolean
  readonly startDateWithdrawal?: string
  readonly endDateWithdrawal?: string
  readonly replenishment?: boolean
  readonly startDateReplenishment?: string
  /** The server writes it so. */
  readonly endDateRepleenishment?: string
  readonly cards?: readonly { readonly id: string }[]
  readonly canClose?: boolean
  readonly refundAccountId?: string
}

export interface CreditRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.CREDIT
  readonly loanAccount?: string
  readonly loanAccountId?: string
  readonly contractNumber?: string
  readonly contractDate?: string
  readonly issueDate?: string
  readonly endDate?: string
  readonly type?: string
  readonly paymentType?: string
  readonly amount?: Amount
  readonly mainDebtAmount?: Amount
  readonly repaymentAmount?: Amount
  readonly interestRate?: Amount
  readonly followPayDate?: string
  readonly followPayAmount?: Amount
  /** What was due before and isn't paid yet, and what the bank asks for the delay. */
  readonly overdueSum?: Amount
  readonly fineSum?: Amount
  readonly penaltySum?: Amount
  readonly repaymentAccount?: string
  readonly repaymentAccountId?: string
  readonly repaymentAccountRest?: Amount
}

export interface BrokerageAccountRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.BROKERAGEACCOUNT
  readonly totalAmount?: Amount
  readonly currentRest?: Amount
  readonly stockAmount?: Amount
  readonly createDate?: string
  readonly closeDate?: string
}

export interface BrokerageStockRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.BROKERAGESTOCK
  readonly stockAmount?: Amount
}

export type ProductRecord =
  AccountRecord | CardRecord | DepositRecord | CreditRecord | BrokerageAccountRecord | BrokerageStockRecord

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly ACCOUNTS: readonly AccountRecord[]
    readonly ACCOUNTS_HIDDEN: readonly AccountRecord[]
    readonly CARDS: readonly CardRecord[]
    readonly DEPOSITS: readonly DepositRecord[]
    readonly CREDITS: readonly CreditRecord[]
    readonly BROKERAGEACCOUNTS: readonly BrokerageAccountRecord[]
  }
}
