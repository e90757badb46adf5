/*
 * Tests signing in by password from the call of signInWithPassword to the state left behind,
 * against a sandbox bank that is built anew for each test along with the store. Requests go
 * through the app's own client to the sandbox, so a test can check the outcome, the alert, the
 * stored names and the bank's own records together. Faults, changed answers and a shifted clock
 * stand for lost lines, refusals and expiry. Alerts have to be read and closed by the test,
 * because a refused sign-in may resolve only then.
 */
import { changeAnswers, serveSandbox } from '@test/bank'
import { render } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { plugPorts } from '@/app/start/plugPorts'
import { startState } from '@/app/start/startState'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { appActions } from '@/core/session/appSlice'
import { sessionService } from '@/core/session/sessionService'
import { appStore, getState, initStore } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { device } from '@/platform/device/device'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { completeSignIn } from './completeSignIn'
import type { LoginAnswer } from './login'
import { onLogout } from './onLogout'
import { rememberedCustomer } from './rememberedCustomer'
import { signInWithPassword } from './signInWithPassword'

const password = 'Tarvik2026'
let sandbox: ReturnType<typeof serveSandbox>

/**
 * Without arguments this is a right sign-in as anna, so a test names only what differs from that.
 */
const signIn = (username = 'anna', typed = password, captchaCode?: string) =>
  signInWithPassword({ username, password: typed, captchaCode })

/** Closes the alert that is shown and gives its text. */
async function readAlert() {
  await vi.waitFor(() => expect(getState().popup.isVisible).toBe(true))
  // Taken before the popup is closed, because its text and its onSuccess are still needed
  // afterwards. The text may be a React node that reads the store, hence the rendering inside a
  // Provider.
  const { popup } = getState()
  popupActions.closePopup(popup.id)
  popup.onSuccess?.(popup)
  const { container, unmount } = render(<Provider store={appStore}>{popup.text}</Provider>)
  const words = container.textContent
  unmount()
  return words
}

/** Does what the application root does when nobody is signed in. */
async function startAnonymous() {
  await sessionService.checkLoginSession().catch(() => undefined)
  await onLogout()
}

const customerOf = (login: string) => {
  // Gives the bank's own record, not a copy, so a change to it alters how the bank treats this
  // customer. A mistyped login throws here instead of failing later in some unrelated check.
  const customer = sandbox.bank.customers.find(one => one.login === login)
  if (!customer) throw new Error('No such customer')
  return customer
}

beforeEach(async () => {
  sandbox = serveSandbox()
  initStore({ reducer: rootReducer, server: apiClient })
  plugPorts()
  startState.set(false)
  await device.init()
  apiClient.setToken()
  await startAnonymous()
})

// Brings back the real clock too, for the tests that move only the date with setSystemTime.
afterEach(() => void vi.useRealTimers())

it('signs in with the right password without sending it', async () => {
  // The fetch in place now is kept, and the stub passes each request on to it after noting the
  // body, so the bank still answers.
  const answer = fetch
  const sent: unknown[] = []
  vi.stubGlobal('fetch', (address: string, init: RequestInit) => {
    sent.push(init.body)
    return answer(address, init)
  })
  expect(await signIn(' Anna ')).toBe('signedIn')
  expect(getState().app.userIsAuthorized).toBe(true)
  expect(rememberedCustomer.get()).toEqual({ login: 'anna', firstName: 'Анна' })
  // Proves that the bodies were really recorded. Without it the next check would also pass on an
  // empty list.
  expect(sent.join()).toContain('passwordDataExt')
  expect(sent.join() + JSON.stringify([getState(), localStorage, sessionStorage])).not.toContain(password)
})

it('waits for a position only where the browser gave one at the last sign-in', async () => {
  const answer = fetch
  const positions: unknown[] = []
  vi.stubGlobal('fetch', (address: string, init: RequestInit) => {
    if (String(address).endsWith('auth/login')) positions.push(JSON.parse(String(init.body)).latitude)
    return answer(address, init)
  })
  const found = { latitude: 55.75, longitude: 37.62, geoDesc: 'About' } as const
  vi.spyOn(device, 'getGeolocationData').mockImplementation(() => timeout(800).then(() => found))
  await signIn()
  // The first sign-in doesn't wait the 800 ms, so it sends null. The second may start only once
  // the mark is stored, or it wouldn't wait for the position either.
  await vi.waitFor(() => expect(localStorage).toHaveProperty('hasGivenPosition'))
  await signIn()
  expect(positions).toEqual([null, 55.75])
})

it('asks for a picture code after wrong passwords, and locks the login in the end', async () => {
  for (const username of ['anna', 'anna']) {
    expect(await signIn(username, 'tarvik')).toBe('wrong')
    expect(await readAlert()).toBe('Неверный логин или пароль')
  }
  expect(getState().captcha.AUTHENTICATION).toMatchObject({ showCaptcha: true })

  // The right password doesn't help while the picture code is wrong: the outcome is
  // "captchaNeeded", and the refusal is kept in the captcha's state instead of an alert.
  expect(await signIn('anna', password, 'wrong')).toBe('captchaNeeded')
  expect(getState().captcha.AUTHENTICATION).toMatchObject({ showCaptcha: true, refusal: 'login/wrongCode' })

  // Two wrong passwords came before the picture code and three come here, so the fifth one locks
  // the login. The latest code is read in each pass, since a new picture may have replaced the
  // last.
  for (const outcome of ['wrong', 'wrong', 'locked']) {
    expect(await signIn('anna', 'tarvik', sandbox.bank.captchas.latestCode)).toBe(outcome)
    await readAlert()
  }
  expect(await signIn()).toBe('locked')
  expect(await readAlert()).toMatch(/^Вход заблокирован/)
  // Moves the date 16 minutes ahead, by which time the lock has ended.
  vi.setSystemTime(Date.now() + 16 * 60_000)
  expect(await signIn()).toBe('signedIn')
})

it('is locked also by a refusal with an error status', async () => {
  // The lock is looked for in the body of the refusal before its kind is considered, so status 400
  // with userLocked gives "locked", not "wrong".
  changeAnswers('auth/login', () => ({ messages: ['Вход заблокирован'], userLocked: true }), 400)
  expect(await signIn('anna', 'tarvik')).toBe('locked')
  expect(await readAlert()).toBe('Вход заблокирован')
})

it('gives the same answer for an unknown login as for a wrong password', async () => {
  expect(await signIn('nobody')).toBe('wrong')
  expect(await readAlert()).toBe('Неверный логин или пароль')
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  expect(await signIn('anna', 'é')).toBe('wrong')
  // This failure arises from the typed character, not from the bank's refusal. The technical
  // reason goes to the console, while the customer sees a general text.
  expect(String(log.mock.lastCall)).toContain("isn't supported")
  expect(await readAlert()).toBe('Не удалось войти в систему. Попробуйте еще раз')
})

describe('a customer whom the bank asks for a code', () => {
  const validate = (value: string) => {
    // Takes the first open confirmation at the time of the call, so it relies on there being just
    // one.
    const [confirmToken] = sandbox.bank.confirmations.keys()
    return apiClient.post<LoginAnswer>('v1/confirm/validate', { data: { confirmToken, value } })
  }
  const resend = () => {
    const [confirmToken] = sandbox.bank.confirmations.keys()
    return apiClient.post('v1/confirm/resendSms', { data: { confirmToken } })
  }
  beforeEach(async () => {
    expect(await signIn('pavel')).toBe('codeNeeded')
    await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
  })
  afterEach(() => confirmSteps.giveUp(getState().confirmation.params))

  it('is signed in only after the right code', async () => {
    expect(getState().app.userIsAuthorized).toBe(false)
    expect(await validate('0000')).toMatchObject({ smsInfo: { attemptsRemaining: 2 }, messages: ['Неверный код'] })
    const answer = await validate('1234')
    expect(answer).toMatchObject({ result: true, userId: '1002' })
    // The code was posted directly, past the confirmation's own steps, so the token and the
    // completion have to be handled here.
    apiClient.setToken(answer.authToken, answer.authKey)
    await completeSignIn(answer)
    expect(rememberedCustomer.get().firstName).toBe('Павел')
  })

  it.each([false, true])('can send the code again after a lost line (the bank has taken it: %s)', async afterwards => {
    sandbox.faults.add({ path: 'v1/confirm/validate', status: 502, times: 1, afterwards })
    // Read once, before the first send, because the failure puts another response into the state.
    // Both sends therefore carry the same token.
    const { response, params } = getState().confirmation
    const send = () => confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
    send()
    await vi.waitFor(() => expect(getState().confirmation.response?.messages?.join()).toContain('Нет связи с банком'))
    await vi.waitFor(() => expect(getState().confirmation.operationInProgress).toBe(false))
    send()
    await vi.waitFor(() => expect(getState().app.userIsAuthorized).toBe(true))
  })

  it('gets a new code after one has expired or was wrong three times, but only a limited number of times', async () => {
    // One second more than the 120 for which a code is valid.
    vi.setSystemTime(Date.now() + 121_000)
    expect(await validate('1234')).toMatchObject({ smsInfo: { timeToLive: 0 }, messages: [/истек/] })
    // The first new code leaves one more to ask for: after three wrong tries even the right code
    // is refused. The second leaves none, so its third wrong try locks the customer.
    for (const remainingGeneration of [1, 0]) {
      expect(await resend()).toMatchObject({ smsInfo: { timeToLive: 120, attemptsRemaining: 3, remainingGeneration } })
      for (const code of ['1', '2']) await validate(code)
      const last = await validate('3')
      if (remainingGeneration === 0) expect(last).toMatchObject({ userLocked: true })
      else expect(await validate('1234')).toMatchObject({ smsInfo: { attemptsRemaining: 0 } })
    }
    confirmSteps.giveUp(getState().confirmation.params)
    expect(await signIn('pavel')).toBe('locked')
  })
})

it.each(['preLogin', 'auth/login'])('can sign in again after the connection was lost at %s', async path => {
  // Time also runs on by itself, so that waits inside the sign-in and in readAlert can end. The 40
  // seconds are then skipped at once to get past the wait for an answer.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  sandbox.faults.add({ path, lost: true, times: 1 })
  const outcome = signIn()
  await vi.advanceTimersByTimeAsync(40_000)
  expect(await outcome).toBe('unreachable')
  await readAlert()
  expect(await signIn()).toBe('signedIn')
})

it('sends one sign-in for two taps', async () => {
  const opened = vi.spyOn(sandbox.bank.exchanges, 'begin')
  expect(await Promise.all([signIn(), signIn()])).toEqual(['signedIn', 'signedIn'])
  // Both taps get the outcome, yet the bank has begun a single exchange.
  expect(opened).toHaveBeenCalledTimes(1)
})

it('after a sign-out keeps only the names for the greeting on the sign-in page', async () => {
  await signIn()
  // Stores something under a key of this customer. The check before the sign-out makes sure of it,
  // so that finding no such key afterwards means something.
  await fetchData([dataIds.USER_NOTIFICATIONS])
  const keys = () => Object.keys(localStorage).sort()
  const isOfCustomer = (key: string) => key.includes('userId:')
  expect(keys().some(isOfCustomer)).toBe(true)
  await sessionService.userSignOut()
  await startAnonymous()
  expect(keys().filter(key => !/^cache|^deviceId|^signedOut/.test(key))).toEqual([
    'firstName',
    'lastUserId',
    'lastUserName',
    'userLogin',
    'welcomeUserName',
  ])
  expect(keys().filter(isOfCustomer)).toEqual([])
  expect(JSON.stringify([getState(), sessionStorage])).not.toMatch(/Анна|Смирнова/)
  expect([...sandbox.bank.sessions.values()].filter(session => session.customerId)).toEqual([])
  expect(getState().app.userIsAuthorized).toBe(false)
})

it('clears the data of one customer when another signs in or wants to', async () => {
  localStorage.setItem('customUrlScheme', 'bank:cards')
  // With no further steps pavel is signed in by the password alone, without a code.
  customerOf('pavel').signInSteps = []
  await signIn()
  await sessionService.userSignOut()
  await startAnonymous()
  // Makes pavel's sign-in fail on the way. Anna's names must be gone even so, and pavel's mustn't
  // be stored yet.
  sandbox.faults.add({ path: 'v1/users', status: 500 })
  await signIn('pavel')
  expect(rememberedCustomer.get()).toEqual({ login: undefined, firstName: undefined })
  sandbox.faults.clear()
  appActions.checkLoginSessionFailure()
  await signIn('pavel')
  expect(rememberedCustomer.get()).toEqual({ login: 'pavel', firstName: 'Павел' })
  // A setting that belongs to no customer outlives the change of customers.
  expect(localStorage.getItem('customUrlScheme')).toBe('bank:cards')
  rememberedCustomer.forget()
  expect(rememberedCustomer.get()).toEqual({ login: undefined, firstName: undefined })
})
