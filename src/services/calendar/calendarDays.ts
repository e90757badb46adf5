/*
 * Works out what a day of the calendar holds and keeps the choice of the day. `selectDayContents`
 * filters operations, requests, notes and scheduled payments, groups them by day once, and returns
 * a function that joins the groups for any day asked. The chosen day passes through the store as
 * Unix seconds: `chooseDay` writes it and `selectChosenDay` turns it back into a day.
 */
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { OperationDocument, ServiceOperation } from '@/documents/operationRecords'
import type { DatedPayment } from '@/history/schedule/paymentCalendar'
import { paymentCalendarActions } from '@/history/schedule/paymentCalendarActions'
import { dayjs } from '@/i18n/dates/dayjs'
import { type Day, dayOf, type ServerDate, todayDay } from '@/i18n/dates/days'
import { filterOf } from './calendarFilter'
import type { CalendarMark } from './marks'

/**
 * Which of `request`, `operation` and `planned` is present tells the kind of the record. The
 * prefixes "request " and "plan " keep the keys of different kinds apart when their ids are equal.
 */
export type DayItem = { readonly key: string; readonly date: ServerDate | undefined } & (
  | { readonly request: ServiceOperation }
  | { readonly operation: OperationDocument }
  | { readonly planned: DatedPayment }
)

export interface DayContent {
  /** The newest first. */
  readonly items: readonly DayItem[]
  /**
   * The first note found for the day; undefined when there is none or the filter hides the notes.
   */
  readonly mark: CalendarMark | undefined
}

export const selectChosenDay = ({ paymentCalendar: { currentDate } }: RootState): Day =>
  currentDate === null ? todayDay() : dayOf(dayjs.unix(currentDate))

/**
 * Stored in seconds, because `selectChosenDay` reads it with `dayjs.unix`.
 */
export const chooseDay = (day: Day) => paymentCalendarActions.setCurrentDate(dayjs(day).unix())

export function showDayView(day: Day) {
  chooseDay(day)
  paymentCalendarActions.setViewType('d')
}

export const selectFilter = createSelector([({ paymentCalendar }: RootState) => paymentCalendar.filter], filterOf)

/** Groups the records by day, in the customer's time zone. */
function byDay<Record>(records: readonly Record[], dateOf: (record: Record) => ServerDate | undefined) {
  const days = new Map<Day, readonly Record[]>()
  for (const record of records) {
    const date = dateOf(record)
    // A record without a date belongs to no day and is left out.
    const day = date && dayOf(date)
    if (day) days.set(day, [...(days.get(day) ?? []), record])
  }
  return (day: Day) => days.get(day) ?? []
}

/** Returns a function that gives the contents of a day under the current filter. */
export const selectDayContents = createSelector(
  [
    ({ paymentCalendar }: RootState) => paymentCalendar.dates,
    ({ history }: RootState) => history.operations.list.data,
    ({ history }: RootState) => history.serviceHistory.list.data,
    ({ marks }: RootState) => marks.list.data,
    selectFilter,
  ],
  (dates, allOperations, requests, marks, { checkItem, checkServiceItem, showsMarks }) => {
    const operationsOf = byDay(allOperations.filter(checkItem), ({ date }) => date)
    const requestsOf = byDay(requests.filter(checkServiceItem), ({ docDate }) => docDate)
    // Notes are not tested one by one: the filter shows all of them or none.
    const marksOf = byDay(showsMarks ? marks : [], ({ markDate }) => markDate)
    // The payment's own fields are laid over those of its schedule before the test. A SERVICE
    // schedule with a payment in the state "planned" is thus tested as type SERVICE, status
    // "planned", and it counts as periodic because the schedule brings its `payments`.
    const plannedOf = byDay(
      Object.values(dates)
        .flatMap(day => Object.values(day))
        .filter(({ document, currentData }) => checkItem({ ...document, ...currentData })),
      ({ currentData }) => currentData.date,
    )
    return (day: Day): DayContent => {
      const operations = operationsOf(day)
      // A payment that was made appears both in its schedule and among the operations, and the
      // operation wins. The check for undefined keeps an operation without an id from matching a
      // payment that has none yet.
      const isListed = ({ document, currentData }: DatedPayment) =>
        operations.some(({ id }) => id !== undefined && (id === document.id || id === currentData.id))
      const items: readonly DayItem[] = [
        ...requestsOf(day).map(request => ({ key: `request ${request.docId}`, date: request.docDate, request })),
        ...operations.map((operation, place) => ({
          key: operation.id ?? String(place),
          date: operation.date,
          operation,
        })),
        ...plannedOf(day)
          .filter(planned => !isListed(planned))
          .map(planned => ({ key: `plan ${planned.document.id}`, date: planned.document.date, planned })),
      ]
      // The dates are compared as text, the later first: "2030-06-30T23:30:00" comes before
      // "2030-06-30T09:00:00". A missing date counts as empty text and goes last.
      return {
        items: items.toSorted((one, other) => (other.date ?? '').localeCompare(one.date ?? '')),
        mark: marksOf(day)[0],
      }
    }
  },
)
