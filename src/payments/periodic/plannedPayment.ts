import type { ConfirmationRequest } from '@/confirmation/records'
import { firstOpenDay } from '@/i18n/bankTime'
import { addDays, type Day, dayBounds, daysInMonth, limitDay, partsOf, weekdayOf } from '@/i18n/dates/days'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { prepareDateString } from '@/i18n/dates/read'
import { localize } from '@/i18n/localize'
import type { Schedule, Weekday } from './scheduleSlice'

const weekdays: readonly Weekday[] = ['mo', 'tu', 'we', 'th', 'fr', 'sa', 'su']

/** The last day of a shorter month stands for a day that it lacks. */
const isDateOf = (day: Day, chosen: Day) => partsOf(day).date === Math.min(partsOf(chosen).date, daysInMonth(day))

function isPaidOn(day: Day, { periodType, isWorkDays, weekPeriod, monthPeriod, yearPeriod }: Schedule): boolean {
  const weekday = weekdayOf(day)
  switch (periodType) {
    case 'd':
      return !isWorkDays || weekday < 5
    case 'w':
      return weekPeriod.some(chosen => chosen === weekdays[weekday])
    case 'm':
      return monthPeriod.some(chosen => isDateOf(day, chosen))
    case 'y':
      return yearPeriod.some(chosen => partsOf(chosen).month === partsOf(day).month && isDateOf(day, chosen))
  }
}

/** Undefined if no payment falls between the schedule's dates. */
export function firstPaymentDay(schedule: Schedule, today = firstOpenDay()): Day | undefined {
  let day = limitDay(schedule.startDate || today, dayBounds(today))
  while (day <= schedule.endDate && !isPaidOn(day, schedule)) day = addDays(day, 1)
  return day <= schedule.endDate ? day : undefined
}

/** What the confirmation says of a payment with a schedule: signing it moves no money yet. */
export function asPlan(schedule: Schedule) {
  const day = firstPaymentDay(schedule)
  const first = day && localize('periodicPayment/first', prepareDateString(day).format(DATE_ONLY_FORMAT))
  return {
    isPlan: true,
    smsExplanationText: first,
    successText: localize('periodicPayment/accepted'),
    successTextDone: localize('periodicPayment/created'),
    beforeProcessedText: first,
    afterProcessedText: first,
  } satisfies Partial<ConfirmationRequest>
}
