import { createActionReducer } from '@/core/store/createReducer'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'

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

export const p2pFrameActionTypes = {
  OPEN: 'P2P_FRAME.OPEN',
  SET_FRAME_HEIGHT: 'P2P_FRAME.SET_FRAME_HEIGHT',
  CLOSE: 'P2P_FRAME.CLOSE',
} as const

export const p2pFrameReducer = createActionReducer<P2pFrameState>(
  { isOpen: false, height: 0 },
  {
    [p2pFrameActionTypes.OPEN]: state => ({ ...state, isOpen: true }),
    [p2pFrameActionTypes.SET_FRAME_HEIGHT]: (state, { height }: { readonly height: number }) => ({ ...state, height }),
    [p2pFrameActionTypes.CLOSE]: state => ({ ...state, isOpen: false }),
  },
)

export const c2aFrameActionTypes = {
  FETCH_REQUEST: 'C2A_FRAME.FETCH_REQUEST',
  FETCH_SUCCESS: 'C2A_FRAME.FETCH_SUCCESS',
  FETCH_FAILURE: 'C2A_FRAME.FETCH_FAILURE',
} as const

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers

export const c2aFrameReducer = createActionReducer<Fetched<C2aRequest>>(notFetched({}), {
  [c2aFrameActionTypes.FETCH_REQUEST]: () => fetching({}),
  [c2aFrameActionTypes.FETCH_SUCCESS]: (_, { response }: { readonly response: C2aRequest }) => fetched(response),
  [c2aFrameActionTypes.FETCH_FAILURE]: (_, { error }: { readonly error?: unknown }) => fetchError({}, error),
})
