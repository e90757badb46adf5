/*
 * Describes the filter of one history list and turns its values into conditions for a search
 * request. `withFittingProducts` and `serviceConditions` both ask `takesProducts`, so the filter
 * and the request drop chosen products by the same rule. `joinNamesakes` works apart from them and
 * merges states with equal titles into one choice.
 */
import type { FilterCondition } from '@/core/api/searchRequest'
import type { ProductsById } from '../descriptions/describeProduct'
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

/** Drops the chosen products that are not of the chosen kinds: together they would find nothing. */
export function withFittingProducts(filter: ServiceFilter, products: ProductsById): ServiceFilter {
  const { targetType: kinds, product: ids } = filter
  // No chosen kind means no restriction. Without this return `kinds.includes` would be false for
  // every id, and the whole choice of products would be lost.
  if (kinds.length === 0) return filter
  return {
    ...filter,
    product: ids.filter(id => takesProducts(filter) && kinds.includes(products[id]?.entityType ?? '')),
  }
}

/** One choice for all states that bear the same name. */
export function joinNamesakes<State extends { readonly id: string; readonly name: unknown }>(
  states: readonly State[],
  titleOf: (state: State) => string,
): readonly State[] {
  // Compares titles, not ids. States 1 "Done", 2 "New" and 3 "Done" become "1,3" and "2", each at
  // the place of its first namesake.
  const namesakesOf = (state: State) => states.filter(other => titleOf(other) === titleOf(state))
  return states
    .filter(state => namesakesOf(state)[0] === state)
    .map(state => ({
      ...state,
      id: namesakesOf(state)
        .map(({ id }) => id)
        .join(),
    }))
}

/**
 * An empty field adds no condition. The kind `CARD` goes out as `PAYMENT_CARD`.
 */
export const serviceConditions = (filter: ServiceFilter): readonly FilterCondition[] => [
  ...withinPeriod('docDate', filter),
  ...(filter.docNumber ? [is('docNumber', filter.docNumber)] : []),
  ...anyOf(filter.targetType.map(kind => is('targetType', kind === 'CARD' ? 'PAYMENT_CARD' : kind))),
  ...inStates('clientState', filter.status),
  ...(takesProducts(filter) ? anyOf(filter.product.map(id => is('targetId', id))) : []),
]
