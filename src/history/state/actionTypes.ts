/**
 * Builds the map of history action types from two lists: request prefixes, which get three stages
 * each, and marks, which are used whole.
 */
const requests = [
  'FETCH_HISTORY_',
  'FETCH_ONE_SERVICE_OPERATION_',
  'FETCH_OPERATIONS_',
  'FETCH_LAST_OPERATIONS_',
  'FETCH_PAYED_CHARGES_',
  'FETCH_ONE_OPERATION_',
  'FETCH_WITHDRAW_DOCUMENT_',
  'FETCH_BROKERAGE_OPERATIONS_',
  'FETCH_ONE_BROKERAGE_OPERATION_',
] as const

const marks = [
  'APPLY_SERVICES_FILTER',
  'APPLY_OPERATIONS_FILTER',
  'APPLY_BROKERAGE_OPERATIONS_FILTER',
  'SEARCH_OPERATIONS',
  'CLEAR_FILTER',
  'TOGGLE_FILTER',
  'SET_OFFSET',
  'SET_SHOULD_UPDATE',
  'SET_PAGE_TYPE',
  'PICK_PRODUCT',
  'PICK_STATUS',
  'PICK_TARGET_TYPE',
  'PICK_TYPE',
  'PICK_PERIODICITY',
  'FETCH_OMNI_SUCCESS',
] as const

/** The beginning of the three types of one request. */
export type HistoryRequest = (typeof requests)[number]
type HistoryActionKey = `${HistoryRequest}${'REQUEST' | 'SUCCESS' | 'FAILURE'}` | (typeof marks)[number]

/**
 * A prefix keeps its final underscore because the stage is appended directly: 'FETCH_HISTORY_'
 * gives 'FETCH_HISTORY_REQUEST'.
 */
const keys = [...requests.flatMap(request => ['REQUEST', 'SUCCESS', 'FAILURE'].map(stage => request + stage)), ...marks]

/**
 * The cast is not checked against the built keys, so `HistoryActionKey` must list the same stages
 * as the line above.
 */
export const historyActionTypes = Object.fromEntries(keys.map(key => [key, `SERVICE_HISTORY.${key}`])) as {
  readonly [Key in HistoryActionKey]: `SERVICE_HISTORY.${Key}`
}
