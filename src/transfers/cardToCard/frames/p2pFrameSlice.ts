import { declareSlice } from '@/core/store/slice'

/** The page of the card-to-card provider, in a window over the client. */
interface P2pFrameState {
  readonly isOpen: boolean
  /** What the provider's page has reported. */
  readonly height: number
}

declare module '@/core/store/state' {
  interface RootState {
    readonly p2pFrame: P2pFrameState
  }
}

export const p2pFrameActions = declareSlice('p2pFrame', 'P2P_FRAME.', {
  open: state => ({ ...state, isOpen: true }),
  setFrameHeight: (state, height: number) => ({ ...state, height }),
  close: state => ({ ...state, isOpen: false }),
})
