import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createStructuredSelector } from '@/core/store/createSelector'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { countedStatuses, shownSpan } from '../analytics/analyticsFilter'
import { selectApplied, selectCounted } from '../analytics/analyticsSelectors'
import { OperationsStatistics } from '../analytics/OperationsStatistics'

const currency = { list: ['RUR'], filter: 'RUR' }

const pageLength = 100

/**
 * Returns a value if the list may lack operations of the month: because a filter is applied, because a full page does
 * not reach back to the first day, or because the bank lists no purchases there. The value changes with the newest
 * operation, so that effects run again.
 */
export function selectCutList(state: RootState) {
  const { list, filter } = state.history.operations
  const [from] = shownSpan(selectApplied(state))
  const isCut = list.data.length >= pageLength && +getDateValueFromApi(list.data.at(-1)?.date) >= +from
  const lacksPurchases = !selectData(dataIds.CONFIGS)(state).operationHistory?.enabled
  return filter || isCut || lacksPurchases ? (list.data[0] ?? true) : undefined
}

/** The data from which `monthSpending` computes the sum, which can wait until the list is drawn. */
export const selectSpending = createStructuredSelector({
  list: (state: RootState) => (selectCutList(state) ? state.analyticsHistory : state.history).operations.list,
  filters: selectCounted,
  analyticsCategorys: selectData(dataIds.ANALYTICS_CATEGORY),
  accounts: selectData(dataIds.ACCOUNTS),
  cards: selectData(dataIds.CARDS),
  deposits: selectData(dataIds.DEPOSITS),
})

/** The spending of this month; undefined while its operations are being read. */
export function monthSpending({ list, ...inputs }: ReturnType<typeof selectSpending>): number | undefined {
  if (list.status !== fetchStatuses.FETCHED) return undefined
  const data = list.data.filter(operation => countedStatuses.includes(operation?.status ?? ''))
  return new OperationsStatistics({ ...inputs, operations: { list: { ...list, data }, currency } }).getSumOperations()
}
