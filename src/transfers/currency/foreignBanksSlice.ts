import { createActionReducer } from '@/core/store/createReducer'

export interface ForeignBank {
  readonly name?: string
  readonly bicInt?: string
  readonly countryCode?: string
  readonly place?: string
  readonly address?: string
}

interface ForeignBanksState {
  /** Banks abroad that fit what was typed. */
  readonly toBankSearchResult: readonly ForeignBank[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly foreignBanks: ForeignBanksState
  }
}

export const foreignBanksActionTypes = {
  SET_TO_BANK_SEARCH_SUCCESS: 'FOREIGN_BANKS.SET_TO_BANK_SEARCH_SUCCESS',
  SET_TO_BANK_SEARCH_FAILURE: 'FOREIGN_BANKS.SET_TO_BANK_SEARCH_FAILURE',
  CLEAR_TO_BANK_SEARCH: 'FOREIGN_BANKS.CLEAR_TO_BANK_SEARCH',
} as const
const types = foreignBanksActionTypes

const initial: ForeignBanksState = { toBankSearchResult: [] }

export const foreignBanksReducer = createActionReducer<ForeignBanksState>(initial, {
  [types.SET_TO_BANK_SEARCH_SUCCESS]: (_, { value }: { readonly value: readonly ForeignBank[] }) => ({
    toBankSearchResult: value,
  }),
  [types.SET_TO_BANK_SEARCH_FAILURE]: () => initial,
  [types.CLEAR_TO_BANK_SEARCH]: () => initial,
})
