import { localizeText } from '@/i18n/translate'

/** What the customer asks of an automatic payment: to connect, change or end it. */
export const getAutoPaymentType: (requestType: string | undefined) => string = localizeText.alias({
  ACTIVATE: 'autoPayment/requestType/ACTIVATE',
  CHANGE: 'autoPayment/requestType/CHANGE',
  TERMINATE: 'autoPayment/requestType/TERMINATE',
})
