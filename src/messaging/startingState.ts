import type { StartingState } from '@/core/store/state'

/** Branches whose slices are not built yet. Whoever builds one moves its record below. */
const pending = {
  notifications: { list: [], openedByPush: false },
  pushNotifications: { isFetching: false, isActivated: undefined, isMaster: undefined },
  mailDetails: { showConversation: false, showScroll: false },
  news: { shown: [], isNewsActive: true },
  webim: {
    status: 'closed',
    user: {},
    configs: {},
    unreadMessages: [],
    unreadMessagesNumber: 0,
    messageObserverInited: false,
    visitorFields: undefined,
    clientState: 'notInitialized',
    operator: null,
    error: null,
  },
}

declare module '@/core/store/state' {
  interface RootState extends Readonly<typeof pending> {}
}

export const messagingState: StartingState<'livetex' | keyof typeof pending> = {
  ...pending,
  livetex: {
    status: 'closed',
    user: {},
    configs: {},
    unreadMessages: [],
    messageObserverInited: false,
  },
}
