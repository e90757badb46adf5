/*
 * Runs the session service against a sandbox bank and checks three things: which ports it calls in
 * which order, what the store holds afterwards, and whether the bank's session is gone. Before
 * each test a customer is signed in on both sides, in the sandbox and in the store. Test ports
 * write their calls into `steps`, and faults added to the sandbox make single requests fail or
 * come late.
 */
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { apiClient } from '../api/apiClient'
import { getState } from '../store/store'
import { appActions, userActions } from './appSlice'
import { sessionService } from './sessionService'
import { sessionTimer } from './sessionTimer'

let sandbox: ReturnType<typeof serveSandbox>
let steps: string[]
const sessionPath = 'touchUserSession'

/**
 * Makes a port that records its name and arguments as one text, such as 'prepare true', and
 * resolves at once.
 */
const note =
  (step: string) =>
  (...details: unknown[]) => {
    steps.push([step, ...details].join(' ').trim())
    return Promise.resolve()
  }

const device = { native: false, ios: false, android: false, mobile: false, ie: false, width: 0, height: 0 }

beforeEach(async () => {
  steps = []
  sandbox = serveSandbox()
  plugTestPorts({
    showMainLoader: note('loader'),
    hideLoader: note('loader hidden'),
    prepareSignOut: note('prepare'),
    showAlert: ({ title }) => note('alert')(title),
    move: note('move'),
    moveToSignIn: note('sign-in'),
  })
  appActions.setDeviceInfo(device)
  apiClient.setToken()
  // This first request opens a session in the sandbox, which is then given to customer 1001.
  await apiClient.get('v1/configs')
  const [session] = sandbox.bank.sessions.values()
  if (session) session.customerId = '1001'
  userActions.authorizeSuccess()
  // The service remembers its last keep-alive across tests. Ten seconds on, the pause of three
  // seconds is surely over, and the next `updateSession` sends a request.
  vi.setSystemTime(Date.now() + 10_000)
})

describe('a sign-out', () => {
  it('closes the session and leads to the first page', async () => {
    await sessionService.userSignOut()
    expect(steps).toEqual(['loader', 'prepare true', 'loader hidden', 'move /'])
    expect(sandbox.bank.sessions.size).toBe(0)
    expect(getState().app).toMatchObject({ userIsAuthorized: null, userLoggedOut: true, isSessionTimeout: false })
  })

  it('of an ended session shows an alert and the sign-in page', async () => {
    await sessionService.userSignOut(false, true)
    expect(steps).toEqual(['loader', 'prepare false', 'loader hidden', expect.stringMatching(/^alert ./), 'sign-in'])
    expect(getState().app.isSessionTimeout).toBe(true)
    sessionService.resetSessionTimeout()
    expect(getState().app.isSessionTimeout).toBe(false)
  })

  it('whose request failed drops the token, so that the next start does not sign in again', async () => {
    sandbox.faults.add({ path: 'logout', status: 500 })
    // A failing preparation must not stop the sign-out, so its rejection is swallowed.
    plugTestPorts({ prepareSignOut: () => Promise.reject(new Error('no last page')) })
    await sessionService.userSignOut()
    expect(apiClient.checkToken()).toBe(false)
    await expect(sessionService.checkLoginSession()).rejects.toThrow()
    expect(getState().app.userIsAuthorized).toBe(false)
  })

  it('that did not reach the bank is repeated when the connection is back', async () => {
    // Read beforehand, since the sign-out clears the token.
    const token = apiClient.getToken(false)
    sandbox.faults.add({ path: 'logout', status: 502, times: 1 })
    await sessionService.userSignOut()
    // The customer is signed out here although the bank's session still lives: the sign-out waits
    // two seconds at most for the bank.
    expect([getState().app.userLoggedOut, sandbox.bank.sessions.has(token)]).toEqual([true, true])
    expect(JSON.stringify([localStorage, sessionStorage])).not.toContain(token)
    // Ends the wait between two tries early; otherwise the next one would come after 30 seconds.
    dispatchEvent(new Event('online'))
    await vi.waitFor(() => expect(sandbox.bank.sessions.has(token)).toBe(false))
  })

  it('is told to the other tabs again once the bank has closed the session', async () => {
    const wasOpen: boolean[] = []
    const write = vi.spyOn(localStorage, 'setItem').mockImplementation(key => {
      // Notes at each announcement whether the bank's session is still open: first true, before
      // the logout request, then false, after it.
      if (key === 'signedOut') wasOpen.push(sandbox.bank.sessions.size > 0)
    })
    await sessionService.userSignOut()
    write.mockRestore()
    expect(wasOpen).toEqual([true, false])
  })

  it('does nothing on iOS while nobody is signed in', async () => {
    // The first sign-out leaves `userIsAuthorized` null. Only then does the iOS condition in
    // `userSignOut` apply.
    await sessionService.userSignOut()
    appActions.setDeviceInfo({ ...device, ios: true })
    steps = []
    await sessionService.userSignOut()
    expect(steps).toEqual([])
  })
})

describe('the keep-alive', () => {
  const countRequests = () => {
    // Taken before the stub replaces it, or the stub would call itself.
    const answer = fetch
    const count = vi.fn()
    vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
      if (url.includes(sessionPath)) count()
      return answer(url, init)
    })
    return count
  }

  it('goes out at most once in three seconds', async () => {
    const count = countRequests()
    // The first call sets the time of the last keep-alive before it waits for anything, so the
    // second finds 0 ms gone. Later 2999 ms are still too few, and 3000 are enough.
    await Promise.all([sessionService.updateSession(), sessionService.updateSession()])
    vi.setSystemTime(Date.now() + 2999)
    await sessionService.updateSession()
    expect(count).toHaveBeenCalledTimes(1)
    vi.setSystemTime(Date.now() + 1)
    await sessionService.updateSession()
    expect(count).toHaveBeenCalledTimes(2)
    expect(getState().app.userIsAuthorized).toBe(true)
  })

  // By then the failed check has set `userIsAuthorized` to false, and `userSignOut` would do
  // nothing on iOS. The keep-alive therefore calls the inner `signOut` directly.
  it.each([false, true])('signs out of an ended session (iOS: %s)', async ios => {
    appActions.setDeviceInfo({ ...device, ios })
    sandbox.faults.add({ path: sessionPath, status: 401 })
    await sessionService.updateSession()
    expect(steps).toContain('sign-in')
    expect(getState().app).toMatchObject({ userLoggedOut: true, isSessionTimeout: true })
  })

  it.each([
    ['no answer', () => Promise.reject(new TypeError('Failed to fetch'))],
    ['a 502', async () => new Response('{}', { status: 502 })],
    ['a page of some proxy', async () => new Response('<html></html>')],
  ])('that gets %s leaves the customer signed in', async (_, answer) => {
    vi.stubGlobal('fetch', answer)
    await sessionService.updateSession()
    expect(steps).toEqual([])
    expect(getState().app.userIsAuthorized).toBe(true)
  })

  it('that was under way at a sign-out changes nothing after it', async () => {
    // The delay lets the sign-out begin while the keep-alive is still waiting for its answer. A
    // second 'loader' would mean that the late answer had started another sign-out.
    sandbox.faults.add({ path: sessionPath, delay: 30 })
    const keepAlive = sessionService.updateSession()
    await sessionService.userSignOut()
    await keepAlive
    expect(steps.filter(step => step === 'loader')).toHaveLength(1)
    expect(getState().app).toMatchObject({ userIsAuthorized: null, userLoggedOut: true })
  })
})

describe('the session of a customer who has left', () => {
  const minute = 60_000
  beforeEach(() => {
    vi.useFakeTimers()
    // The session lasts 15 minutes, given in seconds.
    sessionTimer.reinit(15 * 60, 0, false)
    sessionTimer.startSessionTimer()
  })
  afterEach(() => {
    sessionTimer.stopSessionTimer()
    vi.useRealTimers()
  })

  it('ends, although the client goes on asking the bank', async () => {
    // These requests don't restart the countdown; `updateSession` does. After it 14 minutes pass
    // quietly, and with two more the 15 are over.
    const questions = setInterval(() => void apiClient.get('v1/configs', { alwaysResolve: true }), 30_000)
    await vi.advanceTimersByTimeAsync(10 * minute)
    await sessionService.updateSession()
    await vi.advanceTimersByTimeAsync(14 * minute)
    expect(steps).toEqual([])
    await vi.advanceTimersByTimeAsync(2 * minute)
    clearInterval(questions)
    expect(steps).toContain('sign-in')
    expect(getState().app.isSessionTimeout).toBe(true)
  })

  it('goes on while they work in another tab', async () => {
    await vi.advanceTimersByTimeAsync(10 * minute)
    // Stands for the mark that another tab leaves at minute 10. When the countdown ends at minute
    // 15, the service finds this later time and counts from it, to minute 25: nothing has happened
    // at 24, and the session is over at 26.
    localStorage.setItem('customerSeen', String(Date.now()))
    await vi.advanceTimersByTimeAsync(14 * minute)
    expect(steps).toEqual([])
    await vi.advanceTimersByTimeAsync(2 * minute)
    expect(steps).toContain('sign-in')
  })
})

it('a sign-out in another tab ends this one too, though the bank sends no notice', async () => {
  // The event only makes this tab ask the bank again, so the session has to be gone there for the
  // sign-out to follow.
  sandbox.bank.sessions.clear()
  dispatchEvent(new StorageEvent('storage', { key: 'signedOut', newValue: '1' }))
  await vi.waitFor(() => expect(steps).toContain('move /'))
  // The recent event marks the end as the customer's own sign-out, not a timeout, which is also
  // why the first page opens instead of the sign-in page.
  expect(getState().app.isSessionTimeout).toBe(false)
})
