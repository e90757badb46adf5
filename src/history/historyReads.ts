import { path } from '@/core/api/path'
import { type FilterCondition, listCall, type SearchRequest } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { ApiRequestDescriptor } from '@/core/store/action'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { dispatch, getState } from '@/core/store/store'
import type { OperationDocument, ServiceOperation } from '@/documents/operationRecords'
import { type HistoryRequest, historyActionTypes } from './state/actionTypes'
import type { HistoryState } from './state/historyReducer'
import type { HistoryListReply } from './state/slots'

const firstHundred = { _limit: 100 }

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

const send = <Answer>(stagePrefix: HistoryRequest, request: ApiRequestDescriptor<Answer>) =>
  dispatch<Answer>({ ...request, stagesConstants: historyActionTypes, stagePrefix })

type OperationList = 'list' | 'listLast'
const isRead = (list: OperationList) => (state: RootState) =>
  state.history.operations[list].status === fetchStatuses.FETCHING

interface OperationsRequest {
  readonly stage: HistoryRequest
  readonly request: SearchRequest
  readonly force: boolean
  readonly list: OperationList
}

/** A list on its way answers for a second request of the same kind; another filter is asked for at once. */
async function readOperations({ stage, request, force, list }: OperationsRequest) {
  if (!force && !selectData(dataIds.USER_SERVICES)(getState())?.operationHistoryService) return undefined
  return send<HistoryListReply<OperationDocument>>(stage, {
    ...listCall('v1/operations', request),
    shouldCall: state => force || !isRead(list)(state),
  })
}

type Slot = { readonly status: string; readonly id?: string | undefined }

interface OneDocument<Document> extends ApiRequestDescriptor<Document> {
  readonly stage: HistoryRequest
  readonly id: string
  readonly slotOf: (history: HistoryState) => Slot
}

/** Only a document that is on its way already is not asked for again. */
const readOne = <Document>({ stage, id, slotOf, ...request }: OneDocument<Document>) =>
  send<Document>(stage, {
    ...request,
    actionData: { id },
    shouldCall({ history }) {
      const slot = slotOf(history)
      return slot.status !== fetchStatuses.FETCHING || slot.id !== id
    },
  })

const shownOperation = {
  stage: 'FETCH_ONE_OPERATION_',
  slotOf: ({ operations }: HistoryState) => operations.oneOperation,
} as const
const recalledDocument = {
  stage: 'FETCH_WITHDRAW_DOCUMENT_',
  slotOf: ({ operations }: HistoryState) => operations.withdrawDocument,
} as const

const equals = (column: string, value: string): FilterCondition => ({ column, op: '=', value })

/** Reads operations and bank service requests into the state. Every promise has the server's answer, or nothing. */
export const historyReads = {
  fetchServiceHistory: (request: SearchRequest = {}, force = false) =>
    send<HistoryListReply<ServiceOperation>>('FETCH_HISTORY_', {
      ...listCall('v1/serviceOperations', request),
      shouldCall: ({ history }) => force || history.serviceHistory.list.status !== fetchStatuses.FETCHING,
    }),
  fetchServiceHistoryById: (productId: string) =>
    historyReads.fetchServiceHistory({ filter: { or: [equals('targetId', productId)] } }),

  fetchOperations: (request: SearchRequest = firstHundred, payedCharges = false, force = false) =>
    readOperations({
      stage: payedCharges ? 'FETCH_PAYED_CHARGES_' : 'FETCH_OPERATIONS_',
      request,
      force,
      list: 'list',
    }),
  fetchOperationsByFilter: (request: SearchRequest) => historyReads.fetchOperations(request),
  fetchOperationsById: (productId: string, limit?: number) =>
    historyReads.fetchOperations({
      filter: { or: [equals('fromId', productId), equals('toId', productId)] },
      ...(limit && { limit }),
    }),
  fetchLastOperations: (request: SearchRequest = { _limit: 5 }, force = false) =>
    readOperations({ stage: 'FETCH_LAST_OPERATIONS_', request, force, list: 'listLast' }),
  /** The three newest ones of the kinds that a menu is about. */
  fetchForLeftMenu(isForService: boolean, force = false) {
    void historyReads.fetchLastOperations(
      { _offset: 0, _limit: 3, type: isForService ? 'SERVICE' : menuTransfers },
      force,
    )
  },

  fetchOneOperation: (id: string) =>
    readOne<OperationDocument>({ ...shownOperation, id, ryxApiUrl: path`v1/operations/${id}` }),
  fetchOneOperationByFilter: (filter: FilterCondition) =>
    readOne<HistoryListReply<OperationDocument>>({
      ...shownOperation,
      id: JSON.stringify(filter),
      ...listCall('v1/operations', { filter }),
      preparer: ({ list }) => list?.[0] ?? null,
    }),
  fetchOneServiceOperation: (id: string) =>
    readOne<ServiceOperation>({
      stage: 'FETCH_ONE_SERVICE_OPERATION_',
      id,
      slotOf: ({ serviceHistory }) => serviceHistory.oneOperation,
      ryxApiUrl: path`v1/serviceOperations/${id}`,
    }),
  getWithdrawDocument(id: string) {
    void readOne({ ...recalledDocument, id, ryxApiUrl: path`v1/withdraws/${id}` })
  },
  /** A payment of the Faster Payments System is recalled by another one. */
  getWithdrawFPSDocument(id: string) {
    void readOne({ ...recalledDocument, id, ryxApiUrl: path`v1/operations/${id}` })
  },
}
