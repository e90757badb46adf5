import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { dateDiffInDays, dateFromString, dateToString } from '@/core/utils/dates'
import { wrongDate } from '@/forms/dates/dateTexts'
import type { FormMessage } from '@/forms/validation/validate'
import { startDateValueOfDay } from '@/i18n/dates/forServer'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { AppLoader } from '@/platform/loader/appLoader'
import type { Period } from '../filter/operationsFilter'
import type { StatementKind, StatementOwner } from './statementKinds'
import { transactionsActions } from './transactionsSlice'

export const selectStatementInfo = (state: RootState) => selectData(dataIds.CONFIGS)(state).statementInfo
export const selectDepth = (state: RootState): number => selectStatementInfo(state)?.statementDepth || 365

/** Only cards have a mini statement. */
export const offersMini = (state: RootState, kind: StatementKind | undefined): boolean =>
  kind === 'cards' && selectData(dataIds.USER_SERVICES)(state).cardMiniSTMService === true

function dayError(day: string | null | undefined): FormMessage | undefined {
  if (!day) return 'transactions/typeDate'
  if (wrongDate(day)) return wrongDate(day)
  return dateDiffInDays(new Date(), dateFromString(day)) > 0 ? 'transactions/typeDateLimit' : undefined
}

const lengthOf = ({ dateStart, dateEnd }: Partial<Period>): number =>
  dateStart && dateEnd ? dateDiffInDays(dateFromString(dateStart), dateFromString(dateEnd)) : 0

/** For a period that is too long: the first day of the longest allowed one, and a message that names it. */
export function overDepth(period: Partial<Period>, depth: number) {
  if (lengthOf(period) <= depth) return undefined
  const end = dateFromString(period.dateEnd)
  const start = end.subtract(depth, 'day')
  const days = [start, end].map(day => day.format(DATE_ONLY_FORMAT))
  return { dateStart: dateToString(start), message: ['transactions/statementDepthError', ...days] as const }
}

/** Errors of the date fields. Without `depth` the length of the period is not checked. */
export function periodErrors(period: Partial<Period>, depth = Number.POSITIVE_INFINITY) {
  const order = lengthOf(period) < 0 ? 'transactions/dateValidation' : undefined
  const dateStart = dayError(period.dateStart)
  const dateEnd = dayError(period.dateEnd) ?? order ?? overDepth(period, depth)?.message
  return { ...(dateStart && { dateStart }), ...(dateEnd && { dateEnd }) }
}

/** Requests the statement of a period, or without one the mini statement. */
export function requestStatement(owner: StatementOwner, period: Partial<Period> | undefined): Promise<void> {
  if (!period) return AppLoader.fetchPageData(transactionsActions.fetchMiniStatement(owner.id))
  const midnightOf = (day: string | null | undefined) => startDateValueOfDay(dateFromString(day))
  const days = { beginDate: midnightOf(period.dateStart), endDate: midnightOf(period.dateEnd) }
  return AppLoader.fetchPageData(transactionsActions.fetchTransactions(owner, days))
}
