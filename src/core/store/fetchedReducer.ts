import { createReducer, type Reducer } from './createReducer'
import { type Fetched, fetchStatusWrappers } from './fetchStatus'

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers

/** The three actions of one request. */
export type RequestTypes = Readonly<Record<'REQUEST' | 'SUCCESS' | 'FAILURE', string>>

/** A list that one request fills. What is known of it stays while it is read anew, and after a failure. */
export const fetchedReducer = <Item, Reply>(
  types: RequestTypes,
  itemsOf: (reply: Reply, known: readonly Item[]) => readonly Item[],
): Reducer<Fetched<readonly Item[]>> =>
  createReducer<Fetched<readonly Item[]>, RequestTypes>(notFetched([]), types, {
    REQUEST: ({ data }) => fetching(data),
    SUCCESS: ({ data }, reply: Reply) => fetched(itemsOf(reply, data)),
    FAILURE: ({ data }, error: unknown) => fetchError(data, error),
  })

/** For answers that carry their items in `list`. */
export const listOf = <Item>({ list = [] }: { readonly list?: readonly Item[] }) => list
