/*
 * Turns a deposit into rows of label and text and shows them in two forms. The window gets a block
 * with a header, the phone's sheet gets bare rows and a print link. Both take their rows and their
 * print path from the same two functions, so they cannot drift apart.
 */
import { path } from '@/core/api/path'
import type { Amount } from '@/core/money'
import { serverDate } from '@/i18n/dates/format'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { localizeText } from '@/i18n/translate'
import { DetailsBlock } from '@/productPages/DetailsBlock'
import { FactRows } from '@/productPages/FactRows'
import type { ProductProps } from '@/productPages/productKinds'
import { getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import type { DepositRecord } from '@/products/productRecords'
import { PrintLink } from '@/ui/documents/PrintLink'
import { percentText, roundSum } from '../offers/offerTexts'

/** For a deposit without an end the bank sends a date in this year or later. */
const neverYear = 2050

function endDate(date: string | undefined) {
  const text = serverDate(date)
  // Relies on the written date ending in a year of four digits. A text ending in 2049 is returned,
  // one ending in 2050 gives false. An empty text counts as year 0 and is returned as it is.
  return Number(text.slice(-4)) < neverYear && text
}

function factsOf(deposit: DepositRecord) {
  const { accountType, currencyIsoCode, interestRate } = deposit
  const sum = (amount: Amount | undefined) => getFormattedAmount(amount, currencyIsoCode)
  // A deposit without a type id counts as not on demand, so its row about prolongation is filled.
  const isOnDemand = Boolean(accountType?.typeId?.startsWith('DD'))
  // A row that does not apply holds false in place of a text. The rate is compared with undefined,
  // because a rate of 0 is a fact worth showing and a plain truth test would drop it.
  return [
    ['deposits/depositName', getProductTitle(deposit)],
    ['deposits/accountType', accountType?.fullName],
    ['deposits/account', getProductNumber(deposit)],
    ['deposits/balance', sum(deposit.balance)],
    ['deposits/createDate', serverDate(deposit.createDate)],
    ['deposits/closeDate', endDate(deposit.closeDate)],
    ['deposits/minDepBalance', sum(deposit.minDepBalance)],
    ['deposits/minAddSumm', sum(deposit.minAddSumm)],
    ['deposits/startDateReplenishment', serverDate(deposit.startDateReplenishment)],
    ['deposits/endDateRepleenishment', endDate(deposit.endDateRepleenishment)],
    ['deposits/startDateWithdrawal', serverDate(deposit.startDateWithdrawal)],
    ['deposits/endDateWithdrawal', serverDate(deposit.endDateWithdrawal)],
    ['deposits/interestRate', interestRate !== undefined && percentText(interestRate)],
    ['deposits/chargedInterest', roundSum(deposit.chargedInterest, currencyIsoCode)],
    ['deposits/prolongable', !isOnDemand && localizeText(deposit.prolongable ? 'common/yes' : 'common/no')],
    ['deposits/percentTerm', deposit.percentTerm?.name],
  ] as const
}

const printPathOf = ({ id }: DepositRecord) => path`deposits/${id}`

export const DepositDetailsBlock = ({ product }: ProductProps<DepositRecord>) => (
  <DetailsBlock header="deposits/detailedInfo" printPath={printPathOf(product)} rows={factsOf(product)} />
)

/** The details without a header, for a sheet with a title of its own. */
export const DepositFacts = ({ product }: ProductProps<DepositRecord>) => (
  <>
    <FactRows rows={factsOf(product)} />
    <PrintLink linkOperation={printPathOf(product)} />
  </>
)
