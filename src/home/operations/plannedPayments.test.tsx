import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { monthWeeksOf, paymentCalendarActions } from '@/history/schedule/paymentCalendarActions'
import { dayjs } from '@/i18n/dates/dayjs'
import { nextPayments, selectCalendarPayments } from './plannedPayments'
import { usePlannedPayments } from './usePlannedPayments'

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

  const { from, to } = monthWeeksOf(dayjs())
  await act(() => paymentCalendarActions.fetchPayments(from, to))
  await waitFor(isFarEnough)
})
