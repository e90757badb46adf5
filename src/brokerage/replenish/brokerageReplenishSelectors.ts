import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import { offeredProducts } from '@/products/offeredProducts'
import type { ProductRecord } from '@/products/productRecords'
import { brokerageReplenishForm as form } from './brokerageReplenishSlice'

/** The reason why the source can't pay to the target. Undefined if it can, or while one of them isn't chosen. */
export function checkReplenishPair(source?: ProductRecord, target?: ProductRecord): TextKey | undefined {
  if (!source || !target) return undefined
  if (source.id === target.id) return 'brokerage/mustNotmatch'
  if (source.currencyIsoCode !== target.currencyIsoCode) return 'brokerage/unequalCurrencies'
  return source.actions?.canAccountTransferFrom ? undefined : 'brokerage/targetOrSourceInvalid'
}

const ownProducts = createSelector(
  [offeredProducts.accounts, offeredProducts.cards, offeredProducts.deposits],
  (accounts, cards, deposits): readonly ProductRecord[] => [...accounts, ...cards, ...deposits],
)
const brokerageAccounts = selectData(dataIds.BROKERAGEACCOUNTS)

const source = (state: RootState) => ownProducts(state).find(({ id }) => id === form.values(state).from)
const target = (state: RootState) => brokerageAccounts(state).find(({ id }) => id === form.values(state).to)

/** The chosen and the possible products on each side. `valid` marks those that fit the other side. */
export const brokerageReplenishSelectors = {
  source,
  target,
  sources: createSelector([ownProducts, target], (products, other) =>
    products
      .filter(({ actions }) => actions?.canAccountTransferFrom)
      .map(product => ({ ...product, valid: !checkReplenishPair(product, other) })),
  ),
  targets: createSelector([brokerageAccounts, source], (accounts, other) =>
    accounts
      .filter(({ actions }) => actions?.canBrokerageAccountTransferTo)
      .map(account => ({ ...account, valid: !checkReplenishPair(other, account) })),
  ),
}
