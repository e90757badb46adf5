import { listCall, type SearchRequest } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { combineSlices } from '@/core/store/combineSlices'
import { createReducer, type Reducer } from '@/core/store/createReducer'
import { dispatch, getState } from '@/core/store/store'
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

/** What happened to one product, by its id. */
export interface ProductHistory {
  readonly serviceHistory: Readonly<Record<string, ProductList<ServiceOperation>>>
  readonly operations: Readonly<Record<string, ProductOperations>>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly productHistory: ProductHistory
  }
}

const serviceTypes = {
  REQUEST: 'PRODUCT_HISTORY.FETCH_HISTORY_REQUEST',
  SUCCESS: 'PRODUCT_HISTORY.FETCH_HISTORY_SUCCESS',
  FAILURE: 'PRODUCT_HISTORY.FETCH_HISTORY_FAILURE',
  SET_OFFSET: 'PRODUCT_HISTORY.SET_HISTORY_OFFSET',
} as const

/** Brokerage accounts put their operations here, too. */
export const productOperationTypes = {
  REQUEST: 'PRODUCT_HISTORY.FETCH_OPERATIONS_REQUEST',
  SUCCESS: 'PRODUCT_HISTORY.FETCH_OPERATIONS_SUCCESS',
  FAILURE: 'PRODUCT_HISTORY.FETCH_OPERATIONS_FAILURE',
  SEARCH: 'PRODUCT_HISTORY.SEARCH_OPERATIONS',
  SET_OFFSET: 'PRODUCT_HISTORY.SET_OPERATIONS_OFFSET',
} as const

/** Every action names its product beside its data. The first one for a product begins its entry. */
function byProduct<Entry>(
  types: Readonly<Record<string, string>>,
  reduceEntry: Reducer<Entry>,
): Reducer<Readonly<Record<string, Entry>>> {
  const ownTypes = new Set(Object.values(types))
  return (state = {}, action) => {
    const { type, productId } = action
    if (typeof productId !== 'string' || !ownTypes.has(type)) return state
    const entry = reduceEntry(state[productId], action)
    return entry === state[productId] ? state : { ...state, [productId]: entry }
  }
}

const offset = (types: typeof serviceTypes | typeof productOperationTypes) =>
  createReducer(0, types, { SET_OFFSET: (_, first: number) => first })

export const productHistoryReducer = combineSlices<ProductHistory>({
  serviceHistory: byProduct(
    serviceTypes,
    combineSlices<ProductList<ServiceOperation>>({ list: pagedList(serviceTypes), offset: offset(serviceTypes) }),
  ),
  operations: byProduct(
    productOperationTypes,
    combineSlices<ProductOperations>({
      list: pagedList(productOperationTypes),
      offset: offset(productOperationTypes),
      searchText: createReducer('', productOperationTypes, { SEARCH: (_, text: string) => text }),
      onTimeout: createReducer(false, productOperationTypes, {
        SUCCESS: (_, reply: HistoryListReply) => Boolean(reply.onTimeout),
      }),
    }),
  ),
})

const read = <Item extends OperationDocument | ServiceOperation>(
  types: Readonly<Record<string, string>>,
  path: string,
  request: SearchRequest,
  productId: string,
) =>
  dispatch<HistoryListReply<Item>>({
    ...listCall(path, request),
    stagesConstants: types,
    actionData: { productId },
    record: productId,
  })

/** The histories of single products, each read anew whenever it is asked for. */
export const productHistoryActions = {
  fetchServiceHistory: (request: SearchRequest, productId: string) =>
    read<ServiceOperation>(serviceTypes, 'v1/serviceOperations', request, productId),
  setServiceHistoryOffset: (offset: number, productId: string) =>
    dispatch({ type: serviceTypes.SET_OFFSET, data: offset, productId }),

  async fetchOperations(request: SearchRequest = { _limit: 100 }, productId: string) {
    if (!selectData(dataIds.USER_SERVICES)(getState())?.operationHistoryService) return undefined
    return read<OperationDocument>(productOperationTypes, 'v1/operations', request, productId)
  },
  searchOperations: (text: string, productId: string) =>
    dispatch({ type: productOperationTypes.SEARCH, data: text, productId }),
  setOperationsOffset: (offset: number, productId: string) =>
    dispatch({ type: productOperationTypes.SET_OFFSET, data: offset, productId }),
}
