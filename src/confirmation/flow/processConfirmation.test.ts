/*
 * Runs the confirmation flow on a fresh store and a sandbox bank, and checks what the customer
 * sees and which of the page's callbacks are called. The tests hand over an answer, a failure or a
 * promise they settle themselves, after marking the operation as running, as the flow requires.
 * Final statuses take a second path: they are announced in the customer's store at the bank and
 * reach the client through the listening channel. The setup therefore ends only when that channel
 * is known to hear new announcements.
 */
import type { DocumentOrder } from '@sandbox/documents/documents'
import { receiveDocument } from '@sandbox/documents/receiveDocument'
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { afterEach, beforeAll, beforeEach, describe, expect, it, test, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { omniChannel } from '@/core/omni/omniChannel'
import { userActions } from '@/core/session/appSlice'
import { dispatch, getState, initStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { confirmationActions } from '../confirmationSlice'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import { confirmSteps } from './confirmSteps'
import { processConfirmation } from './processConfirmation'

let sandbox: ReturnType<typeof serveSandbox>
/**
 * Stands for what the bank does once the document is carried out, so that its call count shows
 * whether the order took effect.
 */
const execute = vi.fn()
const order: DocumentOrder = { docType: 'openAccountService', model: { currency: 'Рубль' }, execute }

/** The callbacks of a page. Of the first three exactly one is called. */
const callbacks = {
  onSuccess: vi.fn(),
  onError: vi.fn(),
  onClose: vi.fn(),
  onAccept: vi.fn(),
  onNextParams: vi.fn(),
}
/**
 * Gives a name once for each call, in the order of the object above and not of the calls.
 * Comparing the whole list also proves that no other callback ran.
 */
const told = () => Object.entries(callbacks).flatMap(([name, { mock }]) => mock.calls.map(() => name))

/**
 * Hands the order straight to the sandbox, past the client's own sending code. It needs the
 * session of customer 1001 that the setup prepares, and throws without it.
 */
function postDocument(): Promise<ConfirmationResponse> {
  const session = [...sandbox.bank.sessions.values()].find(({ customerId }) => customerId === '1001')
  const [customer] = sandbox.bank.customers
  if (!session || !customer) throw new Error('Nobody is signed in')
  return Promise.resolve(receiveDocument(sandbox.bank, { session, customer }, order))
}

const run = (params: ConfirmationRequest) => {
  confirmationActions.checkOperationInProgress()
  // `params` come last, so that a case can replace the type or a callback. A sign-in, for example,
  // passes `type: 'login'` over `'doc'`.
  return dispatch(processConfirmation({ type: 'doc', ...callbacks, ...params }))
}
const answerWith = (answer: ConfirmationResponse, params: ConfirmationRequest = {}) =>
  run({ ...params, request: Promise.resolve(answer) })

const confirmation = () => getState().confirmation
const alertText = () => [getState().popup.text].flat().join()
const type = (value: string) =>
  confirmSteps.confirmSms(
    { confirmToken: confirmation().response?.confirm?.confirmToken, value },
    confirmation().params,
  )
/**
 * The mark is removed just before the answer is handled, with only microtasks between, so a later
 * poll that sees `false` also finds the answer in the state.
 */
const settled = () => vi.waitFor(() => expect(confirmation().operationInProgress).toBe(false))

beforeAll(loadAllTexts)
beforeEach(async () => {
  vi.clearAllMocks()
  sandbox = serveSandbox()
  plugTestPorts()
  const { get, post, put, delete: remove } = apiClient
  // A new store for each test keeps the dialog, the popup and the running mark of one test out of
  // the next.
  initStore({ reducer: rootReducer, server: { get, post, put, delete: remove } })
  apiClient.setToken()
  await apiClient.get('v1/configs')
  // After the request above the sandbox has a session. Its owner is set by hand, so that no
  // sign-in steps have to be run.
  const [session] = sandbox.bank.sessions.values()
  if (session) session.customerId = '1001'
  userActions.authorizeSuccess()
  // A second question shows that the first was answered. What a test announces from then on lies
  // after the client's starting point and can't be missed.
  const asked = vi.spyOn(sandbox.bank.storeOf('1001'), 'newsSince')
  omniChannel.startListening()
  // The first answer says from where on the client hears of changes.
  await vi.waitFor(() => expect(asked.mock.calls.length).toBeGreaterThan(1))
  // Tests that spy on the same method start with their own calls.
  asked.mockRestore()
  Object.assign(sandbox.bank.documents.handling, { delay: 10 })
})
afterEach(() => omniChannel.stopListening())

describe('a document signed by code', () => {
  // Each outcome must pick its own text: `processed` takes `successTextDone`, `declined` takes
  // `successTextFail`, and a document still `inprogress` takes `successTextTimeout`.
  test.each([
    { outcome: 'processed', text: 'Открыт', status: 'processed' },
    { outcome: 'declined', text: 'Отказ', status: 'declined' },
    { outcome: 'lost', text: 'В работе', status: 'inprogress' },
  ] as const)('that the bank has $outcome', async ({ outcome, text, status }) => {
    Object.assign(sandbox.bank.documents.handling, { outcome, timeout: 0.2, message: 'Слова банка' })
    const texts = { successTextDone: 'Открыт', successTextFail: 'Отказ', successTextTimeout: 'В работе' }
    await run({ ...texts, request: postDocument() })
    expect(confirmation()).toMatchObject({ visible: true, operationInProgress: false, response: { type: 'sms' } })

    // A wrong code must not end the document. The step stays open with 2 attempts left, and the
    // right code is then typed at the same step.
    type('0000')
    await settled()
    expect(confirmation().response).toMatchObject({ messages: ['Неверный код'], smsInfo: { attemptsRemaining: 2 } })

    expect(type('1234')).toBe(false)
    // The first call has set the running mark, so the second is turned away with `true`. Without
    // this a double tap would send the code twice.
    expect(type('1234')).toBe(true)
    await settled()
    expect(confirmation().response?.result).toBe(true)
    expect(confirmation().params).toMatchObject({ status, successText: text })
    expect(execute).toHaveBeenCalledTimes(outcome === 'processed' ? 1 : 0)
    // Even a signed document calls nothing while its result page is open. `onSuccess` comes when
    // the customer leaves the page.
    expect(told()).toEqual([])

    await confirmSteps.confirmSuccess(confirmation().params, confirmation().response)
    expect(told()).toEqual(['onSuccess'])
    expect(confirmation().visible).toBe(false)
  })
})

const announce = (value: object) => sandbox.bank.storeOf('1001').announce('CONTINUE', value)
/**
 * `finalStateTimeout` is needed by the cases that add `needWaitOmni`, since the flow throws if it
 * has to wait without a limit.
 */
const result: ConfirmationResponse = { result: true, docId: '7', finalStateTimeout: 30 }
const shownStatus = () => confirmation().params?.status

describe('the final status', () => {
  const waiting = { waitForFinalStatusUpdate: true, successTextDone: 'Исполнен' }

  it('is shown on the result page of its own document', async () => {
    await answerWith(result, waiting)
    expect(confirmation().displayStatusLoader).toBe(true)
    // None of these three may end the wait: two belong to document 8, and `accepted` isn't final.
    // Only the fourth announcement, for document 7, removes the loader.
    announce({ docId: '8', step: 'declined' })
    announce({ docId: '8', step: 'something' })
    announce({ docId: '7', step: 'accepted' })
    announce({ docId: '7', step: 'processed', message: 'Готово' })
    await vi.waitFor(() => expect(confirmation().displayStatusLoader).toBe(false))
    expect(confirmation().params).toMatchObject({ status: 'processed', successText: 'Исполнен', statusNote: 'Готово' })
  })

  it('is not awaited after its page is left, and the next document is awaited separately', async () => {
    await answerWith(result, waiting)
    await confirmSteps.confirmSuccess(confirmation().params, confirmation().response)
    await answerWith({ ...result, docId: '8' }, waiting)
    // The refusal of document 7 is announced first, so that a wait left over from its page would
    // have the chance to spoil the page of document 8.
    announce({ docId: '7', step: 'declined' })
    announce({ docId: '8', step: 'processed' })
    await vi.waitFor(() => expect(shownStatus()).toBe('processed'))
  })

  it('is found among what was announced before the answer came', async () => {
    // The promise is settled by hand, so that both announcements are made while the request is
    // still open.
    let answer = (_: ConfirmationResponse) => {}
    const request = new Promise<ConfirmationResponse>(resolve => {
      answer = resolve
    })
    const done = run({ ...waiting, request })
    const asked = vi.spyOn(sandbox.bank.storeOf('1001'), 'newsSince')
    announce({ docId: '7', step: 'accepted' })
    announce({ docId: '7', step: 'declined', message: 'Нет средств' })
    // The client asks for news after the last one it has. Once it asks from `'2'`, both
    // announcements have reached it, and the answer can follow.
    await vi.waitFor(() => expect(asked.mock.lastCall?.[0]).toBe('2'))
    // `needWaitOmni` holds the page back until the outcome is known. Here it must come from news
    // already heard, passing over `accepted` and taking `declined`.
    answer({ ...result, needWaitOmni: true })
    await done
    expect(confirmation().params).toMatchObject({ status: 'declined', statusNote: 'Нет средств' })
  })

  // The last two columns are the callbacks called and the params shown. A refusal opens no page,
  // so its params stay `undefined`. An unknown step ends the wait but proves nothing, so the page
  // says `inprogress` with the timeout text.
  test.each([
    ['a refusal', { step: 'other', result: false, messages: ['Нет'] }, ['onError'], undefined],
    ['nothing', { step: 'other' }, [], { status: 'inprogress', successText: 'В работе' }],
    ['that it is under way', { step: 'inprogress' }, [], { status: 'inprogress', successText: 'Исполнен' }],
  ])('is never made up where the announcement says %s', async (_, event, calls, shown) => {
    const done = answerWith(
      { ...result, needWaitOmni: true },
      { successTextDone: 'Исполнен', successTextTimeout: 'В работе' },
    )
    announce({ docId: '7', ...event })
    await done
    expect(told()).toEqual(calls)
    expect(confirmation().params).toEqual(shown && expect.objectContaining(shown))
  })

  it('is not awaited if the answer already has it', async () => {
    // A status in the answer wins over `waitForFinalStatusUpdate`: no loader appears and the text
    // is already the final one.
    await answerWith({ ...result, status: 'processed' }, waiting)
    expect(confirmation()).toMatchObject({ displayStatusLoader: false, params: { successText: 'Исполнен' } })
  })
})

describe('what an answer means', () => {
  const confirm = (confirmType: string) => ({ confirm: { confirmType, confirmToken: 't' } })

  // The columns are the answer, the params, the one callback expected (empty for none) and whether
  // the dialog is open. The locked token reaches `onClose` because no `onLocked` is given.
  test.each<[string, ConfirmationResponse, ConfirmationRequest, string, boolean]>([
    ['a sign-in', { result: true, userId: '1' }, { type: 'login' }, 'onSuccess', false],
    ['a changed setting', { result: true }, { operationType: 'push' }, 'onSuccess', false],
    ['a refusal', { result: false, docId: '7', messages: ['Нет'] }, {}, 'onError', false],
    ['an error of a described form', confirm('actionError'), {}, 'onError', false],
    ['the next fields of such a form', confirm('nextServiceParams'), {}, 'onNextParams', false],
    ['an acceptance by the page', confirm('accept'), {}, 'onAccept', false],
    ['a locked token', { keyVaneInfo: { keyVaneLock: true }, messages: ['Заблокирован'] }, {}, 'onClose', false],
    ['a step', confirm('warning'), {}, '', true],
  ])('%s', async (_, answer, params, expected, visible) => {
    await answerWith(answer, params)
    expect(told().join()).toBe(expected)
    expect(confirmation()).toMatchObject({ visible, operationInProgress: false })
  })

  it('calls `onStart` once', async () => {
    const onStart = vi.fn()
    await answerWith(confirm('warning'), { onStart })
    // These params come from the state, where the first answer has already replaced `onStart` with
    // `undefined`. Steps must pass on the stored params for this to hold.
    await answerWith(confirm('warning'), confirmation().params)
    expect(onStart).toHaveBeenCalledTimes(1)
  })

  it('shows a document whose rows can not be made', async () => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {})
    // The bank has already taken the document, so an error in making its rows may not turn it into
    // a failure. The result page opens with an empty list.
    const reqs = () => {
      throw new Error('no rows')
    }
    await answerWith(result, { reqs })
    expect(confirmation()).toMatchObject({ visible: true, reqs: [] })
    expect(told()).toEqual([])
  })

  it('sends a new PIN only when it is asked for, and never through the state', async () => {
    const sent = vi.spyOn(globalThis, 'fetch')
    // The PIN is passed as a function that is called only when the `sensitive` step arrives, so
    // that the params never carry the digits themselves.
    await answerWith(confirm('sensitive'), { sensitiveData: () => ({ newPin: '4821' }) })
    // Handling the first answer sends a second request and sets the mark again, so the end of
    // `answerWith` isn't the end of the exchange.
    await settled()
    expect(sent.mock.calls.map(([, init]) => init?.body)).toContain(
      JSON.stringify({ confirmToken: 't', sensitiveData: { newPin: '4821' } }),
    )
    expect(JSON.stringify(getState())).not.toContain('4821')
  })
})

describe('a request that fails', () => {
  // `void` matters: Vitest runs a function returned from `beforeEach` as a cleanup, and the spy is
  // itself a function.
  beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}))
  // Without a response nobody knows whether the bank took the document. The error below carries a
  // response with status 400, which is a definite refusal.
  const lost = new HttpError('No connection')
  const refused = new HttpError('400', {
    response: { url: '', status: 400, headers: new Headers(), body: { messages: ['Счет закрыт'] }, isJson: true },
  })

  test.each([
    ['without an answer isn’t reported as failed', lost, 'onClose', undefined],
    ['by a refusal', refused, 'onError', ['Счет закрыт']],
  ])('%s', async (_, failure, callback, messages) => {
    await run({ request: Promise.reject(failure) })
    // For the lost request `onError` has no last call, so this is `undefined`. The page only gets
    // `onClose`, since it may not report a failure that isn't certain.
    expect(callbacks.onError.mock.lastCall?.[0].messages).toEqual(messages)
    expect(told()).toEqual([callback])
    expect(confirmation().operationInProgress).toBe(false)
  })

  it('for a new code keeps the step', async () => {
    await run({ request: postDocument() })
    // The document is already waiting for its code when the resend fails. That failure only adds a
    // message, and the code can still be typed.
    sandbox.faults.add({ path: 'resendSms', status: 500 })
    confirmSteps.resendSms({ confirmToken: 'any' }, confirmation().params)
    await settled()
    expect(confirmation()).toMatchObject({ visible: true, response: { type: 'sms', messages: [expect.anything()] } })
  })

  // The words depend on how far the document got: a result means that the bank had taken it, while
  // a further step means that the session ended before it was signed.
  test.each([
    [result, 'успел принять'],
    [{ confirm: { confirmType: 'validate', confirmToken: 't' } }, 'раньше, чем вы подписали'],
  ])('because the session ended is shown on the next page', async (answer, words) => {
    let arrive = (_: ConfirmationResponse) => {}
    const request = new Promise<ConfirmationResponse>(resolve => {
      arrive = resolve
    })
    const done = run({ request })
    userActions.userSignOut()
    // Plays the next page starting an operation of its own. The late answer belongs to the former
    // session and may not remove this mark, which is why it is still `true` at the end.
    confirmationActions.checkOperationInProgress()
    arrive(answer)
    await done
    expect(alertText()).toContain(words)
    expect(told()).toEqual(['onClose'])
    expect(confirmation()).toMatchObject({ visible: false, operationInProgress: true })
  })
})
