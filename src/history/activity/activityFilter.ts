import { type FilterCondition, listCall } from '@/core/api/searchRequest'
import { type Period, periodConditions, startOf } from '@/forms/dates/wholeDays'
import { declareForm } from '@/forms/state/declareForm'
import { userActivityActions } from './userActivitySlice'

export interface ActivityFilter extends Period {
  /** Types of events. */
  readonly activityType?: readonly string[]
}

/** The form keeps its values while other pages are open. */
export const activityFilterForm = declareForm<ActivityFilter>('UserActivitiesFilterForm')

export function conditionsOf({ activityType = [], ...period }: ActivityFilter): readonly FilterCondition[] {
  const types = activityType.map((value): FilterCondition => ({ column: 'eventType', op: '=', value }))
  return [...periodConditions(period), ...(types.length > 1 ? [{ or: types }] : types)]
}

/** The filter of the printed log, which takes the start of both days. */
export const printFilterOf = ({ periodFrom, periodTo, activityType }: ActivityFilter) => ({
  ...(periodFrom && { beginDate: startOf(periodFrom) }),
  ...(periodTo && { endDate: startOf(periodTo) }),
  ...(activityType?.length && { docType: activityType }),
})

const place = 'v1/users/actions'

export const fetchActivities = (filter?: ActivityFilter) =>
  void userActivityActions.fetch(
    filter
      ? listCall(place, { filter: { and: conditionsOf(filter) }, sort: ['date-'] })
      : { url: place, data: { _sort: 'date-' } },
  )
