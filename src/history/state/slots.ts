import type { Action } from '@/core/store/action'
import type { Reducer } from '@/core/store/createReducer'
import { fetchedReducer, type RequestTypes } from '@/core/store/fetchedReducer'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { getDateValueFromApi } from '@/i18n/dates/read'

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers

interface Dated {
  readonly docDate?: string
  readonly date?: string
}

/** A page of a history as the server sends it. */
export interface HistoryListReply<Item extends Dated = Dated> {
  readonly list?: readonly Item[]
  /** Where the page begins in the whole history. */
  readonly offset?: number
  /** Some of the bank's systems were too slow to answer: the list may lack operations. */
  readonly onTimeout?: boolean
}

const timeOf = ({ docDate, date }: Dated) => getDateValueFromApi(docDate || date).valueOf() || 0

/** Records of the same time keep the server's order. */
export const newestFirst = <Item extends Dated>(list: readonly Item[] = []): readonly Item[] =>
  list
    .map(item => ({ item, time: timeOf(item) }))
    .sort((one, other) => other.time - one.time)
    .map(({ item }) => item)

/** Puts a page where it belongs. Pages may arrive in any order: a gap stays empty until its own one is there. */
function mergePage<Item extends Dated>(
  known: readonly Item[],
  { list, offset }: HistoryListReply<Item>,
): readonly Item[] {
  const page = newestFirst(list)
  if (!offset) return page
  const merged = known.slice()
  for (const [index, item] of page.entries()) merged[offset + index] = item
  return merged
}

export type ListSlot<Item> = Fetched<readonly Item[]>

/** A history that is read page by page. */
export const pagedList = <Item extends Dated>(types: RequestTypes): Reducer<ListSlot<Item>> =>
  fetchedReducer<Item, HistoryListReply<Item>>(types, (page, known) => mergePage(known, page))

/** One document, with the id under which it was asked for; `null` when there is none such. */
export interface DocumentSlot<Document> extends Fetched<Partial<Document> | null> {
  readonly id?: string | undefined
}

const isDocument = <Document>(data: unknown): data is Document => typeof data === 'object' && data !== null

/**
 * The document of a window. A request names it by the `id` of its actions. An action without one puts in a document
 * that is known already.
 */
export const oneDocument =
  <Document extends { readonly id?: string }>(types: RequestTypes): Reducer<DocumentSlot<Document>> =>
  (state = notFetched({}), { type, data, error, id }: Action) => {
    if (type === types.REQUEST) return { ...fetching({}), id: typeof id === 'string' ? id : undefined }
    // A late answer must not take the place of another document that has been put in meanwhile.
    if (id !== undefined && id !== state.id) return state
    if (type === types.FAILURE) return { ...fetchError({}, error), id: state.id }
    if (type !== types.SUCCESS) return state
    const document = isDocument<Document>(data) ? data : null
    return { ...fetched(document), id: typeof id === 'string' ? id : document?.id }
  }
