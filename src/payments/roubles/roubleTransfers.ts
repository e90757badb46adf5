/*
 * Collects accounts, cards and deposits into one list, keeps the products whose actions grant the
 * wanted right, and puts that through favouriteFirst. A product without actions drops out. Each
 * call of sourcesThat makes a new selector, so keep the result instead of calling it while
 * drawing.
 */
import { createSelector } from '@/core/store/createSelector'
import { currencyCodes } from '@/i18n/money/currencyList'
import { favouriteFirst } from '@/products/favourite/favouriteFirst'
import { offeredProducts } from '@/products/offeredProducts'
import type { ProductActions, ProductRecord } from '@/products/productRecords'

export const rouble = currencyCodes.currISOCodeLegacy

/** Makes a selector of the products that have this right, the favourites first. */
export const sourcesThat = (right: keyof ProductActions) =>
  createSelector(
    [offeredProducts.accounts, offeredProducts.cards, offeredProducts.deposits],
    (accounts, cards, deposits): readonly ProductRecord[] =>
      favouriteFirst([...accounts, ...cards, ...deposits].filter(({ actions }) => actions?.[right])),
  )
