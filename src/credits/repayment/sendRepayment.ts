import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import type { DocumentToSend } from '@/confirmation/sendDocument'
import { sendDocument } from '@/confirmation/sendDocument'
import { addressOf } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { fastPaymentActions } from '@/payments/embedded/fastPaymentSlice'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import type { CreditRecord } from '@/products/productRecords'

/** The props of a page that pays towards a credit. */
export interface RepaymentProps {
  readonly product: CreditRecord
  readonly isOnRoute?: boolean
  /** The earlier document, if it is being repeated. */
  readonly formData?: Partial<OperationDocument> | undefined
  /** Present in the window of a fast payment, where the source is already chosen. */
  readonly embedding?: { readonly sourceId: string } | undefined
}

interface Repayment extends Pick<DocumentToSend<object>, 'title' | 'operationId' | 'build' | 'draft' | 'onSigned'> {
  readonly path: string
  readonly isEmbedded: boolean
  /** The credit whose page is opened afterwards. Without it the customer stays. */
  readonly leadsTo: string | undefined
}

/** Sends a payment or an early repayment and has it signed. */
export const sendRepayment = ({ path, isEmbedded, leadsTo, ...document }: Repayment): Promise<void> =>
  sendDocument({
    ...document,
    operationType: 'payment',
    successText: localize('common/requestAccepted'),
    send: data => apiClient.put<ConfirmationResponse>(path, { data }),
    staysOnPage: !leadsTo || isEmbedded,
    onStart: isEmbedded ? () => fastPaymentActions.closeDialog() : undefined,
    onSuccess() {
      void fetchData([{ id: dataIds.CREDITS, forced: true }])
      if (isEmbedded) return fastPaymentActions.successPayment()
      if (!leadsTo) return
      modalActions.closeModal()
      navigation.move(addressOf(getState().app.mobile ? '/creditsMobile' : '/credits', { item: leadsTo }))
    },
    onError: failure =>
      tellFailure(failure, {
        title: localize('popup/message'),
        otherwise: localizeText('common/statementCreationError'),
      }),
  })
