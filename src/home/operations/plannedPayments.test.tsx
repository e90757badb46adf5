/*
 * Checks how far ahead the planned payments are read, how a failed reading is shown and repeated,
 * and to which day a payment belongs. The first two tests use the sandbox and the shared store,
 * while the last calls nextPayments alone under a fixed clock and time zone.
 */
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { appActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { monthWeeksOf, paymentCalendarActions } from '@/history/schedule/paymentCalendarActions'
import { dayjs } from '@/i18n/dates/dayjs'
import type { Day } from '@/i18n/dates/days'
import { getDateApi } from '@/i18n/dates/forServer'
import { loadAllTexts } from '@/i18n/dictionary'
import { HomeOperations } from './HomeOperations'
import { nextPayments, selectCalendarPayments } from './plannedPayments'
import { usePlannedPayments } from './usePlannedPayments'

beforeAll(loadAllTexts)

/**
 * A hook runs only inside a component, so this one calls it and draws nothing.
 */
function Reader() {
  usePlannedPayments()
  return null
}

const readUntil = () => dayjs(getState().paymentCalendar.end)

test('the next payments are read beyond the end of the month, and again after a single month was read', async () => {
  await signInAtSandbox()
  renderRouted(<Reader />)
  const isFarEnough = () => expect(readUntil().isAfter(dayjs().add(3, 'month'))).toBe(true)
  await waitFor(isFarEnough)
  expect(nextPayments(selectCalendarPayments(getState()).data)).toHaveLength(3)

  // The weeks of a month may begin today.
  const { to } = monthWeeksOf(dayjs())
  // This puts a shorter range into the same list. The hook has to notice the changed end and read
  // its whole range again.
  await act(() => paymentCalendarActions.fetchPayments(getDateApi(dayjs().startOf('day')), to))
  await waitFor(isFarEnough)
})

test('next payments that could not be read are told, and read again by a tap', async () => {
  const sandbox = await signInAtSandbox()
  appActions.setDeviceInfo({ ...getState().app, mobile: true })
  // Only the first request fails, so the tap on the button gets an answer.
  sandbox.faults.add({ path: '/v1/schedules/', status: 500, times: 1 })
  renderRouted(<HomeOperations />)
  fireEvent.click(await screen.findByRole('button', { name: 'Обновить' }))
  expect(await screen.findAllByText(/^Регулярный платеж/)).toHaveLength(3)
})

test('a payment stays on its very day, also where that is over before the bank has made it', () => {
  vi.stubEnv('TZ', 'Asia/Kamchatka')
  // In Kamchatka (UTC+12) it is already 08:30 on 1 February, while the bank still has 31 January.
  // So the payment of the 31st stays and that of the 30th goes.
  vi.setSystemTime('2027-01-31T20:30:00Z')
  const payments = ['2027-01-30', '01.02.2027', '2027-01-31'].map(date => ({
    document: { id: date },
    currentData: { date: date as Day, status: 'planned' as const },
  }))
  // Makes sure that the stubbed time zone is in force, without which the test would prove nothing.
  expect(new Date().getDate()).toBe(1)
  expect(nextPayments(payments).map(({ document }) => document.id)).toEqual(['2027-01-31', '01.02.2027'])
  vi.useRealTimers()
  vi.unstubAllEnvs()
})
