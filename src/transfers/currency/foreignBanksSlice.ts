/*
 * Holds the result of the last search for banks abroad together with its status, which are
 * replaced together by each action.
 */
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'

export interface ForeignBank {
  readonly id: string
  /** The code of one of the bank's own branches. */
  readonly bic?: string
  readonly name?: string
  readonly bicInt?: string
  readonly countryCode?: string
  readonly place?: string
  readonly address?: string
}

interface ForeignBanksState {
  /** Banks abroad that match the typed text. */
  readonly toBankSearchResult: readonly ForeignBank[]
  readonly searchStatus: FetchStatus
}

/**
 * Merges this slice into the global state type, so selectors can read foreignBanks without a cast.
 */
declare module '@/core/store/state' {
  interface RootState {
    readonly foreignBanks: ForeignBanksState
  }
}

export const foreignBanksActions = declareSlice('foreignBanks', 'FOREIGN_BANKS.', {
  setToBankSearchSuccess: (_, toBankSearchResult: readonly ForeignBank[]) => ({
    toBankSearchResult,
    searchStatus: fetchStatuses.FETCHED,
  }),
  // The list is emptied as after a search without matches; only the status tells a failure from
  // that.
  failToBankSearch: () => ({ toBankSearchResult: [], searchStatus: fetchStatuses.FETCH_ERROR }),
  clearToBankSearch: () => ({ toBankSearchResult: [], searchStatus: fetchStatuses.NOT_FETCHED }),
})
