import { declareSlice } from '@/core/store/slice'

interface PushNotificationsState {
  readonly isFetching: boolean
  /** Whether one of the customer's phones gets the codes. */
  readonly isActivated: boolean | undefined
  /** Whether this phone gets the codes. Null while the bank is asked, and if it has not answered. */
  readonly isMaster: boolean | null | undefined
}

declare module '@/core/store/state' {
  interface RootState {
    readonly pushNotifications: PushNotificationsState
  }
}

const withMaster = (state: PushNotificationsState, isMaster: boolean) => ({ ...state, isMaster, isFetching: false })

export const pushNotificationsActions = declareSlice('pushNotifications', 'PUSH_NOTIFICATIONS.', {
  fetchIsMaster: {
    request: state => ({ ...state, isMaster: null, isFetching: true }),
    success: withMaster,
    failure: state => ({ ...state, isMaster: null, isFetching: false }),
  },
  setIsMaster: withMaster,
  fetchIsActivated: {
    success: (state, isActivated: boolean) => ({ ...state, isActivated }),
    failure: state => ({ ...state, isActivated: undefined }),
  },
})
