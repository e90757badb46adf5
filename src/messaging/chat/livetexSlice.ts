/*
 * Declares the livetex part of the store with the rules that change it. A rule returns a new
 * state, or the old object itself if an unread id is already known. Beyond its own actions, this
 * part answers the user's sign-out by emptying user and keeping the rest.
 */
import { userActions } from '@/core/session/appSlice'
import { answer, createSlice } from '@/core/store/slice'

/** What the client knows of the chat's widget. */
export interface LivetexState {
  readonly status: string
  readonly user: Readonly<Record<string, unknown>>
  readonly configs: Readonly<Record<string, unknown>>
  readonly unreadMessages: readonly string[]
  /** Null while the chat is being opened. */
  readonly messageObserverInited: boolean | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly livetex: LivetexState
  }
}

/**
 * Makes a rule that sets a fixed value: null on a request, true once open, false after a failure
 * or closing.
 */
const observed = (messageObserverInited: boolean | null) => (state: LivetexState) => ({
  ...state,
  messageObserverInited,
})

export const livetexActions = createSlice('livetex', 'LIVETEX.', {
  changeState: (state, status: string) => ({ ...state, status }),
  addUnreadMessage: (state, messageId: string) =>
    state.unreadMessages.includes(messageId)
      ? state
      : { ...state, unreadMessages: [...state.unreadMessages, messageId] },
  clearUnreadMessages: state => ({ ...state, unreadMessages: [] }),
  chatOpenRequest: observed(null),
  chatOpenSuccess: observed(true),
  chatOpenFailure: observed(false),
  chatCloseSuccess: observed(false),
})

answer('livetex', userActions.userSignOut, state => ({ ...state, user: {} }))
