/*
 * Checks the schedule's slice and actions through the shared store, with a sandbox that can delay
 * or fail a chosen request. Every test starts from a new sign-in and a recording `fetch` that
 * still passes calls on, so both the resulting state and the requests sent can be examined.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateApi } from '@/i18n/dates/forServer'
import { loadAllTexts } from '@/i18n/dictionary'
import { paymentCalendarSlice } from './paymentCalendar'
import { monthWeeksOf, paymentCalendarActions } from './paymentCalendarActions'

let sandbox: Sandbox
const calendar = () => getState().paymentCalendar
const inDays = (days: number) => getDateApi(dayjs().add(days, 'day'))
const sentTo = (path: string, method: string) =>
  vi.mocked(fetch).mock.calls.filter(([request, init]) => String(request).includes(path) && init?.method === method)

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  // Wrapped only after the sign-in has finished, so its requests are not among the recorded calls.
  vi.stubGlobal('fetch', vi.fn(fetch))
})

test('a month is read in whole weeks', () => {
  // 1 June 2024 is a Saturday, so its week starts on Monday, 27 May, while 30 June is a Sunday and
  // ends the last week. Months of Date count from 0, so 4 is May.
  const { from, to } = monthWeeksOf('2024-06-12')
  expect(from).toBe(getDateApi(new Date(2024, 4, 27)))
  expect(to).toBe(getDateApi(new Date(2024, 5, 30, 23, 59, 59)))
})

test('the payments of the period that was asked for last are shown', async () => {
  // One delayed reply lets the earlier period arrive after the later one. If it were stored, days
  // at least 30 days old would fail the check below.
  sandbox.faults.add({ path: '/v1/schedules/', delay: 30, times: 1 })
  const { fetchPayments } = paymentCalendarActions
  await Promise.all([fetchPayments(inDays(-60), inDays(-30)), fetchPayments(inDays(0), inDays(9))])
  const days = Object.keys(calendar().dates).map(day => dayjs(day, 'DD.MM.YYYY'))
  expect(days.length).toBeGreaterThan(2)
  expect(days.every(day => !day.isBefore(dayjs(), 'day'))).toBe(true)

  sandbox.faults.add({ path: '/v1/schedules/', status: 500 })
  await expect(fetchPayments(inDays(0), inDays(9))).rejects.toThrow()
  // A failed read keeps the previous list beside the error status.
  expect(calendar().list).toMatchObject({ status: fetchStatuses.FETCH_ERROR, data: { length: 3 } })
})

test('without the service nothing is asked for', async () => {
  // Without `calendarService` the action returns before it builds a request.
  updateData(dataIds.USER_SERVICES, {})
  await paymentCalendarActions.fetchPayments(inDays(0), inDays(9))
  expect(fetch).not.toHaveBeenCalled()
})

test('a payment is listed on the customer’s local day, beside those of other documents', () => {
  // The time is read as UTC: at UTC+3 it is 00:30 on 1 July. The expected day is computed, so the
  // test holds in any time zone.
  const date = '2024-06-30T21:30:00'
  const day = dayjs.utc(date).local().format('DD.MM.YYYY')
  // The second payment has no date and must be skipped.
  const read = (id: string) => paymentCalendarSlice.fetchCurrentPayment.success({ id, payments: [{ date }, {}] })
  read('1')
  read('2')
  expect(Object.keys(calendar().dates)).toEqual([day])
  expect(Object.keys(calendar().dates[day] ?? {})).toEqual(['1', '2'])
})

test('a planned payment is deleted once, however often the button is tapped', async () => {
  await paymentCalendarActions.fetchPayments(inDays(0), inDays(9))
  const [found] = Object.values(calendar().dates).flatMap(day => Object.values(day))
  if (!found) throw new Error('Nothing is planned')
  const { document, currentData } = found
  const shown = { ...document, currentData }
  // Neither call is awaited, so the second one comes while the first is still in progress.
  void paymentCalendarActions.deleteOperation(shown)
  void paymentCalendarActions.deleteOperation(shown)
  await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
  const sent = sentTo(`/v1/schedules/${document.id}`, 'PUT')
  // Comparing the whole array also proves that a single PUT was sent.
  expect(sent.map(([, init]) => JSON.parse(String(init?.body)))).toEqual([{ deleteDates: [currentData.date] }])
})
