import { declareSlice } from '@/core/store/slice'

/** The state of a refresh button, which is kept while its page is closed. */
export interface RefreshState {
  /** Whole seconds until the bank may be asked for new figures; 0 without a countdown. */
  readonly updateDisabledTimer: number
  /** The customer has asked for new figures and waits for the end of the countdown. */
  readonly refreshButtonIsPushed: boolean
  readonly isFetching: boolean
}

type Refreshed =
  | 'accounts'
  | 'autoPayments'
  | 'brokerageAccounts'
  | 'brokerageStock'
  | 'cards'
  | 'credits'
  | 'deposits'
  | 'insurance'
  | 'mainBalance'

/** Declares the actions of one refresh button. Its state is kept in all of the `branches`. */
export const refreshControl = (prefix: string, ...branches: readonly Refreshed[]) =>
  declareSlice(branches, prefix, {
    setUpdateDisabledTimer: (state, updateDisabledTimer: number) =>
      state.updateDisabledTimer === updateDisabledTimer ? state : { ...state, updateDisabledTimer },
    setRefreshButtonPushed: state => ({ ...state, refreshButtonIsPushed: true }),
    setRefreshButtonUnpushed: state =>
      state.refreshButtonIsPushed ? { ...state, refreshButtonIsPushed: false } : state,
    setIsFetching: (state, isFetching: boolean) => (state.isFetching === isFetching ? state : { ...state, isFetching }),
  })

export type ProductRefreshActions = ReturnType<typeof refreshControl>
