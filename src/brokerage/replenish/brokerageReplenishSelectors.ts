import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import { offeredProducts } from '@/products/offeredProducts'
import type { NeededProduct } from '@/products/pickers/ProductNeeded'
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

const givers = createSelector([ownProducts], products =>
  products.filter(({ actions }) => actions?.canAccountTransferFrom),
)
const takers = createSelector([brokerageAccounts], accounts =>
  accounts.filter(({ actions }) => actions?.canBrokerageAccountTransferTo),
)

/** The chosen and the possible products on each side. `valid` marks those that fit the other side. */
export const brokerageReplenishSelectors = {
  source,
  target,
  /** What the customer lacks, so that no choice makes a payment possible. */
  needed: createSelector([givers, takers], (sources, targets): NeededProduct | undefined => {
    if (targets.length === 0) return 'brokerage'
    if (sources.length === 0) return 'source'
    const hasPair = sources.some(one => targets.some(other => !checkReplenishPair(one, other)))
    return hasPair ? undefined : 'sameCurrency'
  }),
  sources: createSelector([givers, target], (products, other) =>
    products.map(product => ({ ...product, valid: !checkReplenishPair(product, other) })),
  ),
  targets: createSelector([takers, source], (accounts, other) =>
    accounts.map(account => ({ ...account, valid: !checkReplenishPair(other, account) })),
  ),
}
