import { type Fetched, fetchStatusWrappers } from './fetchStatus'
import type { StageHandlers } from './slice'

const { fetching, fetched, fetchError } = fetchStatusWrappers

/** The stages of a list that stays as it is known while it is read anew, and after a failure. */
export const keptList = <Item, Reply>(
  itemsOf: (reply: Reply, known: readonly Item[]) => readonly Item[],
): Required<StageHandlers<Fetched<readonly Item[]>, Reply>> => ({
  request: ({ data }) => fetching(data),
  success: ({ data }, reply) => fetched(itemsOf(reply, data)),
  failure: ({ data }, error) => fetchError(data, error),
})

/** The stages of an answer of which nothing older is kept: until it has come, `none` stands in its place. */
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
