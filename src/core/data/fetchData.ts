import { apiClient } from '../api/apiClient'
import { HttpError, httpStatus } from '../api/httpError'
import { withQuery } from '../api/path'
import { ports } from '../ports'
import { hasNoData, listOf } from '../store/fetchedStages'
import { sameCustomer } from '../store/reset'
import type { RootState } from '../store/state'
import { getState } from '../store/store'
import { idSequence } from '../utils/idSequence'
import { isRecord } from '../utils/paths'
import { type DataId, dataIds } from './dataIds'
import { dataActions } from './dataSlice'
import { type DataTypeDescriptor, dataTypeRegistry } from './dataTypeRegistry'

interface DataRequest {
  readonly id: DataId
  /** Fetched even if it is fresh or on its way. */
  readonly forced?: boolean
  readonly urlParams?: Readonly<Record<string, unknown>>
}

export type DataEntry = DataId | DataRequest

/** The requests for these entries, without the types that the customer has no service for. */
export const requestsFor = (entries: readonly DataEntry[], state: RootState): readonly DataRequest[] =>
  entries
    .map(entry => (typeof entry === 'string' ? { id: entry } : entry))
    .filter(({ id }) => id && dataTypeRegistry[id].fetchRequired?.(state) !== false)

/** The newest fetch of each type. Only its answer is stored. */
const running = new Map<DataId, Promise<void>>()

function isStale(state: RootState, id: DataId): boolean {
  const { immutable, fetchInterval, stateKey } = dataTypeRegistry[id]
  const slot = state.data[stateKey]
  if (slot?.status !== dataIds.FETCHED) return true
  return !immutable && (!fetchInterval || !slot.fetchTime || Date.now() - slot.fetchTime >= fetchInterval)
}

/** Any other answer is a failure: shown as an empty list, it would look as if the money were gone. */
function isReadable(body: unknown, { answer }: DataTypeDescriptor): boolean {
  if (answer === 'word') return typeof body === 'string'
  if (!isRecord(body)) return false
  if (answer === 'list') return listOf(body) !== undefined
  return answer === undefined || !hasNoData(body)
}

interface Answer {
  readonly response?: unknown
  readonly error?: unknown
}

/** The bank has nothing of the kind, such as a photo. */
const isNothing = ({ response, error }: Answer) =>
  error === undefined ? response === null : error instanceof HttpError && error.status === httpStatus.NOT_FOUND

function resultOf(answer: Answer, type: DataTypeDescriptor): Answer {
  if (type.answer === undefined && isNothing(answer)) return { response: {} }
  if (answer.error || isReadable(answer.response, type)) return answer
  return { error: new HttpError('The answer has no data') }
}

function fetchOne({ id, urlParams }: DataRequest): Promise<void> {
  const type = dataTypeRegistry[id]
  const ownParams = typeof type.urlParams === 'function' ? type.urlParams(getState()) : type.urlParams
  const isSameCustomer = sameCustomer()
  const store = async () => {
    const answer = await apiClient.get(withQuery(type.url, { ...ownParams, ...urlParams }), {
      cache: true,
      alwaysResolve: true,
      sessionOnly: type.sessionOnly,
    })
    // A newer fetch has begun meanwhile: its answer is stored instead.
    if (running.get(id) !== fetching) return running.get(id)
    running.delete(id)
    if (isSameCustomer()) dataActions.fetchDataSuccess([{ id, result: resultOf(answer, type) }])
  }
  const fetching = store()
  running.set(id, fetching)
  return fetching
}

/** Fetches what is missing or stale, waits for what is on its way, and resolves when all of it is stored. */
export async function fetchData(entries: readonly DataEntry[], finishPageLoading = false): Promise<void> {
  const state = getState()
  const requests = requestsFor(entries, state)
  const statusOf = ({ id }: DataRequest) => state.data[dataTypeRegistry[id].stateKey]?.status
  const isWaitedFor = (request: DataRequest) => !request.forced && statusOf(request) === dataIds.FETCHING
  const toFetch = requests.filter(request => request.forced || (!isWaitedFor(request) && isStale(state, request.id)))
  const toAwait = requests.filter(isWaitedFor)
  if (toFetch.length === 0 && toAwait.length === 0) {
    if (finishPageLoading) ports.finishPageLoading()
    return
  }

  const loaderId = `DataActions.fetchData:${idSequence.next()}`
  if (toFetch.some(({ id }) => state.data[dataTypeRegistry[id].stateKey]?.status !== dataIds.FETCHED)) {
    ports.showLocalLoader(loaderId)
  }
  dataActions.fetchingData(toFetch.map(({ id }) => id))
  try {
    await Promise.all([...toFetch.map(fetchOne), ...toAwait.map(({ id }) => running.get(id))])
  } finally {
    // The loader stays for its minimum time, but the caller doesn't wait for that.
    void ports.hideLoader(loaderId)
  }
}

export const updateData = (id: DataId, data: unknown) => dataActions.updateDataSuccess({ id, data })
export const { resetFetchTimers, resetData } = dataActions
