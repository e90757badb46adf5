/*
 * Runs the own-accounts payment through `fillPayment` and `sendPayment` against a sandbox bank,
 * with no component rendered. A test opens the form from an address, a shared draft or both, then
 * reads the store to see what was filled in, sent, kept or cleared. Tests that sign a payment need
 * `omniChannel` to be listening before they confirm, and stop it afterwards. The form, the address
 * and the channel are shared module state, so the order of openings within a test matters.
 */
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { recordStep } from '@/platform/browserSteps'
import { navigation } from '@/platform/navigation'
import { paymentMyself } from '@/transfers/own/paymentMyself'
import { fastPaymentActions } from '../embedded/fastPaymentSlice'
import { freeTemplateName } from '../templates/freeTemplateName'
import { isTemplateUnchanged } from '../templates/templateFlows'
import { transferCommonActions } from '../transferCommonActions'
import { fillPayment, startOf } from './fillPayment'
import { selectPaymentEntry } from './pageEntrySlice'
import { refusedPayment } from './refusedPayment'
import { sendPayment } from './sendPayment'

beforeAll(loadAllTexts)

/**
 * Replaced before each test, so read it inside a test and not while a table of cases is being
 * declared.
 */
let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

/**
 * Only fills the form: the router's address stays as it was. A test that checks what happens to
 * the address has to call `navigation.move` first.
 */
const open = (search = '', isWanted = () => true) =>
  fillPayment(paymentMyself, startOf(paymentMyself, search), isWanted)
const entry = () => selectPaymentEntry(getState(), paymentMyself.id)
/**
 * A function, because each opening, change or payment replaces the values. A constant would hold
 * those of an earlier moment.
 */
const values = () => paymentMyself.form.values()
const type = (field: string, value: string) => formActions.change({ form: paymentMyself.form.name, field, value })

/**
 * Template 700002 holds these same values, as the first test checks, so they can't be changed here
 * alone.
 */
const savings = { to: 'deposit-1520', amount: '5000.00', amountCurrency: 'RUR' }

test('a template fills the form, and a change of it can be kept', async () => {
  await open('?templateId=700002')
  expect(values()).toMatchObject({ templateName: 'В копилку', from: 'card-4417', ...savings })
  expect(isTemplateUnchanged(paymentMyself, getState())).toBe(true)
  // Sums are compared by value: "5000" differs from the template's "5000.00" as text, but isn't a
  // change. "5001" is.
  type('amount', '5000')
  expect(isTemplateUnchanged(paymentMyself, getState())).toBe(true)
  type('amount', '5001')
  expect(isTemplateUnchanged(paymentMyself, getState())).toBe(false)

  // The page then tells it and offers to try again, instead of an empty form.
  await expect(open('?templateId=1')).rejects.toThrow('404')
})

// A comma counts as the decimal point, and a third decimal is dropped only if it is zero: "7.500"
// becomes "7.50", while "1.239" would lose money and leaves the field empty. Exponents, signs and
// repeated points are refused as a whole, not read in part.
test.each([
  ['100,5', '100.5'],
  ['7.500', '7.50'],
  ['1.239', ''],
  ['1e3', ''],
  ['-5', ''],
  ['1.000.000', ''],
])('of the sum "%s" in an address the form takes "%s"', async (amount, taken) => {
  await open(`?from=account-6605&to=deposit-1520&amount=${amount}`)
  expect(values().amount).toBe(taken)
})

test('a past operation is filled in again', async () => {
  const past = sandbox.bank.operations.get('1001')?.find(operation => operation.type === 'ACCOUNT')
  await open(`?paymentId=${past?.id}`)
  // The form holds text, so the bank's sum is turned into a string before the two are compared.
  expect(values()).toMatchObject({ from: past?.fromId, to: past?.toId, amount: String(past?.amount) })
  expect(entry().template).toBeNull()
})

/**
 * The key under which the channel shares this form's draft. Writing to it stands for another
 * device, and works only while it matches the key that the page reads.
 */
const shared = 'O.COMMON:::form.PaymentMyselfPage'
const __draft = { '': 'begun elsewhere' }

test('a new payment continues with what was entered on another device', async () => {
  const begun = { from: 'card-4417', ...savings }
  await omniChannel.set(shared, { values: begun, __draft })
  await open()
  expect(values()).toMatchObject(begun)
})

test('an address that names a product begins a new payment, and a step back leads to what was begun there', async () => {
  const begun = { from: 'card-4417', ...savings }
  await omniChannel.set(shared, { values: begun, __draft })
  await open()
  // The address names the same card as the draft, yet the sum must not come back: only a step back
  // restores it.
  await open('?from=card-4417')
  expect(values().amount).toBeFalsy()

  recordStep('POP')
  // The recorded step outlives the test. Registered before the checks, so that a failing one can't
  // leave later openings looking like steps back.
  onTestFinished(() => recordStep('PUSH'))
  await open('?from=card-4417')
  expect(values()).toMatchObject(begun)
  // Still a step back, but the draft was begun with another source, so it doesn't belong to this
  // address.
  await open('?from=account-6605')
  expect(values().amount).toBeFalsy()
})

test('the favourite takes the place of a source that was saved, but not of a chosen one', async () => {
  await apiClient.put('v1/mainproduct', { data: { productId: 'account-6605', entityType: 'account' } })
  // The store learns of the new favourite only by reading the customer again, so this has to come
  // before the first opening.
  await fetchData([dataIds.USER])
  await omniChannel.set(shared, { values: { from: 'card-4417' }, __draft })
  const sources = []
  for (const search of ['', '?templateId=700002', '?from=card-4417', '?to=deposit-1520', '?to=account-6605']) {
    // The openings share one form, so each source is read before the next search replaces it. The
    // draft and the address keep their card, while the template's card gives way to the favourite.
    // The last address pays into the favourite itself, which then can't be the source, and none is
    // chosen.
    await open(search)
    sources.push(values().from)
  }
  expect(sources).toEqual(['card-4417', 'account-6605', 'card-4417', 'account-6605', ''])

  // A transfer between two rouble accounts can't be in dollars.
  const model = { from: 'account-8402', to: 'deposit-1520', amount: '5', currencyIsoCode: 'USD' }
  const saved = await transferCommonActions.saveReqsTemplate({
    pageId: paymentMyself.id,
    data: { name: 'Отпуск', model },
  })
  // Unlike template 700002, this one keeps its own source although the favourite is another
  // account.
  await open(`?templateId=${saved?.templateId}`)
  expect(values()).toMatchObject({ from: 'account-8402', amountCurrency: 'USD' })
})

test('an address that has changed meanwhile fills nothing in', async () => {
  expect(await open('?templateId=700002', () => false)).toBe(false)
  expect(values().to).toBeFalsy()
})

test('two taps send one payment, which nothing offers again once the bank has it', async () => {
  omniChannel.startListening()
  await omniChannel.set(shared, { values: { from: 'account-6605', ...savings, amount: '100.5' }, __draft })
  await open()
  const { fetchCommission } = paymentMyself.actions
  fetchCommission.request()
  // No page is there to ask for the fee, so the test puts it into the record. On sending, `build`
  // reads it from there, and equal limits of "0.00" become the single amount checked below.
  fetchCommission.success({ minAmount: '0.00', maxAmount: '0.00' })
  // The spy still passes calls on, so the sandbox answers as usual.
  const sent = vi.spyOn(globalThis, 'fetch')
  const send = () => sendPayment(paymentMyself, startOf(paymentMyself, ''), values())
  // Not awaited: the promise ends only when the page may be used again, and the second tap has to
  // come before that.
  void send()
  void send()
  await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
  // The question for the fee goes to the same path with "/commission" after it, so matching the
  // end of the address leaves it out.
  const payments = sent.mock.calls.filter(([address]) => String(address).endsWith('v1/transfers/account'))
  // The bank takes no other fee than the customer has seen.
  expect(payments.map(([, init]) => JSON.parse(String(init?.body)).commission)).toEqual([{ amount: '0.00' }])

  const { params, response } = getState().confirmation
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
  await vi.waitFor(() => expect(values()).toMatchObject({ from: '', to: '', amount: '' }))
  // The response is still the request for a code, which shows that the form was cleared on
  // signing, before the bank's result arrived.
  expect(getState().confirmation.response).toMatchObject({ type: 'sms' })
  await vi.waitFor(() => expect(getState().confirmation.response?.result).toBe(true))
  const account = sandbox.bank.productsOf('1001').accounts.find(({ id }) => id === 'account-6605')
  // A second payment of 100.50 would have left 213065.15.
  expect(account?.rest).toBe('213165.65')
  await open()
  expect(values()).toMatchObject({ to: '', amount: '' })
  omniChannel.stopListening()
})

// Both cases fill the form from the same address. With an embedding the start is of the embedded
// type, for which `forget` leaves the address alone, since it belongs to the surrounding page.
test.each([
  ['the address that filled it', undefined, ''],
  [
    'not the address of the page around it',
    { sourceId: 'account-6605' },
    '?from=account-6605&to=deposit-1520&amount=100',
  ],
])('a payment takes with it %s', async (_, embedding, left) => {
  const search = '?from=account-6605&to=deposit-1520&amount=100'
  navigation.move(`/paymentMyself${search}`)
  await open(search)
  void sendPayment(paymentMyself, startOf(paymentMyself, search, embedding), values())
  omniChannel.startListening()
  await signByCode()
  await vi.waitFor(() => expect(values().amount).toBeFalsy())
  await vi.waitFor(() => expect(getState().routing.location.search).toBe(left))
  omniChannel.stopListening()
})

test('what an address has filled in is gone once nobody knows whether it was paid', async () => {
  const search = '?from=account-6605&to=deposit-1520&amount=100'
  navigation.move(`/paymentMyself${search}`)
  await open(search)
  // A 502 leaves open whether the bank has the payment, so `onDoubt` runs instead of `onError`,
  // and clears the form although nothing was signed.
  sandbox.faults.add({ path: 'v1/transfers/account', status: 502, times: 1, afterwards: true })
  void sendPayment(paymentMyself, startOf(paymentMyself, search), values())
  await vi.waitFor(() => expect(getState().routing.location.search).toBe(''))
  // Needs no waiting of its own: `forget` clears the form before it drops the query.
  expect(values().amount).toBeFalsy()
})

test('an embedded page closes its dialog when the confirmation starts, and tells it of the success', async () => {
  const search = '?from=account-6605&to=deposit-1520&amount=100'
  navigation.move(`/paymentMyself${search}`)
  await open(search)
  omniChannel.startListening()
  fastPaymentActions.setSource({ id: 'account-6605' })
  fastPaymentActions.showDialog()
  void sendPayment(paymentMyself, startOf(paymentMyself, '', { sourceId: 'account-6605' }), values())
  await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
  // The start closes only the dialog. The source stays until `onSuccess` reports the payment.
  expect(getState().fastPayment).toMatchObject({ dialog: { visible: false }, source: { id: 'account-6605' } })

  const { params, response } = getState().confirmation
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
  await vi.waitFor(() => expect(getState().confirmation.response?.result).toBe(true))
  // Called by hand, in place of the confirmation's screen.
  await getState().confirmation.params?.onSuccess?.(getState().confirmation.response ?? {})
  expect(getState().fastPayment.source).toBeNull()
  omniChannel.stopListening()
})

test('a template that was saved on the page becomes the page’s template', async () => {
  await open('?from=account-6605&to=deposit-1520&amount=100')
  const data = { name: 'Себе', model: paymentMyself.getTemplateData?.(values(), getState()) ?? {} }
  const saved = await transferCommonActions.saveTemplate({ pageId: paymentMyself.id, data })
  expect(entry()).toMatchObject({ saveTemplateId: saved?.templateId, template: { name: 'Себе' } })
  expect(values().templateName).toBe('Себе')
  expect(isTemplateUnchanged(paymentMyself, getState())).toBe(true)
  expect(await transferCommonActions.saveTemplate({ pageId: 'PAYMENT.FPS_QR_PAGE', data })).toBeUndefined()

  // "Себе" was taken by the template saved above, so it gets a number, while an unused name comes
  // back as it is.
  expect([await freeTemplateName('Себе'), await freeTemplateName('Другу')]).toEqual(['Себе 2', 'Другу'])

  // The result doesn't offer to make the same one again.
  void sendPayment(paymentMyself, startOf(paymentMyself, ''), values())
  // The start names no template, so this comes from what the page's entry remembers of the saving.
  // With it set, `sendPayment` leaves out `onSaveTemplate`.
  await vi.waitFor(() => expect(getState().confirmation.params).toMatchObject({ hasTemplate: true }))
})

test('a refused payment stays on this device after a reload, until it is changed', async () => {
  await omniChannel.set(shared, { values: { from: 'account-6605', ...savings }, __draft })
  await open()
  // The refusal is in the body of a successful answer, so it reaches `onError` as a definite no,
  // and the payment may be kept.
  sandbox.faults.add({ path: 'v1/transfers/account', status: 200, body: '{"result":false,"messages":["Не сегодня"]}' })
  await sendPayment(paymentMyself, startOf(paymentMyself, ''), values())
  const reload = () => {
    // Emptying the form stands for the reload, so whatever the next opening shows was kept outside
    // it.
    paymentMyself.form.reset()
    return open()
  }
  await reload()
  expect(values()).toMatchObject({ from: 'account-6605', ...savings })
  // Once the device's copy is gone the form stays empty, which shows that the shared draft no
  // longer holds the payment either.
  refusedPayment.forget(paymentMyself.form)
  await reload()
  expect(values().amount).toBeFalsy()
})
