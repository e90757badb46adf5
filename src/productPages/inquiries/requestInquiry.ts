/*
 * Asks for the fee of a certificate and sends the order. `inquiryFeeAsker` posts the product and
 * the type, and the `inquiries` slice holds the fee that comes back. `requestInquiry` gives
 * `sendDocument` a builder that joins the form's values with that stored fee, so the fee has to be
 * in the store before the order is built.
 */
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { compareAmounts } from '@/core/money'
import { getState } from '@/core/store/store'
import { feeAsker } from '@/documents/commission/fee'
import type { TransferCommission } from '@/documents/documentRecords'
import { DocType } from '@/documents/documentTypes'
import { commission as commissionOf } from '@/i18n/details'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { deliveryOrder } from '../delivery/deliveryOrder'
import { inquiriesCommissionProducts, inquiriesDeliveryTypes } from './inquirySelectors'
import { type InquiryValues, inquiriesForm, inquiryActions } from './inquirySlice'

export const inquiryFeeAsker = feeAsker(
  inquiryActions,
  (data: { readonly inquiryProductId: string; readonly inquiryTypeId: string }) =>
    apiClient.post<TransferCommission>('v1/inquiry/commission', { data }),
  0,
)

/**
 * The least amount must be above zero: 300 is charged, 0 is not.
 */
export const isCharged = (commission: TransferCommission | null) => compareAmounts(commission?.minAmount, 0) > 0

export function inquiryBody(productId: string, values: Partial<InquiryValues>): object {
  const state = getState()
  const { commission } = state.inquiries
  // Searched among the products that can pay now, so an outdated id gives no payer. A payer still
  // stored from a type with a fee is left out below when the present one is free.
  const payer = inquiriesCommissionProducts(state).find(({ id }) => id === values.selectedCommissionProduct)
  return {
    inquiryProductId: productId,
    inquiryTypeId: values.selectedName,
    delivery: deliveryOrder(inquiriesDeliveryTypes(state), values, { EMAIL: { email: values.selectedEmail } }),
    commissionProductId: isCharged(commission) ? payer?.id : undefined,
    commission: commissionOf(commission),
    description: values.selectedComment || undefined,
  }
}

/**
 * Orders the certificate. A product's window gives `onEnd`, which is called after the result and when the customer
 * cancels the signing.
 */
export const requestInquiry = (productId: string, values: Partial<InquiryValues>, onEnd?: () => void) =>
  sendDocument({
    title: localize('inquiries/page/title'),
    operationId: DocType.requestInquiryType,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    successTextDone: localize('inquiries/ordered'),
    errorText: localizeText('common/statementCreationError'),
    // The body is made when `sendDocument` calls this, with the fee and the lists as the store has
    // them then. `values` stay as they were at the submit.
    build: () => inquiryBody(productId, values),
    send: data => apiClient.post<ConfirmationResponse>('v1/inquiry', { data }),
    form: inquiriesForm,
    staysOnPage: onEnd !== undefined,
    onSuccess: onEnd,
    onClose: onEnd,
  })
