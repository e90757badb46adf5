import type { Dayjs } from 'dayjs'
import { type FilterCondition, listCall, type SearchRequest } from '@/core/api/searchRequest'
import { dayjs } from '@/i18n/dates/dayjs'
import type { Day } from '@/i18n/dates/days'
import { getDateApi } from '@/i18n/dates/forServer'
import { AppLoader } from '@/platform/loader/appLoader'
import { type AnalyticsFilters, analyticsActions, type Month } from './analyticsSlice'

export interface AppliedPeriod extends Pick<AnalyticsFilters, 'customPeriod'> {
  readonly period: Month
}

/** From one local midnight up to, not including, another. */
export type Span = readonly [from: Dayjs, until: Dayjs]

/** Only operations in these states have moved money. */
export const countedStatuses: readonly string[] = ['processed', 'processed_hold']

/** The days whose figures are shown. */
export function shownSpan({ period, customPeriod }: AppliedPeriod): Span {
  if (customPeriod.empty) {
    const first = dayjs(new Date(period.currentYear, period.currentMonth - 1))
    return [first, first.add(1, 'month')]
  }
  const midnightOf = (day: Day | null) => dayjs(day)
  return [midnightOf(customPeriod.startPeriod), midnightOf(customPeriod.endPeriod).add(1, 'day')]
}

/** A month is fetched with the four before it, which the bars of a category show beside it. */
function askedSpan(applied: AppliedPeriod): Span {
  const [from, until] = shownSpan(applied)
  return [applied.customPeriod.empty ? from.subtract(4, 'month') : from, until]
}

function searchOf([from, until]: Span): SearchRequest {
  const and: readonly FilterCondition[] = [
    { or: countedStatuses.map(value => ({ column: 'status', op: '=', value })) },
    { column: 'date', op: '>=', value: getDateApi(from) },
    { column: 'date', op: '<', value: getDateApi(until) },
  ]
  return { filter: { and }, limit: 1000 }
}

const callOf = (span: Span) => listCall('v1/operations', searchOf(span))

export const analyticsFilter = {
  /** Only the answer to the latest request is taken. */
  refreshPageData: (applied: AppliedPeriod): Promise<void> =>
    AppLoader.fetchPageData(analyticsActions.fetchOperationsAnalytics(callOf(askedSpan(applied)))),

  /** Fetches only the days that are shown, without the loader. */
  fetchShown: (applied: AppliedPeriod) => void analyticsActions.fetchOperationsAnalytics(callOf(shownSpan(applied))),

  /** Fetches the 179 days before today. */
  allPageData() {
    const today = dayjs().startOf('day')
    void analyticsActions.fetchOperationsAllAnalytics(callOf([today.subtract(179, 'day'), today]))
  },

  /** Sets the filter to the month before or after. */
  stepMonth({ period }: AppliedPeriod, step: -1 | 1) {
    const first = new Date(period.currentYear, period.currentMonth - 1 + step)
    analyticsActions.setPeriodFilter({ currentYear: first.getFullYear(), currentMonth: first.getMonth() + 1 })
    analyticsActions.setCustomPeriodFilter()
    analyticsActions.clearAnalyticsCategoryFilter()
  },
}
