import { asFailure } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { command, request } from '@/core/store/slice'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { pageEntryActions as entry, type OfPage } from './page/pageEntrySlice'
import { type PaymentPageId, templatePaths } from './paymentPages'
import type { SavedTemplate, TemplateData, TransferTemplate } from './templates/transferTemplate'
import type { TrustedRecipient } from './trustedRecipients'

/** What the bank knows about the holder of an account. */
export interface RecipientInfo {
  readonly name?: string
  readonly fullname?: string
  readonly inn?: string
  readonly bic?: string
  readonly checkDataId?: string
  readonly isInnFromApi?: boolean
}

export interface RecipientInfoResponse {
  readonly result?: boolean
  readonly messages?: readonly string[] | null
  readonly recipients?: readonly RecipientInfo[]
}

export interface RecipientSearchParams {
  /** Twenty digits. */
  readonly account?: string
  /** The money stays within the bank. */
  readonly internalPaymentSwitcher?: boolean
}

interface TemplateRequest {
  readonly pageId: PaymentPageId
  readonly data: TemplateData
}

interface Checked {
  readonly result?: boolean
}

/** Actions that the form and the record of the page `pageId` handle. */
export const recipientEvents = {
  setTrustedRecipient: command<OfPage & { readonly recipient: TrustedRecipient; readonly additionalData: object }>(
    'PAYMENT.SET_TRUSTED_RECIPIENT',
  ),
  setPayerInn: command<OfPage & { readonly inn: string }>('PAYMENT.SET_PAYER_INN'),
  getRecipients: request<RecipientInfoResponse | null, OfPage & { readonly params: RecipientSearchParams }>(
    'PAYMENT.GET_RECIPIENTS',
  ),
  clearRecipients: command<PaymentPageId>('PAYMENT.CLEAR_RECIPIENTS'),
}

/** Shows the page's loader until the request ends. A failed request becomes an answer with `result: false`. */
async function whileLoading(request: Promise<SavedTemplate>): Promise<SavedTemplate> {
  AppLoader.showPageLoader()
  const answer = await request.catch(error => ({ ...asFailure(error), result: false }))
  await AppLoader.hidePageLoader()
  return answer
}

const takeRecipientTurn = takeTurns()
const takeInnTurn = takeTurns()
const takeHousingTurn = takeTurns()

/** Actions that all payment pages share. Each changes the page's own entry of the state. */
export const transferCommonActions = {
  setTemplate: (pageId: PaymentPageId, template: TransferTemplate | null) => entry.setTemplate({ pageId, template }),
  setSaveTemplateSwitcher: (pageId: PaymentPageId, value: boolean) => entry.setSaveTemplateSwitcher({ pageId, value }),
  setFrequentTemplateSwitcher: (pageId: PaymentPageId, value: boolean) =>
    entry.setFrequentTemplateSwitcher({ pageId, value }),
  setSaveTemplateName: (pageId: PaymentPageId, name: string) => entry.setSaveTemplateName({ pageId, name }),

  /** Saves a new template, which the page edits from then on. Returns undefined if the page has no templates. */
  async saveTemplate({ pageId, data }: TemplateRequest): Promise<SavedTemplate | undefined> {
    const address = templatePaths[pageId]
    if (!address) return undefined
    const response = await whileLoading(apiClient.post(address, { data }))
    if (response.result) {
      entry.saveTemplate.success({ response, templateName: data.name, model: data.model }, pageId)
    } else entry.saveTemplate.failure(response, pageId)
    return response
  },

  /** Saves a template of a payment that was already made. The page's state doesn't change. */
  async saveReqsTemplate({ pageId, data }: TemplateRequest): Promise<SavedTemplate | undefined> {
    const address = templatePaths[pageId]
    return address ? whileLoading(apiClient.post(address, { data })) : undefined
  },

  async updateTemplate({ pageId, templateId, data }: TemplateRequest & { readonly templateId: string }) {
    const response = await whileLoading(apiClient.put(path`v1/templates/${templateId}`, { data }))
    if (response.result) entry.updateTemplate.success({ response, templateName: data.name, model: data.model }, pageId)
    else entry.updateTemplate.failure(response, pageId)
    return response
  },

  removeTemplate: (templateId: string): Promise<SavedTemplate> =>
    whileLoading(apiClient.delete(path`v1/templates/${templateId}`)),

  setTrustedRecipientsSearchText: (pageId: PaymentPageId, searchText: string) =>
    entry.setTrustedRecipientsSearchText({ pageId, searchText }),
  setTrustedRecipientsOnlyConfirmedSwitcher: (pageId: PaymentPageId, onlyConfirmedSwitcher: boolean) =>
    entry.setTrustedRecipientsOnlyConfirmedSwitcher({ pageId, value: onlyConfirmedSwitcher }),
  /** The page's form copies the recipient into its fields. */
  setTrustedRecipient: (pageId: PaymentPageId, recipient: TrustedRecipient, additionalData: object = {}) =>
    recipientEvents.setTrustedRecipient({ pageId, recipient, additionalData }),
  setPayerInn: (pageId: PaymentPageId, inn: string) => recipientEvents.setPayerInn({ pageId, inn }),
  clearData: entry.clearData,

  /** Asks whose account it is. `onAnswered` is called once the page's record has the answer or the failure. */
  async getRecipientsByAccount(
    pageId: PaymentPageId,
    params: RecipientSearchParams = {},
    onAnswered?: () => void,
  ): Promise<void> {
    const isNewest = takeRecipientTurn(pageId)
    AppLoader.showPageLoader()
    recipientEvents.getRecipients.request({ pageId, params })
    try {
      const data = { account: params.account }
      const answer = await apiClient.post<RecipientInfoResponse>('v1/commonRubTransfers/recipientInfo', { data })
      if (!isNewest()) return
      const isRefused = answer.result === false
      if (isRefused && answer.messages?.length && params.internalPaymentSwitcher) {
        void popupService.showAlert({ text: answer.messages })
      }
      if (isRefused && !answer.recipients) throw new Error('The answer names no recipients')
      const recipients = answer.recipients?.map(recipient => ({ ...recipient, isInnFromApi: true })) ?? []
      transferCommonActions.getRecipientsSuccess(pageId, { ...answer, recipients }, params)
    } catch (error) {
      if (isNewest()) recipientEvents.getRecipients.failure(error, { pageId, params })
    } finally {
      if (isNewest()) onAnswered?.()
      void AppLoader.hidePageLoader()
    }
  },
  getRecipientsSuccess: (
    pageId: PaymentPageId,
    response: RecipientInfoResponse | null,
    params: RecipientSearchParams,
  ) => recipientEvents.getRecipients.success(response, { pageId, params }),
  clearInternalRecipients: recipientEvents.clearRecipients,

  /** Asks the bank whether the recipient is paid for housing and utilities. */
  async isZkuPayment(pageId: PaymentPageId, data: object): Promise<void> {
    const isNewest = takeHousingTurn(pageId)
    entry.checkIsZkuPayment.request(pageId)
    try {
      const { result } = await apiClient.post<Checked>('v1/commonRubTransfers/isZkuPayment', { data })
      if (isNewest()) entry.checkIsZkuPayment.success(result, pageId)
    } catch (error) {
      if (isNewest()) entry.checkIsZkuPayment.failure(error, pageId)
    }
  },

  /** Asks whether the bank accepts an INN of the payer that isn't the customer's own. */
  async checkInn(pageId: PaymentPageId, inn: string): Promise<void> {
    const isNewest = takeInnTurn(pageId)
    entry.checkInn.request(pageId)
    try {
      const { result } = await apiClient.post<Checked>('v1/users/info/inn', { data: { inn } })
      if (isNewest()) entry.checkInn.success(result === true, pageId)
    } catch (error) {
      if (isNewest()) entry.checkInn.failure(error, pageId)
    }
  },
  clearInnCheck(pageId: PaymentPageId) {
    takeInnTurn(pageId)
    entry.checkInnClear(pageId)
  },
}
