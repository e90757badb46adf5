import { apiClient } from '../api/apiClient'
import { HttpError, isFromBank } from '../api/httpError'
import { ports } from '../ports'
import { localStore } from '../storage/localStore'
import { sessionStore, unfinishedKey, unsentDraftsKey } from '../storage/sessionStore'
import { sameCustomer } from '../store/reset'
import { getState } from '../store/store'
import { onReconnect } from '../utils/onReconnect'
import { timeout } from '../utils/timing/async'
import { appActions, userActions } from './appSlice'
import {
  forgetAttendance,
  isSignedOutElsewhere,
  lastAttendance,
  lastSignOut,
  markAttendance,
  onSignOutElsewhere,
  tellOtherTabs,
} from './otherTabs'
import { showSessionEnd } from './sessionEnd'
import { sessionTimer } from './sessionTimer'

const keepAliveInterval = 3000
/** How long a sign-out waits for the bank's answer before it goes on without it. */
const signOutTimeout = 2000
const logoutPause = 30_000
/** After so many tries the bank has ended the session by itself. */
const logoutTries = 60
let lastKeepAlive = Date.now()
let isSigningOut = false

const settled = (work: Promise<unknown>) => work.catch(() => undefined)

/** Waits for the connection to return, at most for the given milliseconds. */
const waitForConnection = (longest: number) =>
  new Promise<void>(resolve => {
    const end = () => {
      clearTimeout(timer)
      stopListening()
      resolve()
    }
    const timer = setTimeout(end, longest)
    const stopListening = onReconnect(end)
  })

/** Asks again until the bank answers, since the token works until then. The token is stored nowhere meanwhile. */
async function closeSession(token: string) {
  for (let tries = 0; tries < logoutTries && !(await apiClient.closeSession(token)); tries += 1) {
    await waitForConnection(logoutPause)
  }
}

function tellSessionEnd(isOwnSignOut: boolean) {
  showSessionEnd(isOwnSignOut)
  if (isOwnSignOut) ports.move('/')
  else ports.moveToSignIn()
}

async function signOut(clearLastPage: boolean, hasEnded: boolean): Promise<void> {
  isSigningOut = true
  const isOwnSignOut = !hasEnded || isSignedOutElsewhere()
  const isSessionTimeout = !isOwnSignOut
  if (!hasEnded) tellOtherTabs()
  if (isSessionTimeout) ports.keepDrafts()
  ports.showMainLoader()
  const token = apiClient.getToken(false)
  const waited = timeout(signOutTimeout)
  await Promise.race([settled(ports.prepareSignOut(clearLastPage)), waited])
  if (isOwnSignOut) for (const key of [unfinishedKey, unsentDraftsKey]) sessionStore.remove(key)
  if (token) {
    const closing = closeSession(token)
    // When the other tabs heard of the sign-out, the session was still alive. They ask the bank again.
    if (!hasEnded) void closing.then(tellOtherTabs)
    await Promise.race([closing, waited])
  }
  // The next start must not continue this session, whether the bank has closed it or the call has failed.
  apiClient.clearToken()
  userActions.userSignOut({ isSessionTimeout })
  isSigningOut = false
  ports.hideLoader()
  // The word from the other tab may come after that of the bank.
  if (hasEnded) tellSessionEnd(isOwnSignOut || isSignedOutElsewhere())
  else ports.move('/')
}

/**
 * Ends the session that the customer has left. The bank wouldn't, as long as the client asks it anything by itself: for
 * new letters, or for the balances after a payment from another device.
 */
function endLeftSession() {
  const { sessionExpirationTime, sessionExpirationTimeStatic, timeStart } = sessionTimer
  if (sessionExpirationTime > 0 || sessionExpirationTimeStatic === 0) return
  const seen = lastAttendance()
  if (seen > timeStart) sessionTimer.restart(seen)
  else if (getState().app.userIsAuthorized && !isSigningOut) void signOut(false, true)
}
sessionTimer.subscribe('timerStart', markAttendance)
sessionTimer.subscribe('timerTick', endLeftSession)
sessionTimer.subscribe('timerStop', forgetAttendance)

export const sessionService = {
  /** Keeps the session alive while the customer works, and signs them out when it has ended. */
  async updateSession(): Promise<void> {
    if (!getState().app.userIsAuthorized) return
    sessionTimer.restart()
    markAttendance()
    if (Date.now() - lastKeepAlive >= keepAliveInterval) await sessionService.leaveEndedSession()
  },

  /** Signs the customer out if the session has ended, so that their accounts don't stay on the screen. */
  async leaveEndedSession(): Promise<void> {
    if (!getState().app.userIsAuthorized) return
    lastKeepAlive = Date.now()
    const isSameCustomer = sameCustomer()
    await settled(sessionService.checkLoginSession())
    const hasEnded = getState().app.userIsAuthorized === false
    if (hasEnded && !isSigningOut && isSameCustomer()) await signOut(false, true)
  },

  /** Rejects when the server has no signed-in session. */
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

onSignOutElsewhere(() => void sessionService.leaveEndedSession())

/** Changes when somebody signs out, or another customer signs in, in whichever tab. */
const lastChange = () => `${lastSignOut()} ${localStore.get('lastUserId')}`
let changeAtLeaving: string | undefined

addEventListener('pagehide', () => {
  changeAtLeaving = lastChange()
})

// The browser may have kept this page with its customer's accounts, and with the tab's storage of that time. Loaded
// anew, it would take over the session of whoever has another tab.
addEventListener('pageshow', ({ persisted }) => {
  if (!persisted || getState().app.userIsAuthorized === false || lastChange() === changeAtLeaving) return
  apiClient.clearToken()
  userActions.userSignOut()
})
