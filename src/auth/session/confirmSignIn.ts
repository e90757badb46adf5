import { confirmationActions } from '@/confirmation/confirmationSlice'
import { processConfirmation } from '@/confirmation/flow/processConfirmation'
import { dispatch } from '@/core/store/store'
import type { LoginAnswer } from './login'

/** A running sign-in, which the confirmation brings to its end. */
export interface SignInConfirmation {
  readonly title: string
  readonly type: 'login'
  readonly request: Promise<LoginAnswer>
  /** The page loader. After a success it stays until the customer's pages are ready. */
  readonly loaderId: string
  readonly hideLoaderOnSuccess: false
  /** The typed credentials, for the steps in which the customer has to change them. */
  readonly login: string
  readonly password: string
  readonly onSuccess: (answer: LoginAnswer) => void
  /** Called with the server's refusal or the failure of the request. */
  readonly onError: (error: unknown) => void
  readonly onClose: () => void
  readonly onLocked: (answer: LoginAnswer) => void
}

/**
 * Waits for the server's answer, shows the steps that it asks for, and calls exactly one of the callbacks at the end.
 */
export function confirmSignIn({ login, password, ...confirmation }: SignInConfirmation): Promise<void> {
  const onStart = () => {
    confirmationActions.setCurrentLogin(login)
    confirmationActions.setOldPassword(password)
  }
  confirmationActions.setInProgress(true)
  return dispatch(processConfirmation({ ...confirmation, showLogo: true, onStart }))
}
