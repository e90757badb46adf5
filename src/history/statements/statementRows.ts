import { createSelector } from '@/core/store/createSelector'
import type { Fetched } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import { dateFromString } from '@/core/utils/dates'
import { getDateValueFromApi } from '@/i18n/dates/read'
import type { StatementDocument } from '../transactions/records'
import { type StatementValues, statementForm } from './statementPeriod'

/** The rows with the chosen directions and within the given days, both included. */
export function filterRows(
  rows: readonly StatementDocument[],
  { operationType = [], dateStart, dateEnd }: Partial<StatementValues>,
): readonly StatementDocument[] {
  const from = dateStart ? +dateFromString(dateStart).startOf('day') : Number.NEGATIVE_INFINITY
  const to = dateEnd ? +dateFromString(dateEnd).endOf('day') : Number.POSITIVE_INFINITY
  return rows.filter(({ amount, docDate, date }) => {
    const direction = String(amount).startsWith('-') ? 'minus' : 'plus'
    if (operationType.length > 0 && !operationType.includes(direction)) return false
    const moment = +getDateValueFromApi(docDate ?? date)
    // A row with an unreadable date stays, since the totals include it.
    return !(moment < from || moment > to)
  })
}

const selectList = ({ transactions }: RootState) => transactions.list
const fieldOf =
  <Name extends keyof StatementValues>(name: Name) =>
  (state: RootState) =>
    statementForm.values(state)[name]

export const selectRowsOfDirections = createSelector([selectList, fieldOf('operationType')], (list, operationType) => ({
  ...list,
  data: filterRows(list.data, { operationType }),
}))

/** The rows within the days of the form. A longer period than the requested one needs a new request. */
export const selectRowsOfDays = createSelector(
  [selectRowsOfDirections, fieldOf('dateStart'), fieldOf('dateEnd')],
  (list, dateStart, dateEnd) => ({ ...list, data: filterRows(list.data, { dateStart, dateEnd }) }),
)

/** The bank's reason for refusing a statement. */
export const refusalOf = ({ error }: Fetched<unknown>): string | undefined =>
  (Array.isArray(error) && error.join('\n')) || undefined
