import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { DatedPayment } from '@/history/schedule/paymentCalendar'
import { bankToday } from '@/i18n/bankTime'
import { dayBounds, dayOf, limitDay, todayDay } from '@/i18n/dates/days'
import { getDateValueFromApi } from '@/i18n/dates/read'

/** All payments of the calendar, with the state of its fetch. */
export const selectCalendarPayments = createSelector(
  [({ paymentCalendar }: RootState) => paymentCalendar.dates, ({ paymentCalendar }: RootState) => paymentCalendar.list],
  (dates, { status, error }) => ({ data: Object.values(dates).flatMap(day => Object.values(day)), status, error }),
)

const shownCount = 3

/** The next payments. A day's payments stay until the day is over both here and at the bank, which makes them. */
export function nextPayments(payments: readonly DatedPayment[]): readonly DatedPayment[] {
  const firstDay = limitDay(todayDay(), dayBounds(undefined, bankToday()))
  return payments
    .filter(({ currentData: { status, date } }) => status === 'planned' && date && dayOf(date) >= firstDay)
    .toSorted((one, other) => +getDateValueFromApi(one.currentData.date) - +getDateValueFromApi(other.currentData.date))
    .slice(0, shownCount)
}
