/*
 * Checks the rows of a full and of a mini statement by the plain text that a reader would see.
 * Each case renders a component with the given props and compares its whole text, so a label or
 * sum too many fails as well as a missing one.
 */
import { render } from '@testing-library/react'
import type { ComponentProps, ReactNode } from 'react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test } from 'vitest'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { appStore } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { MiniTransactionsList } from './MiniTransactionsList'
import { TransactionItem } from './TransactionItem'

/**
 * Text of neighbouring elements is joined with no gap, hence "₽Получатель". No-break spaces become
 * plain ones, so the expected strings can be typed normally.
 */
const words = (view: ReactNode) =>
  render(<Provider store={appStore}>{view}</Provider>).container.textContent?.replaceAll('\u00a0', ' ')

// The expected strings contain dictionary texts, which have to be loaded before the first render.
beforeAll(loadAllTexts)

// A commission of zero is shown for cards but not for accounts. The time moves three hours ahead,
// so 22:05 on 1 March becomes 01:05 on 2 March.
test.each<[ComponentProps<typeof TransactionItem>, string]>([
  [{ item: { amount: -1500, currOperation: 'RUR', payerOrReceiver: 'Пётр' } }, '−1 500,00 ₽Получатель: Пётр'],
  [{ item: { number: 0, amount: 250.5 }, isNumbered: 'true' }, '1.+250,50'],
  [{ item: { payerOrReceiver: 'Пётр' } }, 'Отправитель: Пётр'],
  [{ item: { commissionAmount: 0 }, product: 'cards', productIsoCode: 'RUR' }, 'Комиссия: 0,00 ₽'],
  [{ item: { commissionAmount: 0 }, product: 'accounts' }, ''],
  [{ item: { docDate: '2026-03-01T22:05:00' }, showTime: true }, '02.03.2026 — 01:05:00'],
  [
    { item: { currOperation: 'USD', currencyIsoCode: 'RUR', amountCardCurrency: 7762 }, currencyIsoCode: 'RUR' },
    'Сумма операции в валюте карты: 7 762 ₽',
  ],
])('a row of a statement: %j', (props, text) => {
  expect(words(<TransactionItem {...props} />)).toBe(text)
})

// A failed fetch still shows the rows it has; the error text appears when there are none.
test.each<[ComponentProps<typeof MiniTransactionsList>, string]>([
  [{ list: { data: [{ amount: '-150', currencyCode: 'RUB' }] } }, '−150,00 ₽Платежная операция'],
  [{ list: { status: fetchStatuses.FETCH_ERROR, data: [{ amount: '150', type: 'Возврат' }] } }, '+150,00Возврат'],
  [{ list: { status: fetchStatuses.FETCHED, data: [] } }, 'За выбранный период операций нет'],
  [{ list: { status: fetchStatuses.FETCH_ERROR, data: [] }, textResource: { error: 'Сбой' } }, 'Сбой'],
])('a mini statement: %j', (props, text) => {
  expect(words(<MiniTransactionsList {...props} />)).toBe(`Операции по карте${text}`)
})
