import type { FilterCondition } from '@/core/api/searchRequest'
import { declareForm } from '@/forms/state/declareForm'
import { anyOf, inStates, is, withinPeriod } from '../filter/conditions'
import type { OperationsFilterValues } from '../filter/operationsFilter'

export interface ServiceFilterValues
  extends Pick<OperationsFilterValues, 'dateStart' | 'dateEnd' | 'product' | 'docNumber' | 'status'> {
  /** Ids of `historyProductKinds`. */
  readonly targetType: readonly string[]
}

export type ServiceFilter = Partial<ServiceFilterValues>

export const serviceFilterForm = declareForm<ServiceFilterValues>('ServiceHistoryPage')

export const noServiceFilter: ServiceFilter = { product: [], status: [], targetType: [] }

/** The picker of products offers neither credits nor session keys. */
export const takesProducts = ({ targetType }: ServiceFilter): boolean =>
  !targetType?.some(kind => kind === 'CREDIT' || kind === 'SCRATCH_CARD')

export const serviceConditions = (filter: ServiceFilter): readonly FilterCondition[] => [
  ...withinPeriod('docDate', filter),
  ...(filter.docNumber ? [is('docNumber', filter.docNumber)] : []),
  ...anyOf((filter.targetType ?? []).map(kind => is('targetType', kind === 'CARD' ? 'PAYMENT_CARD' : kind))),
  ...inStates('clientState', filter.status ?? []),
  ...(takesProducts(filter) ? anyOf((filter.product ?? []).map(id => is('targetId', id))) : []),
]
