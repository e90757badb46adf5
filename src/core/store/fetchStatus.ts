/**
 * Keeps data together with the stage of its request, so that one value tells both what is known
 * and whether to ask again. Each wrapper builds a new object.
 */
export const fetchStatuses = {
  NOT_FETCHED: 'DATA.NOT_FETCHED',
  FETCHING: 'DATA.FETCHING',
  FETCHED: 'DATA.FETCHED',
  FETCH_ERROR: 'DATA.FETCH_ERROR',
} as const

export type FetchStatus = (typeof fetchStatuses)[keyof typeof fetchStatuses]

export interface Fetched<Data> {
  readonly data: Data
  readonly status: FetchStatus
  readonly error?: unknown
}

export const fetchStatusWrappers = {
  notFetched: <Data>(data: Data): Fetched<Data> => ({ data, status: fetchStatuses.NOT_FETCHED }),
  fetching: <Data>(data: Data): Fetched<Data> => ({ data, status: fetchStatuses.FETCHING }),
  fetched: <Data>(data: Data): Fetched<Data> => ({ data, status: fetchStatuses.FETCHED }),
  fetchError: <Data>(data: Data, error: unknown): Fetched<Data> => ({
    data,
    status: fetchStatuses.FETCH_ERROR,
    error,
  }),
  // `force` adds FETCHED entries only: one that is FETCHING gives false even then, which prevents
  // a second request.
  needsFetch: (entry: { readonly status: FetchStatus }, force = false): boolean =>
    entry.status === fetchStatuses.NOT_FETCHED ||
    entry.status === fetchStatuses.FETCH_ERROR ||
    (force && entry.status === fetchStatuses.FETCHED),
}
