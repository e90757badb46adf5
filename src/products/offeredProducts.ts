import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { ProductRecord } from './productRecords'

/** "hard": a hidden product is found only by its name or number. "soft": it is in a folded group of its list. */
export const hideTypeOf = ({ userConfig }: Configs) => userConfig?.productHideType ?? 'hard'

/** Whether a product may be offered at all. One that is out of the customer's sight is offered nowhere. */
export const mayBeOffered = createSelector([selectData(dataIds.CONFIGS)], configs => {
  const isOutOfSight = hideTypeOf(configs) === 'hard'
  return ({ isHidden }: ProductRecord): boolean => !(isOutOfSight && isHidden)
})

const offered = <Product extends ProductRecord>(list: (state: RootState) => readonly Product[]) =>
  createSelector([list, mayBeOffered], (products, isOffered): readonly Product[] => products.filter(isOffered))

/** The lists from which every picker and filter takes its products. */
export const offeredProducts = {
  accounts: offered(selectData(dataIds.ACCOUNTS)),
  cards: offered(selectData(dataIds.CARDS)),
  deposits: offered(selectData(dataIds.DEPOSITS)),
  credits: offered(selectData(dataIds.CREDITS)),
}
