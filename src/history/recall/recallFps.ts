/*
 * Builds a new outgoing transfer from the data of an incoming one and gives it to sendDocument for
 * confirmation. The direction is reversed: the account that received the money becomes the source,
 * and the sender's phone number the destination. The callbacks then close the window or report the
 * failure.
 */
import { tellFailure } from '@/confirmation/flow/failure'
import { getFPSConfirmParams } from '@/confirmation/fpsConfirmParams'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { isZero } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'

/** Sends an incoming transfer back, as a transfer to its sender's phone. */
export function recallFps({
  id,
  docId,
  toId,
  amount,
  fromPhoneNumber,
}: Partial<OperationDocument> & { readonly docId?: string }) {
  const title = localize('payments/fps/header')
  return sendDocument({
    ...getFPSConfirmParams(),
    operationId: DocType.FPS,
    operationType: 'payment',
    title,
    form: null,
    // A zero amount is passed as undefined and not as 0. The incoming id links the return to its
    // transfer, with docId used when id is empty or absent.
    build: () => ({
      from: toId,
      amount: isZero(amount) ? undefined : amount,
      phoneNumber: fromPhoneNumber,
      description: localizeText('history/incomingPaymentWithdrawal'),
      incomingDocId: id || docId,
    }),
    send: data => apiClient.post('v1/transfers/fps', { data }),
    onSuccess: () => modalActions.closeModal(),
    // With the outcome unknown, the customer is taken to the operations list in addition to the
    // window being closed.
    onDoubt() {
      modalActions.closeModal()
      navigation.move('/operations')
    },
    onError: failure => tellFailure(failure, { title, otherwise: localizeText('payments/fps/paymentError') }),
  })
}
