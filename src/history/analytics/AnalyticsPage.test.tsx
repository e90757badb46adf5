/*
 * Renders the header and the page together on a sandbox bank and checks that ring, rows and bars
 * tell the same sums. Before each test the sandbox gets operations around the edges of January
 * 2025, the period is set to that month, and the first total is awaited. The tests then press
 * buttons as a user would and read the drawn texts, with faults and delays added to the sandbox
 * where a failed or late answer matters.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { getDateApi } from '@/i18n/dates/forServer'
import { loadAllTexts } from '@/i18n/dictionary'
import { takeStepBack } from '@/navigation/stepBack'
import { AnalyticsHeader } from './AnalyticsHeader'
import { AnalyticsPage } from './AnalyticsPage'
import { analyticsActions } from './analyticsSlice'

let sandbox: Sandbox

/**
 * The moment is also the id, so two operations of one list must not share it. The amount of 84
 * differs from every amountProduct, so a sum taken from the wrong field would show.
 */
const hotel = (moment: string, amountProduct: string, status: 'processed' | 'declined' = 'processed') => ({
  id: moment,
  date: getDateApi(new Date(moment)),
  status,
  type: 'EXTERNAL',
  external: true,
  mcc: '7011',
  amount: '84',
  amountProduct,
  fromCurrencyIsoCodeProduct: 'RUR',
})

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  // January 2025 makes 700.10 + 200.20 = 900.30. The declined 9 does not count, and the operations
  // one second before and after the month test its edges.
  sandbox.bank.operations.set('1001', [
    hotel('2025-02-01 00:00:00', '5'),
    hotel('2025-01-31 23:59:59', '700.10'),
    hotel('2025-01-15 12:00:00', '9', 'declined'),
    hotel('2025-01-01 00:00:00', '200.20'),
    hotel('2024-12-31 23:59:59', '30'),
    hotel('2024-01-10 12:00:00', '4'),
  ])
  // Set before the page is rendered, so that its first fetch already asks for January 2025.
  analyticsActions.setPeriodFilter({ currentYear: 2025, currentMonth: 1 })
  renderPage(
    <>
      <AnalyticsHeader />
      <AnalyticsPage />
    </>,
  )
  await totalIs('900,30 ₽')
})

/**
 * Formatted sums may contain non-breaking spaces. Turning each white space into a plain one lets
 * the expected texts be typed normally.
 */
const texts = (selector: string) =>
  [...document.querySelectorAll(selector)].map(({ textContent }) => textContent?.replace(/\s/g, ' '))
const totalIs = (text: string) => waitFor(() => expect(texts('.ryx-donut__total')).toEqual([text]))
const press = async (name: string | RegExp) => fireEvent.click(await screen.findByRole('button', { name }))

function type(label: RegExp, value: string) {
  const field = screen.getByRole('textbox', { name: label })
  fireEvent.change(field, { target: { value } })
  fireEvent.blur(field)
}

test('ring, row, category and bars agree, in the currency of the product', async () => {
  await press(/Путешествия.*2 операции.*900\s*,30/)
  expect(texts('.ryx-analytics-diagram__sum')).toEqual(['900,30 ₽'])
  expect(texts('.ryx-bars__bar')).toEqual(['900,30Январь2025', '30Декабрь2024'])
  expect(texts('.ryx-operation')).toHaveLength(2)
})

test('Back leads from a category to the ring', async () => {
  await press(/Путешествия/)
  expect(texts('.ryx-donut__total')).toEqual([])
  act(() => void takeStepBack())
  await totalIs('900,30 ₽')
})

test('a failed month is told as a failure, and can be tried again', async () => {
  // The fault is used up by one request, so the retry further down gets a real answer.
  sandbox.faults.add({ path: 'operations/search', status: 500, times: 1 })
  await press('Предыдущий месяц')
  await screen.findByText('Ошибка при получении данных')
  await totalIs('')
  await press('Обновить')
  await totalIs('30 ₽')
})

test('typed days count once they are applied, and the same month of two years has two bars', async () => {
  await press('Январь 2025')
  type(/Дата с/, '10.01.2024')
  await totalIs('900,30 ₽')
  await press('Применить')
  // From 10 January 2024 to 31 January 2025: 900.30 + 30 + 4 = 934.30. The 5 of 1 February stays
  // outside.
  await totalIs('934,30 ₽')
  await press(/Путешествия/)
  expect(texts('.ryx-bars__bar')).toEqual(['900,30Январь2025', '30Декабрь2024', '4Январь2024'])
})

test('a period that is applied during a fetch wins', async () => {
  sandbox.faults.add({ path: 'operations/search', delay: 100, times: 1 })
  await press('Предыдущий месяц')
  const day = '2025-02-01'
  act(() => analyticsActions.setCustomPeriodFilter({ startPeriod: day, endPeriod: day, empty: false }))
  // Waits longer than the delay of 100 ms, so that the late answer for December has had its chance
  // to replace the newer period.
  await act(() => new Promise(resolve => setTimeout(resolve, 200)))
  await totalIs('5 ₽')
})
