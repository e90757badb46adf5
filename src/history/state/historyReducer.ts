/*
 * Computes the `history` branch of the store from dispatched actions: the service, operation and
 * brokerage histories, the router history, the page filters and the kind of payment page. Each
 * history is put together from small reducers, and each of these looks at the action type by
 * itself, so one action can change several fields. A read moves through its REQUEST, SUCCESS and
 * FAILURE types, which the list and document slots follow. Some reducers are used for more than
 * one history, so changing the offset, clearing a filter or marking lists as out of date isn't
 * limited to the history on screen.
 */
import type { Action } from '@/core/store/action'
import { combineSlices } from '@/core/store/combineSlices'
import { createReducer, type Reducer } from '@/core/store/createReducer'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { OperationDocument, ServiceOperation } from '@/documents/operationRecords'
import { type RouterHistory, routerHistoryReducer } from '../routerHistory'
import { type HistoryRequest, historyActionTypes } from './actionTypes'
import { type DocumentSlot, type HistoryListReply, type ListSlot, newestFirst, oneDocument, pagedList } from './slots'

/** A list with what its page remembers, and the one document that a window shows. */
interface History<Document> {
  readonly list: ListSlot<Document>
  readonly oneOperation: DocumentSlot<Document>
  /** The first row of the page on screen. */
  readonly offset: number
  /** A filter is applied. */
  readonly filter: boolean | undefined
}

/** Operations change by themselves, after a payment for example. */
interface ChangingHistory extends History<OperationDocument> {
  /** The lists are out of date. */
  readonly shouldUpdate: boolean
}

export interface OperationsState extends ChangingHistory {
  /** The few newest ones, for menus. */
  readonly listLast: ListSlot<OperationDocument>
  readonly listPayedCharges: ListSlot<OperationDocument>
  readonly withdrawDocument: DocumentSlot<OperationDocument>
  /** The bank could not gather all operations in time. */
  readonly onTimeout: boolean
}

/** The pages that keep the state of their filter. */
export type HistoryPage = 'operations' | 'payedCharges' | 'serviceHistory' | 'brokerageHistory'

interface PageFilter {
  /** The filter is out of sight. */
  readonly foldFilter: boolean
  readonly search: string
}

export interface HistoryState {
  readonly serviceHistory: History<ServiceOperation & { readonly id?: string }>
  readonly routerHistory: RouterHistory
  readonly operations: OperationsState
  readonly brokerageHistory: ChangingHistory
  /**
   * Holds the search text and folding by page, while the `filter` flag inside each history only
   * tells that a filter is applied. `CLEAR_FILTER` changes both places.
   */
  readonly pageFilter: Readonly<Record<HistoryPage, PageFilter>>
  /** The kind of payment page that is open: "payments" or "services". */
  readonly currentPage: { readonly pageType?: string }
}

/**
 * Extends the store's state type by declaration merging. It has no effect at run time, so the
 * reducer must still be mounted under the same `history` key.
 */
declare module '@/core/store/state' {
  interface RootState {
    readonly history: HistoryState
  }
}

const types = historyActionTypes

/**
 * The stage is appended directly, so the request name must keep its final underscore:
 * `FETCH_HISTORY_` gives the key `FETCH_HISTORY_REQUEST`.
 */
const stagesOf = (request: HistoryRequest) => ({
  REQUEST: types[`${request}REQUEST`],
  SUCCESS: types[`${request}SUCCESS`],
  FAILURE: types[`${request}FAILURE`],
})

/**
 * The same reducer serves all three histories, so one `SET_OFFSET` moves them together. The
 * payload is a row index, not a page number: with 20 rows to a page, the third page has offset 40.
 */
const offset = createReducer(0, types, { SET_OFFSET: (_, first: number) => first })

/**
 * Builds the flag for one history. Only its own `applying` type sets it, but `CLEAR_FILTER` resets
 * it in every history, whatever page the action names. Without `initial` the flag stays undefined
 * until one of the two arrives.
 */
const appliedFilter =
  (applying: string, initial?: boolean): Reducer<boolean | undefined> =>
  (state = initial, { type }) => {
    if (type === applying) return true
    return type === types.CLEAR_FILTER ? false : state
  }

/**
 * The flag falls when one of the requests starts, not when it succeeds. A mark set while a request
 * is running therefore survives that request's reply and can still cause another read.
 */
const staleness =
  (...requests: readonly HistoryRequest[]): Reducer<boolean> =>
  (state = false, { type }) => {
    if (type === types.SET_SHOULD_UPDATE) return true
    return requests.some(request => type === types[`${request}REQUEST`]) ? false : state
  }

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers
const noOperations: ListSlot<OperationDocument> = notFetched([])

/**
 * Unlike a paged list, this one is replaced as a whole: a new request empties it at once, and a
 * failure leaves it empty with the error.
 */
const lastOperations = createReducer(noOperations, types, {
  FETCH_LAST_OPERATIONS_REQUEST: () => fetching([]),
  FETCH_LAST_OPERATIONS_SUCCESS: (_, { list }: HistoryListReply<OperationDocument>) => fetched(newestFirst(list)),
  FETCH_LAST_OPERATIONS_FAILURE: (_, error: unknown) => fetchError([], error),
})

/**
 * Only a successful read of the main list changes this. A reply without the field counts as false,
 * so a complete answer takes back an earlier timeout.
 */
const onTimeout = createReducer(false, types, {
  FETCH_OPERATIONS_SUCCESS: (_, reply: HistoryListReply) => Boolean(reply.onTimeout),
})

/**
 * One object can stand for all four pages because `withFilter` copies a page's entry instead of
 * changing it.
 */
const startingFilter: PageFilter = { foldFilter: true, search: '' }
type PageFilters = HistoryState['pageFilter']
const startingFilters: PageFilters = {
  operations: startingFilter,
  payedCharges: startingFilter,
  serviceHistory: startingFilter,
  brokerageHistory: startingFilter,
}

/**
 * `change` is spread last, so it wins over the old entry, and fields it lacks are kept. Setting `{
 * search: 'rent' }` for `operations` leaves its `foldFilter` and the other three pages as they
 * were.
 */
const withFilter = (filters: PageFilters, page: HistoryPage, change: Partial<PageFilter>): PageFilters => ({
  ...filters,
  [page]: { ...filters[page], ...change },
})

interface PageMark {
  readonly pageType: HistoryPage
}

const pageFilter = createReducer(startingFilters, types, {
  // Empties the search but leaves the filter folded or open as it was.
  CLEAR_FILTER: (state, { pageType }: PageMark) => withFilter(state, pageType, { search: '' }),
  SEARCH_OPERATIONS: (state, { pageType, value }: PageMark & { readonly value: string }) =>
    withFilter(state, pageType, { search: value }),
  TOGGLE_FILTER: (state, { pageType }: PageMark) =>
    withFilter(state, pageType, { foldFilter: !state[pageType].foldFilter }),
  // Here `page` is a set of filter fields and `pageType` names the page. If either is missing, the
  // same state object is returned, so nothing counts as changed.
  FETCH_OMNI_SUCCESS: (state, { page, pageType }: Partial<PageMark> & { readonly page?: Partial<PageFilter> }) =>
    page && pageType ? withFilter(state, pageType, page) : state,
})

const noPage: HistoryState['currentPage'] = {}
/**
 * The payload is the bare string, unlike the filter actions, whose payload is an object with
 * `pageType`.
 */
const currentPage = createReducer(noPage, types, { SET_PAGE_TYPE: (_, pageType: string) => ({ pageType }) })

/** What the customer has done and asked for: one list for each kind, and where he is in them. */
export const historyReducer: (state: HistoryState | undefined, action: Action) => HistoryState = combineSlices({
  serviceHistory: combineSlices<HistoryState['serviceHistory']>({
    list: pagedList(stagesOf('FETCH_HISTORY_')),
    oneOperation: oneDocument(stagesOf('FETCH_ONE_SERVICE_OPERATION_')),
    offset,
    filter: appliedFilter(types.APPLY_SERVICES_FILTER),
  }),
  routerHistory: routerHistoryReducer,
  operations: combineSlices<OperationsState>({
    list: pagedList(stagesOf('FETCH_OPERATIONS_')),
    listLast: lastOperations,
    listPayedCharges: pagedList(stagesOf('FETCH_PAYED_CHARGES_')),
    withdrawDocument: oneDocument(stagesOf('FETCH_WITHDRAW_DOCUMENT_')),
    oneOperation: oneDocument(stagesOf('FETCH_ONE_OPERATION_')),
    offset,
    filter: appliedFilter(types.APPLY_OPERATIONS_FILTER, false),
    shouldUpdate: staleness('FETCH_OPERATIONS_', 'FETCH_LAST_OPERATIONS_', 'FETCH_PAYED_CHARGES_'),
    onTimeout,
  }),
  brokerageHistory: combineSlices<HistoryState['brokerageHistory']>({
    list: pagedList(stagesOf('FETCH_BROKERAGE_OPERATIONS_')),
    oneOperation: oneDocument(stagesOf('FETCH_ONE_BROKERAGE_OPERATION_')),
    offset,
    filter: appliedFilter(types.APPLY_BROKERAGE_OPERATIONS_FILTER),
    shouldUpdate: staleness('FETCH_BROKERAGE_OPERATIONS_'),
  }),
  pageFilter,
  currentPage,
})
