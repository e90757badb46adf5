import type { FilterCondition, SearchRequest } from '@/core/api/searchRequest'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { historyActions } from '../historyActions'
import { anyOf, inStates, is, movesOf, withinPeriod } from './conditions'
import { type HistoryProductLists, historyProducts } from './historyProducts'
import { directions, equalsInitialValues, initialFilterValues, type OperationsFilterValues } from './operationsFilter'

/** Payments of one sort, for a page that lists only them. */
export interface HistoryPart {
  readonly conditions: readonly FilterCondition[]
  /** Filters out in the client what the bank's conditions can't. */
  readonly holds: (operation: OperationDocument) => boolean
}

/** Everything that a request for a list of operations depends on. */
export interface FilteredPage extends HistoryProductLists {
  readonly valid: boolean
  readonly part?: HistoryPart | undefined
  readonly formValues: OperationsFilterValues
  /** The number of rows to ask for. */
  readonly limit?: number | undefined
  /** The bank collects the operations of all its systems, see `FullHistory`. */
  readonly isFullHistory: boolean
  readonly hidePeriodicity?: boolean | undefined
  readonly hideIsChangingPayments?: boolean | undefined
  /** Whether the customer has applied the filter of this list. */
  readonly isApplied?: ((state: RootState) => boolean) | undefined
  readonly onFetchOperations?: ((request: SearchRequest) => Promise<unknown>) | undefined
}

const isnt = (column: string, value: string): FilterCondition => ({ column, op: '!=', value })

/** Payments by QR code, by a link and their cashback are one type for the bank: `isOfTypes` tells them apart. */
const qrTypes = ['FPS_CUSTOM_URL', 'FPS_CASHBACK_REFUND']

function conditionOfType(type: string): FilterCondition {
  if (type === 'BUDGET' || type === 'BUDGET_FPS')
    return { and: [is('type', 'BUDGET'), is('fpsPayment', type === 'BUDGET_FPS')] }
  return is('type', qrTypes.includes(type) ? 'FPS_QR' : type)
}

/** Conditions for money that came into the chosen products, left them, or both. */
function conditionsOfProducts(page: FilteredPage) {
  const { operationType, product } = page.formValues
  const isDirected = operationType.length > 0
  const ids = isDirected && product.length === 0 ? historyProducts.getAllSelectedProducts(page) : product
  // A repayment of a credit is no income, unless the customer asks what came to its account.
  const noIncome = isDirected && !operationType.includes('minus') && ids.length > 0 && product.length === 0
  return { chosen: movesOf(ids, isDirected ? operationType : directions), noIncome }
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

/** The request for the rows from `offset` on. A filter that is not applied is left out. */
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

/** Asks for one page of the filtered list. With an invalid filter nothing is sent. */
export async function fetchFilteredOperations(page: FilteredPage, offset = 0): Promise<unknown> {
  if (!page.valid) return undefined
  // `true` forces the request, so that a new filter does not wait for the answer to an older one.
  const { onFetchOperations = request => historyActions.fetchOperations(request, false, true) } = page
  return onFetchOperations(requestOf(page, offset))
}
