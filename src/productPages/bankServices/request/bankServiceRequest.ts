/*
 * Opens a bank service's page and sends its request. Opening reads the service and then either
 * moves on to the page that it links to or stores the commission. Sending builds the order from
 * the store and the form's values; if the service has `documentGeneration` set, the result is held
 * back until the bank reports on the document or the time is over. The order is built from
 * `bankServiceDetails` in the store, so the service has to be read before a request is sent.
 */
import type { ConfirmationResponse, ConfirmationStep } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { givenAddress } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { documentSteps } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import type { TransferCommission } from '@/documents/documentRecords'
import { DocType } from '@/documents/documentTypes'
import { offerCheckActions } from '@/documents/offer/offerSlice'
import { ownEmailSelector } from '@/forms/fields/EmailField'
import { historySelectors } from '@/history/historySelectors'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { canOpenPage } from '@/navigation/routeSelectors'
import { AppLoader } from '@/platform/loader/appLoader'
import { routerHistory } from '@/platform/routerHistory'
import { isForProduct } from '../bankServiceSelectors'
import {
  type BankServiceDetails,
  type BankServiceValues,
  bankServiceActions,
  bankServiceForm,
  openServiceForm,
} from '../bankServiceSlice'
import { serviceOrder } from './serviceOrder'
import { waitForDocument } from './waitForDocument'

/**
 * Serves both as the page to fall back on and as the one that the customer must have come from for
 * a link to be followed.
 */
const catalogue = '/user/bankServices'

/**
 * Opens the page that the service links to. It replaces the request's page in the history, so that Back leads to the
 * catalogue.
 */
function followLink({ fields }: BankServiceDetails) {
  const previous = historySelectors.routerHistoryPreviousPage(getState())
  // The link is the default value of the first field. One leading slash is removed before one is
  // added, so "cards" and "/cards" both give "/cards". Without a value the path is "/", which
  // counts as no link.
  const target = givenAddress(`/${fields?.[0]?.defVal?.replace(/^\//, '') ?? ''}`)
  const isFromCatalogue = previous === catalogue
  routerHistory.replace(isFromCatalogue && target !== '/' && canOpenPage(target)(getState()) ? target : catalogue)
}

/**
 * Reads the service and its fee, or opens the page that the service links to. `signal` is aborted when the page is
 * left.
 */
export async function openBankService(serviceId: string, signal: AbortSignal): Promise<void> {
  offerCheckActions.clearOffer()
  openServiceForm(ownEmailSelector(getState()))
  const service = await bankServiceActions.fetchBankService({ url: path`v1/bankServices/${serviceId}` })
  // The signal is checked after each wait, so that an answer that comes late neither redirects a
  // customer who has left nor overwrites the commission.
  if (!service || service.result === false || signal.aborted) return
  if (!isForProduct(service)) return followLink(service)
  // A failure here doesn't close the page: null is stored instead, and the order then goes out
  // without a commission.
  const commission = await apiClient
    .post<TransferCommission>('v1/bankServices/application/commission', { data: { serviceId } })
    .catch(() => null)
  if (!signal.aborted) bankServiceActions.setCommission(commission)
}

/**
 * In seconds, like the setting that it stands in for.
 */
const usualWait = 5

/** Adds to the result the document that the bank has prepared, or says that there is none. */
async function withDocument(step: ConfirmationStep, signal: AbortSignal | undefined): Promise<ConfirmationStep> {
  const { params, response } = step
  // There is nothing to wait for while the response still carries `confirm`, when it has no
  // positive result, or when the document is declined.
  if (response.confirm || !response.result || params.status === documentSteps.DECLINED) return step
  const texts = selectData(dataIds.CONFIGS)(getState()).bankServices

  const loaderId = 'bankServiceDocument'
  AppLoader.showPageLoader(loaderId, true)
  // Without a setting the wait is 5 * 1000 = 5000 milliseconds. A setting of 0 is kept, since `??`
  // replaces only null and undefined.
  const outcome = await waitForDocument(response.docId, (texts?.documentRequestTimeout ?? usualWait) * 1000, signal)
  await AppLoader.hidePageLoader(loaderId)

  // The model keeps its document only if the bank has said that it is ready; otherwise the result
  // would offer one that may not exist.
  const model = outcome === 'ready' ? response.model : { ...response.model, document: undefined }
  // With no word from the bank, the usual success text and the dates stay as they were.
  if (outcome === 'unknown') return { params, response: { ...response, model } }
  // If the text isn't configured, the success text that the step already had is used.
  const text = outcome === 'ready' ? texts?.documentReadyText : texts?.documentErrorText
  return {
    params: { ...params, successText: text ?? params.successText, isIncomplete: outcome === 'failed' },
    response: { ...response, model, date: undefined, signDate: undefined },
  }
}

/** Sends the request for the service that is shown. */
export function submitRequest(serviceId: string, values: Partial<BankServiceValues>, signal?: AbortSignal) {
  // Read once, when sending starts, and decides whether the extra step exists at all.
  const { documentGeneration } = getState().bankServiceDetails
  return sendDocument({
    title: localize('user/bankServices/processConfirmationTitle'),
    operationId: DocType.bankService,
    operationType: 'service',
    successText: localize('common/requestAccepted'),
    successTextDone: localize('common/requestAccepted'),
    errorText: localizeText('user/bankServices/processConfirmationErrorText'),
    // Takes the state at the moment of building, not the one from the start of the call.
    build: () => serviceOrder(getState(), serviceId, values),
    send: data => apiClient.put<ConfirmationResponse>('v1/bankServices/application', { data }),
    onBeforeNextStep: documentGeneration ? step => withDocument(step, signal) : undefined,
    form: bankServiceForm.of(serviceId),
    onSuccess: () => bankServiceActions.bankServiceRequestSuccess(),
  })
}
