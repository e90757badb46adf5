/*
 * Defines the transfer page: how it is filled from a template, a past operation or an address,
 * what it sends, and what happens around the confirmation. All three ways of filling go through
 * `prefillOf`, and the payment, the template and the fee all start from `documentOf`, so a new
 * field has to be added in these two places. The lookup of the recipient must come before sending,
 * because its `awId` goes into the document.
 */
import { UnsentError } from '@/confirmation/flow/failure'
import { getFPSConfirmParams } from '@/confirmation/fpsConfirmParams'
import type { ConfirmationFailure } from '@/confirmation/records'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import { type FormValues, selectForm, wrongFields } from '@/forms/state/formSlice'
import { followConsent } from '@/payments/fpsConsent/fpsAgreement'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { numberToLookUp, phoneSteps, typedPhone, typedSum } from '@/payments/phone/byPhone'
import { fetchFpsBanks } from '@/products/banks/fpsBanks'
import { refusalTeller } from '../refusalTeller'
import { fpsPayment, fpsPaymentData } from './fpsPayment'
import { type FpsValues, fpsForm, selectRecipient } from './paymentFpsSlice'
import { receivers } from './recipientBanks'
import { askAgain } from './recipientLookup'

function prefillOf(kept: FormValues, state: RootState): PaymentPrefill<FpsValues> {
  // A past operation passes only the code of the income type, so its id is found here. An id among
  // the kept values wins over this one.
  const incomeType = selectData(dataIds.INCOME_TYPES)(state).find(({ code }) => code === kept.incomeTypeCode)
  return {
    form: {
      templateName: getStringValue(kept.templateName),
      from: fpsPayment.getSources(state).find(({ id }) => id === kept.from)?.id,
      phoneNumber: typedPhone(kept.phoneNumber),
      fpsBank: getStringValue(kept.bankRecipientId),
      amountFrom: typedSum(kept.amount, state),
      description: getStringValue(kept.description),
      toCurrencyIsoCode: getStringValue(kept.toCurrencyIsoCode),
      incomeTypeId: getStringValue(kept.incomeTypeId ?? incomeType?.id),
    },
  }
}

/**
 * Adds the recipient's bank, the name and the message to the common data. A null name becomes
 * undefined.
 */
const documentOf = (values: Partial<FpsValues>, state: RootState) => ({
  ...fpsPaymentData(values, state),
  bankRecipientId: values.fpsBank,
  description: values.description,
  recipientName: selectRecipient(state)?.recipientName ?? undefined,
})

/** The system's answer about a number is valid for one attempt. What has not left the phone was none. */
function askAfterRefusal(failure: ConfirmationFailure) {
  // After an `UnsentError` the old answer stays usable, so the number isn't asked about again.
  if (!(failure instanceof UnsentError)) askAgain()
}

const title = 'payments/fps/header'
const errorText = 'payments/fps/paymentError'

/** A transfer to somebody at another bank, by phone number. */
export const paymentFps: PaymentPage<FpsValues> = {
  ...fpsPayment,
  id: paymentPages.FPS_PAGE,
  title,
  startedBy: { paymentId: paymentPageTypes.PAYMENT, templateId: paymentPageTypes.TEMPLATE },
  // The template's name is spread last and so wins over a `templateName` in the model.
  fromTemplate: ({ name, model }, state) => prefillOf({ ...model, templateName: name }, state),
  fromOperation: ({ fromId, phoneNumber, amount, bankRecipientId, description, incomeTypeCode }, state) =>
    prefillOf({ from: fromId, phoneNumber, amount, bankRecipientId, description, incomeTypeCode }, state),
  fromAddress: ({ address: { phoneNumber } }, state) => prefillOf({ phoneNumber }, state),
  onFilled: () => fetchFpsBanks(receivers),

  steps: phoneSteps,
  // Busy while a number is waiting for its answer. Without a number to look up there is nothing to
  // wait for.
  isBusy: state => numberToLookUp(fpsForm.values(state), state) !== undefined && !selectRecipient(state),
  getTrustedRecipientType: () => 'transferFPS',

  path: 'v1/transfers/fps',
  docType: DocType.FPS,
  errorText,
  tellRefusal: refusalTeller(title, errorText),
  getPaymentData: documentOf,
  // Leaves out what belongs to a single payment, such as the consent. The sum is still kept as
  // `amount`, the name under which `prefillOf` reads it back.
  getTemplateData(values, state) {
    const { amountFrom, fpsAgreement, qrCode, inn, recipientName, ...kept } = documentOf(values, state)
    return kept
  },
  getCommissionData(values, state) {
    const question = documentOf(values, state)
    // The fee is asked for without the consent, which is below it: the customer may want to know the fee first.
    const isReady = wrongFields(selectForm(state, fpsForm.name)).every(field => field === 'fpsAgreement')
    // Undefined means that no fee is asked for. A form without errors isn't enough: with an empty
    // sum `amount` is undefined, and no question is sent.
    return isReady && question.amount && question.bankRecipientId ? question : undefined
  },
  getCommission: state => state.payments.paymentFPS.commission,
  // Only a new transfer asks about the number again after a refusal or on closing. `askAgain` uses
  // the asker that clears the number on failure, which would spoil a transfer filled from a
  // template or a past operation.
  getConfirmation: (values, { type }) => ({
    ...getFPSConfirmParams(),
    ...followConsent(values, getState()),
    ...(type === paymentPageTypes.USUAL && { onError: askAfterRefusal, onClose: askAgain }),
  }),
}
