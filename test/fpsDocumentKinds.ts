/*
 * Lists kinds of payments and service requests, most of them around SBP, as records that a test
 * can run without knowing the page behind them. The `fill` of a kind prepares the document at the
 * sandbox and resolves to a function that sends it. Payments get theirs from `payment`, which
 * works through the form of a page, while `request` wraps service requests that call their actions
 * directly. Keeping preparation apart from sending lets a test send one prepared document twice,
 * or put a fault between the two steps. `settings` is spread into the exported list, so its place
 * there decides the order of the kinds.
 */
import { fpsCodes } from '@sandbox/fps/demoCodes'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { fpsAccountActions } from '@/fps/account/fpsAccountActions'
import { fpsRequestForm, sendServiceApplication } from '@/fps/application/fpsServiceApplication'
import { sendPullConsent } from '@/fps/pull/pullConsent'
import { pullCredit } from '@/fps/pull/pullCredit'
import { answerRequest, debitForm } from '@/fps/pull/pullDebit'
import { paymentFpsQr } from '@/fps/qr/paymentFpsQr'
import { unlinkFromFpsPay } from '@/fps/sbpay/fpsPayLinks'
import { fpsSubscriptionActions } from '@/fps/subscriptions/fpsSubscriptionActions'
import { subscribe, subscribeForm } from '@/fps/subscriptions/subscribe'
import { paymentFps } from '@/fps/transfer/paymentFps'
import { recallFps } from '@/history/recall/recallFps'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { sendPayment } from '@/payments/page/sendPayment'
import { qrPaymentActions } from '@/payments/qr/qrPaymentSlice'
import { recognised } from '@/payments/qr/recognition'
import { paymentPhone } from '@/transfers/phone/paymentPhone'
import type { DocumentKind } from './documentKinds'

/**
 * The common start of the form values. The `values` of a kind are spread after these and win where
 * a name is in both.
 */
const typed = { from: 'account-6605', amountFrom: '100', fpsAgreement: true }

function payment(name: string, page: PaymentPage, values: object, code?: string): DocumentKind {
  const start = startOf(page, code ? '?fromQR=true' : '')
  async function open() {
    // The recognised code has to be in the store before the page is filled, because `start`
    // already says that the payment comes from a QR code.
    if (code) qrPaymentActions.saveData(recognised(await apiClient.post('v1/qr/recognize', { data: { rawQR: code } })))
    await fillPayment(page, start, () => true)
    // Set after `fillPayment`, so that what the page fills in by itself can't replace the typed
    // values.
    page.actions.setFormValues({ ...typed, ...values })
    return page
  }
  const fill = async () => {
    await open()
    // The form is read at the moment of sending and not when it was filled, so a change made in
    // between goes into the document.
    return () => sendPayment(page, start, page.form.values())
  }
  // A kind with a code gets no `open`: spreading `false` adds no property at all.
  return { name, form: page.form, path: page.path, place: 'историю операций', fill, ...(!code && { open }) }
}

/**
 * A request without a form keeps `form` as null, and callers must then skip whatever looks at
 * typed values.
 */
const request = (
  name: string,
  path: string,
  fill: DocumentKind['fill'],
  form: DocumentKind['form'] = null,
): DocumentKind => ({
  name,
  form,
  path,
  place: 'историю обслуживания',
  fill,
})

const productId = 'account-6605'
const ownNumber = { phoneNumber: '9005550101', productId }

/** A link to SBPay brings the consent without a signed document. */
const join = (tokenIntentId: string) =>
  apiClient.post('v1/fps/pay/link', { data: { product: productId, tokenIntentId, fpsAgreement: true } })

/**
 * Loads the customer's services before the subscriptions and then picks one by its place, counted
 * from 0. If the list is shorter than that, the result is a record with an empty id and not
 * undefined, so the actions still get an object.
 */
async function subscriptionAt(place: number) {
  await fetchData([dataIds.USER_SERVICES])
  await fetchData([dataIds.FPS_SUBSCRIPTIONS])
  return selectData(dataIds.FPS_SUBSCRIPTIONS)(getState())[place] ?? { id: '' }
}

const application = 'v1/fps/subscription/application'

const settings: readonly DocumentKind[] = [
  request('the default bank in SBP', 'v1/transfers/fps/account', async () => {
    // The consent has to exist before the sending function is handed out. The two kinds that join
    // use different tokens, 'first' and 'second'.
    await join('first')
    return () => fpsAccountActions.startConfirmation(ownNumber)
  }),
  request('the removal of the default bank in SBP', 'v1/transfers/fps/account', async () => {
    await join('second')
    // The action is handed over uncalled: it is itself the function that sends.
    return fpsAccountActions.unlinkConfirmation
  }),
  request(
    'the receiving account in SBP',
    'v1/fpsAccountApiE',
    async () => () => fpsAccountActions.setReceivingAccount({ productId }),
  ),
  request(
    'a consent to pulls in SBP',
    'v1/fps/me2meapp',
    async () => () => sendPullConsent({ agreed: true, source: productId, banks: ['100000000102'] }),
  ),
  request(
    'unlinking from SBPay',
    'v1/fps/pay/unlink',
    async () => () => unlinkFromFpsPay({ linkId: 'link-account-2290', accountNumber: '40817810000000002290' }),
  ),
  request(
    'a new subscription in SBP',
    application,
    async () => {
      const data = { rawQR: fpsCodes['Новая подписка: бассейн'] }
      // Recognised while filling, so two taps subscribe with the same code and don't ask the bank
      // for it again.
      const code = recognised(await apiClient.post('v1/qr/recognize', { data }))
      return () => subscribe(code, { productId, subscriptionName: 'Бассейн', fpsAgreement: true })
    },
    subscribeForm,
  ),
  request('a changed subscription in SBP', application, async () => {
    const record = await subscriptionAt(0)
    return () => fpsSubscriptionActions.change(record, { productId })
  }),
  request('the end of a subscription in SBP', application, async () => {
    // Place 1, while the changed subscription is at place 0, so the two kinds don't work on the
    // same record.
    const record = await subscriptionAt(1)
    return () => fpsSubscriptionActions.unsubscribe(record)
  }),
]

export const fpsDocumentKinds: readonly DocumentKind[] = [
  payment('a transfer to a client by his phone', paymentPhone, { phoneNumber: '+7 (900) 555-01-02' }),
  payment('a transfer through SBP', paymentFps, { phoneNumber: '+7 (900) 555-01-04', fpsBank: '100000000102' }),
  payment('a payment to a shop', paymentFpsQr, {}, fpsCodes['Цветы, без суммы']),
  payment('a pull from another bank in SBP', pullCredit, {
    toNumber: productId,
    bankSenderId: '100000000102',
    amount: '100',
  }),
  {
    name: 'an answer to a pull in SBP',
    form: debitForm,
    path: 'v1/transfers/fpsme2mepull/debit',
    place: 'историю операций',
    fill: async () => () => answerRequest({ docId: '230202', from: productId, fpsAgreement: true }, false),
  },
  {
    name: 'a returned transfer in SBP',
    form: null,
    path: 'v1/transfers/fps',
    place: 'историю операций',
    async fill() {
      // The operation is loaded once here, and each call of the returned function recalls that
      // same one.
      const incoming = await apiClient.get<object>('v1/operations/230003')
      return () => recallFps(incoming)
    },
  },
  ...settings,
  {
    name: 'joining SBP',
    form: fpsRequestForm,
    path: 'v1/fps/serviceapp',
    place: 'историю обслуживания',
    async fill() {
      await fetchData([dataIds.CONFIGS])
      return () => sendServiceApplication({ fpsAgreement: true, phoneNumber: '9005550101', productId: 'account-6605' })
    },
  },
]
