import { type ListReply, listOf } from '@/core/store/fetchedStages'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import { compareTexts } from '@/core/utils/lists'
import type { Moment } from '@/i18n/dates/days'

/** Something that was done in the customer's name. */
export interface UserActivity {
  readonly id: string
  readonly date: Moment
  /** "clientEnter" is a sign-in. */
  readonly eventType: string
  /** The name of the type. */
  readonly name?: string
  readonly description?: string
  /** An IP address, or the id of a phone. */
  readonly ipAddress?: string
  readonly accessChannel?: string
  /** Only documents have these. */
  readonly status?: string
  readonly clientState?: string
}

export const channels = ['webClient', 'sms', 'email', 'push'] as const

interface Channel {
  /** Whether the customer is subscribed. */
  readonly value?: boolean
  /** Whether the bank offers the channel. */
  readonly enabled?: boolean
}

/** A kind of events about which the bank can notify the customer. */
export interface ActivityType extends Readonly<Partial<Record<(typeof channels)[number], Channel>>> {
  readonly id: string
  readonly name: string
  /** "chargePenalty", "chargeTax" and "ucharge" are new charges. */
  readonly serviceType?: string
}

interface UserActivities {
  readonly list: readonly UserActivity[]
  readonly status: FetchStatus
  readonly activityTypes: readonly ActivityType[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly userActivities: UserActivities
  }
}

export const userActivityActions = declareSlice('userActivities', 'USER_ACTIVITIES.', {
  /** The whole log and a filtered one share one request, so that only the later answer is taken. */
  fetch: {
    request: state => ({ ...state, list: [], status: fetchStatuses.FETCHING }),
    success(state, reply: ListReply<UserActivity>) {
      const list = listOf(reply)
      return { ...state, list: list ?? [], status: list ? fetchStatuses.FETCHED : fetchStatuses.FETCH_ERROR }
    },
    failure: state => ({ ...state, status: fetchStatuses.FETCH_ERROR }),
  },
  fetchActivityTypes: {
    success: (state, { list = [] }: ListReply<ActivityType>) => ({
      ...state,
      activityTypes: list.toSorted((one, other) => compareTexts(one.name, other.name)),
    }),
  },
})
