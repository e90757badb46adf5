import type { FilterCondition, SearchRequest } from '@/core/api/searchRequest'
import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { Form } from '@/forms/state/declareForm'
import { anyOf, is, withinPeriod } from '../filter/conditions'
import { isPeriodAllowed, isPeriodValid, type Period, periodUntilToday } from '../filter/operationsFilter'
import { usePagedHistory } from '../filter/usePagedHistory'
import { productHistoryActions } from '../state/productHistory'
import { type ProductFilterValues, useProductFilter } from './useProductFilter'

interface ListedProduct {
  readonly productId: string
  readonly productType: EntityType
  readonly form: Form<ProductFilterValues>
  /** Must send at once, without waiting for an earlier request. The latest answer is kept. */
  readonly fetch: (request: SearchRequest, productId: string) => Promise<unknown>
}

const unread = { list: fetchStatusWrappers.notFetched([]), offset: 0, searchText: '', onTimeout: false }

/** The last month, or the last week if the bank does not allow a month. */
export function usualPeriod(configs: Configs): Period {
  const month = periodUntilToday('thisMonth')
  return isPeriodAllowed(month, configs) ? month : periodUntilToday('thisWeek')
}

/** The kept period, or the usual one if the kept period can't be requested. */
export function startingPeriod({ dateStart, dateEnd }: Period, configs: Configs): Period {
  const kept = { dateStart, dateEnd }
  return (dateStart || dateEnd) && isPeriodValid(kept) && isPeriodAllowed(kept, configs) ? kept : usualPeriod(configs)
}

function ofProduct({ productId, productType }: ListedProduct, { operationType }: ProductFilterValues) {
  if (productType === entityTypes.CREDIT) return [is('creditId', productId)]
  const columns = operationType.length === 1 ? [operationType[0] === 'plus' ? 'toId' : 'fromId'] : ['toId', 'fromId']
  return anyOf(columns.map(column => is(column, productId)))
}

/** Reads the operations of one product, again whenever its filter changes. */
export function useProductOperations(product: ListedProduct) {
  const { productId, form, fetch } = product
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const entry = useSelector(({ productHistory }) => productHistory.operations[productId] ?? unread)
  const [values, change] = useProductFilter(form, productId)

  const isFullHistory = configs.operationHistory?.enabled
  const isAllowed = isPeriodAllowed(values, configs) && (!isFullHistory || values.dateStart !== null)
  const isValid = isPeriodValid(values)
  const conditions: readonly FilterCondition[] = [
    ...withinPeriod('date', values),
    ...ofProduct(product, values),
    ...(isFullHistory ? [] : [is('filterWithoutExternal', true)]),
  ]
  const { pagedList, turnTo, retry } = usePagedHistory({
    slot: entry.list,
    conditions: isAllowed && isValid ? conditions : undefined,
    fetch: request => fetch(request, productId),
    setOffset: offset => productHistoryActions.setOperationsOffset(offset, productId),
  })
  return { entry, values, change, isAllowed, isValid, pagedList, turnTo, retry }
}

export type ProductOperations = ReturnType<typeof useProductOperations>
