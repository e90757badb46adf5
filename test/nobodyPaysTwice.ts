/*
 * Leads each kind of document through lost, spoiled, repeated and refused answers, and checks that
 * the bank signs it at most once and that the customer is told the truth about it.
 * `nobodyPaysTwice` signs in at a new sandbox before each test and runs `testFaults` for its share
 * of the kinds. A test arranges a fault, fills and sends the document, types the code and then
 * compares three things: the documents at the bank, the alert, and the signing mark in the local
 * storage. The faults must be in place before the code is typed, since most of them touch only the
 * request that carries it.
 */
import { endSession } from '@sandbox/bank'
import type { Sandbox } from '@sandbox/createSandbox'
import type { Fault } from '@sandbox/faults'
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { warnOfUnansweredDocument } from '@/confirmation/flow/signingMark'
import { apiClient } from '@/core/api/apiClient'
import { omniChannel } from '@/core/omni/omniChannel'
import { omniSync } from '@/core/omni/omniSync'
import { userActions } from '@/core/session/appSlice'
import { localStore } from '@/core/storage/localStore'
import { sessionStore } from '@/core/storage/sessionStore'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getIn, joinPath } from '@/core/utils/paths'
import { formActions, selectForm } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { AppLoader } from '@/platform/loader/appLoader'
import { type DocumentKind, documentKinds } from './documentKinds'
import { signInAtSandbox } from './signedIn'
import { listenForUnreadFields } from './unreadFields'

const codePath = 'v1/confirm/validate'
/** There are more than a thousand tests here, so they look often. A slow machine may take its time. */
const patience = { timeout: 100_000, interval: 5 }
/**
 * Uses the long patience in place of the default of the test setup.
 */
const waitFor = (check: () => void) => vi.waitFor(check, patience)
let sandbox: Sandbox

const signedCount = () => sandbox.bank.documents.list.length
/**
 * The mark is found by the start of its key, whatever follows the colon.
 */
const isMarked = () => localStore.keys().some(key => key.startsWith('signingMark:'))
/**
 * The text of an alert may be one string or a list. Parts that aren't strings are left out, and
 * the rest are joined by blanks.
 */
const alertText = () =>
  [getState().popup.text]
    .flat()
    .filter(line => typeof line === 'string')
    .join(' ')
const alerted = (words: string) => waitFor(() => expect(alertText()).toContain(words))
const closeAlert = () => getState().popup.onSuccess?.(getState().popup)

/** An alert in place of the code ends the wait, and is told. */
async function askedForCode() {
  // The wait goes on while this is falsy. An alert with the text 'Сбой' ends it at once, and the
  // check below then fails with that text in its message instead of running into the time limit.
  const step = () => getState().confirmation.response?.type ?? (getState().popup.isVisible && alertText())
  expect(await vi.waitUntil(step, patience)).toMatch(/^(sms|fps)$/)
}

/**
 * Takes a confirmation as an argument instead of reading the store, so that a test can sign with
 * one that it has kept from before.
 */
const signWith = ({ params, response }: RootState['confirmation']) =>
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)

async function typeCode() {
  await askedForCode()
  // Both taps use the same snapshot. Read anew, the second could find a state that the first has
  // already changed.
  const { confirmation } = getState()
  signWith(confirmation)
  signWith(confirmation)
}

/** Puts something between the client and the bank, for the request that carries the code. */
function onTheWayOfCode(pass: (send: () => Promise<Response>) => Promise<Response>) {
  // Keeps the `fetch` that is in place now and passes other requests on to it, so only the path of
  // the code is affected.
  const online = fetch
  vi.stubGlobal('fetch', (address: string | URL, init: RequestInit) =>
    String(address).endsWith(codePath) ? pass(() => online(address, init)) : online(address, init),
  )
}

/**
 * A browser's `fetch` rejects with a TypeError when the connection fails, and so does this.
 */
const reset = () => Promise.reject(new TypeError('Failed to fetch'))
/**
 * With `afterwards` the answer is spoiled after the bank has handled the code, which is why the
 * rows that use it expect one signed document. Without it the fault stands in for the bank.
 */
const spoiled = (fault: Omit<Fault, 'path'>) => () => sandbox.faults.add({ path: codePath, afterwards: true, ...fault })
/** The connection breaks under the code, so that the browser repeats it by itself. */
const repeated = (fault: Omit<Fault, 'path'>) => () => {
  spoiled(fault)()
  onTheWayOfCode(send => {
    dispatchEvent(new Event('offline'))
    return send()
  })
}
const refusal = '{"result":false,"messages":["Начните заново"]}'

/**
 * Declares the tests of one kind. Those that look at the form put a marker value into it and later
 * ask whether the marker is still there.
 */
function testFaults(kind: DocumentKind) {
  const { path, place, fill } = kind
  const mark = 'whatTheCustomerHasTyped'
  const markPath = () => joinPath(kind.form?.section, mark)
  /** Whether the page still offers what was typed for the document. */
  const isOffered = () => getIn(selectForm(getState(), kind.form?.name ?? '')?.values, markPath()) !== undefined

  async function sendAndSign() {
    // The taps aren't awaited, so the second comes while the first is still under way.
    const tap = await fill()
    void tap()
    void tap()
    await askedForCode()
    // Written only after the bank has asked for the code, so the marker isn't part of the document
    // that is being signed. It shows whether the form was emptied later.
    if (kind.form) formActions.change({ form: kind.form.name, field: markPath(), value: mark })
    await typeCode()
  }

  // In the second row the request goes out twice and the client sees only the second answer, which
  // must still count as success.
  test.each<[string, () => unknown]>([
    ['every button is tapped twice', () => undefined],
    ['the browser repeats the code by itself', () => onTheWayOfCode(send => send().then(send))],
  ])('is signed once, and said to be, when %s', async (_, arrange) => {
    arrange()
    await sendAndSign()
    const staysFilled = getState().confirmation.params?.staysFilled ?? false
    await waitFor(() => expect(getState().confirmation.params?.status).toBe('processed'))
    // Two taps on sending and two on the code leave one document, and the mark is gone because the
    // outcome is known.
    expect([signedCount(), isMarked()]).toEqual([1, false])
    // Whether a form keeps its values after success is up to its confirmation, so the expectation
    // is taken from there.
    expect(isOffered()).toBe(staysFilled)
  })

  // Each row gives an answer, the number of documents that the bank has then signed and, where it
  // has any, the bank's own words. A request lost on its way there leaves 0, one whose answer is
  // lost on its way back leaves 1. The client can't tell these two apart, so it must not say that
  // the document failed in either case.
  test.each<[string, () => unknown, signed: number, banksWords?: string]>([
    ['is lost on its way there', () => onTheWayOfCode(reset), 0],
    ['is lost on its way back', () => onTheWayOfCode(send => send().then(reset)), 1],
    ['is a page of some proxy', spoiled({ status: 200, body: '<html></html>' }), 1],
    ['is such a page with a refusal', spoiled({ status: 404, body: '<html></html>' }), 1],
    ['is half a JSON', spoiled({ status: 200, body: '{"result":tr' }), 1],
    ['is empty', spoiled({ status: 200, body: '' }), 1],
    ['says nothing', spoiled({ status: 200, body: '{}' }), 1],
    ['is an empty refusal', spoiled({ status: 404, body: '' }), 1],
    ['is the JSON of some proxy', spoiled({ status: 200, body: '{"status":"error"}' }), 1],
    ['says no, and that it is on its way', spoiled({ status: 200, body: '{"result":false,"status":"inprogress"}' }), 1],
    [
      'is to follow, and never does',
      spoiled({ status: 200, body: '{"needWaitOmni":true,"finalStateTimeout":0.01}' }),
      1,
    ],
    ['is a 408', spoiled({ status: 408 }), 1],
    ['is a 500 with words', spoiled({ status: 500, body: '{"messages":["Сбой"]}' }), 1, 'Сбой'],
    ['refuses the repeated code', repeated({ status: 200, body: refusal }), 1, 'Начните заново'],
    ['refuses it by a 400', repeated({ status: 400, body: refusal }), 1, 'Начните заново'],
  ])('is not said to have failed when the answer %s', async (_, arrange, signed, banksWords = '') => {
    arrange()
    await sendAndSign()
    // The alert has to name the place where the customer can look the document up, such as
    // 'историю операций'.
    await alerted(place)
    expect(alertText()).toContain(banksWords)
    // An unknown outcome has no icon, while a real refusal has 'error'.
    expect([getState().popup.iconType, signedCount()]).toEqual([undefined, signed])
    // The answer to a repeated step leaves the values to the page.
    if (banksWords !== 'Начните заново') expect(isOffered()).toBe(false)

    // The mark outlives the answer and goes only once the customer has closed the alert. Without
    // it an unread warning couldn't be repeated at the next start.
    expect(isMarked()).toBe(true)
    closeAlert()
    await waitFor(() => expect(isMarked()).toBe(false))
  })

  test.each([200, 400])('has failed when the bank refuses its code by a %i, and stays in its form', async status => {
    // No `afterwards` here: this is a plain refusal in the bank's format to a code that was sent
    // once. The alert must hold the bank's words and nothing else, and what was typed stays for
    // another try.
    sandbox.faults.add({ path: codePath, status, body: '{"result":false,"messages":["Превышен дневной лимит"]}' })
    await sendAndSign()
    await alerted('Превышен дневной лимит')
    expect([alertText(), getState().popup.iconType]).toEqual(['Превышен дневной лимит', 'error'])
    expect([isOffered(), isMarked()]).toEqual([Boolean(kind.form), false])
  })

  test('has failed when the bank refuses its first request', async () => {
    const tap = await fill()
    // Added after filling, so that requests made by `fill` don't meet the fault.
    sandbox.faults.add({ path, status: 200, body: '{"result":false,"messages":["Не хватает денег"]}' })
    void tap()
    await alerted('Не хватает денег')
    expect([alertText(), getState().popup.iconType]).toEqual(['Не хватает денег', 'error'])
    expect(isMarked()).toBe(false)
  })

  test('is said to be unsigned when the session ends before the code', async () => {
    onTheWayOfCode(send => {
      // The sessions end just before the code goes out, so the bank gets it from a client that it
      // no longer knows.
      for (const session of sandbox.bank.sessions.values()) endSession(sandbox.bank, session)
      return send()
    })
    await sendAndSign()
    await alerted('раньше, чем вы подписали')
    expect(signedCount()).toBe(0)
  })

  test.runIf(kind.form?.keeps === 'draft')('is signed on only one of two devices that share its draft', async () => {
    // Gives both sign-ins the same draft id, which is what makes them two devices with one draft.
    vi.spyOn(omniSync, 'draftAt').mockImplementation(place => ({ ...place, id: 'the same' }))
    void (await fill())()
    await askedForCode()
    // Kept before signing out, because the second device replaces both the token and the
    // confirmation in the store.
    const first = { token: apiClient.getToken(false), confirmation: getState().confirmation }
    // Another device is another client with a session of its own. It hears nothing of what the first one does.
    userActions.userSignOut()
    await signInAtSandbox(sandbox)
    await omniSync.lastSessionState.get()
    void (await fill())()
    await typeCode()
    await waitFor(() => expect(getState().confirmation.params?.status).toBe('processed'))

    // Back to the first device: its token and its old confirmation are used again after the second
    // one has signed. The bank must still hold one document.
    userActions.userSignOut()
    apiClient.setToken(first.token)
    userActions.authorizeSuccess()
    await omniSync.lastSessionState.get()
    signWith(first.confirmation)
    await alerted('на другом вашем устройстве')
    expect(signedCount()).toBe(1)
  })

  test('that never got its answer is recalled to its customer at the next start, once', async () => {
    spoiled({ lost: true })()
    await sendAndSign()
    await waitFor(() => expect(signedCount()).toBe(1))
    // Signing out and clearing the session storage stand for a new start. The local storage, which
    // holds the mark, is left alone.
    userActions.userSignOut()
    sessionStore.clear()

    // Another customer of the same browser must not be warned. Nobody closes an alert here, so a
    // warning that waits for its button would hang the test.
    localStore.set('userId', '1002')
    await warnOfUnansweredDocument()
    localStore.set('userId', '1001')
    // Not awaited yet, since the promise may settle only after the alert is closed below.
    const warned = warnOfUnansweredDocument()
    await alerted(place)
    closeAlert()
    await warned
    // The second call has to end by itself, which shows that the warning isn't repeated.
    await warnOfUnansweredDocument()
  })
}

/** Leads every fourth kind of document through all faults; the four quarters run side by side. */
export function nobodyPaysTwice(quarter: 0 | 1 | 2 | 3) {
  // Listening starts before the tests run, so the last test sees the requests of the whole
  // quarter.
  const unreadFields = listenForUnreadFields()
  beforeAll(loadAllTexts)
  beforeEach(async () => {
    sandbox = await signInAtSandbox()
    sandbox.bank.documents.handling.delay = 10
    localStore.set('userId', '1001')
    omniChannel.startListening()
    // A loader that has shown stays for a while, and the answer waits for that.
    vi.spyOn(AppLoader, 'showPageLoader').mockReturnValue()
    vi.spyOn(AppLoader, 'hidePageLoader').mockResolvedValue()
  })
  afterEach(() => {
    omniChannel.stopListening()
    // An answer that is still on its way would tell the next test's client of this one's login.
    userActions.userSignOut()
  })
  // A request that was never answered would give up minutes later, and warn the customer of another test.
  beforeEach(() => {
    // The spy still starts real timers and records what each call returned. Vitest runs the
    // returned function after the test, and it clears them all.
    const timers = vi.spyOn(globalThis, 'setTimeout')
    return () => {
      for (const { value } of timers.mock.results) clearTimeout(value)
    }
  })

  // The remainder of the index picks the kinds: quarter 1 takes those at 1, 5, 9 and so on, so the
  // four quarters cover the list without overlap.
  describe.each(documentKinds.filter((_, index) => index % 4 === quarter))('$name', testFaults)

  // Has to stay last, because calling `unreadFields` also stops the listening.
  test('the bank has looked at every field that it was sent', () => expect(unreadFields()).toEqual([]))
}
