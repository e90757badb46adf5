import { createStructuredSelector } from 'reselect'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { getDateApi } from '@/i18n/dates/forServer'
import { OperationsStatistics } from '../analytics/OperationsStatistics'

const pageSize = 100
const currency = { list: ['RUR'], filter: 'RUR' }
const hasCost: ReadonlySet<string | undefined> = new Set(['processed', 'processed_hold'])

/** All that it takes to reckon what the month has cost. The reckoning itself can wait until the list is drawn. */
export const selectSpending = createStructuredSelector({
  list: ({ history }: RootState) => history.operations.list,
  isFiltered: ({ history }: RootState) => history.operations.filter,
  filters: ({ analyticsHistory }: RootState) => analyticsHistory.filters,
  analyticsCategorys: selectData(dataIds.ANALYTICS_CATEGORY),
  accounts: selectData(dataIds.ACCOUNTS),
  cards: selectData(dataIds.CARDS),
  deposits: selectData(dataIds.DEPOSITS),
})

/** What this month has cost so far. Nothing while the list doesn't hold the whole month. */
export function monthSpending({ list, isFiltered, ...inputs }: ReturnType<typeof selectSpending>): number | undefined {
  const { data, status } = list
  const { currentYear, currentMonth } = inputs.filters.period
  const start = getDateApi(new Date(currentYear, currentMonth - 1))
  const isWhole = data.length % pageSize > 0 || (data.at(-1)?.date ?? start) < start
  if (status !== fetchStatuses.FETCHED || isFiltered || !isWhole) return undefined
  const ofMonth = data.filter(
    operation => operation && (operation.date ?? '') >= start && hasCost.has(operation.status),
  )
  const operations = { list: { data: ofMonth, status }, currency }
  return new OperationsStatistics({ ...inputs, operations }).getSumOperations()
}
