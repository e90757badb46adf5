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
}

declare module '@/core/store/state' {
  interface RootState {
    readonly foreignBanks: ForeignBanksState
  }
}

export const foreignBanksActions = declareSlice('foreignBanks', 'FOREIGN_BANKS.', {
  setToBankSearchSuccess: (_, toBankSearchResult: readonly ForeignBank[]) => ({ toBankSearchResult }),
  clearToBankSearch: () => ({ toBankSearchResult: [] }),
})
