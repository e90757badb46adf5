/*
 * Derives from the store which products may serve automatic debits and what consent the customer
 * has given. Both results come from memoizing selectors, so they are recomputed only when their
 * inputs change.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { offeredProducts } from '@/products/offeredProducts'
import type { ProductRecord } from '@/products/productRecords'

/** A bank that may take money without asking, and from which product. */
interface Me2MePullApplication {
  readonly bankId: string
  readonly fromId?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly ME2ME_APPLICATIONS: readonly Me2MePullApplication[]
  }
}

/**
 * The list of applications folded into one consent. Records for banks A, A and B give agreed true
 * and bankIds A, B, with the product of the first record; an empty list gives agreed false, no
 * banks and no product.
 */
export interface PullConsent {
  readonly agreed: boolean
  readonly bankIds: readonly string[]
  readonly fromId?: string | undefined
}

export const me2mePullUtils = {
  /** The products from which other banks may be allowed to take money. */
  availableProducts: createSelector(
    [offeredProducts.cards, offeredProducts.accounts, offeredProducts.deposits],
    (cards, accounts, deposits): readonly ProductRecord[] =>
      [...cards, ...accounts, ...deposits].filter(({ actions }) => actions?.canFpsMe2MePullDebit),
  ),

  actualApplication: createSelector(
    [selectData(dataIds.ME2ME_APPLICATIONS)],
    (list): PullConsent => ({
      agreed: list.length > 0,
      bankIds: [...new Set(list.map(({ bankId }) => bankId))],
      fromId: list[0]?.fromId,
    }),
  ),
}
