/*
 * Turns the log's filter into what the server takes: conditions for the list request and flat
 * parameters for the print link. `fetchActivities` sends the conditions, or asks for the whole log
 * when it gets no filter, and passes either request to the same store action.
 */
import { type FilterCondition, listCall } from '@/core/api/searchRequest'
import type { ListReply } from '@/core/store/fetchedStages'
import { noPeriod, type Period } from '../filter/operationsFilter'
import { declareListFilter } from '../filter/useListFilter'
import { logConditions, startOf } from '../filter/wholeDays'
import { type UserActivity, userActivityActions } from './userActivitySlice'

export interface ActivityFilter extends Period {
  /** Types of events. */
  readonly activityType: readonly string[]
}

export const activityFilter = declareListFilter<ActivityFilter>('UserActivitiesFilterForm')

export const noActivityFilter: ActivityFilter = { ...noPeriod, activityType: [] }

/**
 * The caller joins the result with `and`, and one entry cannot equal two types, so several types
 * go into a single `or`. ['payment', 'request'] gives one `or` of two conditions, ['payment'] a
 * bare condition and [] none.
 */
export function conditionsOf(filter: ActivityFilter): readonly FilterCondition[] {
  const types = filter.activityType.map((value): FilterCondition => ({ column: 'eventType', op: '=', value }))
  return [...logConditions(filter), ...(types.length > 1 ? [{ or: types }] : types)]
}

/** The filter of the printed log, which takes the start of both days. */
export const printFilterOf = ({ dateStart, dateEnd, activityType }: ActivityFilter) => ({
  ...(dateStart && { beginDate: startOf(dateStart) }),
  ...(dateEnd && { endDate: startOf(dateEnd) }),
  ...(activityType.length > 0 && { docType: activityType }),
})

const place = 'v1/users/actions'

/** Reads the whole log, or what passes the filter. */
export const fetchActivities = (filter?: ActivityFilter) =>
  userActivityActions.fetch<ListReply<UserActivity>>(
    filter
      ? listCall(place, { filter: { and: conditionsOf(filter) }, sort: ['date-'] })
      : { url: place, data: { _sort: 'date-' } },
  )
