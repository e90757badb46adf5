import * as v from 'valibot'
import type { PeriodInfo } from '@/documents/documentRecords'
import { pickPeriodInfo } from '@/documents/periodic/periodicDocuments'
import { addDays, type Day, daysInMonth, partsOf, weekdayOf } from '@/forms/dates/calendar/days'
import { optionalText, sumOrZero } from '../../body'
import { refuse } from '../../refusal'

export const weekdays = ['mo', 'tu', 'we', 'th', 'fr', 'sa', 'su'] as const

export const periodLimits = { minPeriod: 1, maxPeriod: 1096 }

/** The time of day at which the bank makes periodic payments, in UTC like all its dates. */
export const usualTime = '09:00:00'

export const dayOf = (date = ''): Day => date.slice(0, 10)
export const today = (): Day => dayOf(new Date().toISOString())

export const day = v.pipe(v.string(), v.isoDate())
const days = v.optional(
  v.pipe(
    v.array(day),
    v.transform(list => list.map(one => `${one}T${usualTime}`)),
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
  const wanted = partsOf(dayOf(periodDate))
  return own.date === Math.min(wanted.date, daysInMonth(day)) && (!isYear || own.month === wanted.month)
}

function timeOn(day: Day, { periodType, isWorkDays, weekPeriod, monthPeriod, yearPeriod }: PeriodInfo) {
  if (periodType === 'd') return isWorkDays && weekdayOf(day) > 4 ? undefined : usualTime
  if (periodType === 'w') return weekPeriod?.some(code => code === weekdays[weekdayOf(day)]) ? usualTime : undefined
  const isYear = periodType === 'y'
  return (isYear ? yearPeriod : monthPeriod)?.find(date => fallsOn(day, date, isYear))?.slice(11)
}

/** The dates of all payments in a period. */
export function datesOf(period: PeriodInfo): readonly string[] {
  const dates: string[] = []
  for (let day = dayOf(period.startDate); day <= dayOf(period.endDate); day = addDays(day, 1)) {
    const time = timeOn(day, period)
    if (time) dates.push(`${day}T${time}`)
  }
  return dates
}

/** The period of a periodic payment, or undefined for a single one. A wrong period is refused. */
export function periodOf(fields: v.InferOutput<typeof scheduleFields>): PeriodInfo | undefined {
  const { periodType, startDate, endDate, paymentName, minAmount, repeatPeriod } = fields
  if (!periodType) return undefined
  if (!paymentName?.trim()) refuse('Укажите название платежа')
  // In the customer's time zone it may still be yesterday.
  if (!startDate || !endDate || startDate < addDays(today(), -1)) refuse('Проверьте даты начала и окончания')
  if (endDate < addDays(startDate, periodLimits.minPeriod) || endDate > addDays(startDate, periodLimits.maxPeriod))
    refuse('Такой срок для регулярного платежа недоступен')
  const period = pickPeriodInfo({
    ...fields,
    minAmount: minAmount ?? undefined,
    repeatPeriod: repeatPeriod ?? undefined,
  })
  return datesOf(period).length > 0 ? period : refuse('В выбранный срок не попадает ни один платёж')
}
