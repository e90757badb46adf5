import { HttpError } from '../api/httpError'
import { isRecord } from '../utils/paths'
import { isEmpty } from '../utils/values'
import { type Fetched, fetchStatusWrappers } from './fetchStatus'
import type { StageHandlers } from './slice'

const { fetching, fetched, fetchError } = fetchStatusWrappers

/**
 * Handlers for a list whose items stay while it is fetched again, and after a failure. An answer without items, such as
 * a refusal, is a failure too.
 */
export const keptList = <Item, Reply>(
  itemsOf: (reply: Reply, known: readonly Item[]) => readonly Item[] | undefined,
): Required<StageHandlers<Fetched<readonly Item[]>, Reply>> => ({
  request: ({ data }) => fetching(data),
  success({ data }, reply) {
    const items = itemsOf(reply, data)
    return items ? fetched(items) : fetchError(data, reply)
  },
  failure: ({ data }, error) => fetchError(data, error),
})

/** Handlers for an answer that never stays: a new request or a failure replaces it with `none`. */
export const freshAnswer = <Data, Reply = Data>(
  none: Data,
  dataOf: (reply: Reply) => Data | undefined,
): Required<StageHandlers<Fetched<Data>, Reply>> => ({
  request: () => fetching(none),
  success(_, reply) {
    const data = dataOf(reply)
    return data === undefined ? fetchError(none, reply) : fetched(data)
  },
  failure: (_, error) => fetchError(none, error),
})

/** An answer that carries its items in `list`. The bank may leave an empty one out. */
export interface ListReply<Item> {
  readonly result?: boolean
  readonly list?: readonly Item[]
  /** The reason for a refusal, if there is no list. */
  readonly messages?: readonly string[] | null
}

/** A gateway before the bank may tell of its own failure with the status of a success. */
const isOfGateway = ({ result, error, status, code }: Readonly<Record<string, unknown>>) =>
  result !== true && (Boolean(error) || status === 'error' || Number(status ?? code) >= 400)

/** The items of an answer; undefined if it is a refusal or no such answer at all, which is not the same as no items. */
export function listOf<Item>(answer: ListReply<Item> | null | undefined): readonly Item[] | undefined {
  if (!isRecord(answer) || answer.result === false) return undefined
  const { list, messages } = answer
  if (list === undefined && isEmpty(messages) && !isOfGateway(answer)) return []
  return Array.isArray(list) ? list : undefined
}

/** The items that were asked for, or a failure. */
export function needList<Item>(answer: ListReply<Item> | null | undefined): readonly Item[] {
  const items = listOf(answer)
  if (!items) throw new HttpError('The answer has no list')
  return items
}

const wordsAboutIt = ['result', 'messages', 'error', 'status', 'code', 'message', 'timestamp', 'path']

/** A refusal, or an answer that says nothing about the record: a screen would say wrong things of it. */
export const hasNoData = (answer: unknown): boolean =>
  !isRecord(answer) || answer.result === false || Object.keys(answer).every(name => wordsAboutIt.includes(name))

/** The record that was asked for, or a failure. */
export function recordOf<Item extends object>(answer: Item | null | undefined): Item {
  if (!answer || hasNoData(answer)) throw new HttpError('The answer has no data')
  return answer
}

/** For answers that are kept as they come. */
export const itself = <Data>(reply: Data): Data => reply
