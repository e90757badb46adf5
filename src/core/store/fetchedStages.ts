import { type Fetched, fetchStatusWrappers } from './fetchStatus'
import type { StageHandlers } from './slice'

const { fetching, fetched, fetchError } = fetchStatusWrappers

/** Handlers for a list whose items stay while it is fetched again, and after a failure. */
export const keptList = <Item, Reply>(
  itemsOf: (reply: Reply, known: readonly Item[]) => readonly Item[],
): Required<StageHandlers<Fetched<readonly Item[]>, Reply>> => ({
  request: ({ data }) => fetching(data),
  success: ({ data }, reply) => fetched(itemsOf(reply, data)),
  failure: ({ data }, error) => fetchError(data, error),
})

/** Handlers for an answer that never stays: a new request or a failure replaces it with `none`. */
export const freshAnswer = <Data, Reply = Data>(
  none: Data,
  dataOf: (reply: Reply) => Data,
): Required<StageHandlers<Fetched<Data>, Reply>> => ({
  request: () => fetching(none),
  success: (_, reply) => fetched(dataOf(reply)),
  failure: (_, error) => fetchError(none, error),
})

/** For answers that carry their items in `list`. */
export const listOf = <Item>({ list = [] }: { readonly list?: readonly Item[] }) => list

/** For answers that are kept as they come. */
export const itself = <Data>(reply: Data): Data => reply
