import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createStructuredSelector } from '@/core/store/createSelector'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { countedStatuses, shownSpan } from '../analytics/analyticsFilter'
import { OperationsStatistics } from '../analytics/OperationsStatistics'

const currency = { list: ['RUR'], filter: 'RUR' }

const pageLength = 100

/**
 * Something while the list lacks operations of the month, since a filter leaves them out or a full page has not
 * reached the first day. It changes with the newest operation.
 */
export function selectCutList({ history, analyticsHistory }: RootState) {
  const { list, filter } = history.operations
  const [from] = shownSpan(analyticsHistory.filters)
  const isCut = list.data.length >= pageLength && +getDateValueFromApi(list.data.at(-1)?.date) >= +from
  return filter || isCut ? (list.data[0] ?? true) : undefined
}

/** All that it takes to reckon what the month has cost. The reckoning itself can wait until the list is drawn. */
export const selectSpending = createStructuredSelector({
  list: (state: RootState) => (selectCutList(state) ? state.analyticsHistory : state.history).operations.list,
  filters: ({ analyticsHistory }: RootState) => analyticsHistory.filters,
  analyticsCategorys: selectData(dataIds.ANALYTICS_CATEGORY),
  accounts: selectData(dataIds.ACCOUNTS),
  cards: selectData(dataIds.CARDS),
  deposits: selectData(dataIds.DEPOSITS),
})

/** What this month has cost; nothing while its operations are being read. */
export function monthSpending({ list, ...inputs }: ReturnType<typeof selectSpending>): number | undefined {
  if (list.status !== fetchStatuses.FETCHED) return undefined
  const data = list.data.filter(operation => countedStatuses.includes(operation?.status ?? ''))
  return new OperationsStatistics({ ...inputs, operations: { list: { ...list, data }, currency } }).getSumOperations()
}
