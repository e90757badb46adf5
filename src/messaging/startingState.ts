/*
 * Builds the state that the chat, mail, news and notification slices start from, as one object
 * keyed by slice name.
 */
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

/**
 * Both chats below refer to the same unreadMessages array, since the spread copies only the top
 * level.
 */
const chat = { status: 'closed', unreadMessages: [], messageObserverInited: false }

export const messagingState: StartingState<
  'livetex' | 'webim' | 'mailDetails' | 'news' | 'notifications' | 'pushNotifications' | 'userNotificationsLog'
> = {
  mailDetails: { showConversation: false },
  news: { shown: [], isNewsActive: true },
  notifications: { list: [], openedByPush: false },
  pushNotifications: { isFetching: false, isActivated: undefined, isMaster: undefined },
  userNotificationsLog: { list: [], status: fetchStatuses.NOT_FETCHED },
  livetex: chat,
  webim: { ...chat, unreadMessagesNumber: 0, operator: null, error: null },
}
