import { asFailure } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

interface Reply {
  readonly result?: boolean
  readonly messages?: readonly string[] | null | undefined
}

/** Without a connection the payment can't be sent either, and its page says so. */
const isOffline = (error: unknown) => error instanceof HttpError && !error.response && !navigator.onLine

/** Sends the data by which the bank detects fraud: how the customer used the pages. A failure stops no payment. */
export async function sendIndicatorsData(): Promise<void> {
  const { robTag01, robTag02, robTag03 } = getState().senderIndicatorFA
  const { result, messages } = await apiClient
    .put<Reply>('v1/fa/tags', { data: { tags: { robTag01, robTag02, robTag03 } } })
    .catch((error): Reply => (isOffline(error) ? {} : { result: false, messages: asFailure(error).messages }))
  if (result === false)
    void popupService.showAlert({ text: messages?.length ? messages : localize('popup/defaultErrorDescription') })
}
