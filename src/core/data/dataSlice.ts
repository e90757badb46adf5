import type { FetchStatus } from '../store/fetchStatus'
import { declareSlice } from '../store/slice'
import type { RootState } from '../store/state'
import { type DataId, dataIds } from './dataIds'
import { type DataTypeDescriptor, dataTypeRegistry } from './dataTypeRegistry'

export interface DataSlot<Data = unknown> {
  readonly status: FetchStatus
  readonly data: Data
  /** Why the last fetch has failed. */
  readonly error?: unknown
  /** When the data was last read, in milliseconds; only for types that are refreshed by age. */
  readonly fetchTime?: number
  /** The server's own time of the data, in milliseconds. */
  readonly lastModified?: number
}

/** What each data type holds, by its name. The owner of a record adds it with `declare module`. */
// biome-ignore lint/suspicious/noEmptyInterface: extended beside the records
export interface DataRecords {}

export type DataOf<Id> = Id extends `DATA.${infer Name}`
  ? Name extends keyof DataRecords
    ? DataRecords[Name]
    : unknown
  : never

type DataSlice = Readonly<Record<string, DataSlot>>

declare module '../store/state' {
  interface RootState {
    readonly data: DataSlice
  }
}

/** An answer of the API client that was called with `alwaysResolve`. */
interface DataResult {
  readonly error?: unknown
  readonly response?: unknown
  readonly lastModified?: number
}

interface FetchedData {
  readonly id: DataId
  readonly result: DataResult
}

const emptySlot = (type: DataTypeDescriptor): DataSlot => ({ status: dataIds.NOT_FETCHED, data: type.initializer() })
export const noData: DataSlice = Object.fromEntries(
  Object.values(dataTypeRegistry).map(type => [type.stateKey, emptySlot(type)]),
)

function storedAnswer(slice: DataSlice, { id, result }: FetchedData): DataSlot {
  const type = dataTypeRegistry[id]
  const old = slice[type.stateKey] ?? emptySlot(type)
  if (result.error && type.keepsOldData) return { ...old, status: dataIds.FETCH_ERROR, error: result.error }
  return {
    status: result.error ? dataIds.FETCH_ERROR : dataIds.FETCHED,
    data: type.parser(result.error ? undefined : result.response, slice),
    ...(result.error !== undefined && { error: result.error }),
    ...(type.fetchInterval && { fetchTime: Date.now(), lastModified: result.lastModified }),
  }
}

const withSlots = (slice: DataSlice, slots: readonly (readonly [string, DataSlot])[]) => ({
  ...slice,
  ...Object.fromEntries(slots),
})

export const dataActions = declareSlice('data', 'DATA.', {
  fetchingData: (slice, ids: readonly DataId[]) =>
    withSlots(
      slice,
      ids.map(id => {
        const type = dataTypeRegistry[id]
        return [type.stateKey, { ...(slice[type.stateKey] ?? emptySlot(type)), status: dataIds.FETCHING }]
      }),
    ),
  fetchDataSuccess: (slice, answers: readonly FetchedData[]) =>
    withSlots(
      slice,
      answers.map(answer => [dataTypeRegistry[answer.id].stateKey, storedAnswer(slice, answer)]),
    ),
  updateDataSuccess(slice, { id, data }: { readonly id: DataId; readonly data: unknown }) {
    const type = dataTypeRegistry[id]
    return withSlots(slice, [[type.stateKey, { status: dataIds.FETCHED, data: type.parser(data, slice) }]])
  },
  resetData: () => noData,
  resetFetchTimers: slice =>
    withSlots(
      slice,
      Object.entries(slice)
        .filter(([, slot]) => slot.fetchTime)
        .map(([key, slot]) => [key, { ...slot, fetchTime: 0 }]),
    ),
})

type Selector<Result> = (state: RootState) => Result

/** Reads one type's data, or with `withStatus` its whole slot. */
export function selectData<Id extends DataId>(id: Id): Selector<DataOf<Id>>
export function selectData<Id extends DataId>(id: Id, withStatus: true): Selector<DataSlot<DataOf<Id>>>
export function selectData(id: DataId, withStatus = false): Selector<unknown> {
  const { stateKey } = dataTypeRegistry[id]
  return ({ data }) => (withStatus ? data[stateKey] : data[stateKey]?.data)
}
