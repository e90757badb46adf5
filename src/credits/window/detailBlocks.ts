/*
 * Turns a credit record into the labelled rows of its details. Each field is first made into text,
 * and an empty or undefined value means that there is nothing to show. A last step drops those
 * rows and the ones the bank has disabled, then the blocks left without rows. What a formatter
 * returns for zero or for a missing value thus decides whether its row appears.
 */
import type { Configs } from '@/core/data/configs'
import type { Amount } from '@/core/money'
import { isZero, roundAmount } from '@/core/money'
import { serverDate } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import type { Fact } from '@/productPages/FactRows'
import { getStatus } from '@/products/helpers/productStatus'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { CreditRecord } from '@/products/productRecords'

/**
 * Merged into the shared configuration type, so the setting is declared next to the code that
 * reads it.
 */
declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** The keys of the rows to leave out of a credit's details, separated by commas. */
    readonly creditFieldsDisabled?: string
  }
}

/**
 * Only an undefined rate gives an empty text. A rate of 0 still ends in a percent sign, so its row
 * stays.
 */
const percent = (rate: Amount | undefined) => (rate === undefined ? '' : `${decimalText(rate)}%`)

/**
 * The keys are lower case, which is why the payment type is lowercased before the lookup.
 */
const paymentTypeName = localizeText.alias({
  annuity: 'credits/paymentType/annuity',
  differential: 'credits/paymentType/differential',
})

/** The details of a credit, in up to three blocks. */
export function detailBlocks(credit: CreditRecord, { tarvikbankConfig }: Configs) {
  const sum = (amount: Amount | undefined) => getFormattedAmount(amount, credit.currencyIsoCode)
  // Unlike sum, this blanks a zero. An overdueSum of 0 has no row, but a mainDebtAmount of 0,
  // formatted by sum, has one.
  const owed = (amount: Amount | undefined) => (isZero(amount) ? '' : sum(amount))
  const { fullAmount, fullAmountMoney } = credit
  // The full cost has two parts, a rate rounded to 3 decimals and an amount of money. A missing
  // part is filtered out before joining, so a rate alone appears without the dot. The row is blank
  // when both parts are zero or missing.
  const fullCost = [fullAmount !== undefined && percent(roundAmount(fullAmount, 3)), sum(fullAmountMoney)]

  const general: readonly Fact[] = [
    ['credits/contractNumber', credit.contractNumber],
    ['credits/issueDate', serverDate(credit.issueDate)],
    ['credits/creditName', getProductTitle(credit)],
    ['credits/creditType', credit.type],
    ['credits/paymentType', paymentTypeName(credit.paymentType?.toLowerCase())],
    ['credits/creditStatus', getStatus(credit)],
    ['credits/creditAmount', sum(credit.amount)],
    ['credits/residualPayment', sum(credit.balloonAmount)],
    ['credits/creditExpiration', serverDate(credit.endDate)],
    ['credits/mainDebtAmount', sum(credit.mainDebtAmount)],
    ['credits/rate', percent(credit.interestRate)],
    ['credits/contractDate', serverDate(credit.contractDate)],
    ['credits/branchName', credit.branchName],
    ['credits/fullAmount', [fullAmount, fullAmountMoney].every(isZero) ? '' : fullCost.filter(Boolean).join(' · ')],
    ['credits/avgMonthlyPayment', sum(credit.avgMonthlyPayment)],
    ['credits/percentAmount', sum(credit.percentAmount)],
    ['credits/payPercentAmount', sum(credit.payPercentAmount)],
    ['credits/repaymentAccount', accountNumber(credit.repaymentAccount)],
    ['credits/repaymentAccountRest', sum(credit.repaymentAccountRest)],
  ]
  // The interest is formatted by percent, not owed, so its text is non-empty even at 0. That is
  // why the check below tests the raw rate for this row and the text for the others.
  const overdue: readonly Fact[] = [
    ['credits/overdueSum', owed(credit.overdueSum)],
    ['credits/principalDebtOverdueSum', owed(credit.principalDebtOverdueSum)],
    ['credits/overduePercentSum', owed(credit.overduePercentSum)],
    ['credits/overdueDebtInterest', percent(credit.overdueDebtInterest)],
    ['credits/loanPenaltySum', owed(credit.loanPenaltySum)],
    ['credits/interestPenaltySum', owed(credit.interestPenaltySum)],
    ['credits/penaltyOverLiabilities', owed(credit.fineSum)],
  ]
  const next: readonly Fact[] = [
    ['credits/followPayDate', serverDate(credit.followPayDate)],
    ['credits/followPayAmount', sum(credit.followPayAmount)],
    ['credits/minSumToPay', sum(credit.minSumToPay)],
  ]
  // The block is shown only if something is overdue. A rate of zero has a row, but doesn't make the block appear.
  const isOverdue = overdue.some(([name, value]) =>
    name === 'credits/overdueDebtInterest' ? !isZero(credit.overdueDebtInterest) : value,
  )

  // The keys are compared exactly and not trimmed: in "credits/rate, credits/branchName" the
  // second one starts with a space, so only the rate is left out.
  const disabled = tarvikbankConfig?.creditFieldsDisabled?.split(',') ?? []
  const block = (header: TextKey, rows: readonly Fact[]) => ({
    header,
    rows: rows.filter(([name, value]) => value && !disabled.includes(name)),
  })
  // A status of PAID empties the block of the next payment whatever its fields hold: with a
  // followPayAmount of 5 the block is still missing. The filter must come last, as it relies on
  // the rows already being reduced.
  return [
    block('credits/detailedInfo', general),
    block('credits/overdueDetails', isOverdue ? overdue : []),
    block('credits/nextPayDetails', credit.status === 'PAID' ? [] : next),
  ].filter(({ rows }) => rows.length > 0)
}
