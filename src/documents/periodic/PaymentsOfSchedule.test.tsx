/*
 * Renders the row of a periodic payment inside a store provider and checks that its list of
 * payments opens and closes on a click. The row is taken from the full set of history rows, so the
 * registry is covered as well.
 */
import { plugTestPorts } from '@test/ports'
import { fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { appStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import type { OperationDocument } from '../operationRecords'
import { getHistoryItems } from '../renderers/registry'
import { isNamed } from '../rows'

test('the details of a periodic payment show its payments when the customer asks for them', async () => {
  plugTestPorts()
  await loadAllTexts()
  const data: Partial<OperationDocument> = {
    type: 'ACCOUNT',
    fromCurrencyIsoCode: 'USD',
    periodInfo: { periodType: 'd', startDate: '2026-01-01' },
    payments: [{ date: '2026-01-05', amount: '12.5', status: 'planned' }],
  }
  const row = getHistoryItems({ data }).find(one => isNamed(one, 'history/periodicPayment'))
  render(<Provider store={appStore}>{row?.value}</Provider>)
  // `queryByRole` returns null for a missing element, where `getByRole` would throw.
  expect(screen.queryByRole('list')).toBeNull()
  fireEvent.click(screen.getByText('Показать график платежей'))
  // 5 January 2026 is a Monday, '12.5' gains its second decimal, and `\s` also matches a no-break
  // space before the sign.
  expect(screen.getByRole('listitem').textContent).toMatch(/^пн, 05\.01\.2026 плановый 12,50\s\$$/)
  fireEvent.click(screen.getByText('Скрыть график платежей'))
  expect(screen.queryByRole('list')).toBeNull()
})
