import type { ReactNode } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { captchaPlacements } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { getDescendantProp } from '@/core/utils/values'
import { antifraud } from '@/platform/device/antifraud'
import { AppLoader } from '@/platform/loader/appLoader'
import { captchaSubmitWrapper } from '../captcha/captchaSubmitWrapper'
import { authorizeUserAsync, reasonOf } from './authorizeUser'
import type { LoginAnswer, LoginValues } from './login'
import { onLoginSuccess } from './onLoginSuccess'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    readonly showWelcomeText?: boolean
  }
}

/**
 * How far the customer got. He has been told already of all that went wrong.
 * After "codeNeeded" the confirmation asks for the rest, and signs him in by itself.
 */
export type SignInOutcome = 'signedIn' | 'codeNeeded' | 'captchaNeeded' | 'locked' | 'wrong' | 'unreachable'

interface PasswordValues {
  readonly username: string
  readonly password: string
  readonly captchaCode?: string | undefined
  /** The bank gets them as they are. */
  readonly [field: string]: unknown
}

/** Gets the bank's words for a refused password, to be kept beside its field when the alert has been read. */
type RefusalListener = (reason: ReactNode) => void

const welcomeTime = 2000

/** The outside service against fraud learns of each sign-in. */
function reportSignIn() {
  antifraud.askSession(sentrelSession => {
    const data = { option: JSON.stringify({ add_action: 'login' }), sentrelSession }
    apiClient.post('v1/sentrel/new', { data }).catch(() => undefined)
  })
}

/** The last step of every way to sign in. */
export async function completeSignIn(answer: LoginAnswer): Promise<void> {
  if (answer.userId) reportSignIn()
  const { native, mobile } = getState().app
  const isGreeted =
    native && mobile && selectData(dataIds.CONFIGS)(getState()).tarvikbankConfig?.showWelcomeText === true
  if (isGreeted) AppLoader.showWelcomeLoader()
  await onLoginSuccess(answer)
  if (isGreeted) void timeout(welcomeTime).then(AppLoader.hideWelcomeLoader)
}

function outcomeOf(failure: unknown): SignInOutcome {
  if (failure instanceof HttpError) return failure.messages ? 'wrong' : 'unreachable'
  return getDescendantProp('userLocked', failure) === true ? 'locked' : 'wrong'
}

const authorize = (values: LoginValues, onRefused?: RefusalListener) =>
  new Promise<SignInOutcome>(resolve => {
    let completion: Promise<void> | undefined
    authorizeUserAsync({
      values,
      resolveInOnClose: true,
      onFurtherStep: () => resolve('codeNeeded'),
      onSuccess(answer) {
        completion = completeSignIn(answer)
      },
      onError(error) {
        if (outcomeOf(error) === 'wrong') onRefused?.(reasonOf(error))
      },
    })
      .then(async (answer): Promise<SignInOutcome> => {
        await completion
        return answer ? 'signedIn' : 'codeNeeded'
      }, outcomeOf)
      .then(resolve)
  })

/** Signs a customer in by login and password, and sees to the picture code before. */
export const signInWithPassword = (values: PasswordValues, onRefused?: RefusalListener): Promise<SignInOutcome> =>
  captchaSubmitWrapper(captchaPlacements.AUTHENTICATION, (checked: LoginValues) => authorize(checked, onRefused))(
    values,
  )
