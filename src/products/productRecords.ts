import type { entityTypes } from '@/core/data/entityTypes'
import type { Amount } from '@/core/money'
import type { Day, ServerDate } from '@/i18n/dates/days'

/** What the bank lets the customer do with a product. */
export type ProductActions = { readonly [permission in `can${string}`]?: boolean }

export interface BankingDetail {
  readonly name: string
  readonly value: string
  readonly order?: number
}

interface BaseProduct {
  readonly id: string
  /** The name that the customer gave the product; the bank's name is `systemName`. */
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
    /** The bank's name. */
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
  readonly allowAttachCard?: boolean
}

export interface AccountRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.ACCOUNT
  readonly rest?: Amount
  readonly accountType?: AccountType
  readonly cards?: readonly { readonly id: string }[]
  readonly createDate?: Day
  readonly closeDate?: Day
  readonly canClose?: boolean
  /** The id of another account that this one is based on. */
  readonly accountId?: string
}

export interface CardRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.CARD
  readonly accountId?: string
  readonly cardBin?: string
  /** False where the bank doesn't hold the whole number: the customer types the hidden digits to pay with it. */
  readonly hasNumber?: boolean
  readonly isVirtual?: boolean
  readonly isMain?: boolean
  /** A card without it is a credit card. */
  readonly isDebet?: boolean
  /** Money may be taken from the card. */
  readonly isWithdrawal?: boolean
  readonly isInternetUsing?: boolean
  readonly isAbroadUsing?: boolean
  readonly visaAliasLinked?: boolean
  readonly branch?: string
  readonly cardType?: {
    readonly id?: string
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
  readonly payTerm?: Day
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
  readonly nextPayTerm?: Day
  readonly gracePeriodAmount?: Amount
  readonly gracePeriodDate?: Day
  readonly overdraftParam?: {
    readonly canOverdraft?: boolean
    readonly minSum?: Amount
    readonly maxSum?: Amount
    readonly rate?: Amount
    readonly linkTerms?: string
  }

  /** The bank can send notices about the card. */
  readonly isCardInformation?: boolean
  readonly smsInfoTariff?: string
  readonly smsInfoNumber?: string
  readonly emailAddressInfo?: string | readonly string[]
  readonly phoneSmsInfo?: string | readonly string[]

  readonly loyaltyProgramInfo?: readonly string[]
  /** How often the customer may still ask for the code on the back. */
  readonly cvv2ReceiveAttemptsRemaining?: number
  /** The card has to be reissued soon. */
  readonly reissueAlert?: boolean
  /** A virtual card that may be reissued as a plastic one. */
  readonly reissueWithPlastic?: boolean
  /** An additional card to another customer's card. */
  readonly cardAdditionalOtherClient?: boolean
  /** The conditions of a reissue without plastic, and whether each is met. */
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
  readonly createDate?: Day
  readonly closeDate?: Day
  readonly withDrawal?: boolean
  readonly startDateWithdrawal?: Day
  readonly endDateWithdrawal?: Day
  readonly replenishment?: boolean
  readonly startDateReplenishment?: Day
  /** The server's spelling. */
  readonly endDateRepleenishment?: Day
  readonly cards?: readonly { readonly id: string }[]
  readonly canClose?: boolean
  readonly refundAccountId?: string
  readonly fpsLinked?: boolean
}

export interface CreditRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.CREDIT
  readonly loanAccount?: string
  readonly loanAccountId?: string
  readonly contractNumber?: string
  readonly contractDate?: Day
  readonly issueDate?: Day
  readonly endDate?: Day
  readonly type?: string
  readonly paymentType?: string
  readonly amount?: Amount
  readonly mainDebtAmount?: Amount
  readonly repaymentAmount?: Amount
  readonly interestRate?: Amount
  readonly followPayDate?: Day
  readonly followPayAmount?: Amount
  /** The overdue payments, and the fine and the penalty for them. */
  readonly overdueSum?: Amount
  readonly fineSum?: Amount
  readonly penaltySum?: Amount
  readonly repaymentAccount?: string
  readonly repaymentAccountId?: string
  readonly repaymentAccountRest?: Amount
  readonly branchName?: string
  readonly isAutoCredit?: boolean
  /** The amount that is left for the last payment of a car credit. */
  readonly balloonAmount?: Amount
  /** The full cost of the credit, in percent and in money. */
  readonly fullAmount?: Amount
  readonly fullAmountMoney?: Amount
  readonly avgMonthlyPayment?: Amount
  readonly percentAmount?: Amount
  readonly payPercentAmount?: Amount
  readonly minSumToPay?: Amount
  readonly principalDebtOverdueSum?: Amount
  readonly overduePercentSum?: Amount
  /** In percent. */
  readonly overdueDebtInterest?: Amount
  readonly loanPenaltySum?: Amount
  readonly interestPenaltySum?: Amount
  /** "FORBIDDEN", in any case, where the credit can't be repaid early. */
  readonly earlyRepayment?: string
  /** What a partial early repayment may reduce. */
  readonly dateOrPaymentReduction?: string
  /** The first and the last day for which an early repayment can be ordered. */
  readonly followPayDateStart?: Day
  readonly followPayDateEnd?: Day
  /** The day on which a full early repayment would be made. */
  readonly repaymentDate?: Day
}

export interface BrokerageAccountRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.BROKERAGEACCOUNT
  readonly totalAmount?: Amount
  readonly currentRest?: Amount
  /** When the amount of cash was last updated. */
  readonly lastUpdateDate?: ServerDate
  /** The current value of all its securities. */
  readonly stockAmount?: Amount
  readonly stockAmountChange?: Amount
  readonly stockAmountChangePercent?: Amount
  readonly stocksUpdateDate?: ServerDate
  readonly accountStocks?: readonly AccountStockRecord[]
  readonly brokerageAccountType?: { readonly fullName?: string; readonly shortName?: string }
  readonly branch?: string
  readonly createDate?: Day
  readonly closeDate?: Day
}

interface StockRecord {
  readonly issuer?: string
  readonly type?: { readonly name?: string }
  readonly currencyIsoCode?: string
  /** The price of one unit now. */
  readonly currentAmount?: Amount
  /** "ISIN:RU0001;Купон:5%" */
  readonly additionalInfo?: string
}

/** A holding: some units of one security on a brokerage account. */
export interface AccountStockRecord {
  readonly id: string
  readonly stock?: StockRecord
  readonly stockCount?: Amount
  /** The price of one unit when it was bought. */
  readonly stockAmount?: Amount
  readonly stockAmountChange?: Amount
  readonly stockAmountChangePercent?: Amount
  readonly buyDate?: Day
}

/** A holding that is shown as a product. */
export interface BrokerageStockRecord extends BaseProduct, AccountStockRecord {
  readonly entityType: typeof entityTypes.BROKERAGESTOCK
}

export interface InsuranceContractRecord extends BaseProduct {
  readonly entityType: typeof entityTypes.INSURANCE_CONTRACT
  readonly companyName?: string
  readonly contractRegistrationDate?: Day
  readonly contractEndDate?: Day
  /** The credit for which the policy was taken out. */
  readonly creditId?: string
  readonly creditNumber?: string
  readonly coverLimit?: Amount
  readonly coverCurrencyIsoCode?: string
}

export type ProductRecord =
  | AccountRecord
  | CardRecord
  | DepositRecord
  | CreditRecord
  | BrokerageAccountRecord
  | BrokerageStockRecord
  | InsuranceContractRecord

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly ACCOUNTS: readonly AccountRecord[]
    readonly ACCOUNTS_HIDDEN: readonly AccountRecord[]
    readonly CARDS: readonly CardRecord[]
    readonly DEPOSITS: readonly DepositRecord[]
    readonly CREDITS: readonly CreditRecord[]
    readonly BROKERAGEACCOUNTS: readonly BrokerageAccountRecord[]
    readonly INSURANCE_CONTRACT: readonly InsuranceContractRecord[]
  }
}
