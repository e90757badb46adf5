import { asFailure } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import type { Action } from '@/core/store/action'
import { dispatch } from '@/core/store/store'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { paymentActionTypes as types } from './page/pageEntrySlice'
import { type PaymentPageId, templatePaths } from './paymentPages'
import type { SavedTemplate, TemplateData, TransferTemplate } from './templates/transferTemplate'
import type { TrustedRecipient } from './trustedRecipients'

/** Whom the bank knows behind an account. */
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
  readonly toBranchName?: string
  readonly toBranchCorAcc?: string
  readonly bic?: string
  /** The money stays within the bank. */
  readonly internalPaymentSwitcher?: boolean
  /** Those who were found before go first. */
  readonly isNeedClearInternalRecipients?: boolean
}

interface TemplateRequest {
  readonly pageId: PaymentPageId
  readonly data: TemplateData
}

interface Checked {
  readonly result?: boolean
}

const send = (type: string, paymentId: PaymentPageId, payload: Omit<Action, 'type'> = {}) =>
  void dispatch({ ...payload, type, paymentId })

/** Waits with the page's loader on. A failed request gives what the server has said of it. */
async function whileLoading(request: Promise<SavedTemplate>): Promise<SavedTemplate> {
  AppLoader.showPageLoader()
  const answer = await request.catch(error => ({ ...asFailure(error), result: false }))
  await AppLoader.hidePageLoader()
  return answer
}

const takeRecipientTurn = takeTurns()
const takeInnTurn = takeTurns()
const takeHousingTurn = takeTurns()

/** What all payment pages do alike, each for its own entry of the state. */
export const transferCommonActions = {
  setTemplate: (pageId: PaymentPageId, template: TransferTemplate | null) =>
    send(types.SET_TEMPLATE, pageId, { template }),
  setSaveTemplateSwitcher: (pageId: PaymentPageId, value: boolean) =>
    send(types.SET_SAVE_TEMPLATE_SWITCHER, pageId, { value }),
  setFrequentTemplateSwitcher: (pageId: PaymentPageId, value: boolean) =>
    send(types.SET_FREQUENT_TEMPLATE_SWITCHER, pageId, { value }),
  setSaveTemplateName: (pageId: PaymentPageId, name: string) => send(types.SET_SAVE_TEMPLATE_NAME, pageId, { name }),

  /** Keeps a new template, on which the page then goes on working. Nothing comes of it where a page makes none. */
  async saveTemplate({ pageId, data }: TemplateRequest): Promise<SavedTemplate | undefined> {
    const address = templatePaths[pageId]
    if (!address) return undefined
    const response = await whileLoading(apiClient.post(address, { data }))
    if (response.result) {
      send(types.SAVE_TEMPLATE_SUCCESS, pageId, { response, templateName: data.name, model: data.model })
    } else send(types.SAVE_TEMPLATE_FAILURE, pageId, { error: response })
    return response
  },

  /** Keeps a template of a payment that is made already: the page stays as it is. */
  async saveReqsTemplate({ pageId, data }: TemplateRequest): Promise<SavedTemplate | undefined> {
    const address = templatePaths[pageId]
    return address ? whileLoading(apiClient.post(address, { data })) : undefined
  },

  async updateTemplate({ pageId, templateId, data }: TemplateRequest & { readonly templateId: string }) {
    const response = await whileLoading(apiClient.put(path`v1/templates/${templateId}`, { data }))
    const about = { templateId, templateName: data.name, model: data.model }
    if (response.result) send(types.UPDATE_TEMPLATE_SUCCESS, pageId, { ...about, response })
    else send(types.UPDATE_TEMPLATE_FAILURE, pageId, { templateId, error: response })
    return response
  },

  removeTemplate: (templateId: string): Promise<SavedTemplate> =>
    whileLoading(apiClient.delete(path`v1/templates/${templateId}`)),

  setTrustedRecipientsSearchText: (pageId: PaymentPageId, searchText: string) =>
    send(types.SET_TRUSTED_RECIPIENTS_SEARCH_TEXT, pageId, { searchText }),
  setTrustedRecipientsOnlyConfirmedSwitcher: (pageId: PaymentPageId, onlyConfirmedSwitcher: boolean) =>
    send(types.SET_TRUSTED_RECIPIENTS_ONLY_CONFIRMED_SWITCHER, pageId, { onlyConfirmedSwitcher }),
  /** The page's form copies the recipient into its fields. */
  setTrustedRecipient: (pageId: PaymentPageId, recipient: TrustedRecipient, additionalData: object = {}) =>
    send(types.SET_TRUSTED_RECIPIENT, pageId, { recipient, additionalData }),
  setPayerInn: (pageId: PaymentPageId, inn: string) => send(types.SET_PAYER_INN, pageId, { inn }),
  clearData: (pageId: PaymentPageId) => send(types.CLEAR_DATA, pageId),

  /** Asks whose account it is. Ends when the page knows the answer. */
  async getRecipientsByAccount(pageId: PaymentPageId, params: RecipientSearchParams = {}): Promise<void> {
    const isNewest = takeRecipientTurn(pageId)
    AppLoader.showPageLoader()
    if (params.isNeedClearInternalRecipients) transferCommonActions.clearInternalRecipients(pageId)
    send(types.GET_RECIPIENTS_REQUEST, pageId)
    try {
      const data = { account: params.account }
      const answer = await apiClient.post<RecipientInfoResponse>('v1/commonRubTransfers/recipientInfo', { data })
      if (!isNewest()) return
      if (!answer.recipients) throw new Error('The answer names no recipients')
      const recipients = answer.recipients.map(recipient => ({ ...recipient, isInnFromApi: true }))
      transferCommonActions.getRecipientsSuccess(pageId, { ...answer, recipients }, params)
      if (answer.result === false && answer.messages?.length && params.internalPaymentSwitcher) {
        void popupService.showAlert({ text: answer.messages })
      }
    } catch (error) {
      if (isNewest()) send(types.GET_RECIPIENTS_FAILURE, pageId, { error, params })
    } finally {
      await AppLoader.hidePageLoader()
    }
  },
  getRecipientsSuccess: (
    pageId: PaymentPageId,
    response: RecipientInfoResponse | null,
    params: RecipientSearchParams,
  ) => send(types.GET_RECIPIENTS_SUCCESS, pageId, { response, params }),
  clearInternalRecipients: (pageId: PaymentPageId) => send(types.CLEAR_RECIPIENTS, pageId),

  /** Asks whether the recipient is paid for housing and utilities. */
  async isZkuPayment(pageId: PaymentPageId, data: object): Promise<void> {
    const isNewest = takeHousingTurn(pageId)
    send(types.CHECK_IS_ZKU_PAYMENT_REQUEST, pageId)
    try {
      const { result } = await apiClient.post<Checked>('v1/commonRubTransfers/isZkuPayment', { data })
      if (isNewest()) send(types.CHECK_IS_ZKU_PAYMENT_SUCCESS, pageId, { isZkuPayment: result })
    } catch (error) {
      if (isNewest()) send(types.CHECK_IS_ZKU_PAYMENT_FAILURE, pageId, { error })
    }
  },

  /** Asks whether the bank accepts an INN of the payer that is not his own. */
  async checkInn(pageId: PaymentPageId, inn: string): Promise<void> {
    const isNewest = takeInnTurn(pageId)
    send(types.CHECK_INN_REQUEST, pageId)
    try {
      const { result } = await apiClient.post<Checked>('v1/users/info/inn', { data: { inn } })
      if (isNewest()) send(types.CHECK_INN_SUCCESS, pageId, { innCheck: result })
    } catch (error) {
      if (isNewest()) send(types.CHECK_INN_FAILURE, pageId, { error })
    }
  },
  clearInnCheck(pageId: PaymentPageId) {
    takeInnTurn(pageId)
    send(types.CHECK_INN_CLEAR, pageId)
  },
}
