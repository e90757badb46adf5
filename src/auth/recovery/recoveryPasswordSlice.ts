/*
 * Holds where the password recovery stands and what the customer has typed. The slice keeps the
 * bank's answers and the form keeps the values; the form listens to two of the slice's actions, so
 * a new step can preselect an item and clearing empties both together.
 */
import type { NextStep } from '@/confirmation/records'
import { declareSlice } from '@/core/store/slice'
import { declareForm } from '@/forms/state/declareForm'
import { authState } from '../startingState'

interface RecoveryPassword {
  readonly isRecovered: boolean
  readonly fromEmailLink: boolean
  /** Its type is the current step. Absent on the first step. */
  readonly confirm?: Partial<NextStep> | null | undefined
  readonly confirmToken?: string
  readonly recoveryModes: readonly { readonly id: string; readonly name: string }[]
  readonly phones: readonly { readonly id: string; readonly number: string }[]
  readonly prompt?: string | undefined
  /** Why the bank has refused the new password. */
  readonly refusal?: readonly string[] | undefined
}

declare module '@/core/store/state' {
  interface RootState {
    readonly recoveryPassword: RecoveryPassword
  }
}

export const recoveryPasswordSlice = declareSlice('recoveryPassword', 'RECOVERY_PASSWORD.', {
  recoveryPasswordSuccess: state => ({ ...state, isRecovered: true }),
  /** A prompt and a refusal belong to one step, so the next step clears them. */
  recoveryPasswordConfirm: (state, step: Partial<RecoveryPassword>) => ({
    ...state,
    prompt: undefined,
    refusal: undefined,
    ...step,
  }),
  // Merges what it is given and leaves the rest, the step included. A refusal of undefined
  // therefore removes the old one.
  recoveryPasswordFailure: (state, told: Partial<RecoveryPassword>) => ({ ...state, ...told }),
  clearForm: () => authState.recoveryPassword,
  setRecoveryFromEmail: state => ({ ...state, fromEmailLink: true }),
})

export type RecoveryValues = Record<
  | 'login'
  | 'passport'
  | 'additionalParamValue'
  | 'captchaCode'
  | 'recoveryMode'
  | 'phoneId'
  | 'newPassword'
  | 'confirmPassword',
  string
>

export const recoveryForm = declareForm<RecoveryValues>('RecoveryPasswordForm', { keeps: 'visit' })

// Preselects the first item offered, but an earlier choice wins: with modes A and B and B already
// chosen, B stays. A reply without lists leaves an empty choice undefined.
recoveryForm.handle(recoveryPasswordSlice.recoveryPasswordConfirm, (values, { recoveryModes, phones }) => ({
  recoveryMode: values.recoveryMode ?? recoveryModes?.[0]?.id,
  phoneId: values.phoneId ?? phones?.[0]?.id,
}))
// Typed passwords and the login go away together with the step.
recoveryForm.handleRecord(recoveryPasswordSlice.clearForm, () => ({}))
