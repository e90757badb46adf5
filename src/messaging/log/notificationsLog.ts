import { type FilterCondition, listCall } from '@/core/api/searchRequest'
import { notificationsLogPath } from '@/core/serverValues'
import { type ListReply, listOf } from '@/core/store/fetchedStages'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { Moment } from '@/i18n/dates/days'

/** An SMS or a push that the bank has delivered. */
export interface NotificationLogEntry {
  readonly message?: string
  readonly date?: Moment
  readonly type?: string
}

declare module '@/core/store/state' {
  interface RootState {
    readonly userNotificationsLog: { readonly list: readonly NotificationLogEntry[]; readonly status: FetchStatus }
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly notificationLog?: { readonly pageSize?: number }
  }
  interface NotificationConfig {
    /** How many entries the main page of the phone's app shows. */
    readonly pushCount?: number
  }
}

const log = declareSlice('userNotificationsLog', 'NOTIFICATIONS_LOG.', {
  /** One request for the whole log and for a filtered one, so that only the answer to the later one is used. */
  fetch: {
    request: () => ({ list: [], status: fetchStatuses.FETCHING }),
    success(_, reply: ListReply<NotificationLogEntry>) {
      const list = listOf(reply)
      return { list: list ?? [], status: list ? fetchStatuses.FETCHED : fetchStatuses.FETCH_ERROR }
    },
    failure: () => ({ list: [], status: fetchStatuses.FETCH_ERROR }),
  },
})

export const fetchNotificationsLog = (conditions: readonly FilterCondition[] = []) =>
  log.fetch(listCall(notificationsLogPath, conditions.length > 0 ? { filter: { and: conditions } } : {}))
