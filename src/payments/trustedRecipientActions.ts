import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { takeTurns } from '@/core/api/quietRequest'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { setTrustedStatus, type TrustedRecipient, type TrustedRecipientStatus } from './trustedRecipients'

type TrustedDocType = NonNullable<TrustedRecipient['docTypeOperation']>

/** What the bank learns of somebody whom the customer trusts. */
export interface NewTrustedRecipient extends Omit<TrustedRecipient, 'id' | 'confirmed'> {
  readonly docTypeOperation: TrustedDocType
  /** The card that pays. */
  readonly productId?: string
}

interface CardCheck {
  readonly docTypeOperation: TrustedDocType
  /** Digits only. */
  readonly cardNumber: string
}

const path = 'v1/transfers/trustedRecipients'
const takeTurn = takeTurns()

/** Payments to those whom the customer trusts need less of him. */
export const trustedRecipientActions = {
  /** Ends with the confirmation. Only after a success is the window closed in which the recipient was entered. */
  addTrustedRecipient(data: NewTrustedRecipient, { onSuccess }: { readonly onSuccess?: () => void } = {}) {
    const title = localize('trustedRecipients/action/header')
    return sendDocument({
      operationId: DocType.trustedRecipient,
      operationType: 'service',
      title,
      successText: localize('trustedRecipients/action/add/success'),
      staysOnPage: true,
      build: () => data,
      send: body => apiClient.post<ConfirmationResponse>(path, { data: body }),
      onSuccess: () => {
        if (!onSuccess) return
        onSuccess()
        modalActions.closeModal()
      },
      onError: ({ messages }) => {
        const text = messages?.length ? messages : localizeText('trustedRecipients/action/add/error')
        void popupService.showAlert({ title, text })
      },
    })
  },

  /** Another number is typed: what was learned of the last one goes, and so does an answer that is on its way. */
  forgetCard(docType: TrustedDocType) {
    takeTurn(docType)
    setTrustedStatus({ docType, status: undefined })
  },

  /** Asks whether a card belongs to somebody trusted. What is learned of a number typed before is dropped. */
  async checkCard(data: CardCheck) {
    const { docTypeOperation: docType } = data
    const isNewest = takeTurn(docType)
    const answer = await apiClient.post<{ readonly value?: TrustedRecipientStatus }>(`${path}/checkCard`, { data })
    if (isNewest()) setTrustedStatus({ docType, status: answer.value })
    return answer
  },
}
