import { createSlice } from '@/core/store/slice'

/** The consent to transfers that the customer's other banks ask for, as it was when its form was filled in. */
export interface PullConsentState {
  readonly initialSnapshot: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly Me2MePullRequestPage: PullConsentState
  }
}

export const me2mePullRequestActions = createSlice('Me2MePullRequestPage', 'ME2ME_PULL_REQUEST.', {
  setInitialSnapshot: (_, initialSnapshot: unknown) => ({ initialSnapshot }),
})
