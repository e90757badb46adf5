import type { ReactNode } from 'react'
import { bodyOfRefusal, HttpError } from '@/core/api/httpError'
import { captchaPlacements } from '@/core/serverValues'
import { beginPreLogin } from '@/core/srp/preLogin'
import { getState } from '@/core/store/store'
import { getDescendantProp } from '@/core/utils/values'
import { selectForm } from '@/forms/state/formSlice'
import { device } from '@/platform/device/device'
import { AppLoader } from '@/platform/loader/appLoader'
import { captchaSubmitWrapper } from '../captcha/captchaSubmitWrapper'
import { loginFormName } from '../login/entryWindows'
import { authorizeUserAsync, reasonOf } from './authorizeUser'
import { completeSignIn } from './completeSignIn'
import type { LoginAnswer, LoginValues } from './login'

/**
 * How far the customer got. They have already been told about every error. After "codeNeeded" the confirmation asks for
 * the code and completes the sign-in itself.
 */
export type SignInOutcome = 'signedIn' | 'codeNeeded' | 'captchaNeeded' | 'locked' | 'wrong' | 'unreachable'

interface PasswordValues {
  readonly username: string
  readonly password: string
  readonly captchaCode?: string | undefined
  /** Other fields are sent to the bank unchanged. */
  readonly [field: string]: unknown
}

/** Tells beside the password's field that it was refused, or that the login is locked. */
type RefusalListener = (reason: ReactNode) => void

/**
 * Completes a sign-in by password, or another that proves who the customer is. A phone first offers to set up its own
 * ways to sign in. If their code can't be loaded, the customer gets in without them.
 */
export async function completeFullSignIn(answer: LoginAnswer) {
  const typed = selectForm(getState(), loginFormName)?.values
  if (device.isNative())
    await import('./signInOnPhone').then(({ setUpPhone }) => setUpPhone(answer)).catch(console.error)
  await completeSignIn(answer)
  // A `useSelector` whose component has stayed may remember a past state of the store. So the password is taken out of
  // that state itself, but not before the sign-in page is left: its field would be marked as empty.
  if (typed) Reflect.deleteProperty(typed, 'password')
}

function outcomeOf(failure: unknown): SignInOutcome {
  if (getDescendantProp('userLocked', bodyOfRefusal(failure)) === true) return 'locked'
  return failure instanceof HttpError && !failure.messages ? 'unreachable' : 'wrong'
}

const authorize = (values: LoginValues, onRefused?: RefusalListener) =>
  new Promise<SignInOutcome>(resolve => {
    let completion: Promise<void> | undefined
    authorizeUserAsync({
      values,
      resolveInOnClose: true,
      onFurtherStep: () => resolve('codeNeeded'),
      onSuccess(answer) {
        completion = completeFullSignIn(answer)
      },
      onRefused,
    })
      .then(
        async (answer): Promise<SignInOutcome> => {
          await completion
          return answer ? 'signedIn' : 'codeNeeded'
        },
        (failure: unknown) => {
          const outcome = outcomeOf(failure)
          // The alert about the lock is soon closed, but the lock stays.
          if (outcome === 'locked') onRefused?.(reasonOf(failure))
          return outcome
        },
      )
      .then(resolve)
  })

const checkLoader = 'captchaCheck'

/** Signs a customer in by login and password, after the picture code has been checked. */
export function signInWithPassword(values: PasswordValues, onRefused?: RefusalListener): Promise<SignInOutcome> {
  // The wait begins with the tap. After the check the sign-in's own loader takes over.
  AppLoader.showPageLoader(checkLoader)
  const endCheck = () => void AppLoader.hidePageLoader(checkLoader)
  const signIn = captchaSubmitWrapper(captchaPlacements.AUTHENTICATION, (checked: LoginValues) => {
    const outcome = authorize(checked, onRefused)
    endCheck()
    return outcome
  })
  // Both questions travel at once.
  const forgetPreLogin = beginPreLogin(values.username)
  return signIn(values).finally(() => {
    endCheck()
    forgetPreLogin()
  })
}
