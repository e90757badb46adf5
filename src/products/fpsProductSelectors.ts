import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { ProductActions, ProductRecord } from './productRecords'

export const productData = [dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS] as const

export const ownProducts = createSelector(
  [selectData(dataIds.ACCOUNTS), selectData(dataIds.CARDS), selectData(dataIds.DEPOSITS)],
  (accounts, cards, deposits): readonly ProductRecord[] => [...accounts, ...cards, ...deposits],
)

const visibleThat = (right: keyof ProductActions) =>
  createSelector([ownProducts], products => products.filter(({ actions, isHidden }) => actions?.[right] && !isHidden))

export const fpsProductSelectors = {
  /** Those that can receive transfers through the Faster Payments System. */
  products: createSelector([ownProducts], products => products.filter(({ actions }) => actions?.canFpsLinked)),
  /** The one that does now. Its `phone` is the customer's number in the system. */
  fpsLinkedProduct: createSelector([ownProducts], products => products.find(({ linkFpsTarvik }) => linkFpsTarvik)),
}

export const fpsAccountSelectors = {
  /** What may pay a subscription, or be linked to SBPay. */
  availableProducts: visibleThat('canFpsTransferFrom'),
  /** What may be made the receiving account without a phone number. */
  receivingProducts: visibleThat('canFpsFA01'),
}
