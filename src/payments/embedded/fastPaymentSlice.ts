import { apiClient } from '@/core/api/apiClient'
import { quietRequest } from '@/core/api/quietRequest'
import { entityTypes } from '@/core/data/entityTypes'
import type { Action, DeferredAction } from '@/core/store/action'
import { type ActionHandlers, createActionReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'

/** What the bank knows of the cards whose numbers begin alike. */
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
  /** What the last search has found. */
  readonly operations?: readonly OperationDocument[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly fastPayment: FastPaymentState
  }
}

export const paymentSearchActionTypes = {
  SET_SOURCE_SEARCH_TEXT: 'PAYMENT_SEARCH.SET_SOURCE_SEARCH_TEXT',
  SET_SOURCE_SEARCH_FOCUS: 'PAYMENT_SEARCH.SET_SOURCE_SEARCH_FOCUS',
  SET_SOURCE: 'PAYMENT_SEARCH.SET_SOURCE',
  CLEAR_SOURCE: 'PAYMENT_SEARCH.CLEAR_SOURCE',
  SET_TARGET_SEARCH_TEXT: 'PAYMENT_SEARCH.SET_TARGET_SEARCH_TEXT',
  SET_TARGET_SEARCH_FOCUS: 'PAYMENT_SEARCH.SET_TARGET_SEARCH_FOCUS',
  SET_TARGET: 'PAYMENT_SEARCH.SET_TARGET',
  CLEAR_TARGET: 'PAYMENT_SEARCH.CLEAR_TARGET',
  CLEAR_SEARCH: 'PAYMENT_SEARCH.CLEAR_SEARCH',
  SHOW_DIALOG: 'PAYMENT_SEARCH.SHOW_DIALOG',
  CLOSE_DIALOG: 'PAYMENT_SEARCH.CLOSE_DIALOG',
  SUCCESS_PAYMENT: 'PAYMENT_SEARCH.SUCCESS_PAYMENT',
  SET_OPERATIONS_SEARCH_RESULT: 'PAYMENT_SEARCH.SET_OPERATIONS_SEARCH_RESULT',
  FETCH_TARGET_BIN_RECORD_SUCCESS: 'PAYMENT_SEARCH.FETCH_TARGET_BIN_RECORD_SUCCESS',
  FETCH_TARGET_BIN_RECORD_CLEAR: 'PAYMENT_SEARCH.FETCH_TARGET_BIN_RECORD_CLEAR',
} as const
const types = paymentSearchActionTypes

const initial: FastPaymentState = {
  sourceSearchText: '',
  sourceSearchFocus: false,
  sourceSearchAutoFocus: false,
  source: null,
  targetSearchText: '',
  targetSearchFocus: false,
  targetSearchAutoFocus: false,
  target: null,
  targetBinRecord: null,
  dialog: { visible: false },
}

type Given<Name extends string, Value> = { readonly [Key in Name]: Value }

const handlers: ActionHandlers<FastPaymentState> = {
  [types.SET_SOURCE_SEARCH_TEXT]: (state, { text }: Given<'text', string>) => ({ ...state, sourceSearchText: text }),
  [types.SET_SOURCE_SEARCH_FOCUS]: (state, { focus }: Given<'focus', boolean>) => ({
    ...state,
    sourceSearchFocus: focus,
    sourceSearchAutoFocus: focus,
  }),
  [types.SET_SOURCE]: (state, { source }: Given<'source', Chosen>) => ({ ...state, source, sourceSearchFocus: false }),
  [types.CLEAR_SOURCE]: state => ({ ...state, source: null }),
  [types.SET_TARGET_SEARCH_TEXT]: (state, { text }: Given<'text', string>) => ({ ...state, targetSearchText: text }),
  [types.SET_TARGET_SEARCH_FOCUS]: (state, { focus }: Given<'focus', boolean>) => ({
    ...state,
    targetSearchFocus: focus,
    targetSearchAutoFocus: focus,
  }),
  [types.SET_TARGET]: (state, { target }: Given<'target', Chosen>) => ({ ...state, target, targetSearchFocus: false }),
  [types.CLEAR_TARGET]: state => ({ ...state, target: null }),
  [types.CLEAR_SEARCH]: state => ({
    ...state,
    sourceSearchFocus: false,
    sourceSearchAutoFocus: false,
    targetSearchFocus: false,
    targetSearchAutoFocus: false,
  }),
  [types.SHOW_DIALOG]: state => ({ ...state, dialog: { visible: true } }),
  [types.CLOSE_DIALOG]: ({ source, target }) => ({ ...initial, source, target }),
  [types.SUCCESS_PAYMENT]: () => initial,
  [types.SET_OPERATIONS_SEARCH_RESULT]: (
    state,
    { operations }: Given<'operations', FastPaymentState['operations'] & object>,
  ) => ({ ...state, operations }),
  [types.FETCH_TARGET_BIN_RECORD_SUCCESS]: (state, { data }: Given<'data', BinRecord>) => ({
    ...state,
    targetBinRecord: data,
  }),
  [types.FETCH_TARGET_BIN_RECORD_CLEAR]: state => ({ ...state, targetBinRecord: null }),
}

export const fastPaymentReducer = createActionReducer(initial, handlers)

interface Found<Item> {
  readonly list?: readonly Item[]
}

const setOperations = (operations: readonly OperationDocument[]) =>
  dispatch({ type: types.SET_OPERATIONS_SEARCH_RESULT, operations })

/** One search for both fields, whose result they share: typing into either begins it anew. */
const operationSearch = quietRequest({
  send: (text: string) => {
    const value = `%${text}%`
    const or = ['description', 'keyWords'].map(column => ({ column, op: 'like', value }))
    return apiClient.post<Found<OperationDocument>>('v1/operations/search', { data: { filter: { or } } })
  },
  take: answer => setOperations((answer?.list ?? []).map(found => ({ entityType: entityTypes.OPERATION, ...found }))),
})

const binSearch = quietRequest({
  wait: 0,
  send: async (value: string) => {
    const data = { predefinedFilters: { byValue: value } }
    return (await apiClient.post<Found<BinRecord>>('v1/cards/bins/search', { data })) ?? {}
  },
  take: answer => {
    const data = answer?.list?.[0]
    if (data) dispatch({ type: types.FETCH_TARGET_BIN_RECORD_SUCCESS, data })
    else if (answer) dispatch({ type: types.FETCH_TARGET_BIN_RECORD_CLEAR })
  },
})

const typed =
  (type: string) =>
  (text = ''): DeferredAction =>
  send => {
    send({ type, text })
    operationSearch.ask(text || undefined)
  }

const send = (type: string, payload: Omit<Action, 'type'> = {}) => void dispatch({ ...payload, type })

/** The window in which a payment is made by typing from where and to whom. */
export const fastPaymentActions = {
  setSourceSearchText: typed(types.SET_SOURCE_SEARCH_TEXT),
  setTargetSearchText: typed(types.SET_TARGET_SEARCH_TEXT),
  setSourceSearchFocus: (focus: boolean) => send(types.SET_SOURCE_SEARCH_FOCUS, { focus }),
  setSource: (source: Chosen) => send(types.SET_SOURCE, { source }),
  clearSource: () => send(types.CLEAR_SOURCE),
  setTargetSearchFocus: (focus: boolean) => send(types.SET_TARGET_SEARCH_FOCUS, { focus }),
  setTarget: (target: Chosen) => send(types.SET_TARGET, { target }),
  clearTarget: () => send(types.CLEAR_TARGET),
  clearSearch: () => send(types.CLEAR_SEARCH),
  showDialog: () => send(types.SHOW_DIALOG),
  closeDialog: () => send(types.CLOSE_DIALOG),
  successPayment: () => send(types.SUCCESS_PAYMENT),
  clearOperations: (): DeferredAction => () => void setOperations([]),
  /** Asks which bank a card belongs to, by its number or the digits it begins with. */
  fetchTargetBinRecord: (value: string) => binSearch.ask(value),
}
