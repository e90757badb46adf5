import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { command } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { dateDiffInDays, dateFromString, dateShift, dateToString } from '@/core/utils/dates'
import { declareForm } from '@/forms/state/declareForm'
import type { FormMessage } from '@/forms/validation/validate'
import { dayjs } from '@/i18n/dates/dayjs'
import { startDateValueOfDay } from '@/i18n/dates/forServer'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { AppLoader } from '@/platform/loader/appLoader'
import type { StatementKind, StatementOwner } from './statementKinds'
import { transactionsActions } from './transactionsSlice'

export const statementPeriods = [
  { id: 'picker', name: 'transactions/customPeriod' },
  { id: 'mini', name: 'transactions/mini/statement' },
] as const

export interface StatementValues {
  readonly product: string
  readonly period: (typeof statementPeriods)[number]['id']
  /** Only the local day is used, not the time. */
  readonly dateStart: string | null
  readonly dateEnd: string | null
  readonly operationType: readonly string[]
}

type Values = Partial<StatementValues>

export const statementForm = declareForm<StatementValues>('TransactionsPage')

/** Sets the dates of the form to a preset period, which ends today. */
export const pickDateRange = command<Pick<StatementValues, 'dateStart' | 'dateEnd'>>('TRANSACTIONS.PICK_DATE_RANGE')
statementForm.handle(pickDateRange, (_, dates) => dates)

export const datesOfRange = (range: string) => ({
  dateStart: dateToString(dateShift(range).startOf('day')),
  dateEnd: dateToString(dayjs().startOf('day')),
})

export const selectStatementInfo = (state: RootState) => selectData(dataIds.CONFIGS)(state).statementInfo
export const selectDepth = (state: RootState): number => selectStatementInfo(state)?.statementDepth || 365

export const offersMini = (state: RootState, kind: StatementKind | undefined): boolean =>
  kind === 'cards' && selectData(dataIds.USER_SERVICES)(state).cardMiniSTMService === true

/** The choice is kept when the product changes, but only applies if the product has a mini statement. */
export const isMiniChosen = (state: RootState, kind: StatementKind | undefined): boolean =>
  offersMini(state, kind) && statementForm.values(state).period === 'mini'

function dayError(day: string | null | undefined): FormMessage | undefined {
  if (!day) return 'transactions/typeDate'
  return dateDiffInDays(new Date(), dateFromString(day)) > 0 ? 'transactions/typeDateLimit' : undefined
}

const lengthOf = ({ dateStart, dateEnd }: Values): number =>
  dateStart && dateEnd ? dateDiffInDays(dateFromString(dateStart), dateFromString(dateEnd)) : 0

/** For a period that is too long: the first day of the longest allowed one, and a message that names it. */
export function overDepth(values: Values, depth: number) {
  if (lengthOf(values) <= depth) return undefined
  const end = dateFromString(values.dateEnd)
  const start = end.subtract(depth, 'day')
  const days = [start, end].map(day => day.format(DATE_ONLY_FORMAT))
  return { dateStart: dateToString(start), message: ['transactions/statementDepthError', ...days] as const }
}

/** Errors of the date fields. Without `depth` the length of the period is not checked. */
export function periodErrors(values: Values, depth = Number.POSITIVE_INFINITY) {
  const order = lengthOf(values) < 0 ? 'transactions/dateValidation' : undefined
  const dateStart = dayError(values.dateStart)
  const dateEnd = dayError(values.dateEnd) ?? order ?? overDepth(values, depth)?.message
  return { ...(dateStart && { dateStart }), ...(dateEnd && { dateEnd }) }
}

/** Requests the mini statement, or the statement of the days in the form. */
export function requestStatement(owner: StatementOwner, isMini: boolean): Promise<void> {
  if (isMini) return AppLoader.fetchPageData(transactionsActions.fetchMiniStatement(owner.id))
  const { dateStart, dateEnd } = statementForm.values()
  const midnightOf = (day: string | null | undefined) => startDateValueOfDay(dateFromString(day))
  const days = { beginDate: midnightOf(dateStart), endDate: midnightOf(dateEnd) }
  return AppLoader.fetchPageData(transactionsActions.fetchTransactions(owner, days))
}
