import { hasNoData, keptList, type ListReply, listOf } from '@/core/store/fetchedStages'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StageHandlers } from '@/core/store/slice'
import { getDateValueFromApi } from '@/i18n/dates/read'

const { fetching, fetched, fetchError } = fetchStatusWrappers

interface Dated {
  readonly docDate?: string
  readonly date?: string
}

/** A page of a history as the server sends it. */
export interface HistoryListReply<Item extends Dated = Dated> extends ListReply<Item> {
  /** The index of the page's first record in the whole history. */
  readonly offset?: number
  /** Some of the bank's systems were too slow to answer: the list may lack operations. */
  readonly onTimeout?: boolean
}

/** Lists head their rows by `date`, which is later than `docDate` if a document has waited to be signed. */
const timeOf = ({ docDate, date }: Dated) => getDateValueFromApi(date || docDate).valueOf() || 0

/** Sorts records by time. Those of the same time keep the server's order. */
export const newestFirst = <Item extends Dated>(list: readonly Item[] = []): readonly Item[] =>
  list
    .map(item => ({ item, time: timeOf(item) }))
    .sort((one, other) => other.time - one.time)
    .map(({ item }) => item)

/** Puts a page at its offset. Pages may arrive in any order, so there may be gaps for a while. */
function mergePage<Item extends Dated>(
  known: readonly Item[],
  reply: HistoryListReply<Item>,
): readonly Item[] | undefined {
  const items = listOf(reply)
  const page = items && newestFirst(items)
  const { offset } = reply
  if (!offset || !page) return page
  const merged = known.slice()
  for (const [index, item] of page.entries()) merged[offset + index] = item
  return merged
}

export type ListSlot<Item> = Fetched<readonly Item[]>

/** A history that is read page by page. */
export const pagedList = <Item extends Dated>() =>
  keptList<Item, HistoryListReply<Item>>((page, known) => mergePage(known, page))

/** One document, with the id by which it was requested. The data is `null` if there is no such document. */
export interface DocumentSlot<Document> extends Fetched<Partial<Document> | null> {
  readonly id?: string | undefined
}

const awaited: Fetched<null> = fetching(null)

/** The document with this id. While the slot holds another one, it counts as still being read. */
export const documentOf = <Document>(
  slot: DocumentSlot<Document>,
  id: string | undefined,
): Fetched<Partial<Document> | null> => (id !== undefined && slot.id === id ? slot : awaited)

/**
 * The handlers for the document of a window. A success without an id sets a document that is already known. An answer
 * that comes late does not replace another document that has been set since.
 */
export const oneDocument = <Document extends { readonly id?: string }>(): Required<
  StageHandlers<DocumentSlot<Document>, Partial<Document> | null, string | undefined>
> => ({
  request: (_, id) => ({ ...fetching({}), id }),
  success(state, document, id) {
    if (id !== undefined && id !== state.id) return state
    const isRefusal = document !== null && hasNoData(document)
    return isRefusal ? { ...fetchError({}, document), id: state.id } : { ...fetched(document), id: id ?? document?.id }
  },
  failure: (state, error, id) =>
    id !== undefined && id !== state.id ? state : { ...fetchError({}, error), id: state.id },
})
