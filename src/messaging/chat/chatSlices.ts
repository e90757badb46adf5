import { declareSlice } from '@/core/store/slice'
import type { Operator } from './adapters/chatMessage'

interface ChatState {
  /** The state of the widget's window. */
  readonly status: string
  /** The ids of messages that came while the chat's page was closed, the oldest first. */
  readonly unreadMessages: readonly string[]
  /** Null while the chat is being opened. */
  readonly messageObserverInited: boolean | null
}

interface WebimState extends ChatState {
  /** The service's own count of unread messages. */
  readonly unreadMessagesNumber: number
  readonly operator: Operator | null
  /** The service's code for the last failure. */
  readonly error: string | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly livetex: ChatState
    readonly webim: WebimState
  }
}

function sharedRules<State extends ChatState>() {
  const observed = (messageObserverInited: boolean | null) => (state: State) => ({ ...state, messageObserverInited })
  return {
    addUnreadMessage: (state: State, id: string) =>
      state.unreadMessages.includes(id) ? state : { ...state, unreadMessages: [...state.unreadMessages, id] },
    deleteMessage: (state: State, id: string) =>
      state.unreadMessages.includes(id)
        ? { ...state, unreadMessages: state.unreadMessages.filter(unread => unread !== id) }
        : state,
    clearUnreadMessages: (state: State) => ({ ...state, unreadMessages: [] }),
    chatOpenRequest: observed(null),
    chatOpenSuccess: observed(true),
    chatOpenFailure: observed(false),
    chatCloseSuccess: observed(false),
  }
}

export const livetexActions = declareSlice('livetex', 'LIVETEX.', {
  ...sharedRules<ChatState>(),
  changeState: (state, status: string) => ({ ...state, status }),
})

export const webimActions = declareSlice('webim', 'WEBIM.', {
  ...sharedRules<WebimState>(),
  updateUnreadMessagesNumber: (state, unreadMessagesNumber: number) => ({ ...state, unreadMessagesNumber }),
  updateOperator: (state, operator: Operator | null) => ({ ...state, operator }),
  setError: (state, error: string | null) => ({ ...state, error }),
})
