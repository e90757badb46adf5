/*
 * Keeps in the store whether the open letter shows its conversation, with one action for each
 * state.
 */
import { declareSlice } from '@/core/store/slice'

declare module '@/core/store/state' {
  interface RootState {
    readonly mailDetails: { readonly showConversation: boolean }
  }
}

export const mailDetailsActions = declareSlice('mailDetails', 'MAIL_DETAILS.', {
  showConversation: () => ({ showConversation: true }),
  hideConversation: () => ({ showConversation: false }),
})
