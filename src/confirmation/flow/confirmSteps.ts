import { apiClient } from '@/core/api/apiClient'
import { dispatch, getState } from '@/core/store/store'
import type { ConfirmationItem } from '@/documents/rows'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { confirmationActions } from '../confirmationSlice'
import { setShouldUpdate } from '../historyIsStale'
import { type ConfirmationRequest, type ConfirmationResponse, stayOnResult } from '../records'
import { isBankSilent, UnsentError } from './failure'
import { processConfirmation } from './processConfirmation'
import { answerOfLock, sendStep } from './sendToSign'

const { checkOperationInProgress, closeConfirmationDialog, setInProgress } = confirmationActions

type Token = string | undefined
type Params = ConfirmationRequest | undefined

const stayWith = (messages: readonly string[]): ConfirmationResponse => ({
  ...getState().confirmation.response,
  isUnsent: true,
  messages,
})

/** In milliseconds. What can't sign anything is soon asked again. */
const longestQuestion = 30_000

/** Returns true, and sends nothing, if something is being sent already. */
function send(method: 'post' | 'put', path: string, data: object, params: Params): boolean {
  if (checkOperationInProgress()) return true
  const options = params?.isQuestion ? { data, timeout: longestQuestion } : { data }
  const request = sendStep(() => apiClient[method](`v1/confirm/${path}`, options), params).catch(failure => {
    // Nothing was sent, so that the customer can repeat the step.
    if (failure instanceof UnsentError && !params?.intervale) return stayWith(failure.messages)
    // A sign-in changes nothing, so its step may be sent again.
    if (params?.type === 'login' && isBankSilent(failure)) return stayWith([localizeText('common/bankSilent')])
    throw failure
  })
  void dispatch(processConfirmation({ ...params, isQuestionnaireStepNeeded: false, request }))
  return false
}

interface Redirected {
  /** What the page of the card's bank has reported. */
  readonly result: unknown
  readonly params: Params
  readonly reqs?: readonly ConfirmationItem[]
  readonly response?: ConfirmationResponse
}

/** If no new code can be sent, the step stays as it was, so that the document isn't lost. */
async function askForCode(data: { readonly confirmToken: Token }): Promise<ConfirmationResponse> {
  try {
    return await apiClient.post<ConfirmationResponse>('v1/confirm/resendSms', { data }).catch(answerOfLock)
  } catch {
    return stayWith([localizeText('confirmations/resendFailed')])
  }
}

/** Sends the steps of the dialog. The answer to each one brings the next step. */
export const confirmSteps = {
  confirmSign: (data: { readonly confirmToken: Token; readonly signId: string | null }, params: Params) =>
    send('post', 'chooseSign', data, { ...params, isQuestion: true }),
  /** Called by a page that has shown its own acceptance. */
  accept: (params: ConfirmationRequest) =>
    send('post', 'accept', { accepted: true, confirmToken: params.token }, params),
  confirmLogin: (data: object, params: Params) => send('put', 'login', data, params),
  confirmPassword: (data: object, params: Params) => send('put', 'password', data, params),
  confirmSms: (data: { readonly confirmToken: Token; readonly value: string }, params: Params) =>
    send('post', 'validate', data, params),
  confirmValidate: (data: { readonly confirmToken: Token; readonly value: string }, params: Params) =>
    send('post', 'validate', data, params),
  confirmCommission: (data: { readonly confirmToken: Token }, params: Params) =>
    send('post', 'commission', data, params),
  confirmWarning: (data: { readonly confirmToken: Token }, params: Params) => send('post', 'warning', data, params),

  resendSms(data: { readonly confirmToken: Token }, params: Params): boolean {
    if (checkOperationInProgress()) return true
    void dispatch(processConfirmation({ ...params, request: askForCode(data) }))
    return false
  },

  confirm3DS({ result, params, reqs, response }: Redirected): boolean {
    if (result) {
      const data = { confirmToken: response?.confirm?.confirmToken }
      return send('post', 'redirect', data, { ...params, intervale: { reqs, response } })
    }
    if (checkOperationInProgress()) return true
    void popupService.showAlert({ iconType: 'error', text: localize('payments/p2p/error') })
    confirmSteps.giveUp(params)
    return false
  },

  async cancelCommission(data: { readonly confirmToken: Token }, close?: boolean): Promise<boolean> {
    if (checkOperationInProgress()) return true
    AppLoader.showPageLoader()
    await apiClient.post('v1/confirm/cancelCommission', { data }).catch(() => undefined)
    void AppLoader.hidePageLoader()
    if (close) closeConfirmationDialog()
    setInProgress(false)
    return false
  },

  /** Closes the dialog without signing. */
  giveUp(params: Params, response?: ConfirmationResponse) {
    closeConfirmationDialog(params, response)
    params?.onClose?.(response)
  },

  /** Leaves the result page, once `onSuccess` has finished. Returns false if the customer stays on it. */
  async confirmSuccess(params: Params, response: ConfirmationResponse | undefined): Promise<boolean> {
    if (params?.type === 'doc' && params.operationType === 'payment') setShouldUpdate()
    try {
      if (response && (await params?.onSuccess?.(response)) === stayOnResult) return false
    } catch (error) {
      console.error(error)
    }
    confirmationActions.confirmSuccess()
    return true
  },
}
