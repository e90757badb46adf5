import type { PeriodicChange } from '@/documents/documentRecords'
import { type Day, dayOf, partsOf, readDay, type ServerDate } from '@/i18n/dates/days'
import { getDateApi } from '@/i18n/dates/forServer'
import { prepareDateString, removeZuluForServer } from '@/i18n/dates/read'
import type { TextKey } from '@/i18n/dictionary'
import type { ScheduledDocument } from '../paymentCalendar'
import { type ChangeValues, periodOf } from './changeForm'

type Values = Partial<ChangeValues>

/** Moves a date to the picked day of its month, or of the picked month. A shorter month gives its last day. */
function moved(date: ServerDate, picked: string | undefined, isYear: boolean) {
  const old = prepareDateString(date)
  const day = partsOf(readDay(picked) ?? dayOf(old))
  const month = old.date(1).month(isYear ? day.month : old.month())
  return { date, newDate: getDateApi(month.date(Math.min(day.date, month.daysInMonth()))) }
}

/** A payment keeps its time of day, so the bank and every device read the picked day. */
function movedTo(day: Day, payment: ServerDate) {
  const { year, month, date } = partsOf(day)
  const newDate = prepareDateString(payment).date(1).year(year).month(month).date(date)
  return { date: removeZuluForServer(payment), newDate: getDateApi(newDate) }
}

function amountChange({ isChangeAmountAll, amount: typed, paymentsAmountFew = [] }: Values): PeriodicChange {
  const amount = Number(typed)
  if (isChangeAmountAll) return { amount }
  return { amountDates: paymentsAmountFew.map(date => ({ date: removeZuluForServer(date), amount })) }
}

function dateChange(values: Values, schedule: ScheduledDocument): PeriodicChange {
  const { dateSingle, paymentsDateSingle, dateFew, paymentsDateFew = [], paymentsDateAll = [] } = values
  const period = periodOf(schedule)
  if (values.isChangeDateSingle || !period) {
    const day = readDay(dateSingle)
    if (!paymentsDateSingle || !day) return {}
    return { movedDates: [movedTo(day, paymentsDateSingle)] }
  }
  const { isYear, days } = period
  if (values.isChangeDateFew) return { movedDates: paymentsDateFew.map(date => moved(date, dateFew, isYear)) }
  const newDays = days
    .filter(({ key }) => paymentsDateAll.includes(key))
    .map(({ date, field }) => moved(date, values.dateAll?.[field], isYear))
  return isYear ? { yearPeriod: newDays } : { monthPeriod: newDays }
}

const deletion = ({ isDeleteAll, paymentsDeleteFew = [] }: Values): PeriodicChange =>
  isDeleteAll ? { deleteAllDates: true } : { deleteDates: paymentsDeleteFew.map(removeZuluForServer) }

/** The change that a valid form asks for. Fields under a switch that is off are ignored. */
export const changeOf = (values: Values, schedule: ScheduledDocument): PeriodicChange => ({
  ...(values.isChangeAmount && amountChange(values)),
  ...(values.isChangeDate && dateChange(values, schedule)),
  ...(values.isDelete && deletion(values)),
})

/** An error if two payments would be moved to the same day. */
export function clashOf(values: Values, schedule: ScheduledDocument): TextKey | undefined {
  const { isChangeDate, isChangeDateFew, paymentsDateFew = [] } = values
  const isYear = periodOf(schedule)?.isYear
  const months = new Set(paymentsDateFew.map(date => prepareDateString(date).format(isYear ? 'MM.YYYY' : 'MM')))
  if (!isChangeDate || !isChangeDateFew || months.size === paymentsDateFew.length) return undefined
  return isYear ? 'periodicPayment/errorOneYearMonth' : 'periodicPayment/errorOneMonth'
}
