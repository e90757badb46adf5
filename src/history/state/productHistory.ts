/*
 * Keeps a separate list, offset and search for each product, so that moving between products
 * doesn't mix their histories. An entry appears when the first action for its product arrives;
 * until then there is none, and readers must allow for that. The actions at the end build the
 * server call and pass the product's id along as a second argument, which the stage handlers use
 * to find the entry. The handlers then let the paged list from the slots compute the new list and
 * put it back into that entry.
 */
import { listCall, type SearchRequest } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import type { OperationDocument, ServiceOperation } from '@/documents/operationRecords'
import { type HistoryListReply, type ListSlot, pagedList } from './slots'

interface ProductList<Item> {
  readonly list: ListSlot<Item>
  readonly offset: number
}

interface ProductOperations extends ProductList<OperationDocument> {
  readonly searchText: string
  readonly onTimeout: boolean
}

/** The histories of single products, by the product's id. */
export interface ProductHistory {
  readonly serviceHistory: Readonly<Record<string, ProductList<ServiceOperation>>>
  readonly operations: Readonly<Record<string, ProductOperations>>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly productHistory: ProductHistory
  }
}

/**
 * The starting values for both kinds of history. Sharing them is possible because `entryOf`
 * spreads them into a new entry.
 */
const noList = { list: fetchStatusWrappers.notFetched([]), offset: 0 }

type ByProduct<Entry> = Readonly<Record<string, Entry>>

/** Changes the entry of one product, or creates it. */
const entryOf =
  <Entry>(empty: Entry) =>
  (entries: ByProduct<Entry>, productId: string, change: (entry: Entry) => Partial<Entry>): ByProduct<Entry> => {
    // A product without an entry starts from `empty`. Setting offset 20 for an unknown product
    // gives it an unfetched list and offset 20, while the other products keep their entry objects.
    const entry = entries[productId] ?? empty
    return { ...entries, [productId]: { ...entry, ...change(entry) } }
  }

const withRequests = entryOf<ProductList<ServiceOperation>>(noList)
const withOperations = entryOf<ProductOperations>({ ...noList, searchText: '', onTimeout: false })
/**
 * These handlers are called by hand, as each list lies under a product's id. On success a page is
 * placed at its own offset: a reply with offset 20 fills the rows from index 20 and keeps rows 0
 * to 19.
 */
const requestList = pagedList<ServiceOperation>()
const operationList = pagedList<OperationDocument>()

interface Offset {
  readonly productId: string
  readonly offset: number
}

const requests = declareSlice('productHistory.serviceHistory', 'PRODUCT_HISTORY.', {
  fetchHistory: {
    request: (state, id: string) => withRequests(state, id, ({ list }) => ({ list: requestList.request(list) })),
    // Changes only the list, so a position chosen while the request was running is kept.
    success: (state, reply: HistoryListReply<ServiceOperation>, id: string) =>
      withRequests(state, id, ({ list }) => ({ list: requestList.success(list, reply) })),
    failure: (state, error, id: string) =>
      withRequests(state, id, ({ list }) => ({ list: requestList.failure(list, error) })),
  },
  setHistoryOffset: (state, { productId, offset }: Offset) => withRequests(state, productId, () => ({ offset })),
})

/** The operations of single products, including brokerage accounts. */
export const productOperations = declareSlice('productHistory.operations', 'PRODUCT_HISTORY.', {
  fetchOperations: {
    request: (state, id: string) => withOperations(state, id, ({ list }) => ({ list: operationList.request(list) })),
    // `onTimeout` is renewed together with the list it describes. During a new request and after a
    // failure it keeps the value of the last successful reply.
    success: (state, reply: HistoryListReply<OperationDocument>, id: string) =>
      withOperations(state, id, ({ list }) => ({
        list: operationList.success(list, reply),
        onTimeout: Boolean(reply.onTimeout),
      })),
    failure: (state, error, id: string) =>
      withOperations(state, id, ({ list }) => ({ list: operationList.failure(list, error) })),
  },
  // Only stores the text. The list, the offset and the server are not touched.
  searchOperations: (state, { productId, searchText }: { readonly productId: string; readonly searchText: string }) =>
    withOperations(state, productId, () => ({ searchText })),
  setOperationsOffset: (state, { productId, offset }: Offset) => withOperations(state, productId, () => ({ offset })),
})

/** Reads the histories of single products. Every call sends a request. */
export const productHistoryActions = {
  // The id is given twice: as `record` it goes into the call, and as the second argument it tells
  // the handlers which entry to change.
  fetchServiceHistory: (request: SearchRequest, productId: string) =>
    requests.fetchHistory({ ...listCall('v1/serviceOperations', request), record: productId }, productId),

  setServiceHistoryOffset: (offset: number, productId: string) => requests.setHistoryOffset({ productId, offset }),

  // To get the default limit of 100, pass `undefined` as the request, since the product's id comes
  // second.
  async fetchOperations(request: SearchRequest = { _limit: 100 }, productId: string) {
    // Reads the setting at the time of the call. If it is off or not loaded, the promise resolves
    // to undefined and nothing is dispatched, so the list keeps its status.
    if (!selectData(dataIds.USER_SERVICES)(getState())?.operationHistoryService) return undefined
    return productOperations.fetchOperations({ ...listCall('v1/operations', request), record: productId }, productId)
  },

  searchOperations: (searchText: string, productId: string) =>
    productOperations.searchOperations({ productId, searchText }),

  setOperationsOffset: (offset: number, productId: string) =>
    productOperations.setOperationsOffset({ productId, offset }),
}
