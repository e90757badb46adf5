import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { currencyCodes } from '@/i18n/money/currencyList'
import { favouriteFirst } from '@/products/favourite/favouriteFirst'
import type { ProductActions, ProductRecord } from '@/products/productRecords'

export const rouble = currencyCodes.currISOCodeLegacy

/** Makes a selector of the products that have this right, the favourites first. */
export const sourcesThat = (right: keyof ProductActions) =>
  createSelector(
    [selectData(dataIds.ACCOUNTS), selectData(dataIds.CARDS), selectData(dataIds.DEPOSITS)],
    (accounts, cards, deposits): readonly ProductRecord[] =>
      favouriteFirst([...accounts, ...cards, ...deposits].filter(({ actions }) => actions?.[right])),
  )
