import { freshAnswer, itself } from '@/core/store/fetchedStages'
import type { Fetched } from '@/core/store/fetchStatus'
import { createSlice } from '@/core/store/slice'

/** The page of the card-to-card provider, in a window over the client. */
interface P2pFrameState {
  readonly isOpen: boolean
  /** What the provider's page has reported. */
  readonly height: number
}

/** The answer to a request to move money from a card to an account. */
interface C2aRequest {
  readonly result?: boolean
  readonly frameURL?: string
}

declare module '@/core/store/state' {
  interface RootState {
    readonly p2pFrame: P2pFrameState
    readonly c2aFrame: Fetched<C2aRequest>
  }
}

export const p2pFrameActions = createSlice('p2pFrame', 'P2P_FRAME.', {
  open: state => ({ ...state, isOpen: true }),
  setFrameHeight: (state, height: number) => ({ ...state, height }),
  close: state => ({ ...state, isOpen: false }),
})

export const c2aFrameActions = createSlice('c2aFrame', 'C2A_FRAME.', { fetch: freshAnswer<C2aRequest>({}, itself) })
