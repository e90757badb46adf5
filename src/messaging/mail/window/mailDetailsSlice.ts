import { createSlice } from '@/core/store/slice'

declare module '@/core/store/state' {
  interface RootState {
    readonly mailDetails: { readonly showConversation: boolean }
  }
}

export const mailDetailsActions = createSlice('mailDetails', 'MAIL_DETAILS.', {
  showConversation: () => ({ showConversation: true }),
  hideConversation: () => ({ showConversation: false }),
})
