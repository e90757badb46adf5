/*
 * Builds the object that describes the page for transfers by phone number: how its form is filled,
 * checked and turned into request data. Templates, operations and addresses go through
 * `prefillOf`, which turns loosely typed values into form values. In the other direction
 * `documentOf` shapes the form values for the payment, the template and the commission request.
 * What is known about the recipient stays in the store record `paymentPhone` and joins only the
 * payment data, through `selectRecipient`.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import { type FormValues, selectFormIsValid } from '@/forms/state/formSlice'
import { unmaskPhoneNumber } from '@/i18n/masks/phones'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { type PhoneValues, phoneData, phoneRules, phoneSteps, typedPhone, typedSum } from '@/payments/phone/byPhone'
import { sourcesThat } from '@/payments/roubles/roubleTransfers'
import { paymentPhoneActions as actions, phoneForm, selectRecipient } from './paymentPhoneSlice'

const getSources = sourcesThat('canPhoneNumberTransferFrom')
/**
 * The limit for the message falls back to 210 when the configs have no `commonTransfer` or no
 * `groundMaxLength` in it. A configured 0 would be kept, because `??` replaces only null and
 * undefined.
 */
const longestMessageOf = (state: RootState) => selectData(dataIds.CONFIGS)(state).commonTransfer?.groundMaxLength ?? 210

/**
 * The source is looked up again among the current sources, so a product that can no longer pay
 * leaves `from` undefined instead of putting a stale id in the form.
 */
const prefillOf = (kept: FormValues, state: RootState): PaymentPrefill<PhoneValues> => ({
  form: {
    templateName: getStringValue(kept.templateName),
    from: getSources(state).find(({ id }) => id === kept.from)?.id,
    phoneNumber: typedPhone(kept.phoneNumber),
    amountFrom: typedSum(kept.amountFrom, state),
    description: getStringValue(kept.description),
  },
})

/**
 * An empty sum is sent as undefined, not as "". The phone number is unmasked here, so the form may
 * keep it in its masked look.
 */
const documentOf = ({ from, amountFrom, phoneNumber, description }: Partial<PhoneValues>) => ({
  from,
  amountFrom: amountFrom || undefined,
  phoneNumber: unmaskPhoneNumber(phoneNumber),
  description,
})

/** A transfer to another client of the bank, by phone number. */
export const paymentPhone: PaymentPage<PhoneValues> = {
  id: paymentPages.PHONE_PAGE,
  form: phoneForm,
  actions,
  title: 'payments/phone/header',
  data: phoneData,
  choosesSourceAnew: true,
  startedBy: { templateId: paymentPageTypes.TEMPLATE, paymentId: paymentPageTypes.PAYMENT },
  fromTemplate: ({ name, model }, state) => prefillOf({ ...model, templateName: name }, state),
  fromOperation: ({ fromId, phoneNumber, amount, description }, state) =>
    prefillOf({ from: fromId, phoneNumber, amountFrom: amount, description }, state),
  fromAddress: ({ address: { phoneNumber } }, state) => prefillOf({ phoneNumber }, state),
  // The predefined values are read before `clearData`, so they are in hand whatever the clearing
  // does to the record. The number and the source are put in afterwards, because clearing later
  // would wipe them.
  onResumed() {
    const state = getState()
    const { phoneNumber, source } = state.payments.paymentPhone.predefinedValues ?? {}
    actions.clearData()
    if (phoneNumber) {
      actions.setFormValues({ phoneNumber })
      actions.takeHandedOver()
    }
    // The source that was handed over is used only if it is among the products that can pay here;
    // otherwise the form keeps the source it has.
    if (source && getSources(state).some(({ id }) => id === source)) actions.setSource(source)
  },
  getSources,

  steps: phoneSteps,
  getRules: (_, state) => phoneRules('phone', { maxLength: longestMessageOf(state) }, state),
  getTrustedRecipientType: () => 'transferPhone',

  path: 'v1/transfers/phone',
  docType: DocType.phone,
  errorText: 'payments/phone/paymentError',
  // The payment carries the id of the bank's check, or an explicit null if there is no recipient
  // or no id for it.
  getPaymentData: (values, state) => ({
    ...documentOf(values),
    checkDataId: selectRecipient(state)?.checkDataId ?? null,
  }),
  getTemplateData: documentOf,
  // Undefined means that there is nothing to ask a commission for: the sum is empty or the form
  // isn't valid yet.
  getCommissionData: (values, state) =>
    values.amountFrom && selectFormIsValid(state, phoneForm.name) ? documentOf(values) : undefined,
  getCommission: state => state.payments.paymentPhone.commission,
}
