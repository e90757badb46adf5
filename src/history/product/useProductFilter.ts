import { useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { hasReturned } from '@/platform/browserSteps'
import { openerOf } from '@/products/windowOpener'
import type { Period } from '../filter/operationsFilter'
import { type ListFilter, useListFilter } from '../filter/useListFilter'

/**
 * The filter of one product's list. On a page it is kept for a step back, as everywhere; in the product's window, while
 * an operation is open that leads back to the list.
 */
export function useProductFilter<Values extends Period>(
  declared: ListFilter<Values>,
  productId: string,
  start: Values,
) {
  const [isInWindow] = useState(() => getState().modal.isOpen)
  const filter = useListFilter(declared, {
    start,
    place: `${isInWindow ? 'window' : 'page'} ${productId}`,
    isReturn: isInWindow || hasReturned(),
  })
  useLayoutEffect(
    () => () => {
      if (isInWindow && !openerOf(getState().modal.data)) declared.memory.forget()
    },
    [isInWindow, declared],
  )
  return filter
}

/** The number of rows on a page. With 0 the bank wants no list at all. */
export const selectPageSize = (state: RootState): number =>
  selectData(dataIds.CONFIGS)(state).operationsHistoryInfo?.recordsCount ?? 10
