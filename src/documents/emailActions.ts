import { apiClient } from '@/core/api/apiClient'
import { dispatch } from '@/core/store/store'
import { AppLoader } from '@/platform/loader/appLoader'

export interface EmailReply {
  readonly result?: boolean
  readonly outputMessages?: readonly { readonly message?: string }[]
}

const types = {
  REQUEST: 'EMAIL.SEND_EMAIL_REQUEST',
  SUCCESS: 'EMAIL.SEND_EMAIL_SUCCESS',
  FAILURE: 'EMAIL.SEND_EMAIL_FAILURE',
} as const

export const emailActions = {
  /** Has the bank send a document by e-mail. Gives its reply, which may be a refusal, or nothing when none came. */
  async sendByEmail(data: object, url: string): Promise<EmailReply | undefined> {
    dispatch({ type: types.REQUEST })
    AppLoader.showPageLoader()
    try {
      const reply = await apiClient.post<EmailReply>(url, { data })
      dispatch(reply?.result ? { type: types.SUCCESS, data: reply } : { type: types.FAILURE })
      return reply
    } catch {
      dispatch({ type: types.FAILURE })
      return undefined
    } finally {
      void AppLoader.hidePageLoader()
    }
  },
}
