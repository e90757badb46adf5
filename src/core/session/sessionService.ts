import { localizeText } from '@/i18n/translate'
import { apiClient } from '../api/apiClient'
import { HttpError, isFromBank } from '../api/httpError'
import { keepUnsent } from '../omni/unsent'
import { ports } from '../ports'
import { sameCustomer } from '../store/reset'
import { getState } from '../store/store'
import { onReconnect } from '../utils/onReconnect'
import { timeout } from '../utils/timing/async'
import { appActions, userActions } from './appSlice'

const keepAliveInterval = 3000
/** How long a sign-out waits for the bank before it happens here alone. */
const longestGoodbye = 2000
const logoutPause = 30_000
/** By then the bank has ended the session itself. */
const logoutTries = 60
let lastKeepAlive = Date.now()
let isSigningOut = false

const settled = (work: Promise<unknown>) => work.catch(() => undefined)

const reconnectedOr = (pause: number) =>
  new Promise<void>(resolve => {
    const end = () => {
      clearTimeout(timer)
      stopListening()
      resolve()
    }
    const timer = setTimeout(end, pause)
    const stopListening = onReconnect(end)
  })

/** The token works at the bank until the bank has heard of the sign-out. It is kept nowhere but here. */
async function closeSession(token: string) {
  for (let tries = 0; tries < logoutTries && !(await apiClient.closeSession(token)); tries += 1) {
    await reconnectedOr(logoutPause)
  }
}

async function signOut(clearLastPage: boolean, isSessionTimeout: boolean): Promise<void> {
  isSigningOut = true
  if (isSessionTimeout) keepUnsent()
  ports.showMainLoader()
  const token = apiClient.getToken(false)
  const waited = timeout(longestGoodbye)
  await Promise.race([settled(ports.prepareSignOut(clearLastPage)), waited])
  if (token) await Promise.race([closeSession(token), waited])
  // The next start must not go on in a session that is closed, nor in one that still lives because this call failed.
  apiClient.clearToken()
  userActions.userSignOut({ isSessionTimeout })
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
    try {
      const answer = await apiClient.get<{ readonly result?: unknown } | null>('v1/services/touchUserSession')
      if (answer?.result !== true) throw new Error('No session')
    } catch (error) {
      // Without the bank's answer nothing is known: the customer may be in a tunnel, or a gateway may be down.
      const isAnswered = !(error instanceof HttpError) || (error.response && isFromBank(error.response))
      if (isSameCustomer() && (isAnswered || !getState().app.userIsAuthorized)) appActions.checkLoginSessionFailure()
      throw error
    }
    if (isSameCustomer()) appActions.checkLoginSessionSuccess()
  },

  async userSignOut(clearLastPage = true, isSessionTimeout = false): Promise<void> {
    const { userIsAuthorized, ios } = getState().app
    if (userIsAuthorized || !ios) await signOut(clearLastPage, isSessionTimeout)
  },

  resetSessionTimeout: () => userActions.userResetSessionTimeout(),
}
