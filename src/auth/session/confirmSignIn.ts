import { confirmationActions } from '@/confirmation/confirmationSlice'
import { HttpError } from '@/core/api/httpError'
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

/** The start has asked for this code already: the sign-in page need not wait for it, but a sign-in has to. */
export const loadConfirmation = () =>
  import('@/confirmation/flow/processConfirmation').catch(() =>
    Promise.reject(new HttpError('No code to sign in with')),
  )

/** Waits for the server's answer, shows the steps that it asks for, and ends with exactly one of the callbacks. */
export async function confirmSignIn({ login, password, ...confirmation }: SignInConfirmation): Promise<void> {
  const onStart = () => {
    confirmationActions.setCurrentLogin(login)
    confirmationActions.setOldPassword(password)
  }
  const flow = await loadConfirmation().catch(confirmation.onError)
  if (!flow) return
  confirmationActions.setInProgress(true)
  return dispatch(flow.processConfirmation({ ...confirmation, showLogo: true, onStart }))
}
