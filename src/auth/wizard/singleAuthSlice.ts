import { declareSlice } from '@/core/store/slice'
import { declareForm } from '@/forms/state/declareForm'
import type { CurrentPasswordValues, LoginValues, PasswordValues, PinValues } from '../credentials/credentialRules'
import { authState } from '../startingState'

/** The sensor has no screen of its own: it is only asked about in an alert. */
export type ShownStep = 'password' | 'login' | 'pin'
export type OptionalStep = 'pin' | 'biometric'

declare module '@/core/store/state' {
  interface RootState {
    readonly singleAuth: {
      readonly step: ShownStep
      /** The steps that the customer declined when last asked. */
      readonly missedSteps: readonly OptionalStep[]
      /** The new secret behind the sensor. */
      readonly touchId: string | null
    }
  }
}

export const singleAuthForm = declareForm<PasswordValues & CurrentPasswordValues & LoginValues & PinValues>(
  'SingleAuthForm',
)

export const singleAuthActions = declareSlice('singleAuth', 'SINGLE_AUTH.', {
  setStep: (state, step: ShownStep) => ({ ...state, step }),
  addToMissed: (state, step: OptionalStep) => ({ ...state, missedSteps: [...state.missedSteps, step] }),
  removeFromMissed: (state, step: OptionalStep) => ({
    ...state,
    missedSteps: state.missedSteps.filter(one => one !== step),
  }),
  setBiometric: (state, touchId: string | null) => ({ ...state, touchId }),
  clear: () => authState.singleAuth,
})
