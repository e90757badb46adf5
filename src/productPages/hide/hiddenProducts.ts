import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { isCredit } from '@/products/helpers/kinds'
import { getProductNumber } from '@/products/helpers/productTexts'
import type { OwnProduct } from '../productKinds'

const { ACCOUNTS_HIDDEN, CARDS, DEPOSITS, CREDITS } = dataIds

export const listsWithHidden = [ACCOUNTS_HIDDEN, CARDS, DEPOSITS, CREDITS] as const

export const hiddenProductsSelector = createSelector(
  [selectData(ACCOUNTS_HIDDEN), selectData(CARDS), selectData(DEPOSITS), selectData(CREDITS)],
  (...lists): readonly OwnProduct[] => lists.flat().filter(({ isHidden }) => isHidden),
)

export const lastFourOf = (product: OwnProduct) => getProductNumber(product, true).slice(-4)

/**
 * A hidden product is found only by its exact name or number, so that nobody can browse through the hidden products.
 */
export const isFoundBy = (text: string | undefined) => (product: OwnProduct) =>
  Boolean(text) &&
  [product.name, product.systemName, lastFourOf(product), isCredit(product) && product.contractNumber].includes(text)
