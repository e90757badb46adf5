import { createActionReducer } from '@/core/store/createReducer'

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

export const livetexActionTypes = {
  CHANGE_STATE: 'LIVETEX.CHANGE_STATE',
  ADD_UNREAD_MESSAGE: 'LIVETEX.ADD_UNREAD_MESSAGE',
  CLEAR_UNREAD_MESSAGES: 'LIVETEX.CLEAR_UNREAD_MESSAGES',
  CHAT_OPEN_REQUEST: 'LIVETEX.CHAT_OPEN_REQUEST',
  CHAT_OPEN_SUCCESS: 'LIVETEX.CHAT_OPEN_SUCCESS',
  CHAT_OPEN_FAILURE: 'LIVETEX.CHAT_OPEN_FAILURE',
  CHAT_CLOSE_SUCCESS: 'LIVETEX.CHAT_CLOSE_SUCCESS',
} as const
const types = livetexActionTypes

const initial: LivetexState = {
  status: 'closed',
  user: {},
  configs: {},
  unreadMessages: [],
  messageObserverInited: false,
}

const observed = (messageObserverInited: boolean | null) => (state: LivetexState) => ({
  ...state,
  messageObserverInited,
})

export const livetexReducer = createActionReducer(initial, {
  [types.CHANGE_STATE]: (state, { state: status }: { readonly state: string }) => ({ ...state, status }),
  'USER.USER_SIGN_OUT': state => ({ ...state, user: {} }),
  [types.ADD_UNREAD_MESSAGE]: (state, { messageId }: { readonly messageId: string }) =>
    state.unreadMessages.includes(messageId)
      ? state
      : { ...state, unreadMessages: [...state.unreadMessages, messageId] },
  [types.CLEAR_UNREAD_MESSAGES]: state => ({ ...state, unreadMessages: [] }),
  [types.CHAT_OPEN_REQUEST]: observed(null),
  [types.CHAT_OPEN_SUCCESS]: observed(true),
  [types.CHAT_OPEN_FAILURE]: observed(false),
  [types.CHAT_CLOSE_SUCCESS]: observed(false),
})
