/*
 * Works out how a schedule of payments looks after the customer changes its sums, days or single
 * payments. A change of the period is first turned into a map from old payment dates to new ones,
 * which both the list of ended payments and the new plan rely on. Changes to single payments go
 * over that map. The given plan is left as it was, and a change that cannot be made is refused
 * before a new plan is returned.
 */
import * as v from 'valibot'
import type { ScheduledDocument, ScheduledPayment } from '@/history/schedule/paymentCalendar'
import type { Moment, ServerDate } from '@/i18n/dates/days'
import { bankDayOf, bankToday } from '../../bankTime'
import { sum } from '../../body'
import { refuse } from '../../refusal'
import { datesOf, usualTime } from './period'
import { type Plan, plannedPayment, withPayments } from './plans'

/**
 * Accepts whole seconds without a time zone, as in 2030-03-01T00:00:00. The text must survive
 * being parsed and printed again, so 30 February fails, and so does unreadable text, for which
 * toJSON gives null.
 */
const date = v.custom<Moment>(text => new Date(`${text}Z`).toJSON() === `${text}.000Z`, 'Дата указана неверно')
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
  // A monthly plan cannot take yearly days, nor a yearly plan monthly ones, and a day to be moved
  // must be in the period.
  const hasOtherDays = change[field === 'yearPeriod' ? 'monthPeriod' : 'yearPeriod']?.length
  if (hasOtherDays || wanted.some(({ date }) => !days.includes(date))) refuse('В графике нет такой даты')
  const cycleOf = (date: string) => bankDayOf(date).slice(0, field === 'yearPeriod' ? 4 : 7)
  // A date missing from this map keeps its day, while a date mapped to undefined has no new day
  // and ends. Callers must tell the two apart with has().
  const moved = new Map<ServerDate | undefined, Moment | undefined>()
  for (const { date, newDate } of wanted) {
    // An old payment moves within its own month or year. If today is the 12th and the day changes
    // from the 20th to the 10th, this month's payment finds no coming date and ends, and next
    // month's moves to the 10th.
    const coming = datesOf({ ...periodInfo, [field]: [newDate] }).filter(one => bankDayOf(one) >= bankToday())
    for (const old of datesOf({ ...periodInfo, [field]: [date] }))
      moved.set(
        old,
        coming.find(one => cycleOf(one) === cycleOf(old)),
      )
  }
  const newDays = days.map(day => wanted.find(({ date }) => date === day)?.newDate ?? day)
  return { periodInfo: { ...periodInfo, [field]: newDays }, moved }
}

/** The payments that a change of the period ends, since their new day has passed or comes after the plan's end. */
export function endedPayments(plan: ScheduledDocument, change: Change): readonly ServerDate[] {
  const { moved } = movePeriod(plan, change)
  const { deleteDates = [], movedDates = [], deleteAllDates } = change
  // Payments that are deleted or moved one by one do not count as ended, since the customer has
  // already decided about them.
  const changedAlone = [...deleteDates, ...movedDates.map(({ date }) => date)]
  return (plan.payments ?? []).filter(isPlanned).flatMap(({ date }) => {
    const isEnded = date && moved.has(date) && !moved.get(date)
    return isEnded && !deleteAllDates && !changedAlone.some(one => one === date) ? date : []
  })
}

/** Returns the plan after a change. An impossible change is refused. */
export function changedPlan(plan: Plan, change: Change): Plan {
  const { amount, amountDates = [], movedDates = [], deleteDates = [], deleteAllDates } = change
  const { payments = [] } = plan
  const planned = payments.filter(isPlanned)
  const changedDates = [...deleteDates, ...amountDates.map(({ date }) => date), ...movedDates.map(({ date }) => date)]
  // Empty lists and false count as no change, so a request full of them is refused too.
  if (!Object.values(change).some(value => (Array.isArray(value) ? value.length : value))) refuse('Нечего менять')
  if (planned.length === 0) refuse('Плановых платежей больше нет')
  if (changedDates.some(date => !planned.some(one => one.date === date))) refuse('На эту дату нет планового платежа')
  if (movedDates.some(({ newDate }) => bankDayOf(newDate) < bankToday())) refuse('Платеж нельзя перенести в прошлое')

  const { periodInfo, moved } = movePeriod(plan, change)
  // Set after the period's moves, so a date chosen for one payment wins over the new day of the
  // period. Midnight gives way to the usual time of payments.
  for (const { date, newDate } of movedDates) moved.set(date, newDate.replace('00:00:00', usualTime) as Moment)
  const ended = endedPayments(plan, change)
  // When all payments are deleted on purpose, none counts as ended, so that change passes here.
  if (ended.length === planned.length) refuse('Новые дни не попадают в срок графика')
  // Changes are looked up by the old date, even for a payment that moves. A sum for one date comes
  // before the new common sum, and that before the old one: with 500 for all and 300 for one date,
  // that payment gets 300 and the others 500.
  const kept = planned
    .filter(({ date }) => !deleteAllDates && ![...deleteDates, ...ended].some(one => one === date))
    .map(({ date, amount: old }) =>
      plannedPayment(moved.get(date) ?? date, amountDates.find(one => one.date === date)?.amount ?? amount ?? old),
    )
  // Compares days without their times, after all moves, so two payments that land on one day are
  // refused even at different hours.
  if (new Set(kept.map(({ date = '' }) => bankDayOf(date))).size < kept.length)
    refuse('На этот день уже запланирован платеж')
  // Payments that are no longer planned are carried over unchanged, so the past of the schedule
  // stays as it was even if all planned ones are deleted.
  return withPayments({ ...plan, periodInfo, amount: amount ?? plan.amount }, [
    ...payments.filter(one => !isPlanned(one)),
    ...kept,
  ])
}
