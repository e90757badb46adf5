/*
 * Wraps `onLoginSuccess` with what surrounds a finished sign-in: a report that nothing waits for,
 * and a welcome loader on a native mobile app whose configs ask for it. The loader covers the
 * loading of the customer's pages.
 */
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { antifraud } from '@/platform/device/antifraud'
import { AppLoader } from '@/platform/loader/appLoader'
import type { LoginAnswer } from './login'
import { onLoginSuccess } from './onLoginSuccess'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    readonly showWelcomeText?: boolean
  }
}

const welcomeTime = 2000

/** Reports the sign-in to the external anti-fraud service. */
function reportSignIn() {
  antifraud.askSession(sentrelSession => {
    const data = { option: JSON.stringify({ add_action: 'login' }), sentrelSession }
    // A failure is dropped here, so that a lost report can't disturb the sign-in.
    apiClient.post('v1/sentrel/new', { data }).catch(() => undefined)
  })
}

/** The last step of every way to sign in. */
export async function completeSignIn(answer: LoginAnswer): Promise<void> {
  if (answer.userId) reportSignIn()
  const { native, mobile } = getState().app
  // Decided once, so that the loader shown before `onLoginSuccess` is also hidden after it, even
  // if the reloaded configs say otherwise.
  const isGreeted =
    native && mobile && selectData(dataIds.CONFIGS)(getState()).tarvikbankConfig?.showWelcomeText === true
  if (isGreeted) AppLoader.showWelcomeLoader()
  await onLoginSuccess(answer)
  // The time counts from the moment the pages are ready, and the caller doesn't wait for it.
  if (isGreeted) void timeout(welcomeTime).then(AppLoader.hideWelcomeLoader)
}
