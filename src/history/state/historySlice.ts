import { markHistoryStale, setShouldUpdate } from '@/confirmation/historyIsStale'
import { freshAnswer, listOf } from '@/core/store/fetchedStages'
import { command, declareSlice, handle, handleStages } from '@/core/store/slice'
import type { OperationDocument, ServiceOperation } from '@/documents/operationRecords'
import type { CreditRequest } from '@/documents/requestRecords'
import { addRouterHistory, type RouterHistory } from '../routerHistory'
import { type DocumentSlot, type HistoryListReply, type ListSlot, newestFirst, oneDocument, pagedList } from './slots'

/** A list, the state of its page, and the document that a window shows. */
interface History<Document> {
  readonly list: ListSlot<Document>
  readonly oneOperation: DocumentSlot<Document>
  /** The index of the first row on the shown page. */
  readonly offset: number
  /** Whether a filter is applied. */
  readonly filter: boolean | undefined
}

/** A history whose operations can change, for example after a payment. */
interface ChangingHistory extends History<OperationDocument> {
  /** The lists are out of date and have to be read again. */
  readonly shouldUpdate: boolean
}

export interface OperationsState extends ChangingHistory {
  /** The newest operations, for menus. */
  readonly listLast: ListSlot<OperationDocument>
  readonly listPayedCharges: ListSlot<OperationDocument>
  readonly withdrawDocument: DocumentSlot<OperationDocument>
  /** The bank could not gather all operations in time. */
  readonly onTimeout: boolean
}

/** The pages that keep the state of their filter. */
export type HistoryPage = 'operations' | 'payedCharges' | 'serviceHistory' | 'brokerageHistory'

interface PageFilter {
  readonly search: string
}

type ServiceRecord = ServiceOperation &
  Pick<CreditRequest, 'contractAdditional' | 'bankAttachInfo'> &
  Pick<OperationDocument, 'status' | 'amount' | 'fromCurrencyIsoCode' | 'currentData' | 'additionalReqs'> & {
    readonly id?: string
    readonly currencyISOCode?: string
    readonly actions?: OperationDocument['actions']
    /** For a credit request: the id of the request that signed its agreement. */
    readonly contractConfirmApplication?: string
    readonly isoCode?: string
  }

/** A request to the bank, as its window shows it. */
export type ShownRequest = Partial<ServiceRecord>

export interface HistoryState {
  readonly serviceHistory: History<ServiceRecord>
  readonly routerHistory: RouterHistory
  readonly operations: OperationsState
  readonly brokerageHistory: ChangingHistory
  readonly pageFilter: Readonly<Record<HistoryPage, PageFilter>>
  /** The kind of payment page that is open: "payments" or "services". */
  readonly currentPage: { readonly pageType?: string }
}

declare module '@/core/store/state' {
  interface RootState {
    readonly history: HistoryState
  }
}

const prefix = 'SERVICE_HISTORY.'

const lastOperations = freshAnswer<readonly OperationDocument[], HistoryListReply<OperationDocument>>([], reply => {
  const items = listOf(reply)
  return items && newestFirst(items)
})

/** Requests for the lists of operations and of requests to the bank, and for the document that a window shows. */
export const historyRequests = {
  ...declareSlice('history.serviceHistory.list', prefix, { fetchHistory: pagedList<ServiceRecord>() }),
  ...declareSlice('history.serviceHistory.oneOperation', prefix, {
    fetchOneServiceOperation: oneDocument<ServiceRecord>(),
  }),
  ...declareSlice('history.operations.list', prefix, { fetchOperations: pagedList<OperationDocument>() }),
  ...declareSlice('history.operations.listLast', prefix, { fetchLastOperations: lastOperations }),
  ...declareSlice('history.operations.listPayedCharges', prefix, { fetchPayedCharges: pagedList<OperationDocument>() }),
  ...declareSlice('history.operations.withdrawDocument', prefix, {
    fetchWithdrawDocument: oneDocument<OperationDocument>(),
  }),
  ...declareSlice('history.operations.oneOperation', prefix, { fetchOneOperation: oneDocument<OperationDocument>() }),
  ...declareSlice('history.brokerageHistory.list', prefix, {
    fetchBrokerageOperations: pagedList<OperationDocument>(),
  }),
  ...declareSlice('history.brokerageHistory.oneOperation', prefix, {
    fetchOneBrokerageOperation: oneDocument<OperationDocument>(),
  }),
}

const { fetchOperations, fetchLastOperations, fetchPayedCharges, fetchBrokerageOperations } = historyRequests
const fresh = <State extends ChangingHistory>(state: State) =>
  state.shouldUpdate ? { ...state, shouldUpdate: false } : state

handle(['history.operations', 'history.brokerageHistory'], markHistoryStale, state => ({
  ...state,
  shouldUpdate: true,
}))
for (const reading of [fetchOperations, fetchLastOperations, fetchPayedCharges]) {
  handleStages('history.operations', reading, { request: fresh })
}
handleStages('history.brokerageHistory', fetchBrokerageOperations, { request: fresh })
handleStages('history.operations.onTimeout', fetchOperations, { success: (_, { onTimeout }) => Boolean(onTimeout) })

type PageFilters = HistoryState['pageFilter']

const withFilter = (filters: PageFilters, page: HistoryPage, change: Partial<PageFilter>): PageFilters => ({
  ...filters,
  [page]: { ...filters[page], ...change },
})

const { searchOperations, ...pageFilter } = declareSlice('history.pageFilter', prefix, {
  /** Sets all filters to not applied and empties the search of the page. */
  clearFilter: (state, page: HistoryPage = 'operations') => withFilter(state, page, { search: '' }),
  searchOperations: (state, { page, search }: { readonly page: HistoryPage; readonly search: string }) =>
    withFilter(state, page, { search }),
  fetchOmniSuccess: (
    state,
    { page, pageType }: { readonly page?: Partial<PageFilter>; readonly pageType?: HistoryPage },
  ) => (page && pageType ? withFilter(state, pageType, page) : state),
})

handle(
  ['history.serviceHistory.filter', 'history.operations.filter', 'history.brokerageHistory.filter'],
  pageFilter.clearFilter,
  () => false,
)

const picked = (what: string) => command<HistoryPage | undefined>(`${prefix}PICK_${what}`)

/** Actions for the filters, searches and positions that the history pages remember. */
export const historyMarks = {
  ...pageFilter,
  searchOperations: (search: string, page: HistoryPage = 'operations') => searchOperations({ page, search }),
  ...declareSlice('history.serviceHistory.filter', prefix, { applyServicesFilter: () => true }),
  ...declareSlice('history.operations.filter', prefix, { applyOperationsFilter: () => true }),
  ...declareSlice('history.brokerageHistory.filter', prefix, { applyBrokerageOperationsFilter: () => true }),
  ...declareSlice(
    ['history.serviceHistory.offset', 'history.operations.offset', 'history.brokerageHistory.offset'],
    prefix,
    {
      /** All histories share this action. A page sets the offset to 0 when it opens and when it closes. */
      setOffset: (_, offset: number) => offset,
    },
  ),
  ...declareSlice('history.currentPage', prefix, {
    setPageType: (_, pageType: 'payments' | 'services') => ({ pageType }),
  }),
  setShouldUpdate,
  addRouterHistory,
  pickProduct: picked('PRODUCT'),
  pickStatus: picked('STATUS'),
  pickTargetType: picked('TARGET_TYPE'),
  pickType: picked('TYPE'),
  pickPeriodicity: picked('PERIODICITY'),
}
