import { declareSlice } from '@/core/store/slice'
import type { PushData } from './pushTypes'

/** A push that came while the app was open. */
export interface InAppNotification {
  readonly id: string
  readonly title: string
  readonly message: string
  readonly type: string
  readonly data: PushData
}

declare module '@/core/store/state' {
  interface RootState {
    readonly notifications: {
      readonly list: readonly InAppNotification[]
      /** While this is true, the sign-in by PIN or sensor does not start automatically. */
      readonly openedByPush: boolean
    }
  }
}

const without = (list: readonly InAppNotification[], id: string) => list.filter(one => one.id !== id)

export const notificationActions = declareSlice('notifications', 'NOTIFICATIONS.', {
  addNotification: (state, added: InAppNotification) => ({ ...state, list: [added, ...without(state.list, added.id)] }),
  deleteNotification: (state, id: string) => ({ ...state, list: without(state.list, id) }),
  markAppAsOpenedByPush: state => ({ ...state, openedByPush: true }),
  unmarkAppAsOpenedByPush: state => ({ ...state, openedByPush: false }),
})
