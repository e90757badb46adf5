/*
 * Works out which dates a schedule may have, whether its fields are complete, and whether its name
 * is already in use. The first two depend only on the arguments and today's date, while the name
 * is looked up on the server. `checkValid` needs both dates to be present but doesn't compare them
 * with the ranges.
 */
import { apiClient } from '@/core/api/apiClient'
import type { SearchRequest } from '@/core/api/searchRequest'
import { type ListReply, needList } from '@/core/store/fetchedStages'
import { firstOpenDay } from '@/i18n/bankTime'
import { addDays, type Day, dayBounds, limitDay } from '@/i18n/dates/days'
import type { Schedule } from './scheduleSlice'

interface PeriodSettings {
  /** The least and the greatest number of days from a schedule's start to its end. */
  readonly minPeriod?: number
  readonly maxPeriod?: number
  readonly periodicPaymentFormText?: string
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly periodTransfer?: PeriodSettings
  }
}

interface Range {
  readonly startDate: Day
  readonly endDate: Day | undefined
}

/** What may be picked as the first day and as the last one. Each depends on the other. */
export function dateRanges(
  { startDate, endDate }: Pick<Schedule, 'startDate' | 'endDate'>,
  { minPeriod = 0, maxPeriod }: PeriodSettings = {},
  today = firstOpenDay(),
): { readonly start: Range; readonly end: Range } {
  // With `||`, a `maxPeriod` of 0 means the default of 365 days and not a period of no length.
  const longest = maxPeriod || 365
  const earliest = endDate ? addDays(endDate, -longest) : today
  return {
    start: {
      startDate: limitDay(earliest, dayBounds(today)),
      endDate: endDate ? addDays(endDate, -minPeriod) : undefined,
    },
    end: {
      startDate: addDays(startDate || today, minPeriod),
      endDate: startDate ? addDays(startDate, longest) : undefined,
    },
  }
}

export function checkValid(schedule: Schedule): boolean {
  const { periodType, startDate, endDate, paymentName, lackMoneyRepeat, repeatPeriod } = schedule
  // A daily schedule has no list, so `days` is undefined and passes the length check; an empty
  // list of any other type fails it.
  const days = { d: undefined, w: schedule.weekPeriod, m: schedule.monthPeriod, y: schedule.yearPeriod }[periodType]
  // A `repeatPeriod` of 0 fails like null, but only while `lackMoneyRepeat` is on.
  return Boolean(startDate && endDate && paymentName.trim() && (!lackMoneyRepeat || repeatPeriod) && days?.length !== 0)
}

/** Rejects if the request fails. */
export async function isNameTaken(name: string): Promise<boolean> {
  const data: SearchRequest = { filter: { column: 'paymentName', op: '=', value: name } }
  return needList(await apiClient.post<ListReply<unknown>>('v1/operations/search', { data })).length > 0
}
