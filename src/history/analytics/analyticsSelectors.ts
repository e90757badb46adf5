import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector, createStructuredSelector } from '@/core/store/createSelector'
import { fetchStatuses } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import type { OperationDocument } from '@/documents/operationRecords'
import { monthStart, partsOf, todayDay } from '@/i18n/dates/days'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { getBeautyPeriod } from '../helpers/operationDates'
import { shownSpan } from './analyticsFilter'
import { OperationsStatistics } from './OperationsStatistics'

const filtersOf = ({ analyticsHistory }: RootState) => analyticsHistory.filters
const selectOperations = ({ analyticsHistory }: RootState) => analyticsHistory.operations

export const selectLabel = (state: RootState) => filtersOf(state).filterByCategoryLabel
export const selectIsCost = (state: RootState) => filtersOf(state).isCost
export const selectCurrency = (state: RootState) => selectOperations(state).currency
export const selectStatus = (state: RootState) => selectOperations(state).list.status

export const selectIsFetching = (state: RootState) =>
  selectStatus(state) === fetchStatuses.NOT_FETCHED || selectStatus(state) === fetchStatuses.FETCHING

const selectMonth = createSelector(
  [(state: RootState) => filtersOf(state).period, () => monthStart(todayDay())],
  (chosen, present) => {
    const { year, month } = partsOf(present)
    return chosen ?? { currentYear: year, currentMonth: month + 1 }
  },
)

export const selectApplied = createStructuredSelector({
  period: selectMonth,
  customPeriod: (state: RootState) => filtersOf(state).customPeriod,
})

/** What the figures of the applied period are counted by. */
export const selectCounted = createStructuredSelector({
  period: selectMonth,
  customPeriod: (state: RootState) => filtersOf(state).customPeriod,
  isCost: selectIsCost,
})

/** "Июнь 2024", or "05 мар - 20 апр". */
export const selectPeriodName = createSelector([selectApplied], ({ period, customPeriod }) => {
  const { name, startPeriod, endPeriod } = getBeautyPeriod(period.currentYear, period.currentMonth, customPeriod)
  return name || `${startPeriod} - ${endPeriod}`
})

/** Makes the statistics of any part of the fetched list. It does not depend on the chosen category. */
const selectStatisticsMaker = createSelector(
  [
    selectOperations,
    selectApplied,
    selectIsCost,
    selectData(dataIds.ANALYTICS_CATEGORY),
    selectData(dataIds.ACCOUNTS),
    selectData(dataIds.CARDS),
    selectData(dataIds.DEPOSITS),
  ],
  ({ list, currency }, applied, isCost, analyticsCategorys, accounts, cards, deposits) =>
    (data: readonly OperationDocument[]) =>
      new OperationsStatistics({
        operations: { list: { ...list, data }, currency },
        filters: { ...applied, isCost },
        analyticsCategorys,
        accounts,
        cards,
        deposits,
      }),
)

const selectDated = createSelector([(state: RootState) => selectOperations(state).list.data], list =>
  list.map(operation => ({ operation, moment: getDateValueFromApi(operation.date) })),
)

/** The figures of the applied period, for the header and the page alike. The largest category comes first. */
export const selectFigures = createSelector(
  [selectDated, selectApplied, selectStatisticsMaker],
  (dated, applied, makeStatistics) => {
    const [from, until] = shownSpan(applied)
    const operations = dated.filter(({ moment }) => +moment >= +from && +moment < +until).map(one => one.operation)
    const calculator = makeStatistics(operations)
    const { statistics } = calculator.prepareData()
    return {
      operations,
      statistics: [...statistics].sort((one, other) => other.value - one.value),
      total: calculator.getSumOperations(statistics),
    }
  },
)

/**
 * The chosen category, or the largest one while none is chosen: its view is drawn ahead, invisibly, so that a tap has
 * little left to draw.
 */
export function selectChosen(state: RootState) {
  const { statistics } = selectFigures(state)
  const chosen = selectLabel(state)
  return chosen ? statistics.find(({ label }) => label === chosen) : statistics[0]
}

/** Returns a function that computes the categories of each fetched month with operations, the latest month first. */
export const selectMonthsCalculation = createSelector(
  [selectDated, selectStatisticsMaker],
  (dated, makeStatistics) => () => {
    const months = new Map<number, OperationDocument[]>()
    for (const { operation, moment } of dated) {
      const start = +new Date(moment.year(), moment.month())
      if (!Number.isNaN(start)) months.set(start, [...(months.get(start) ?? []), operation])
    }
    return [...months]
      .sort(([one], [other]) => other - one)
      .map(([start, operations]) => ({ start: new Date(start), ...makeStatistics(operations).prepareData() }))
  },
)
