/*
 * Works out which products may pay the fee for opening an account. Accounts, cards and deposits
 * are first narrowed to those with the permission, then joined into one list and finally filtered
 * by the currency code in the slice.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { ExchangeRate } from '@/i18n/money/conversion'
import { getDepositSources } from '@/products/helpers/sources'
import type { ProductRecord } from '@/products/productRecords'
import { areExchanged } from '../accountRules'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly RATES: readonly ExchangeRate[]
  }
}

/**
 * A product without actions cannot pay.
 */
const canPay = ({ actions }: ProductRecord) => Boolean(actions?.canOpenAccountCommission)

/** The products that can pay the fee for an account in the chosen currency. */
export const feeProductsSelector = createSelector(
  [
    selectData(dataIds.ACCOUNTS),
    selectData(dataIds.CARDS),
    selectData(dataIds.DEPOSITS),
    selectData(dataIds.RATES),
    selectData(dataIds.CONFIGS),
    ({ accounts }: RootState) => accounts.accountRequest.currencyIso,
  ],
  (accounts, cards, deposits, rates, { accountService }, currencyIso): readonly ProductRecord[] => {
    const mustMatch = accountService?.isMatchCurrencyCommissionWithOpening
    // Cards and deposits must also allow withdrawal.
    const sources = getDepositSources({
      accounts: accounts.filter(canPay),
      cards: cards.filter(card => card.isWithdrawal && canPay(card)),
      deposits: deposits.filter(deposit => deposit.withDrawal && canPay(deposit)),
    })
    // A product in the account's own currency passes without a look at the rates. For an account
    // in RUR, a USD product passes only if the two are exchanged and the configs do not demand
    // equal currencies.
    return sources.filter(
      ({ currencyIsoCode: own }) => own === currencyIso || (!mustMatch && areExchanged(rates, currencyIso, own)),
    )
  },
)
