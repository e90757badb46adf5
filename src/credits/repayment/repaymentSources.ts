/*
 * Finds the products that can pay towards a credit. One selector joins the usable accounts, cards
 * and deposits, and repaymentSources then narrows them by the bank's permission and the credit's
 * currency.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { accountConfig, cardConfig, depositConfig, transferDirection } from '@/products/helpers/sources'
import type { CreditRecord, ProductRecord } from '@/products/productRecords'

/**
 * Depends on the three product lists alone; the credit and the flag are applied later, so both
 * kinds of repayment share this list. Its order, accounts before cards before deposits, is kept by
 * the later filter. Deposits must also pass a test for paying out.
 */
const usableProducts = createSelector(
  [selectData(dataIds.ACCOUNTS), selectData(dataIds.CARDS), selectData(dataIds.DEPOSITS)],
  (accounts, cards, deposits): readonly ProductRecord[] => [
    ...accounts.filter(accountConfig.baseFilter),
    ...cards.filter(cardConfig.baseFilter),
    ...deposits.filter(
      one => depositConfig.baseFilter(one) && depositConfig.additionFilter(one, transferDirection.FROM),
    ),
  ],
)

/** The products in the credit's currency for which the bank allows this payment. */
export const repaymentSources = (
  state: RootState,
  credit: CreditRecord | undefined,
  flag: 'canCreditRepayment' | 'canCreditEarlyRepayment',
): readonly ProductRecord[] =>
  usableProducts(state).filter(
    ({ currencyIsoCode, actions }) =>
      actions?.[flag] && (!credit?.currencyIsoCode || currencyIsoCode === credit.currencyIsoCode),
  )

/** The data that a repayment page needs besides the credit. */
export const sourceData = [dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS, dataIds.CURRENCIES] as const
