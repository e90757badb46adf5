import { confirmationActions } from '@/confirmation/confirmationSlice'
import { processConfirmation } from '@/confirmation/flow/processConfirmation'
import { dispatch } from '@/core/store/store'
import type { LoginAnswer } from './login'

/** A sign-in on its way, for the confirmation to lead to its end. */
export interface SignInConfirmation {
  readonly title: string
  readonly type: 'login'
  readonly request: Promise<LoginAnswer>
  /** The page loader that stays on after a success, until the customer's pages are there. */
  readonly loaderId: string
  readonly hideLoaderOnSuccess: false
  /** What was typed, for the steps in which the customer has to change it. */
  readonly login: string
  readonly password: string
  readonly onSuccess: (answer: LoginAnswer) => void
  /** The server's refusal, or the failure of the request. */
  readonly onError: (error: unknown) => void
  readonly onClose: () => void
  readonly onLocked: (answer: LoginAnswer) => void
}

/** Waits for the server's answer, shows the steps that it asks for, and ends with exactly one of the callbacks. */
export function confirmSignIn({ login, password, ...confirmation }: SignInConfirmation): Promise<void> {
  const onStart = () => {
    confirmationActions.setCurrentLogin(login)
    confirmationActions.setOldPassword(password)
  }
  confirmationActions.setInProgress(true)
  return dispatch(processConfirmation({ ...confirmation, showLogo: true, onStart }))
}
