/*
 * Keeps a list of amount field names that exists at run time in step with the record types, which
 * don't. AmountsOf picks the matching names from each type, AmountField joins them, and
 * amountFields must have exactly those keys. A new amount field in one of these types therefore
 * stops the build until it is listed here.
 */
import type { DepositType } from '@/deposits/offers/depositOffers'
import type { ExchangeRate } from '@/i18n/money/conversion'
import type { CentralBankRate } from '@/map/rates/rateCells'
import type { AccountRecord, CardRecord, CreditRecord, DepositRecord } from '@/products/productRecords'
import type { Amount } from '../money'

/**
 * A name stays if its field accepts an Amount, so a field that may also be undefined counts; other
 * names become never and drop out of the union. The "-?" keeps optional fields from adding
 * undefined to it.
 */
type AmountsOf<Item> = {
  [Name in keyof Item]-?: [Amount] extends [Item[Name]] ? Name : never
}[keyof Item]

/**
 * A name that several records share appears once, so its single entry in amountFields serves them
 * all.
 */
type AmountField =
  | AmountsOf<AccountRecord>
  | AmountsOf<CardRecord>
  | AmountsOf<CreditRecord>
  | AmountsOf<DepositRecord>
  | AmountsOf<DepositType>
  | AmountsOf<ExchangeRate>
  | AmountsOf<CentralBankRate>

/** The fields that hold an amount or a rate in the lists of products, offers and exchange rates. */
export const amountFields: Readonly<Record<AmountField, true>> = {
  amount: true,
  avgMonthlyPayment: true,
  balance: true,
  balanceOwn: true,
  balloonAmount: true,
  chargedInterest: true,
  creditLimit: true,
  currentCashback: true,
  currentDebtAmount: true,
  currentDebtPercents: true,
  depIrreducibleAmt: true,
  depRateFrom: true,
  depRateTo: true,
  fineSum: true,
  followPayAmount: true,
  fullAmount: true,
  fullAmountMoney: true,
  gracePeriodAmount: true,
  hold: true,
  interestPenaltySum: true,
  interestRate: true,
  loanPenaltySum: true,
  mainDebtAmount: true,
  maxAmount: true,
  minAddSumm: true,
  minAmount: true,
  minDepBalance: true,
  minPayAmount: true,
  minSumToPay: true,
  overDebtAmount: true,
  overDebtPercentRate: true,
  overDebtPercents: true,
  overdueDebtInterest: true,
  overduePercentSum: true,
  overdueSum: true,
  payPercentAmount: true,
  penaltyOverDebt: true,
  penaltyOverLiabilities: true,
  penaltySum: true,
  percentAmount: true,
  percentRate: true,
  principalDebtOverdueSum: true,
  rate: true,
  rateBuy: true,
  rateSell: true,
  repaymentAccountRest: true,
  repaymentAmount: true,
  rest: true,
  scale: true,
  totalAmountNextPay: true,
}
