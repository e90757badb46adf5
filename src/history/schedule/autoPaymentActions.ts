/*
 * Hides an automatic payment or applies for its termination. Hiding is a plain request wrapped in
 * a page loader, with its progress reported to the product visibility state. Termination goes
 * through the common sending of documents, which gets the request and what to do on success and
 * failure. Both report failures through `tellFailure` with the same fallback text.
 */
import { asFailure, tellFailure } from '@/confirmation/flow/failure'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { productVisibilityApi } from '@/products/visibility/productVisibilityApi'

const loaderId = 'autoPayment.hide'

const accepted = localize('autoPayment/requestAccepted')

/** Even a processed application has only been accepted: the bank still sends it to the provider. */
export const asApplication = { successText: accepted, successTextDone: accepted, isPlan: true }

export const autoPaymentActions = {
  /** Hides an automatic payment that is switched off from the list. */
  async hideProduct(id: string): Promise<void> {
    AppLoader.showPageLoader(loaderId)
    productVisibilityApi.hideProductRequest()
    try {
      const data = { value: true }
      const answer = await apiClient.put<{ readonly result?: boolean } | null>(path`v1/operations/${id}/hide`, { data })
      // A refusal may come as a normal answer, so it is thrown to reach the same handling as a
      // failed request. Only an explicit false counts: a null answer or one without `result`
      // passes as success.
      if (answer?.result === false) throw answer
      productVisibilityApi.hideProductSuccess(answer)
      // Awaited so that the loader stays until the list has been read again.
      await fetchData([{ id: dataIds.AUTOPAYMENTS, forced: true }])
    } catch (failure) {
      productVisibilityApi.hideProductFailure(failure)
      const title = localize('productVisibility/showActionHeader')
      // Not awaited, so the loader is hidden without waiting for the message.
      void tellFailure(asFailure(failure), { title, otherwise: localizeText('productVisibility/error') })
    } finally {
      void AppLoader.hidePageLoader(loaderId)
    }
  },

  /** Applies for switching an automatic payment off. */
  recallProduct(id: string): Promise<void> {
    const title = localize('autoPayment/requestType/TERMINATE')
    return sendDocument({
      operationId: DocType.service,
      operationType: 'payment',
      title,
      ...asApplication,
      hideInfoComponent: true,
      form: null,
      // There is no form to take values from, so the document is just the id, and the request
      // carries the same id in its address.
      build: () => id,
      send: () => apiClient.post(path`v1/transfers/service/autopayments/${id}/terminate`),
      onSuccess: () => navigation.move('/autoPayments'),
      onError: failure => tellFailure(failure, { title, otherwise: localizeText('productVisibility/error') }),
    })
  },
}
