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

/** The request that adds a trusted recipient. */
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

export const trustedRecipientActions = {
  /** Ends with the confirmation. With `onSuccess`, a success also closes the window where the recipient was entered. */
  addTrustedRecipient(data: NewTrustedRecipient, { onSuccess }: { readonly onSuccess?: () => void } = {}) {
    const title = localize('trustedRecipients/action/header')
    const isService = data.docTypeOperation === 'paymentService'
    const consequence = isService ? localize('trustedRecipients/action/service/add/consequence', data.name) : undefined
    return sendDocument({
      operationId: DocType.trustedRecipient,
      operationType: 'service',
      title,
      smsExplanationText: consequence,
      successText: localize('trustedRecipients/action/add/success'),
      beforeProcessedText: consequence,
      afterProcessedText: consequence,
      staysOnPage: true,
      form: null,
      build: () => data,
      send: body => apiClient.post<ConfirmationResponse>(path, { data: body }),
      onSuccess: () => {
        if (!onSuccess) return
        onSuccess()
        modalActions.closeModal()
      },
      onDoubt: () => modalActions.closeModal(),
      onError: ({ messages }) => {
        const text = messages?.length ? messages : localizeText('trustedRecipients/action/add/error')
        void popupService.showAlert({ title, text })
      },
    })
  },

  /** Called when another number is typed. Clears the status of the last one and drops an answer still on its way. */
  forgetCard(docType: TrustedDocType) {
    takeTurn(docType)
    setTrustedStatus({ docType, status: undefined })
  },

  /** Asks whether a card belongs to a trusted recipient. Late answers about an earlier number are dropped. */
  async checkCard(data: CardCheck) {
    const { docTypeOperation: docType } = data
    const isNewest = takeTurn(docType)
    const answer = await apiClient.post<{ readonly value?: TrustedRecipientStatus }>(`${path}/checkCard`, { data })
    if (isNewest()) setTrustedStatus({ docType, status: answer.value })
    return answer
  },
}
