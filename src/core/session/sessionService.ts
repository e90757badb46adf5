import { localizeText } from '@/i18n/translate'
import { apiClient } from '../api/apiClient'
import { HttpError } from '../api/httpError'
import { keepUnsent } from '../omni/unsent'
import { ports } from '../ports'
import { sameCustomer } from '../store/reset'
import { dispatch, getState } from '../store/store'
import { appActionTypes, userActionTypes } from './appSlice'

const keepAliveInterval = 3000
const longestLogout = 15_000
let lastKeepAlive = Date.now()
let isSigningOut = false

const settled = (work: Promise<unknown>) => work.catch(() => undefined)

async function signOut(clearLastPage: boolean, isSessionTimeout: boolean): Promise<void> {
  isSigningOut = true
  if (isSessionTimeout) keepUnsent()
  ports.showMainLoader()
  await settled(ports.prepareSignOut(clearLastPage))
  await settled(apiClient.post('v1/auth/logout', { timeout: longestLogout }))
  // The next start must not go on in a session that is closed, nor in one that still lives because this call failed.
  apiClient.clearToken()
  dispatch({ type: userActionTypes.USER_SIGN_OUT, isSessionTimeout })
  isSigningOut = false
  ports.hideLoader()
  if (isSessionTimeout) {
    ports.showAlert({ title: localizeText('user/endSessionText'), text: localizeText('user/endSessionDescription') })
    ports.moveToSignIn()
  } else {
    ports.move('/')
  }
}

export const sessionService = {
  /** Keeps the session alive while the customer works, and signs him out when it has ended. */
  async updateSession(): Promise<void> {
    if (Date.now() - lastKeepAlive >= keepAliveInterval) await sessionService.leaveEndedSession()
  },

  /** His accounts must not stay on the screen when the session has ended. */
  async leaveEndedSession(): Promise<void> {
    if (!getState().app.userIsAuthorized) return
    lastKeepAlive = Date.now()
    const isSameCustomer = sameCustomer()
    await settled(sessionService.checkLoginSession())
    const hasEnded = getState().app.userIsAuthorized === false
    if (hasEnded && !isSigningOut && isSameCustomer()) await signOut(false, true)
  },

  /** Fails when the server knows of no signed-in session. */
  async checkLoginSession(): Promise<void> {
    const isSameCustomer = sameCustomer()
    const tell = (type: string) => {
      if (isSameCustomer()) dispatch({ type })
    }
    try {
      const answer = await apiClient.get<{ readonly result?: unknown } | null>('v1/services/touchUserSession')
      if (answer?.result !== true) throw new Error('No session')
    } catch (error) {
      // No answer says nothing of the session: the customer may be in a tunnel.
      const isUnanswered = error instanceof HttpError && !error.response
      if (!isUnanswered || !getState().app.userIsAuthorized) tell(appActionTypes.CHECK_LOGIN_SESSION_FAILURE)
      throw error
    }
    tell(appActionTypes.CHECK_LOGIN_SESSION_SUCCESS)
  },

  async userSignOut(clearLastPage = true, isSessionTimeout = false): Promise<void> {
    const { userIsAuthorized, ios } = getState().app
    if (userIsAuthorized || !ios) await signOut(clearLastPage, isSessionTimeout)
  },

  resetSessionTimeout: () => dispatch({ type: userActionTypes.USER_RESET_SESSION_TIMEOUT }),
}
