import { apiClient } from '@/core/api/apiClient'
import { request } from '@/core/store/slice'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'

export interface EmailReply {
  readonly result?: boolean
  readonly outputMessages?: readonly { readonly message?: string }[]
}

const sending = request<EmailReply>('EMAIL.SEND_EMAIL')

export const emailActions = {
  /** Has the bank send a document by e-mail. Returns its reply, which may be a refusal, or nothing after a failure. */
  async sendByEmail(data: object, url: string): Promise<EmailReply | undefined> {
    sending.request()
    AppLoader.showPageLoader()
    try {
      const reply = await apiClient.post<EmailReply>(url, { data })
      if (reply?.result) sending.success(reply)
      else sending.failure(reply)
      return reply
    } catch (error) {
      sending.failure(error)
      return undefined
    } finally {
      void AppLoader.hidePageLoader()
    }
  },
}

/** Tells the customer whether the e-mail was sent, in the bank's words or else in the texts of `area`. */
export function tellMailing(reply: EmailReply | undefined, area: 'products' | 'credits') {
  const isSent = reply?.result === true
  void popupService.showAlert({
    title: localizeText(isSent ? 'popup/success' : 'popup/error'),
    text: reply?.outputMessages?.[0]?.message || localizeText(`${area}/${isSent ? 'sentSuccess' : 'sentError'}`),
  })
}
