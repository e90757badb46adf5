import { dataIds } from '@/core/data/dataIds'
import { type DataSlot, selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { selectVisibleCards } from '@/products/cardModel'
import { ageOf, creditSelectors, productsOf, wasRead } from '@/products/productSelectors'
import { getBalance } from './balance'

const { ACCOUNTS, BROKERAGEACCOUNTS, DEPOSITS } = dataIds

/** The products that make up the balance. */
export const mainBalanceSelectors = {
  accounts: productsOf(selectData(ACCOUNTS, true), account => !account.isHidden && !account.accountType?.isDeposit),
  brokerageAccounts: productsOf(selectData(BROKERAGEACCOUNTS, true), account => !account.isHidden),
  deposits: productsOf(selectData(DEPOSITS, true), deposit => !deposit.isHidden && deposit.accountType?.isDeposit),
  credits: creditSelectors.visibleCredits,
  cards: selectVisibleCards,
}

const countedLists = ['accounts', 'deposits', 'cards', 'brokerageAccounts'] as const

/** The lists that count in the balance, for the services that the customer has. Credits don't count. */
const selectCounted = (state: RootState): readonly DataSlot[] => {
  const services = selectData(dataIds.USER_SERVICES)(state)
  return countedLists.filter(name => services[name] === true).map(name => mainBalanceSelectors[name](state))
}

/** Whether the balance can be shown, and if not, why. */
export function selectBalanceStatus(state: RootState): 'known' | 'awaited' | 'failed' {
  // Without the services it is unknown which lists there are.
  const services = selectData(dataIds.USER_SERVICES, true)(state)
  const unread = [services, ...selectCounted(state)].filter(slot => !wasRead(slot))
  if (unread.length === 0) return 'known'
  return unread.some(({ status }) => status === fetchStatuses.FETCH_ERROR) ? 'failed' : 'awaited'
}

export const selectBalanceAge = (state: RootState) => ageOf(selectCounted(state))

/** Undefined if the sum of some product can't be read. */
export const selectBalance = createSelector(
  [
    mainBalanceSelectors.accounts,
    mainBalanceSelectors.brokerageAccounts,
    mainBalanceSelectors.deposits,
    mainBalanceSelectors.cards,
    (state: RootState) => selectData(dataIds.CONFIGS)(state).availableBalance,
  ],
  (accounts, brokerageAccounts, deposits, cards, rules = {}) => {
    try {
      return getBalance(
        {
          accounts: accounts.data,
          brokerageAccounts: brokerageAccounts.data,
          deposits: deposits.data,
          cards: cards.data,
        },
        rules,
      )
    } catch (error) {
      console.error(error)
      return undefined
    }
  },
)
