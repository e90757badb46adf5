import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import type { LoginAnswer } from './login'

/** A sign-in on its way, for the confirmation to lead to its end. */
export interface SignInConfirmation {
  readonly title: string
  readonly type: 'login'
  readonly showLogo: true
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

/**
 * Waits for the server's answer and ends with exactly one of the callbacks. Further steps, such as a code by SMS,
 * count as closed by the customer: nothing shows them yet.
 */
export async function confirmSignIn(confirmation: SignInConfirmation): Promise<void> {
  const { request, loaderId, onSuccess, onError, onClose, onLocked } = confirmation
  AppLoader.showPageLoader(loaderId)
  let answer: LoginAnswer
  try {
    answer = await request
  } catch (error) {
    void AppLoader.hidePageLoader(loaderId)
    return onError(error)
  }
  if (answer.userId) return onSuccess(answer)
  void AppLoader.hidePageLoader(loaderId)
  if (answer.userLocked) {
    void popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text: answer.messages })
    return onLocked(answer)
  }
  return answer.confirm ? onClose() : onError(answer)
}
