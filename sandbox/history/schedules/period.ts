import * as v from 'valibot'
import type { PeriodInfo } from '@/documents/documentRecords'
import { pickPeriodInfo } from '@/documents/periodic/periodicDocuments'
import type { Day, Moment } from '@/i18n/dates/days'
import { addDays, daysInMonth, partsOf, weekdayOf } from '@/i18n/dates/days'
import { bankDayOf, bankToday, momentOn, timeOf, written } from '../../bankTime'
import { dayText, optionalText, sumOrZero } from '../../body'
import { refuse } from '../../refusal'

export const weekdays = ['mo', 'tu', 'we', 'th', 'fr', 'sa', 'su'] as const

export const periodLimits = { minPeriod: 1, maxPeriod: 1096 }

/** The time of day at which the bank makes periodic payments, in UTC like all its dates. In Moscow it is noon. */
export const usualTime = '09:00:00'

export const day = dayText('Дата указана неверно')
const days = v.optional(
  v.pipe(
    v.array(day),
    v.transform(list => list.map((one): Moment => `${one}T${usualTime}`)),
  ),
  [],
)

/** The fields that make any payment periodic. */
export const scheduleFields = v.object({
  periodType: v.optional(v.picklist(['d', 'w', 'm', 'y'])),
  startDate: v.optional(day),
  endDate: v.optional(day),
  isWorkDays: v.optional(v.boolean()),
  weekPeriod: v.optional(v.array(v.picklist(weekdays)), []),
  monthPeriod: days,
  yearPeriod: days,
  minAmount: v.nullish(sumOrZero),
  lackMoneyCancel: v.optional(v.boolean()),
  repeatPeriod: v.nullish(v.pipe(v.number(), v.integer(), v.minValue(0), v.maxValue(99))),
  paymentName: optionalText,
})

/** If a month doesn't have the day, its last day counts. */
function fallsOn(day: Day, periodDate: string, isYear: boolean): boolean {
  const own = partsOf(day)
  const wanted = partsOf(bankDayOf(periodDate))
  return own.date === Math.min(wanted.date, daysInMonth(day)) && (!isYear || own.month === wanted.month)
}

/** The moment of a day's payment, if there is one. */
function paymentOn(day: Day, { periodType, isWorkDays, weekPeriod, monthPeriod, yearPeriod }: PeriodInfo) {
  const usual: Moment = `${day}T${usualTime}`
  if (periodType === 'd') return isWorkDays && weekdayOf(day) > 4 ? undefined : usual
  if (periodType === 'w') return weekPeriod?.some(code => code === weekdays[weekdayOf(day)]) ? usual : undefined
  const isYear = periodType === 'y'
  const date = (isYear ? yearPeriod : monthPeriod)?.find(date => fallsOn(day, date, isYear))
  return date && written(momentOn(day, timeOf(date)))
}

/** The dates of all payments in a period. */
export function datesOf(period: PeriodInfo): readonly Moment[] {
  const { startDate = bankToday(), endDate = startDate } = period
  const dates: Moment[] = []
  for (let day = startDate; day <= endDate; day = addDays(day, 1)) {
    const date = paymentOn(day, period)
    if (date) dates.push(date)
  }
  return dates
}

/** The period of a periodic payment, or undefined for a single one. A wrong period is refused. */
export function periodOf(fields: v.InferOutput<typeof scheduleFields>): PeriodInfo | undefined {
  const { periodType, startDate, endDate, paymentName, minAmount, repeatPeriod } = fields
  if (!periodType) return undefined
  if (!paymentName?.trim()) refuse('Укажите название платежа')
  // In the customer's time zone it may still be yesterday.
  if (!startDate || !endDate || startDate < addDays(bankToday(), -1)) refuse('Проверьте даты начала и окончания')
  if (endDate < addDays(startDate, periodLimits.minPeriod) || endDate > addDays(startDate, periodLimits.maxPeriod))
    refuse('Такой срок для регулярного платежа недоступен')
  const period = pickPeriodInfo({
    ...fields,
    minAmount: minAmount ?? undefined,
    repeatPeriod: repeatPeriod ?? undefined,
  })
  return datesOf(period).length > 0 ? period : refuse('В выбранный срок не попадает ни один платеж')
}
