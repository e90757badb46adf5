import * as v from 'valibot'
import type { ScheduledDocument, ScheduledPayment } from '@/history/schedule/paymentCalendar'
import { sum } from '../../body'
import { refuse } from '../../refusal'
import { datesOf, dayOf, today, usualTime } from './period'
import { plannedPayment, withPayments } from './plans'

const date = v.pipe(
  v.string(),
  v.check(text => new Date(`${text}Z`).toJSON() === `${text}.000Z`, 'Дата указана неверно'),
)
const moves = v.optional(v.array(v.object({ date, newDate: date })))

export const planChange = v.object({
  amount: v.optional(sum),
  amountDates: v.optional(v.array(v.object({ date, amount: sum }))),
  movedDates: moves,
  monthPeriod: moves,
  yearPeriod: moves,
  deleteDates: v.optional(v.array(date)),
  deleteAllDates: v.optional(v.boolean()),
})
type Change = v.InferOutput<typeof planChange>

const isPlanned = ({ status }: ScheduledPayment) => status === 'planned'

/** Returns the plan's new period, and the new date for each payment on one of the old days. */
function movePeriod({ periodInfo = {} }: ScheduledDocument, change: Change) {
  const field = periodInfo.periodType === 'y' ? 'yearPeriod' : 'monthPeriod'
  const days = periodInfo[field] ?? []
  const wanted = change[field] ?? []
  const hasOtherDays = change[field === 'yearPeriod' ? 'monthPeriod' : 'yearPeriod']?.length
  if (hasOtherDays || wanted.some(({ date }) => !days.includes(date))) refuse('В графике нет такой даты')
  const cycleOf = (date: string) => date.slice(0, field === 'yearPeriod' ? 4 : 7)
  const moved = new Map<string, string | undefined>()
  for (const { date, newDate } of wanted) {
    const coming = datesOf({ ...periodInfo, [field]: [newDate] }).filter(one => dayOf(one) >= today())
    for (const old of datesOf({ ...periodInfo, [field]: [date] }))
      moved.set(
        old,
        coming.find(one => cycleOf(one) === cycleOf(old)),
      )
  }
  const newDays = days.map(day => wanted.find(({ date }) => date === day)?.newDate ?? day)
  return { periodInfo: { ...periodInfo, [field]: newDays }, moved }
}

/** Returns the plan after a change. An impossible change is refused. */
export function changedPlan(plan: ScheduledDocument, change: Change): ScheduledDocument {
  const { amount, amountDates = [], movedDates = [], deleteDates = [], deleteAllDates } = change
  const { payments = [] } = plan
  const planned = payments.filter(isPlanned)
  const changedDates = [...deleteDates, ...amountDates.map(({ date }) => date), ...movedDates.map(({ date }) => date)]
  if (!Object.values(change).some(value => (Array.isArray(value) ? value.length : value))) refuse('Нечего менять')
  if (planned.length === 0) refuse('Плановых платежей больше нет')
  if (changedDates.some(date => !planned.some(one => one.date === date))) refuse('На эту дату нет планового платежа')
  if (movedDates.some(({ newDate }) => dayOf(newDate) < today())) refuse('Платёж нельзя перенести в прошлое')

  const { periodInfo, moved } = movePeriod(plan, change)
  for (const { date, newDate } of movedDates) moved.set(date, newDate.replace('00:00:00', usualTime))
  const kept = planned
    .filter(({ date = '' }) => !deleteAllDates && !deleteDates.includes(date))
    .map(({ date = '', amount: old }) =>
      // A payment keeps its date if the new one has passed or is after the plan's end.
      plannedPayment(moved.get(date) ?? date, amountDates.find(one => one.date === date)?.amount ?? amount ?? old),
    )
  if (new Set(kept.map(({ date }) => dayOf(date))).size < kept.length) refuse('На этот день уже запланирован платёж')
  return withPayments({ ...plan, periodInfo, amount: amount ?? plan.amount }, [
    ...payments.filter(one => !isPlanned(one)),
    ...kept,
  ])
}
