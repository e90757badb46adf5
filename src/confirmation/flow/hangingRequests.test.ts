/*
 * Pays through the real forms and the sandbox bank while one request hangs for minutes, and checks
 * that letting it go late leaves one paid document. Each case fills the form, sends it and passes
 * the signing step; the hold is installed just before the code goes out, so that earlier requests
 * aren't caught. When the hanging request is the signature itself, the customer is warned and pays
 * anew. When it only guards the draft, the same payment has to finish without it.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import type { SignType } from '@sandbox/customer'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { omniActions, omniActionTypes } from '@/core/omni/omniActions'
import { omniChannel } from '@/core/omni/omniChannel'
import { omniSync } from '@/core/omni/omniSync'
import { dispatch, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import { sendPayment } from '@/payments/page/sendPayment'
import { paymentMyself } from '@/transfers/own/paymentMyself'
import { confirmSteps } from './confirmSteps'

const codes: Readonly<Partial<Record<SignType, string>>> = { sms: '1234', scratchCard: '100001', email: '1234' }
/**
 * The keys of `codes` drive both the cases and the ways the customers may sign: 3 ways times 3
 * paths give 9 cases.
 */
const signTypes = Object.keys(codes) as readonly SignType[]
const bank = '/api/'

let sandbox: Sandbox
const confirmation = () => getState().confirmation
const paid = () => sandbox.bank.documents.list.length
const alertText = () => [getState().popup.text].flat().join(' ')

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  dispatch(omniActions.changeParams({ events: [omniActionTypes.EVENT.STORE_CHANGE] }))
  omniChannel.startListening()
  // The fake clock also runs along with real time, so that short delays pass by themselves while a
  // test can jump over minutes.
  vi.useFakeTimers({ shouldAdvanceTime: true, toFake: ['setTimeout', 'clearTimeout'] })
})
afterEach(() => {
  omniChannel.stopListening()
  vi.useRealTimers()
})

/** Types the customer's draft anew, as after a failure. */
async function fill() {
  const start = startOf(paymentMyself, '')
  await fillPayment(paymentMyself, start, () => true)
  dispatch(omniActions.touch({ path: 'form.PaymentMyselfPage' }, `draft ${Math.random()}`))
  paymentMyself.actions.setFormValues({
    from: 'account-6605',
    to: 'deposit-1520',
    amount: '100',
    amountCurrency: 'RUR',
  })
  // Not awaited, because the caller goes on to answer the signing step.
  void sendPayment(paymentMyself, start, paymentMyself.form.values())
}

async function pass(way: SignType, before?: () => void) {
  const step = () => confirmation().response?.confirm?.confirmType
  await vi.waitFor(() => expect(step()).toBeDefined(), 5000)
  const confirmToken = () => confirmation().response?.confirm?.confirmToken
  if (step() === 'chooseSign') {
    const signId = confirmation().response?.confirm?.signs?.find(({ type }) => type === way)?.id ?? ''
    confirmSteps.confirmSign({ confirmToken: confirmToken(), signId }, confirmation().params)
  }
  await vi.waitFor(() => expect(confirmation().response?.type).toBe(way), 5000)
  // Runs when the code is asked for but not yet sent, so that a hold set here can catch the
  // validation itself.
  before?.()
  confirmSteps.confirmValidate({ confirmToken: confirmToken(), value: codes[way] ?? '' }, confirmation().params)
}

/** Holds the first request to this path until it is let go. A request that was cancelled never arrives. */
function hold(path: string) {
  const online = fetch
  let letGo = () => {}
  const gone = new Promise<void>(resolve => {
    letGo = resolve
  })
  let isMet = false
  vi.stubGlobal('fetch', async (address: string | URL, init: RequestInit = {}) => {
    // Only the first match is held. A second payment gets through on the same path while the first
    // request still hangs.
    if (isMet || !String(address).includes(bank + path)) return online(address, init)
    isMet = true
    // An abort ends the wait too. The real fetch then gets a signal that is already aborted and
    // rejects without sending.
    await Promise.race([gone, new Promise(resolve => init.signal?.addEventListener('abort', resolve))])
    return online(address, init)
  })
  return letGo
}

test.each(
  signTypes.flatMap(way =>
    ['v1/omni/getList', 'v1/omni/setList', 'v1/confirm/validate'].map(path => [path, way] as const),
  ),
)('a request to %s that hangs for minutes pays nothing later (%s)', async (path, way) => {
  for (const customer of sandbox.bank.customers) customer.signTypes = signTypes
  const claim = vi.spyOn(omniSync, 'claim')
  await fill()
  let letGo = () => {}
  await pass(way, () => {
    letGo = hold(path)
  })
  const maySign = path === 'v1/confirm/validate'
  // What only protects the draft holds the payment up for a moment.
  await vi.advanceTimersByTimeAsync(maySign ? 121_000 : 5000)
  // The signature may or may not have arrived, so the customer has to be told of the doubt before
  // a second payment is made.
  if (maySign) {
    await vi.waitFor(() => expect(alertText()).toContain('мы не знаем, принят ли документ'), 5000)
    expect(paid()).toBe(0)
    getState().popup.onSuccess?.(getState().popup)
    await fill()
    await pass(way)
  }
  await vi.waitFor(() => expect(confirmation().params?.status).toBe('processed'), 5000)
  expect(claim).toHaveBeenCalled()
  // Let go only once the payment is processed. If the late request paid as well, the count below
  // would be 2.
  letGo()
  await vi.advanceTimersByTimeAsync(200_000)
  expect(paid()).toBe(1)
})
