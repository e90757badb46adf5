import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createStructuredSelector } from '@/core/store/createSelector'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { OperationsStatistics } from '../analytics/OperationsStatistics'

const currency = { list: ['RUR'], filter: 'RUR' }

/** All that it takes to reckon what the month has cost. The reckoning itself can wait until the list is drawn. */
export const selectSpending = createStructuredSelector({
  list: ({ history }: RootState) => history.operations.list,
  filters: ({ analyticsHistory }: RootState) => analyticsHistory.filters,
  analyticsCategorys: selectData(dataIds.ANALYTICS_CATEGORY),
  accounts: selectData(dataIds.ACCOUNTS),
  cards: selectData(dataIds.CARDS),
  deposits: selectData(dataIds.DEPOSITS),
})

/** What the listed operations of this month have cost; nothing while they are being read. */
export const monthSpending = ({ list, ...inputs }: ReturnType<typeof selectSpending>): number | undefined =>
  list.status === fetchStatuses.FETCHED
    ? new OperationsStatistics({ ...inputs, operations: { list, currency } }).getSumOperations()
    : undefined
