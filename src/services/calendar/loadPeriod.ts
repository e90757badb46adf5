import { useEffect, useEffectEvent, useRef } from 'react'
import { takeTurns } from '@/core/api/quietRequest'
import type { SearchRequest } from '@/core/api/searchRequest'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { historyReads } from '@/history/historyReads'
import { monthWeeksOf, paymentCalendarActions } from '@/history/schedule/paymentCalendarActions'
import type { Day } from '@/i18n/dates/days'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { fetchCalendarMarks } from './marks'

/** In milliseconds. A loader that only blinks would look like a fault. */
const leastWait = 700
const takeTurn = takeTurns()

/** Reads everything that the weeks of a day's month show. Of overlapping loads only the last one sets the status. */
export async function loadPeriod(day: Day): Promise<void> {
  const isNewest = takeTurn()
  const { from, to } = monthWeeksOf(day)
  const within = (column: string): SearchRequest => ({
    filter: {
      and: [
        { column, op: '>=', value: from },
        { column, op: '<=', value: to },
      ],
    },
  })
  paymentCalendarActions.showCalendarLoader()
  await Promise.allSettled([
    new Promise(resolve => setTimeout(resolve, leastWait)),
    paymentCalendarActions.fetchPayments(from, to),
    historyReads.fetchServiceHistory(within('docDate'), true),
    historyReads.fetchOperations(within('date'), false, true),
    fetchCalendarMarks(within('markDate')),
  ])
  if (!isNewest()) return
  const { paymentCalendar, history, marks } = getState()
  const lists = [paymentCalendar.list, history.serviceHistory.list, history.operations.list, marks.list]
  paymentCalendarActions.hideCalendarLoader()
  paymentCalendarActions.setHasFetchFailure(
    history.operations.onTimeout || lists.some(({ status }) => status === fetchStatuses.FETCH_ERROR),
  )
}

/** Keeps the month of the chosen day loaded: every view shows days of its weeks only. */
export function useLoadedPeriod(day: Day) {
  const { from } = monthWeeksOf(day)
  const load = useEffectEvent(() => void loadPeriod(day))
  // biome-ignore lint/correctness/useExhaustiveDependencies: another period is the reason to load
  useEffect(() => load(), [from])

  // A change of a schedule reads another month into the same lists.
  const isStale = useSelector(
    ({ history, paymentCalendar: { list, start } }) =>
      history.operations.shouldUpdate ||
      (list.status === fetchStatuses.FETCHED && start !== getDateValueFromApi(from).valueOf()),
  )
  const last = useRef({ from, isStale })
  useEffect(() => {
    if (isStale && !last.current.isStale && last.current.from === from) load()
    last.current = { from, isStale }
  }, [isStale, from])
}
