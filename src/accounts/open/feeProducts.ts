import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { ExchangeRate } from '@/i18n/money/conversion'
import { getDepositSources } from '@/products/helpers/sources'
import type { ProductRecord } from '@/products/productRecords'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly RATES: readonly ExchangeRate[]
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly accountService?: {
      /** The fee for opening an account is paid in the account's currency only. */
      readonly isMatchCurrencyCommissionWithOpening?: boolean
    }
  }
}

const canPay = ({ actions }: ProductRecord) => Boolean(actions?.canOpenAccountCommission)

const areExchanged = (rates: readonly ExchangeRate[], one: string | undefined, other: string | undefined) =>
  rates.some(({ baseIso, iso }) => (baseIso === one && iso === other) || (baseIso === other && iso === one))

/** What may pay the fee for an account in the chosen currency. */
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
    const sources = getDepositSources({
      accounts: accounts.filter(canPay),
      cards: cards.filter(card => card.isWithdrawal && canPay(card)),
      deposits: deposits.filter(deposit => deposit.withDrawal && canPay(deposit)),
    })
    return sources.filter(
      ({ currencyIsoCode: own }) => own === currencyIso || (!mustMatch && areExchanged(rates, currencyIso, own)),
    )
  },
)
