import { freshAnswer, itself } from '@/core/store/fetchedStages'
import type { Fetched } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'

/** The answer to a request to move money from a card to an account. */
interface C2aRequest {
  readonly result?: boolean
  readonly frameURL?: string
}

declare module '@/core/store/state' {
  interface RootState {
    readonly c2aFrame: Fetched<C2aRequest>
  }
}

export const c2aFrameActions = declareSlice('c2aFrame', 'C2A_FRAME.', { fetch: freshAnswer<C2aRequest>({}, itself) })
