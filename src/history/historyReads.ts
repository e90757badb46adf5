/*
 * Starts the requests that bring operations, service requests and recalls into the history state.
 * A read hands one of the `historyRequests` stages a URL or a list call, together with a
 * `shouldCall` check that looks at the state and turns down a repeat of what is still being read.
 * Lists are guarded by their status alone, while single documents are guarded by status and id.
 * For this the id given to the stage has to be the same one that the check compares.
 */
import { path } from '@/core/api/path'
import { type FilterCondition, listCall, type SearchRequest } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { listOf } from '@/core/store/fetchedStages'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { OperationDocument, ServiceOperation } from '@/documents/operationRecords'
import type { HistoryState } from './state/historySlice'
import { historyRequests } from './state/historySlice'
import type { HistoryListReply } from './state/slots'

/**
 * Used when a caller gives no request at all. A request that merely lacks a limit, such as one
 * with a filter, gets none from here.
 */
const firstHundred = { _limit: 100 }

/**
 * The types that the menu asks for when it is not about services, sent together in place of the
 * single type `SERVICE`.
 */
const menuTransfers = [
  'ACCOUNT',
  'FRIEND',
  'BUDGET',
  'LEGAL',
  'PRIVATE',
  'INDIVIDUAL',
  'PHONE',
  'FOREIGN',
  'EARLYPAYMENT',
  'CURRENCY',
  'CARD2ACCOUNT',
  'FPS',
]

type OperationList = 'list' | 'listLast'
/**
 * Looks at the list as a whole and not at what was asked: a request with another filter is held
 * back too while the first one runs, which is why a new filter needs `force`.
 */
const isBeingRead = (list: OperationList) => (state: RootState) =>
  state.history.operations[list].status === fetchStatuses.FETCHING

interface OperationsRequest {
  readonly stage: typeof historyRequests.fetchOperations
  readonly request: SearchRequest
  readonly force: boolean
  readonly list: OperationList
}

/** While a list is being read, it is not asked for again, unless `force` is set, as for a new filter. */
async function readOperations({ stage, request, force, list }: OperationsRequest) {
  // Without `force` nothing is sent until the customer's services are loaded and include the
  // history of operations; the caller then gets undefined. `force` skips this check as well as the
  // one below.
  if (!force && !selectData(dataIds.USER_SERVICES)(getState())?.operationHistoryService) return undefined
  return stage({
    ...listCall('v1/operations', request),
    shouldCall: state => force || !isBeingRead(list)(state),
  })
}

type Slot = { readonly status: string; readonly id?: string | undefined }

/** Sends the request unless the same document is already being read. */
const unlessBeingRead =
  (slotOf: (history: HistoryState) => Slot, id: string) =>
  ({ history }: RootState) => {
    // Another id passes even during a read, so a customer who moves quickly from document A to
    // document B still gets B asked for.
    const slot = slotOf(history)
    return slot.status !== fetchStatuses.FETCHING || slot.id !== id
  }

const shownOperation = ({ operations }: HistoryState) => operations.oneOperation

/**
 * Both kinds of recall share the slot `withdrawDocument` and differ in their URL. The promise is
 * dropped, so callers follow the result in the state.
 */
function readRecalled(url: string, id: string) {
  const shouldCall = unlessBeingRead(({ operations }) => operations.withdrawDocument, id)
  void historyRequests.fetchWithdrawDocument({ url, shouldCall }, id)
}

const equals = (column: string, value: string): FilterCondition => ({ column, op: '=', value })

/** Reads operations and requests to the bank into the state. The promises resolve to the server's answer or nothing. */
export const historyReads = {
  // Does not go through `readOperations`: there is no check of the customer's services here, and
  // `force` merely allows a second read beside a running one.
  fetchServiceHistory: (request: SearchRequest = {}, force = false) =>
    historyRequests.fetchHistory({
      ...listCall('v1/serviceOperations', request),
      shouldCall: ({ history }) => force || history.serviceHistory.list.status !== fetchStatuses.FETCHING,
    }),
  fetchServiceHistoryById: (productId: string) =>
    historyReads.fetchServiceHistory({ filter: { or: [equals('targetId', productId)] } }),

  // `payedCharges` changes the stage but not the guard: that read is also held back while `list`
  // is being fetched.
  fetchOperations: (request: SearchRequest = firstHundred, payedCharges = false, force = false) =>
    readOperations({
      stage: payedCharges ? historyRequests.fetchPayedCharges : historyRequests.fetchOperations,
      request,
      force,
      list: 'list',
    }),
  fetchOperationsByFilter: (request: SearchRequest) => historyReads.fetchOperations(request),
  // Finds the product on either side of an operation. A limit of 0 or undefined leaves the key out
  // altogether, while 5 adds `limit: 5`.
  fetchOperationsById: (productId: string, limit?: number) =>
    historyReads.fetchOperations({
      filter: { or: [equals('fromId', productId), equals('toId', productId)] },
      ...(limit && { limit }),
    }),
  fetchLastOperations: (request: SearchRequest = { _limit: 5 }, force = false) =>
    readOperations({ stage: historyRequests.fetchLastOperations, request, force, list: 'listLast' }),
  /** Reads the three newest operations of the kinds that a menu is about. */
  fetchForLeftMenu(isForService: boolean, force = false) {
    void historyReads.fetchLastOperations(
      { _offset: 0, _limit: 3, type: isForService ? 'SERVICE' : menuTransfers },
      force,
    )
  },

  fetchOneOperation: (id: string) =>
    historyRequests.fetchOneOperation<OperationDocument>(
      { url: path`v1/operations/${id}`, shouldCall: unlessBeingRead(shownOperation, id) },
      id,
    ),

  fetchOneOperationByFilter(filter: FilterCondition) {
    // The operation's own id is not known beforehand, so the text of the filter serves as the id
    // of the slot. The same filter has to be built with its keys in the same order to count as a
    // repeat.
    const id = JSON.stringify(filter)
    // The reply is a list, and `preparer` keeps its first entry: [a, b] gives a, an empty list
    // gives null, and a reply without a list gives {}.
    return historyRequests.fetchOneOperation<HistoryListReply<OperationDocument>>(
      {
        ...listCall('v1/operations', { filter }),
        shouldCall: unlessBeingRead(shownOperation, id),
        // An empty document is a failure, null is none.
        preparer: reply => (listOf(reply) ?? [{}])[0] ?? null,
      },
      id,
    )
  },

  fetchOneBrokerageOperation: (id: string) =>
    historyRequests.fetchOneBrokerageOperation<OperationDocument>(
      {
        url: path`v1/broker/operations/${id}`,
        shouldCall: unlessBeingRead(({ brokerageHistory }) => brokerageHistory.oneOperation, id),
      },
      id,
    ),

  fetchOneServiceOperation: (id: string) =>
    historyRequests.fetchOneServiceOperation<ServiceOperation>(
      {
        url: path`v1/serviceOperations/${id}`,
        shouldCall: unlessBeingRead(({ serviceHistory }) => serviceHistory.oneOperation, id),
      },
      id,
    ),

  getWithdrawDocument: (id: string) => readRecalled(path`v1/withdraws/${id}`, id),

  /** A payment of the Faster Payments System is recalled by another payment, not by a request. */
  getWithdrawFPSDocument: (id: string) => readRecalled(path`v1/operations/${id}`, id),
}
