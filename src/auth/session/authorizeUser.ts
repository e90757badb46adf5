import type { ReactNode } from 'react'
import { isBankSilent } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { bodyOfRefusal, HttpError } from '@/core/api/httpError'
import { serverUnavailableText } from '@/core/api/serverUnavailable'
import { localStore } from '@/core/storage/localStore'
import { getDescendantProp } from '@/core/utils/values'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { textLinkify } from '@/ui/text/Linkify'
import { confirmSignIn } from './confirmSignIn'
import { type LoginAnswer, type LoginValues, sendLogin } from './login'
import { signInLoader } from './onLoginSuccess'

interface Authorization {
  readonly values: LoginValues
  readonly onSuccess?: (answer: LoginAnswer) => void
  /**
   * Tells the customer beside the field that the bank has refused what they typed. Without it, and for any other
   * failure, an alert does.
   */
  readonly onRefused?: ((reason: ReactNode) => void) | undefined
  readonly onClose?: () => void
  /** Called when the secret was right but the server asks for a further step. */
  readonly onFurtherStep?: () => void
  /** The caller tells that the bank is silent, and offers to try again. */
  readonly offersRetry?: boolean
  /** When the customer cancels the sign-in, the promise resolves without an answer instead of failing. */
  readonly resolveInOnClose?: boolean
}

let pending: Promise<LoginAnswer | undefined> | undefined

const startListeners: (() => void)[] = []

/** Registers what has to end when any sign-in begins. */
export const onSignInStart = (listener: () => void) => void startListeners.push(listener)

/** The bank's own message about a failed sign-in. */
function messageOf(error: unknown): string | undefined {
  const messages = getDescendantProp('messages', bodyOfRefusal(error))
  const [message] = Array.isArray(messages) ? messages : []
  return typeof message === 'string' && message ? message : undefined
}

/** False without an answer, and for a message with links: its alert opens the one that is meant for this phone. */
const isPlainRefusal = (error: unknown): boolean =>
  !(error instanceof HttpError && !error.messages) && !messageOf(error)?.includes('href')

/** What the customer is told about a failed sign-in. */
export function reasonOf(error: unknown) {
  const message = messageOf(error)
  if (message) return textLinkify.linkifyText(message)
  return error instanceof HttpError ? serverUnavailableText() : localize('user/authError')
}

/** Every way to sign in goes through here. While a sign-in is running, a second call shares its outcome. */
export function authorizeUserAsync(authorization: Authorization): Promise<LoginAnswer | undefined> {
  const { values, onSuccess, onRefused, onClose, onFurtherStep, offersRetry, resolveInOnClose = false } = authorization
  for (const listener of startListeners) listener()
  pending ??= new Promise<LoginAnswer | undefined>((resolve, reject) => {
    if (values.username !== undefined) localStore.set('userLogin', values.username)
    const request = sendLogin(values)
    request.then(
      ({ confirm }) => confirm && onFurtherStep?.(),
      () => undefined,
    )
    void confirmSignIn({
      title: localizeText('user/authorization'),
      type: 'login',
      request,
      loaderId: signInLoader,
      hideLoaderOnSuccess: false,
      login: values.username ?? '',
      password: values.password ?? '',
      onSuccess(answer) {
        if (answer.authToken) apiClient.setToken(answer.authToken, answer.authKey)
        onSuccess?.(answer)
        resolve(answer)
      },
      onError(error) {
        const reason = reasonOf(error)
        if (onRefused && isPlainRefusal(error)) onRefused(reason)
        else if (!offersRetry || !isBankSilent(error))
          void popupService.showAlertLogin({ title: localize('user/authErrorTitle'), text: reason })
        reject(error)
      },
      onLocked: reject,
      onClose() {
        onClose?.()
        if (resolveInOnClose) resolve(undefined)
        else reject()
      },
    })
  }).finally(() => {
    pending = undefined
  })
  return pending
}
