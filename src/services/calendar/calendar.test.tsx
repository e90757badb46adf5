/*
 * Checks the calendar from the store up to the page, against a sandbox that stands in for the
 * bank. Some tests put ready replies into the slices and read a day through `selectDayContents`.
 * Others run the real loads, with faults added to the sandbox, and look at the loader and failure
 * flags. The store is read anew at each call, so the helpers show the state after the latest
 * action.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { paymentCalendarSlice } from '@/history/schedule/paymentCalendar'
import { historyRequests } from '@/history/state/historySlice'
import { dayjs } from '@/i18n/dates/dayjs'
import { addMonths, type Day, dayOf, todayDay } from '@/i18n/dates/days'
import { loadAllTexts } from '@/i18n/dictionary'
import { chooseDay, selectDayContents } from './calendarDays'
import { filterOf } from './calendarFilter'
import { loadPeriod } from './loadPeriod'
import { createCalendarMark, deleteCalendarMark, marksActions } from './marks'
import { PaymentCalendarPage } from './PaymentCalendarPage'

let sandbox: Sandbox
const calendar = () => getState().paymentCalendar
/**
 * The selector returns a function of the day, hence the two calls.
 */
const dayContent = (day: Day) => selectDayContents(getState())(day)
const mark = { subject: 'Ёлка', body: 'Купить', markType: '#03B325', markDate: '2030-12-30' } as const

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
})

// Chosen entries of one group widen the result and those of different groups narrow it. In the
// last row "service" or "payments" must match the type and "planned" the status, which leaves only
// the payment of "other".
test.each<[filter: string[], keys: string[], hasMark: boolean]>([
  [[], ['made', 'plan other', 'request asked'], true],
  [['marks'], [], true],
  [['periodic'], ['made', 'plan other'], false],
  [['notPeriodic'], ['request asked'], false],
  [['service', 'payments', 'planned'], ['plan other'], false],
])('under the filter %j a day shows %j, and a payment that was made once', (filter, keys, hasMark) => {
  // One moment serves all the records, so they fall on the same day.
  const date = '2030-06-30T23:30:00'
  // The payment of "plan" has the id of the operation "made" below, so the day drops it in favour
  // of the operation. The payment of "other" has no id and stays as "plan other".
  const list = [
    { id: 'plan', type: 'PRIVATE', payments: [{ id: 'made', date, status: 'processed' }] },
    { id: 'other', type: 'SERVICE', payments: [{ date, status: 'planned' }] },
  ] as const
  paymentCalendarSlice.fetchPayments.success({ list, from: date, to: date })
  historyRequests.fetchOperations.success({ list: [{ id: 'made', date, type: 'PRIVATE', doPeriodically: true }] })
  historyRequests.fetchHistory.success({ list: [{ docId: 'asked', docDate: date }] })
  marksActions.fetchMarks.success({ list: [{ ...mark, id: '1', markDate: date }] })
  paymentCalendarSlice.setFilter(filter)
  const day = dayContent(dayOf(date))
  // The records have equal dates, so the keys are sorted to keep the comparison free of their
  // order on the day.
  expect([day.items.map(({ key }) => key).sort(), Boolean(day.mark)]).toEqual([keys, hasMark])
})

test('the filter goes by what the rows say', () => {
  const { checkItem } = filterOf(['payments', 'processed'])
  // The status differs from the chosen id, but both read the same to the customer.
  expect(checkItem({ type: 'FPS', status: 'processed_hold' })).toBe(true)
  expect(checkItem({ type: 'FPS', status: 'declined' })).toBe(false)
  // The status would pass here, so it is the type that fails: each group with a choice has to
  // agree.
  expect(checkItem({ type: 'FPS_QR', status: 'processed' })).toBe(false)
})

// Each name is the path of one of the four reads. A single failure must set the flag, and the
// loader must go all the same.
test.each(['schedules', 'operations', 'serviceOperations', 'marks'])('a failure of the %s is noted', async name => {
  sandbox.faults.add({ path: `/v1/${name}/`, status: 500 })
  await loadPeriod(todayDay())
  expect(calendar()).toMatchObject({ hasFetchFailure: true, isLoaderShown: false })
})

test('of overlapping loads the last one ends the wait', async () => {
  const first = loadPeriod(todayDay())
  // The delay is longer than the 700 ms that a load takes at least, so the second load outlasts
  // the first.
  sandbox.faults.add({ path: '/v1/marks/', delay: 1200 })
  const second = loadPeriod(addMonths(todayDay(), 1))
  await first
  // The first load has ended but is no longer the newest, so it returns without touching the
  // loader.
  expect(calendar().isLoaderShown).toBe(true)
  await second
  expect(calendar()).toMatchObject({ hasFetchFailure: false, isLoaderShown: false })
})

test('a tap on a day of the next month loads that month', async () => {
  renderPage(<PaymentCalendarPage />)
  act(() => void chooseDay('2030-12-15'))
  // 2 January 2031 is a Thursday, so it stands in the last week of the December grid. The weeks of
  // January run on to Sunday, 2 February, which is the end expected below.
  fireEvent.click(screen.getByRole('button', { name: '2 января 2031' }))
  await vi.waitFor(() => expect(dayjs(calendar().end).format('DD.MM.YYYY')).toBe('02.02.2031'))
})

test('a note is made and deleted; a refusal is not told as a success', async () => {
  await createCalendarMark(mark)
  // The creation resolves before the list is read again, so the new note has to be waited for.
  const made = await vi.waitUntil(() => dayContent(mark.markDate).mark)
  // Only the first deletion gets this refusal; the second one goes through to the sandbox.
  vi.spyOn(apiClient, 'delete').mockResolvedValueOnce({ result: false, messages: ['Не сейчас'] })
  await deleteCalendarMark(made.id)
  expect(JSON.stringify(getState().popup)).toContain('Не сейчас')
  await deleteCalendarMark(made.id)
  await vi.waitFor(() => expect(dayContent(mark.markDate).mark).toBeUndefined())
})
