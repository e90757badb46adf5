import { createReducer } from '@/core/store/createReducer'

/** The consent to transfers that the customer's other banks ask for, as it was when its form was filled in. */
export interface PullConsentState {
  readonly initialSnapshot: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly Me2MePullRequestPage: PullConsentState
  }
}

export const me2mePullRequestActionTypes = { SET_INITIAL_SNAPSHOT: 'ME2ME_PULL_REQUEST.SET_INITIAL_SNAPSHOT' } as const

const initial: PullConsentState = { initialSnapshot: null }

export const me2mePullRequestPageReducer = createReducer(initial, me2mePullRequestActionTypes, {
  SET_INITIAL_SNAPSHOT: (_, initialSnapshot: unknown) => ({ initialSnapshot }),
})
