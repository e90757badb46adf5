import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { DatedPayment } from '@/history/schedule/paymentCalendar'
import { dayOf, todayDay } from '@/i18n/dates/days'

/** All payments of the calendar, with the state of its fetch. */
export const selectCalendarPayments = createSelector(
  [({ paymentCalendar }: RootState) => paymentCalendar.dates, ({ paymentCalendar }: RootState) => paymentCalendar.list],
  (dates, { status, error }) => ({ data: Object.values(dates).flatMap(day => Object.values(day)), status, error }),
)

const shownCount = 3

/** The next payments. All of today's are included, whatever their time. */
export function nextPayments(payments: readonly DatedPayment[], today = todayDay()): readonly DatedPayment[] {
  return payments
    .filter(({ currentData: { status, date } }) => status === 'planned' && date && dayOf(date) >= today)
    .toSorted((one, other) => (one.currentData.date ?? '').localeCompare(other.currentData.date ?? ''))
    .slice(0, shownCount)
}
