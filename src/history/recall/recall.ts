/*
 * Sends the recall of a payment for signing and then takes the customer onwards. recallOperation
 * describes the request and its texts to sendDocument, which calls back on success; that callback
 * marks the history as outdated and calls leaveRecall. The form is declared here so that the page
 * and the sending share one definition.
 */
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { addressOf } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { getDocumentLink } from '@/core/utils/paymentLinks'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { declareForm } from '@/forms/state/declareForm'
import { date } from '@/i18n/dates/format'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { canOpenPage } from '@/navigation/routeSelectors'
import { modalActions } from '@/platform/modal/modalSlice'
import { givenPage } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'
import { historyActions } from '../historyActions'

type Operation = Partial<OperationDocument>

export const recallForm = declareForm<{ readonly reason: string }>('recallForm')

/**
 * Types listed here lead to the credits page plus a window page. The key type admits undefined, so
 * an operation without a type can be looked up and simply finds nothing.
 */
const creditPages = new Map<string | undefined, string>([
  [DocType.earlyPayment, 'creditEarlyRepayment'],
  [DocType.creditPayment, 'creditRepayment'],
])

/** After a recall, opens the page for making the same payment again, which is what most customers want next. */
export function leaveRecall(operation: Operation) {
  const creditPage = creditPages.get(operation.type)
  const address = creditPage ? addressOf('/credits', { item: operation.creditId }) : getDocumentLink(operation)?.to
  // Covers both a payment without a link and a page this customer cannot open. Returning here also
  // keeps a credit window from opening over the operations list.
  if (!address || !canOpenPage(address)(getState())) return navigation.move('/operations')
  navigation.move(address)
  if (creditPage) modalActions.setPage(givenPage(creditPage))
}

/** Signs and sends the request not to carry out a payment. */
export const recallOperation = (docId: string, operation: Operation, reason: string): Promise<void> =>
  sendDocument({
    title: localize('withdraw/confirmTitle', operation.docNumber ?? '', date(operation.date)),
    operationId: DocType.withdrawType,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    errorText: localizeText('withdraw/withdrawError'),
    form: recallForm,
    build: () => ({ docId, reason }),
    send: data => apiClient.post<ConfirmationResponse>('v1/withdraws', { data }),
    // The update mark is set before leaving, so it is already in place when the operations list is
    // the next page.
    onSuccess() {
      historyActions.setShouldUpdate()
      leaveRecall(operation)
    },
  })
