import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import type { DocumentToSend } from '@/confirmation/sendDocument'
import { sendDocument } from '@/confirmation/sendDocument'
import { addressOf } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { entityTypes } from '@/core/data/entityTypes'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { fastPaymentActions } from '@/payments/embedded/fastPaymentSlice'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { openProductWindow } from '@/products/openProductWindow'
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

interface Repayment extends Pick<DocumentToSend<object>, 'title' | 'operationId' | 'build' | 'form'> {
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
    // The window still holds the document that is being repeated, and would fill the form with it once more.
    onDoubt: () => modalActions.setPage(getState().modal.page),
    onStart: isEmbedded ? () => fastPaymentActions.closeDialog() : undefined,
    onSuccess() {
      void fetchData([{ id: dataIds.CREDITS, forced: true }])
      if (isEmbedded) return fastPaymentActions.successPayment()
      if (!leadsTo) return
      const { app, routing } = getState()
      const page = app.mobile ? '/creditsMobile' : '/credits'
      const isShown =
        routing.location.pathname === page && getQueryParamFromLocation(routing.location, 'item') === leadsTo
      modalActions.closeModal()
      navigation.move(addressOf(page, { item: leadsTo }))
      // The address opens the credit's window only when it changes.
      if (isShown && !app.mobile) openProductWindow(entityTypes.CREDIT, leadsTo, true)
    },
    onError: failure =>
      tellFailure(failure, {
        title: localize('popup/message'),
        otherwise: localizeText('common/statementCreationError'),
      }),
  })
