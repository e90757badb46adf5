import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { dateDiffInDays, dateFromString, dateToString } from '@/core/utils/dates'
import { wrongDate } from '@/forms/dates/dateTexts'
import type { FormMessage } from '@/forms/validation/validate'
import { bankToday } from '@/i18n/bankTime'
import { readDay, todayDay } from '@/i18n/dates/days'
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

function dayError(text: string | null | undefined): FormMessage | undefined {
  if (!text) return 'transactions/typeDate'
  const day = readDay(text)
  const today = bankToday()
  if (!day || day <= today) return wrongDate(text)
  // Where the customer's day has begun before the bank's, their own "today" is too late.
  return today === todayDay() ? 'transactions/typeDateLimit' : wrongDate(text, { endDate: today })
}

/** A day that doesn't exist begins and ends no period. */
function lengthOf({ dateStart, dateEnd }: Partial<Period>): number {
  const [start, end] = [readDay(dateStart), readDay(dateEnd)]
  return start && end ? dateDiffInDays(start, end) : 0
}

/** For a period that is too long: the first day of the longest allowed one, and a message that names it. */
export function overDepth(period: Partial<Period>, depth: number) {
  if (lengthOf(period) <= depth) return undefined
  const end = dateFromString(period.dateEnd)
  const start = end.subtract(depth, 'day')
  const days = [start, end].map(day => day.format(DATE_ONLY_FORMAT))
  return { dateStart: dateToString(start), message: ['transactions/statementDepthError', ...days] as const }
}

/** Errors of the date fields. A period that is too long is no error: it is cut by `overDepth`. */
export function periodErrors(period: Partial<Period>) {
  const order = lengthOf(period) < 0 ? 'transactions/dateValidation' : undefined
  const dateStart = dayError(period.dateStart)
  const dateEnd = dayError(period.dateEnd) ?? order
  return { ...(dateStart && { dateStart }), ...(dateEnd && { dateEnd }) }
}

/** Requests the statement of a period, or without one the mini statement. */
export function requestStatement(owner: StatementOwner, period: Partial<Period> | undefined): Promise<void> {
  if (!period) return AppLoader.fetchPageData(transactionsActions.fetchMiniStatement(owner.id))
  const [beginDate, endDate] = [readDay(period.dateStart), readDay(period.dateEnd)]
  if (!beginDate || !endDate) return Promise.resolve()
  const days = { beginDate, endDate }
  return AppLoader.fetchPageData(transactionsActions.fetchTransactions(owner, days))
}
