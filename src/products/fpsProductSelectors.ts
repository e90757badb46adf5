import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { mayBeOffered } from './offeredProducts'
import type { ProductActions, ProductRecord } from './productRecords'

export const productData = [dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS] as const

export const ownProducts = createSelector(
  [selectData(dataIds.ACCOUNTS), selectData(dataIds.CARDS), selectData(dataIds.DEPOSITS)],
  (accounts, cards, deposits): readonly ProductRecord[] => [...accounts, ...cards, ...deposits],
)

const visibleWith = (right: keyof ProductActions) =>
  createSelector([ownProducts], products => products.filter(({ actions, isHidden }) => actions?.[right] && !isHidden))

export const fpsProductSelectors = {
  /** The products that can receive transfers through the Faster Payments System. */
  products: createSelector([ownProducts, mayBeOffered], (products, isOffered) =>
    products.filter(product => product.actions?.canFpsLinked && isOffered(product)),
  ),
  /** The product that receives them now. Its `phone` is the customer's number in the system. */
  fpsLinkedProduct: createSelector([ownProducts], products => products.find(({ linkFpsTarvik }) => linkFpsTarvik)),
}

export const fpsAccountSelectors = {
  /** The products that may pay a subscription or be linked to SBPay. */
  availableProducts: visibleWith('canFpsTransferFrom'),
  /** The products that may become the receiving account without a phone number. */
  receivingProducts: visibleWith('canFpsFA01'),
}
