import type { FilterCondition, SearchRequest } from '@/core/api/searchRequest'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { historyActions } from '../historyActions'
import { anyOf, inStates, is, withinPeriod } from './conditions'
import { type HistoryProductLists, historyProducts } from './historyProducts'
import { equalsInitialValues, initialFilterValues, type OperationsFilterValues } from './operationsFilter'

/** Payments of one sort, for a page that is about them alone. */
export interface HistoryPart {
  readonly conditions: readonly FilterCondition[]
  /** Leaves out what the bank can't be asked to leave out. */
  readonly holds: (operation: OperationDocument) => boolean
}

/** What a list of operations is asked for with. */
export interface FilteredPage extends HistoryProductLists {
  readonly valid: boolean
  readonly part?: HistoryPart | undefined
  readonly formValues: OperationsFilterValues
  /** Rows of one request. */
  readonly limit?: number | undefined
  /** The bank leaves nothing out by itself. */
  readonly isFullHistory: boolean
  readonly hidePeriodicity?: boolean | undefined
  readonly hideIsChangingPayments?: boolean | undefined
  /** Whether the customer has applied the filter of this list. */
  readonly isApplied?: ((state: RootState) => boolean) | undefined
  readonly onFetchOperations?: ((request: SearchRequest) => Promise<unknown>) | undefined
}

const isnt = (column: string, value: string): FilterCondition => ({ column, op: '!=', value })

function conditionOfType(type: string): FilterCondition {
  if (type === 'FPS_CUSTOM_URL') return is('type', 'FPS_QR')
  return type === 'BUDGET' || type === 'BUDGET_FPS' ? is('fpsPayment', type === 'BUDGET_FPS') : is('type', type)
}

/** Money that came into the chosen products, left them, or both. */
function conditionsOfProducts(page: FilteredPage) {
  const { operationType, product } = page.formValues
  const isOneWay = operationType.length > 0
  const ids = isOneWay && product.length === 0 ? historyProducts.getAllSelectedProducts(page) : product
  const incoming = !isOneWay || operationType.includes('plus') ? ids.map(id => is('toId', id)) : []
  const outgoing = !isOneWay || operationType.includes('minus') ? ids.map(id => is('fromId', id)) : []
  // Paying a credit back brings the customer nothing.
  const noIncome = isOneWay && incoming.length > 0
  return { chosen: anyOf([...incoming, ...outgoing]), noIncome }
}

function conditionsOf(page: FilteredPage): readonly FilterCondition[] {
  const { formValues, hidePeriodicity = false, hideIsChangingPayments = false } = page
  const { docNumber, status, type, periodicity, isChangingPayments } = formValues
  const { chosen, noIncome } = conditionsOfProducts(page)
  const conditions: readonly (FilterCondition | false | readonly FilterCondition[])[] = [
    withinPeriod('date', formValues),
    !!docNumber && is('docNumber', docNumber),
    inStates('status', status),
    chosen,
    anyOf(type.map(conditionOfType)),
    hidePeriodicity ? [] : anyOf(periodicity.map(kind => is('doPeriodically', kind === 'period'))),
    !isChangingPayments && !hideIsChangingPayments && is('isPeriodicChange', false),
    noIncome && { and: [isnt('type', 'CREDITPAYMENT'), isnt('type', 'EARLYPAYMENT')] },
  ]
  return conditions.flatMap(condition => condition || [])
}

const isOperationsFilterApplied = ({ history }: RootState) => history.operations.filter === true

/** The request for the rows from `offset` on. A filter that is not applied has no part in it. */
function requestOf(page: FilteredPage, offset: number): SearchRequest {
  const { formValues, part, limit = 100, isFullHistory, isApplied = isOperationsFilterApplied } = page
  const isFiltered = isApplied(getState()) && !equalsInitialValues(initialFilterValues, formValues)
  const conditions = [
    ...(part?.conditions ?? []),
    ...(isFiltered ? conditionsOf(page) : []),
    ...(isFullHistory ? [] : [is('filterWithoutExternal', true)]),
  ]
  const more = formValues.autoPayment ? { predefinedFilters: { showAllAutoPayments: true } } : {}
  return conditions.length > 0
    ? { filter: { and: conditions }, limit, offset, ...more }
    : { _limit: limit, _offset: offset, ...more }
}

/** Asks for a page of the list as its filter stands; an invalid filter asks for nothing. */
export async function fetchFilteredOperations(page: FilteredPage, offset = 0): Promise<unknown> {
  if (!page.valid) return undefined
  // A newer filter never waits for the answer to an older one.
  const { onFetchOperations = request => historyActions.fetchOperations(request, false, true) } = page
  return onFetchOperations(requestOf(page, offset))
}
