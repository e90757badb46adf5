/*
 * Tests transfers, payments to a shop, the presets of the application and the service lock against
 * a sandbox bank and the app's own store. The helper open fills a page as a visit would and
 * returns a function that sends it, while lookUp asks for a recipient and waits for the outcome.
 * Between such steps the tests compare document(), the payload made from the form and the store,
 * to see what a change has kept or dropped.
 */
import { fpsCodes } from '@sandbox/fps/demoCodes'
import { signInAtSandbox } from '@test/signedIn'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { UnsentError } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { validate } from '@/forms/validation/validate'
import { loadAllTexts } from '@/i18n/dictionary'
import { isFPSRequestAgreed } from '@/payments/fpsConsent/fpsAgreement'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { sendPayment } from '@/payments/page/sendPayment'
import { qrPaymentService } from '@/payments/qr/qrPaymentService'
import { transferCommonActions } from '@/payments/transferCommonActions'
import { popupService } from '@/platform/dialogs/popupService'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { navigation } from '@/platform/navigation'
import { fpsProductSelectors } from '@/products/fpsProductSelectors'
import { presetValues } from './application/fpsServiceApplication'
import { isFpsEntranceLocked, isFpsPageLocked } from './fpsServiceLock'
import { paymentFpsLink, paymentFpsQr } from './qr/paymentFpsQr'
import { paymentFps } from './transfer/paymentFps'
import { fpsForm, paymentFpsActions } from './transfer/paymentFpsSlice'
import { recipientAsker } from './transfer/recipientLookup'

beforeAll(loadAllTexts)
let sandbox: Awaited<ReturnType<typeof signInAtSandbox>>
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  // An empty function takes its place, so a test can check where the customer would be sent
  // without leaving the page.
  vi.spyOn(navigation, 'move').mockImplementation(() => {})
})
// Also removes the spies that single tests set on apiClient and popupService.
afterEach(() => vi.restoreAllMocks())

/**
 * The returned function reads the form when it is called, not when the page opens, so a test can
 * change fields in between.
 */
async function open(search = '', page: PaymentPage = paymentFps) {
  const start = startOf(page, search)
  await fillPayment(page, start, () => true)
  return () => void sendPayment(page, start, page.form.values())
}
const document = () => paymentFps.getPaymentData(fpsForm.values(), getState())
const isBusy = () => paymentFps.isBusy?.(getState())
const until = (test: () => unknown) => vi.waitUntil(test, 5000)
/**
 * The form holds the formatted number and the lookup takes bare digits: type('04') enters +7 (900)
 * 555-01-04, and lookUp('04') asks for 9005550104.
 */
const type = (number: string) => fpsForm.change('phoneNumber', `+7 (900) 555-01-${number}`)
async function lookUp(number: string, isUsual = true) {
  recipientAsker(isUsual).ask(`90055501${number}`)
  // A visible popup ends the wait too, since a lookup can end in a message or a question instead
  // of a recipient.
  await until(() => !isBusy() || getState().popup.isVisible)
}
const noRecipient = { awId: null, bankRecipientId: '', recipientName: undefined }

test.each([
  ['typed', () => type('05')],
  [
    'of a trusted recipient',
    () => transferCommonActions.setTrustedRecipient(paymentFps.id, { id: '1', number: '9005550105' }),
  ],
])('a number that is %s drops the former recipient at once, and waits for its own', async (_, change) => {
  await open()
  type('04')
  await lookUp('04')
  expect(document()).toMatchObject({
    awId: expect.any(String),
    bankRecipientId: '100000000102',
    recipientName: 'Мария Львовна З.',
  })
  change()
  // Checked without waiting. If the former recipient outlived the change even briefly, the payload
  // would join the new number with somebody else's bank.
  expect(document()).toMatchObject({ ...noRecipient, phoneNumber: '9005550105' })
  expect(isBusy()).toBe(true)
})

test.each([
  ['?templateId=700006', '42', '1500.00'],
  ['?paymentId=230001', '04', '2300.00'],
])('%s keeps its bank until its number is changed', async (search, number, amount) => {
  await open(search)
  // The bank is already there after opening, before this test has asked for a recipient.
  expect(document()).toMatchObject({ amount, from: 'card-4417', bankRecipientId: expect.stringMatching(/^\d{12}$/) })
  // Stands for a bank that the customer picks. The lookup has to bring an awId and leave this bank
  // alone, and a new number then clears both.
  paymentFpsActions.setFormValues({ fpsBank: '100000000105' })
  await lookUp(number, false)
  expect(document()).toMatchObject({ bankRecipientId: '100000000105', awId: expect.any(String) })
  type('05')
  expect(document()).toMatchObject(noRecipient)
})

test.each([
  [true, ''],
  [false, '+7 (900) 555-01-00'],
])('an unknown number on a usual page (%s) leaves "%s"', async (isUsual, left) => {
  await open()
  type('00')
  await lookUp('00', isUsual)
  const { popup } = getState()
  expect(popup.isVisible).toBe(isUsual)
  popupActions.closePopup(popup.id ?? '')
  // Nothing renders the popup here, so its callback is called by hand. The popup was read before
  // it was closed, which keeps the callback at hand; where none was shown, the optional call does
  // nothing.
  popup.onSuccess?.(popup)
  await vi.waitFor(() => expect(fpsForm.values().phoneNumber).toBe(left))
})

test("a failed lookup is told in the bank's words, and one that has succeeded is not made again", async () => {
  await open()
  type('04')
  await lookUp('04')
  // Added only after the first lookup has succeeded, so the fault can meet just the requests that
  // come later.
  sandbox.faults.add({ path: 'v1/transfers/fps/checkDefaultBank', status: 429, body: '{"messages":["Подождите"]}' })
  // Fake timers cover this one call. A lookup that was about to start would leave a timer pending,
  // so a count of 0 shows that the known number isn't asked for again.
  vi.useFakeTimers()
  recipientAsker(true).ask('9005550104')
  const asked = vi.getTimerCount()
  vi.useRealTimers()
  expect(asked).toBe(0)
  type('05')
  await lookUp('05')
  expect(getState().popup.text).toBe('Подождите')
})

test('what was typed is there at the next visit, also after a template and a shop', async () => {
  await open()
  type('04')
  paymentFpsActions.setFormValues({ fpsBank: '100000000105', amountFrom: '710', description: 'за чай' })
  // Taken before the visits to the template and the shop. The last check uses toEqual, so the
  // whole payload has to return, not only the fields typed here.
  const begun = document()
  await open('?templateId=700006')
  await open('?fromQR=true', paymentFpsQr)
  expect(document()).not.toMatchObject({ amount: '710' })
  await open()
  expect(document()).toEqual(begun)
})

test('a client of the bank is offered the transfer within it', async () => {
  vi.spyOn(popupService, 'askYesOrNo').mockResolvedValue(true)
  await open()
  type('02')
  await lookUp('02')
  // The bank stays empty because this transfer isn't continued here: the number is handed to the
  // payment by phone, and the customer is sent there.
  expect(document()).toMatchObject({ bankRecipientId: '' })
  expect(getState().payments.paymentPhone.predefinedValues?.phoneNumber).toBe('+7 (900) 555-01-02')
  expect(navigation.move).toHaveBeenCalledWith('/paymentPhone')
})

// Each row is laid over a filled template, so only the changed field can be wrong. An amount of
// 150000 passes and 150000.01 doesn't. A description of 140 letters passes even with a space at
// each end, so those aren't counted, while 141 letters or spaces alone fail.
test.each([
  [{ amountFrom: '150000' }, []],
  [{ amountFrom: '150000.01' }, ['amountFrom']],
  [{ description: ` ${'я'.repeat(140)} ` }, []],
  [{ description: 'я'.repeat(141) }, ['description']],
  [{ description: '  ' }, ['description']],
  [{ phoneNumber: '+7 (900) 555-01-0' }, ['phoneNumber']],
])('of %j are wrong: %j', async (typed, wrong) => {
  await open('?templateId=700006')
  const values = { ...fpsForm.values(), ...typed }
  expect(Object.keys(validate(paymentFps.getRules?.(values, getState()) ?? [], values))).toEqual(wrong)
})

test('the first transfer carries the consent, also when the tags fail, and links its source', async () => {
  const pay = await open('?templateId=700006')
  paymentFpsActions.setFormValues({ fpsAgreement: true })
  // Fails one request only. The payment still has to reach its confirmation.
  const tags = vi.spyOn(apiClient, 'put').mockRejectedValueOnce(new Error('No answer'))
  pay()
  // A second tap right after the first must not send again, which the single request for tags
  // proves below.
  pay()
  const { confirmToken } = await vi.waitUntil(() => getState().confirmation.response?.confirm, 5000)
  expect(tags.mock.calls.filter(([path]) => path === 'v1/fa/tags')).toHaveLength(1)
  const { params = {} } = getState().confirmation
  await apiClient.post('v1/confirm/validate', { data: { confirmToken, value: '1234' } })
  await until(() => sandbox.bank.documents.list[0]?.status === 'processed')
  // Called by hand once the sandbox has processed the document. It makes the app fetch the
  // consent, after which the store shows the agreement and the linked product.
  params.onOmniFinished?.()
  await until(() => isFPSRequestAgreed(getState()) && fpsProductSelectors.fpsLinkedProduct(getState()))
  expect(document()).toMatchObject({ fpsAgreement: null })
  const linked = { productId: 'card-4417', phoneNumber: '9005550101' }
  // The first product isn't accepted, so both values come from the linked card. The second is
  // accepted, but its phone isn't, and the phone is left out.
  expect(presetValues(new URLSearchParams('productId=account-8402'), getState())).toEqual(linked)
  expect(presetValues(new URLSearchParams('productId=account-6605&phoneNumber=1'), getState())).toEqual({
    productId: 'account-6605',
  })
})

test('where the bank takes no applications, the transfer goes out without a consent', async () => {
  Object.assign(sandbox.bank.configs.fpsServiceApplication ?? {}, { allowApplication: false })
  // Forced, so that the store takes the changed configuration even if it holds one already.
  await fetchData([{ id: dataIds.CONFIGS, forced: true }])
  const pay = await open('?templateId=700006')
  expect(document()).toMatchObject({ fpsAgreement: undefined })
  pay()
  const { confirmToken } = await vi.waitUntil(() => getState().confirmation.response?.confirm, 5000)
  await apiClient.post('v1/confirm/validate', { data: { confirmToken, value: '1234' } })
  await until(() => sandbox.bank.documents.list[0]?.status === 'processed')
})

test('a refused transfer keeps its number and asks for its recipient again, one that never left the phone keeps both', () => {
  const phoneNumber = '+7 (900) 555-01-04'
  paymentFpsActions.setFormValues({ phoneNumber })
  paymentFpsActions.setCustomerBank({ awId: '7' })
  const { onError } = paymentFps.getConfirmation?.(fpsForm.values(), startOf(paymentFps, '')) ?? {}
  const kept = () => [fpsForm.values().phoneNumber, getState().payments.paymentFPS.awId]
  // The unsent failure has to come first: the refusal after it clears awId, and then there would
  // be nothing left to keep.
  onError?.(new UnsentError())
  expect(kept()).toEqual([phoneNumber, '7'])
  onError?.({})
  expect(kept()).toEqual([phoneNumber, null])
})

test('a payment to a shop can be sent again after a cancel, and leads to the history if nobody knows its outcome', async () => {
  await qrPaymentService.openLink(fpsCodes['Кофейня, 450 ₽: платится один раз'])
  const pay = await open('?isCustomUrl=true', paymentFpsLink)
  paymentFpsActions.setFormValues({ from: 'card-4417', fpsAgreement: true })
  expect(paymentFpsLink.getPaymentData(fpsForm.values(), getState())).toMatchObject({ amount: '450.00', byLink: true })
  pay()
  await until(() => getState().confirmation.visible)
  // Giving up at the confirmation must leave the amount and the link in the payload, or the second
  // pay() would have nothing to send.
  confirmSteps.giveUp(getState().confirmation.params)
  expect(paymentFpsLink.getPaymentData(fpsForm.values(), getState())).toMatchObject({ amount: '450.00', byLink: true })

  // A 502 doesn't tell whether the payment went through. The customer is led to the history, and
  // the data of the shop is cleared.
  sandbox.faults.add({ path: paymentFpsLink.path, status: 502 })
  pay()
  await until(() => getState().routing.location.pathname === '/operations')
  expect(getState().paymentSingleQr).toEqual({})
  expect(document()).toMatchObject({ amount: undefined, qrCode: undefined })
})

test('the lock is asked for once on the way in, and without an answer it keeps the customer out', async () => {
  await open()
  // Set after the page has opened, so requests made by opening it aren't counted.
  const get = vi.spyOn(apiClient, 'get')
  expect(await isFpsEntranceLocked()).toBe(false)
  // The entrance has just let the customer in, so this check uses up that pass and asks nothing:
  // two calls, one request.
  expect(await isFpsPageLocked()).toBe(false)
  expect(get).toHaveBeenCalledOnce()

  // The pass is gone by now, so the page asks the bank itself. The failed request counts as a lock
  // and brings up the alert.
  get.mockRejectedValueOnce(new Error('No answer'))
  expect(await isFpsPageLocked()).toBe(true)
  expect(getState().popup.isVisible).toBe(true)
})
