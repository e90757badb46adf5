/*
 * Defines the two payment pages for a shop's code, which differ in their title and in the byLink
 * mark sent with the payment. Both start from the general fpsPayment page and replace what a code
 * changes. The path runs from the recognised code in the store, through fromCode into the form,
 * then through getPaymentData to the bank, and getConfirmation finally clears the code and follows
 * up the consent and the subscription.
 */
import { getFPSConfirmParams } from '@/confirmation/fpsConfirmParams'
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import { updateUserSubscriptions } from '@/navigation/updateUserSubscriptions'
import { followConsent } from '@/payments/fpsConsent/fpsAgreement'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { typedSum } from '@/payments/phone/byPhone'
import { qrPaymentActions } from '@/payments/qr/qrPaymentSlice'
import { refusalTeller } from '../refusalTeller'
import { fpsPayment, fpsPaymentData } from '../transfer/fpsPayment'
import { type FpsValues, paymentFpsActions } from '../transfer/paymentFpsSlice'
import { shopCodeOf } from './shopCode'

/**
 * The first argument is ignored, so a template, an operation and an address all lead to the same
 * prefill from the code in the store. The shop's name serves as the first name of the
 * subscription.
 */
function fromCode(_: unknown, state: RootState): PaymentPrefill<FpsValues> {
  const { amount, recipientName, qrCode, toCurrencyIsoCode, inn, dataStoreId } = shopCodeOf(state)
  const amountFrom = typedSum(amount, state)
  return { form: { qrCode, toCurrencyIsoCode, inn, dataStoreId, amountFrom, fpsSubscriptionName: recipientName } }
}

/**
 * Gives a falsy value when the switch is off, and spreading that adds no fields. An empty limit
 * becomes undefined, which leaves it out of the JSON.
 */
const subscriptionOf = (values: Partial<FpsValues>) =>
  values.fpsSubscriptionAgreement && {
    fpsSubscriptionAgreement: true,
    fpsSubscriptionName: values.fpsSubscriptionName,
    fpsSubscriptionLimitAmount: values.fpsSubscriptionLimitAmount || undefined,
  }

const errorText = 'payments/fps/qr/error/message'

function definePage(byLink: boolean): PaymentPage<FpsValues> {
  const title = byLink ? 'history/type/fpsCustomUrl' : 'history/type/fpsQr'
  return {
    ...fpsPayment,
    id: paymentPages.FPS_QR_PAGE,
    title,
    fpsTitle: title,
    // Together with the spread above, the order matters: the fields from here on override those of
    // fpsPayment with the same name.
    isFps: () => true,
    startedBy: { fromQR: paymentPageTypes.CHARGE_FROM_QR, isCustomUrl: paymentPageTypes.CHARGE_FROM_QR },
    fromTemplate: fromCode,
    fromOperation: fromCode,
    fromAddress: fromCode,
    getOffer: (_, state) => findOffer(selectData(dataIds.OFFERS)(state), 'transferFpsQrType'),

    path: 'v1/transfers/fpsQr',
    docType: DocType.FpsQr,
    errorText,
    tellRefusal: refusalTeller('payments/fps/qr/leftMenuLabel', errorText),
    getPaymentData: (values, state) => ({
      ...fpsPaymentData(values, state),
      ...(byLink && { byLink }),
      dataStoreId: values.dataStoreId,
      ...subscriptionOf(values),
    }),
    // Both commission methods yield undefined, which replaces whatever fpsPayment would supply for
    // them.
    getCommissionData: () => undefined,
    getCommission: () => undefined,
    getConfirmation(values) {
      // Kept from the moment of confirmation, so that forgetShop can tell by identity whether the
      // code has been replaced since, and the redirect address still comes from the code being
      // paid.
      const state = getState()
      const forgetShop = () => {
        // Another code may have been scanned meanwhile.
        if (getState().paymentSingleQr !== state.paymentSingleQr) return
        // The form and the code go together; clearing one alone would leave values of the paid
        // shop behind in the other.
        paymentFpsActions.setData({ form: {} })
        qrPaymentActions.clearData()
      }
      // Worked out before the payment is sent, from the values being paid. It may be undefined,
      // hence the optional call below.
      const consent = followConsent(values, state)
      const follow = () => {
        consent?.onSuccess()
        if (values.fpsSubscriptionAgreement) void updateUserSubscriptions()
      }
      return {
        ...getFPSConfirmParams(),
        onOmniFinished: follow,
        onSuccess: follow,
        redirectUrl: shopCodeOf(state).redirectUrl,
        isFPSSubscription: values.fpsSubscriptionAgreement === true,
        onSigned: forgetShop,
        onDoubt: forgetShop,
      }
    },
  }
}

/** Payments to a shop: by a scanned code, and by a link. */
export const paymentFpsQr = definePage(false)
export const paymentFpsLink = definePage(true)
