/*
 * Turns the filter of a single product into server conditions and reads the matching operations
 * page by page. The stored entry of the product supplies the list, while useProductFilter supplies
 * the applied values and tells whether they were kept from an earlier visit. Conditions are
 * derived from both the product and those values, then handed to usePagedHistory, which gets
 * callbacks bound to the same product id. The returned object bundles this state with the paging
 * functions for the components that show the list.
 */
import { useLayoutEffect } from 'react'
import type { FilterCondition, SearchRequest } from '@/core/api/searchRequest'
import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { is, movesOf, withinPeriod } from '../filter/conditions'
import {
  directions,
  isPeriodAllowed,
  type OperationsFilterValues,
  type Period,
  periodUntilToday,
} from '../filter/operationsFilter'
import type { ListFilter } from '../filter/useListFilter'
import { usePagedHistory } from '../filter/usePagedHistory'
import { productHistoryActions } from '../state/productHistory'
import { useProductFilter } from './useProductFilter'

export type ProductFilterValues = Pick<OperationsFilterValues, 'dateStart' | 'dateEnd' | 'operationType'>

interface ListedProduct {
  readonly productId: string
  readonly productType: EntityType
  readonly declared: ListFilter<ProductFilterValues>
  /** Must send at once, without waiting for an earlier request. The latest answer is kept. */
  readonly fetch: (request: SearchRequest, productId: string) => Promise<unknown>
}

/**
 * Stands in until the store has an entry for the product. As a module constant it keeps one
 * identity, so the selector does not report a change on every store update.
 */
const unread = { list: fetchStatusWrappers.notFetched([]), offset: 0, searchText: '', onTimeout: false }

/** The last month, or the last week if the bank does not allow a month. */
function usualPeriod(configs: Configs): Period {
  const month = periodUntilToday('thisMonth')
  return isPeriodAllowed(month, configs) ? month : periodUntilToday('thisWeek')
}

/**
 * For a credit the chosen operation types play no part: the condition is the credit id alone. For
 * other products an empty choice means no restriction, so [] is replaced by the full set of
 * directions.
 */
function ofProduct({ productId, productType }: ListedProduct, { operationType }: ProductFilterValues) {
  if (productType === entityTypes.CREDIT) return [is('creditId', productId)]
  return movesOf([productId], operationType.length > 0 ? operationType : directions)
}

/** Reads the operations of one product, again whenever its filter changes. */
export function useProductOperations(product: ListedProduct) {
  const { productId, declared, fetch } = product
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const entry = useSelector(({ productHistory }) => productHistory.operations[productId] ?? unread)
  const filter = useProductFilter(declared, productId, { ...usualPeriod(configs), operationType: [] })
  // A filter that starts afresh must not be combined with search text left in the store by an
  // earlier visit, so the text is emptied before the browser paints.
  useLayoutEffect(() => {
    if (!filter.isKept) productHistoryActions.searchOperations('', productId)
  }, [filter.isKept, productId])

  // Unless the configuration enables operationHistory, one more condition is added; a missing
  // section counts as not enabled.
  const conditions: readonly FilterCondition[] = [
    ...withinPeriod('date', filter.applied),
    ...ofProduct(product, filter.applied),
    ...(configs.operationHistory?.enabled ? [] : [is('filterWithoutExternal', true)]),
  ]
  const { pagedList, turnTo, retry } = usePagedHistory({
    slot: entry.list,
    conditions,
    fetch: request => fetch(request, productId),
    setOffset: offset => productHistoryActions.setOperationsOffset(offset, productId),
  })
  return { productId, productType: product.productType, entry, filter, pagedList, turnTo, retry }
}

export type ProductOperations = ReturnType<typeof useProductOperations>
