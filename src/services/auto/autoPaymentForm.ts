import { command } from '@/core/store/slice'
import { getStringValue } from '@/core/utils/values'
import type { AutoPayment } from '@/documents/operationRecords'
import { declareForm } from '@/forms/state/declareForm'

export interface AutoPaymentValues {
  readonly paymentName: string
  /** The bank pays when the balance at the provider falls below it. */
  readonly autoThresholdAmount: string
  /** The greatest sum for a month. */
  readonly autoLimit: string
  /** The id of the automatic payment that is changed. */
  readonly autoBaseDocId: string
}

export const autoPaymentForm = declareForm<AutoPaymentValues>('AutoPayment', { keeps: 'visit' })

export const autoPaymentFormActions = {
  setData: command<AutoPayment>('AUTO_PAYMENT_FORM.SET_DATA'),
  clearData: command('AUTO_PAYMENT_FORM.CLEAR_DATA'),
}

const valuesOf = ({ paymentName, autoThresholdAmount, autoLimit, autoBaseDocId }: AutoPayment): AutoPaymentValues => ({
  paymentName: getStringValue(paymentName),
  autoThresholdAmount: getStringValue(autoThresholdAmount),
  autoLimit: getStringValue(autoLimit),
  autoBaseDocId: getStringValue(autoBaseDocId),
})

autoPaymentForm.handleRecord(autoPaymentFormActions.setData, (record, data) => ({
  ...record,
  fields: {},
  values: { ...valuesOf(data) },
}))
autoPaymentForm.handle(autoPaymentFormActions.clearData, () => valuesOf({}))

/** The options that make a payment an application for an automatic one. */
export function autoPaymentOptions(changeId: string | undefined) {
  const { paymentName = '', autoThresholdAmount, autoLimit, autoBaseDocId } = autoPaymentForm.values()
  return {
    paymentName: paymentName.trim(),
    autoPayment: {
      autoPaymentRequestType: changeId ? 'CHANGE' : 'ACTIVATE',
      autoThresholdAmount,
      autoLimit: autoLimit || undefined,
      autoBaseDocId: changeId && (autoBaseDocId || changeId),
    },
  }
}
