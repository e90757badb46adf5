/*
 * Holds the state of the fast payment window: the chosen source and target, the text and focus of
 * their two search fields, the operations found and the record for the target card's first digits.
 * Typing stores the text and then asks a delayed search, whose answer is written back through a
 * setter that isn't exported. The card lookup works the same way but without a delay. Callers go
 * through fastPaymentActions, which joins the plain reducers with the actions that start requests.
 */
import { apiClient } from '@/core/api/apiClient'
import { quietRequest } from '@/core/api/quietRequest'
import { entityTypes } from '@/core/data/entityTypes'
import { declareSlice } from '@/core/store/slice'
import type { OperationDocument } from '@/documents/operationRecords'
import { paymentsState } from '../startingState'

/** What the bank knows about cards whose numbers begin with the same digits. */
export type BinRecord = Readonly<Record<string, unknown>>

type Chosen = Readonly<Record<string, unknown>>

export interface FastPaymentState {
  readonly sourceSearchText: string
  readonly sourceSearchFocus: boolean
  readonly sourceSearchAutoFocus: boolean
  readonly source: Chosen | null
  readonly targetSearchText: string
  readonly targetSearchFocus: boolean
  readonly targetSearchAutoFocus: boolean
  readonly target: Chosen | null
  readonly targetBinRecord: BinRecord | null
  readonly dialog: { readonly visible: boolean }
  /** The result of the last search. */
  readonly operations?: readonly OperationDocument[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly fastPayment: FastPaymentState
  }
}

/**
 * Serves as the value to return to when the window closes or a payment succeeds.
 */
const initial = paymentsState.fastPayment

/**
 * The setters named here are held back from the export because they need a request beside them or
 * are fed by one. The rest are published unchanged through the spread.
 */
const {
  setSourceSearchText,
  setTargetSearchText,
  setOperationsSearchResult: setOperations,
  fetchTargetBinRecordSuccess,
  fetchTargetBinRecordClear,
  ...dialog
} = declareSlice('fastPayment', 'PAYMENT_SEARCH.', {
  setSourceSearchText: (state, sourceSearchText: string) => ({ ...state, sourceSearchText }),
  setSourceSearchFocus: (state, focus: boolean) => ({
    ...state,
    sourceSearchFocus: focus,
    sourceSearchAutoFocus: focus,
  }),
  // Choosing a source ends the focus on its field but leaves the autofocus flag as it was;
  // clearSearch resets both.
  setSource: (state, source: Chosen) => ({ ...state, source, sourceSearchFocus: false }),
  clearSource: state => ({ ...state, source: null }),
  setTargetSearchText: (state, targetSearchText: string) => ({ ...state, targetSearchText }),
  setTargetSearchFocus: (state, focus: boolean) => ({
    ...state,
    targetSearchFocus: focus,
    targetSearchAutoFocus: focus,
  }),
  setTarget: (state, target: Chosen) => ({ ...state, target, targetSearchFocus: false }),
  clearTarget: state => ({ ...state, target: null }),
  clearSearch: state => ({
    ...state,
    sourceSearchFocus: false,
    sourceSearchAutoFocus: false,
    targetSearchFocus: false,
    targetSearchAutoFocus: false,
  }),
  showDialog: state => ({ ...state, dialog: { visible: true } }),
  // Starts from the initial state and carries over only the two choices, so texts, focus, found
  // operations and the card record are dropped.
  closeDialog: ({ source, target }) => ({ ...initial, source, target }),
  // Unlike closing, this forgets the source and the target too.
  successPayment: () => initial,
  setOperationsSearchResult: (state, operations: readonly OperationDocument[]) => ({ ...state, operations }),
  fetchTargetBinRecordSuccess: (state, targetBinRecord: BinRecord) => ({ ...state, targetBinRecord }),
  fetchTargetBinRecordClear: state => ({ ...state, targetBinRecord: null }),
})

interface Found<Item> {
  readonly list?: readonly Item[]
}

/** Both fields share one search and its result. Typing into either starts it again. */
const operationSearch = quietRequest({
  // Looks for the text anywhere in the description or the key words: "rent" is sent as "%rent%"
  // for each column, and a match in one is enough.
  send: (text: string) => {
    const value = `%${text}%`
    const or = ['description', 'keyWords'].map(column => ({ column, op: 'like', value }))
    return apiClient.post<Found<OperationDocument>>('v1/operations/search', { data: { filter: { or } } })
  },
  // The default type stands before the spread, so an item that brings its own entityType keeps it.
  // An answer without a list gives an empty result.
  take: answer => setOperations((answer?.list ?? []).map(found => ({ entityType: entityTypes.OPERATION, ...found }))),
})

const binSearch = quietRequest({
  wait: 0,
  // An empty reply is turned into an object, so that take can tell "nothing found" from having no
  // answer at all.
  send: async (value: string) => {
    const data = { predefinedFilters: { byValue: value } }
    return (await apiClient.post<Found<BinRecord>>('v1/cards/bins/search', { data })) ?? {}
  },
  // The first record is stored; an answer without records clears the old one; no answer leaves it
  // untouched.
  take: answer => {
    const data = answer?.list?.[0]
    if (data) fetchTargetBinRecordSuccess(data)
    else if (answer) fetchTargetBinRecordClear()
  },
})

/**
 * Wraps a text setter so that the field updates at once while the search waits. Empty text is
 * passed on as undefined, which empties the result instead of searching for everything.
 */
const searching =
  (setText: (text: string) => void) =>
  (text = '') => {
    setText(text)
    operationSearch.ask(text || undefined)
  }

/** The window in which the customer types the source and the target of a payment. */
export const fastPaymentActions = {
  ...dialog,
  setSourceSearchText: searching(setSourceSearchText),
  setTargetSearchText: searching(setTargetSearchText),
  // Leaves an empty array, whereas closing the window removes the property altogether.
  clearOperations: () => setOperations([]),
  /** Asks which bank a card belongs to, by its number or the digits it begins with. */
  fetchTargetBinRecord: (value: string) => binSearch.ask(value),
}
