/*
 * Checks what becomes of a payment draft while its document is sent and signed: whether other
 * devices are offered it, whether the form keeps its values and whether the customer is told of a
 * failure. The setup signs in, turns synchronization on and waits until the draft has reached the
 * sandbox bank. Each test then sends through `sendDocument` with an answer of its own and reads
 * the result from the customer's shared values at the bank, the form or the confirmation state.
 * Claims on a draft live in the same shared values, so a test can also play another device by
 * writing one.
 */
import { endSession, openSession } from '@sandbox/bank'
import type { Sandbox } from '@sandbox/createSandbox'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, it, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { toKey } from '@/core/omni/keys'
import { omniActions } from '@/core/omni/omniActions'
import { omniStateSync } from '@/core/omni/omniStateSync'
import { omniSync } from '@/core/omni/omniSync'
import { userActions } from '@/core/session/appSlice'
import { appStore, dispatch, getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { paymentMyselfForm } from '@/transfers/own/paymentMyselfSlice'
import type { ConfirmationResponse } from '../records'
import { sendDocument } from '../sendDocument'
import { confirmSteps } from './confirmSteps'

const form = 'PaymentMyselfPage'
const { draft } = paymentMyselfForm
const prefix = toKey('O.COMMON:::')
let sandbox: Sandbox
/** The amount that another device or the next session would show. */
function offered() {
  const shared = sandbox.bank.storeOf('1001').values
  // A draft counts as claimed when its id stands in any `signing.` entry, and other devices then
  // don't offer it. Without a claim the saved form decides; a missing one parses to `null` and
  // gives `undefined` as well.
  const isClaimed = [...shared].some(([key, text]) => key.startsWith(`${prefix}signing.`) && text.includes('draft-1'))
  return isClaimed ? undefined : JSON.parse(shared.get(`${prefix}form.${form}`) ?? 'null')?.values?.amount
}

const order = (send: () => Promise<ConfirmationResponse>) =>
  void sendDocument({ form: paymentMyselfForm, build: () => ({}), send })

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  omniStateSync(appStore)
  const omni = { dataSynchronizationType: ['StoreChange'], dataSynchronizationInterval: 60 }
  updateData(dataIds.CONFIGS, { omni })
  await omniSync.init()
  await omniSync.syncSession()
  formActions.initialize({ form, values: { amount: '' } })
  // This id ties the form to its claims: `offered` and the test with another device look for
  // `draft-1`.
  dispatch(omniActions.touch(draft, 'draft-1'))
  formActions.change({ form, field: 'amount', value: '100' })
  dispatch(omniActions.hurry())
  // Each test starts with a draft that the bank already has. A later `undefined` then means that
  // it was hidden or removed, not that it is still on its way.
  await vi.waitFor(() => expect(offered()).toBe('100'))
})
afterEach(() => {
  omniSync.disable()
  userActions.userSignOut()
})

/**
 * An error with a response is a refusal the bank has given, whereas `new HttpError('lost')` leaves
 * open whether it signed.
 */
const answered = (status: number) =>
  new HttpError('', { response: { url: '', status, headers: new Headers(), body: { result: false }, isJson: true } })
const asksForCode = { confirm: { confirmType: 'validate', confirmToken: '1' }, type: 'sms' }

// The last column is what other devices are offered in the end. Only a document that still waits
// for its signature comes back to them; a refused one stays on this device, and a signed or
// doubtful one is offered to nobody.
test.each<[name: string, answer: () => Promise<ConfirmationResponse>, offered: string | undefined]>([
  ['has yet to be signed', async () => asksForCode, '100'],
  ['was refused', async () => ({ result: false, messages: ['Нет средств'] }), undefined],
  ['was refused by an error', () => Promise.reject(answered(400)), undefined],
  ['is signed', async () => ({ result: true, docId: '7' }), undefined],
  ['may be signed', () => Promise.reject(new HttpError('lost')), undefined],
])('other devices don’t show a document while it is sent; then it %s', async (_, answer, later) => {
  const onTheWay: unknown[] = []
  order(() => {
    // Read inside `send`, at the moment the document leaves. A claim made any later would let a
    // second device send the same draft.
    onTheWay.push(offered())
    return answer()
  })
  await vi.waitFor(() => expect(onTheWay).toEqual([undefined]))
  await vi.waitFor(() => expect(getState().confirmation.operationInProgress).toBe(false))
  await vi.waitFor(() => expect(offered()).toBe(later))
})

/**
 * The unused parameter lets a row cause something first: in `refused(loseLine())` the argument is
 * evaluated before the refusal is returned.
 */
const refused = async (_?: unknown) => ({ result: false, messages: ['Попробуйте позже'] })
const lost = () => Promise.reject(new HttpError('lost'))

const loseLine = () => dispatchEvent(new Event('offline'))

// A refusal counts as a failure only if it came at once and over an unbroken line. Otherwise an
// earlier copy of the request may have been signed, so `onError` must stay silent. The huge clock
// value makes the answer look late.
test.each([
  ['at once', 'fails', [refused]],
  ['over a broken line', 'is in doubt', [() => refused(loseLine())]],
  ['late', 'is in doubt', [() => refused(vi.spyOn(performance, 'now').mockReturnValue(Number.MAX_VALUE))]],
  ['after a try without an answer', 'is in doubt', [lost, refused]],
])('a document whose step is refused %s %s', async (_, outcome, tries) => {
  const onError = vi.fn()
  const order = { form: paymentMyselfForm, isStep: true, build: () => ({}), onError }
  // The tries run one after another on the same draft, so that the last row's refusal is judged
  // with the lost try before it in mind.
  for (const send of tries) await sendDocument({ ...order, send })
  expect(onError).toHaveBeenCalledTimes(outcome === 'fails' ? 1 : 0)
})

// The last column is the amount left in the form. A refusal keeps it, even a doubtful one at a
// step, but a document that is or may be signed empties the form, so that it can't be sent twice.
test.each<[outcome: string, send: () => Promise<ConfirmationResponse>, isStep: boolean, left: string]>([
  ['refused again', refused, false, '100'],
  ['refused at a step that may have been repeated', () => refused(loseLine()), true, '100'],
  ['perhaps signed', lost, false, ''],
  ['signed', async () => ({ result: true, docId: '7' }), false, ''],
])('a document that was refused once and then is %s leaves in its form', async (_, send, isStep, left) => {
  const form = paymentMyselfForm
  // The first refusal detaches the draft and leaves the form filled. The second sending has to
  // work from that state.
  await sendDocument({ form, build: () => ({}), send: refused })
  expect(form.values().amount).toBe('100')
  void sendDocument({ form, isStep, build: () => ({}), send })
  await vi.waitFor(() => expect(getState().confirmation.operationInProgress).toBe(false))
  expect(form.values().amount).toBe(left)
})

it.each([200, 400, 403, 500])('a lock at the code with the status %i signs the customer out', async status => {
  order(async () => asksForCode)
  await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
  expect(getState().app.userIsAuthorized).toBe(true)
  // The lock is read from the body whatever the status is, so 200 must sign the customer out just
  // as 500 does.
  const body = JSON.stringify({ result: false, userLocked: true, messages: ['Вход заблокирован'] })
  sandbox.faults.add({ path: 'confirm/validate', status, body })
  confirmSteps.confirmSms({ confirmToken: '1', value: '1234' }, getState().confirmation.params)
  await vi.waitFor(() => expect(getState().app.userIsAuthorized).toBeFalsy())
})

it('a code that was typed without a connection can be typed again', async () => {
  order(async () => asksForCode)
  await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
  // The draft has to be back at the bank before the connection goes, because nothing can leave
  // once `fetch` is replaced.
  await vi.waitFor(() => expect(offered()).toBe('100'))
  const online = fetch
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  confirmSteps.confirmSms({ confirmToken: '1', value: '1234' }, getState().confirmation.params)
  await vi.waitFor(() =>
    expect(getState().confirmation.response?.messages).toEqual([expect.stringContaining('Нет связи')]),
  )
  vi.stubGlobal('fetch', online)
  // The code never left, so nothing can have been signed: the step stays open with its token and
  // the draft stays on offer.
  expect(getState().confirmation).toMatchObject({ visible: true, response: asksForCode })
  expect(offered()).toBe('100')
})

it('a code is not accepted for a document that another device has signed', async () => {
  const send = vi.fn(async () => asksForCode)
  order(send)
  await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
  await vi.waitFor(() => expect(offered()).toBe('100'))
  // Written as another device would claim the draft. The form here is emptied once the news
  // arrives, and that is the sign to go on.
  sandbox.bank.storeOf('1001').set(`${prefix}signing.3`, JSON.stringify({ 'draft-1': 'another device' }))
  await vi.waitFor(() => expect(getState().form[form]).toMatchObject({ values: { amount: '' } }))
  const requests = vi.spyOn(sandbox.app, 'fetch')
  confirmSteps.confirmSms({ confirmToken: '1', value: '1234' }, getState().confirmation.params)
  await vi.waitFor(() => expect(getState().confirmation.visible).toBe(false))
  // The dialog must close without any confirmation request, or the same payment could be signed on
  // both devices.
  expect(requests.mock.calls.filter(([request]) => String(request.url).includes('v1/confirm'))).toEqual([])
})

test.each(['setList', 'getList'])(
  'a document whose session ends at its %s, before it has left, is there in the next one',
  async path => {
    const online = fetch
    vi.stubGlobal('fetch', (address: string | URL, init: RequestInit) => {
      // The sessions end just before the request goes through, so that this very request is the
      // one to find its session gone.
      if (String(address).endsWith(path))
        for (const one of sandbox.bank.sessions.values()) endSession(sandbox.bank, one)
      return online(address, init)
    })
    const send = vi.fn(async () => asksForCode)
    order(send)
    await vi.waitFor(() => expect(getState().popup.isVisible).toBe(true))
    vi.stubGlobal('fetch', online)
    // The draft is claimed before the document is sent. If the session ends during the claim, the
    // document must not leave at all.
    expect(send).not.toHaveBeenCalled()
    // Signing out drops the form's state altogether, so the amount is `undefined` and not an empty
    // string.
    expect(paymentMyselfForm.values().amount).toBeUndefined()

    apiClient.setToken(openSession(sandbox.bank, '1001').token)
    userActions.authorizeSuccess()
    await omniSync.init()
    await omniSync.syncSession()
    // The amount can only have come back from the bank. That it is also on offer shows that the
    // interrupted claim doesn't keep the draft hidden.
    expect([paymentMyselfForm.values().amount, offered()]).toEqual(['100', '100'])
  },
)
