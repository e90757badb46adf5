import { confirmationActions } from '@/confirmation/confirmationSlice'
import { HttpError } from '@/core/api/httpError'
import { ports } from '@/core/ports'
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

/** The start has already requested this code. The sign-in page is shown without it, but a sign-in waits for it. */
export const loadConfirmation = () =>
  import('@/confirmation/flow/processConfirmation').catch(async error => {
    await ports.renewIfReplaced(error)
    throw new HttpError('No code to sign in with')
  })

/**
 * Waits for the server's answer, shows the steps that it asks for, and calls exactly one of the callbacks at the end.
 */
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
