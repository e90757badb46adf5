import type { FilterCondition } from '@/core/api/searchRequest'
import { anyOf, inStates, is, withinPeriod } from '../filter/conditions'
import { noPeriod, type OperationsFilterValues } from '../filter/operationsFilter'
import { declareListFilter } from '../filter/useListFilter'

export interface ServiceFilter
  extends Pick<OperationsFilterValues, 'dateStart' | 'dateEnd' | 'product' | 'docNumber' | 'status'> {
  /** Ids of `historyProductKinds`. */
  readonly targetType: readonly string[]
}

export const serviceFilter = declareListFilter<ServiceFilter>('ServiceHistoryPage')

export const noServiceFilter: ServiceFilter = { ...noPeriod, product: [], docNumber: null, status: [], targetType: [] }

/** The picker of products offers neither credits nor session keys. */
export const takesProducts = ({ targetType }: Pick<ServiceFilter, 'targetType'>): boolean =>
  !targetType.some(kind => kind === 'CREDIT' || kind === 'SCRATCH_CARD')

export const serviceConditions = (filter: ServiceFilter): readonly FilterCondition[] => [
  ...withinPeriod('docDate', filter),
  ...(filter.docNumber ? [is('docNumber', filter.docNumber)] : []),
  ...anyOf(filter.targetType.map(kind => is('targetType', kind === 'CARD' ? 'PAYMENT_CARD' : kind))),
  ...inStates('clientState', filter.status),
  ...(takesProducts(filter) ? anyOf(filter.product.map(id => is('targetId', id))) : []),
]
