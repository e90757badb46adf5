import { declareSlice } from '@/core/store/slice'

export interface PinScreenState {
  /** "sensor": the phone asks for a finger or a face, to be used beside the new PIN. */
  readonly mode: 'signIn' | 'setup' | 'sensor'
  readonly length: number
  /** The sensor may be used in place of the PIN. */
  readonly hasSensor: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly PIN: {
      /** The entered PIN is being checked, and the pad is disabled. */
      readonly inProcess: boolean
      readonly screen: PinScreenState | null
    }
  }
}

export const pinActions = declareSlice('PIN', 'PIN.', {
  setInProcess: (state, inProcess: boolean) => ({ ...state, inProcess }),
  setScreen: (state, screen: PinScreenState | null) => ({ screen, inProcess: screen !== null && state.inProcess }),
})
