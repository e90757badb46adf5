/*
 * Checks how periodic payments and the changes to them are flattened and turned into rows of text.
 * Each change is run through all four row builders, and `checkItems` then drops the rows without a
 * value, so one expected string also proves that the other three stayed silent.
 */
import { plugTestPorts } from '@test/ports'
import { shownText } from '@test/shownText'
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { checkItems } from '@/ui/details/infoRows'
import type { PeriodicChange } from '../documentRecords'
import { flattenPeriodicChange } from './periodicDocuments'
import { autoPaymentFields, periodicChangeFields } from './periodicRows'

beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})

/**
 * The builders are taken out of their object and called alone, so they must not rely on `this`.
 */
const { changingAmount, changingDate, changingPeriod, deletingPayments, periodicPayment } = periodicChangeFields
const changes = [changingAmount, changingDate, changingPeriod, deletingPayments]

test('a change reads as the payment with the change over it', () => {
  const change = { doc: { paymentName: 'Квартира', amount: 100, id: '1' }, id: '2', amount: 200 }
  // The change's id '2' and amount 200 replace those of the payment, `paymentName` survives from
  // it, and `doc` itself is gone. `changes` keeps only what the change brought.
  expect(flattenPeriodicChange(change)).toEqual({
    id: '2',
    paymentName: 'Квартира',
    amount: 200,
    changes: [{ id: '2', amount: 200 }],
    isPeriodicChange: true,
  })
})

// The rows cover the precedence inside a change: entries with amount 0 or without `newDate` are
// skipped, the last sum is the one shown, `amount` beats `amountDates`, and an empty `deleteDates`
// leaves room for `deleteAllDates`.
test.each<[PeriodicChange, string]>([
  [
    {
      amountDates: [
        { date: '2026-01-10', amount: 0 },
        { date: '2026-02-10', amount: 5 },
        { date: '2026-03-10', amount: 7 },
      ],
    },
    'от 10.02.2026, 10.03.2026 новая сумма — 7 ₽',
  ],
  [{ amount: 9, amountDates: [{ date: '2026-01-10', amount: 5 }] }, 'Новая сумма всех платежей — 9 ₽'],
  [
    { movedDates: [{ date: '2026-01-10' }, { date: '2026-02-10', newDate: '2026-02-12' }] },
    'от 10.02.2026, новая дата — 12.02.2026',
  ],
  [{ monthPeriod: ['2026-01-05', { newDate: '2026-01-20' }] }, 'Ежемесячно, 05, 20 числа'],
  [{ yearPeriod: ['2026-01-05'] }, 'Ежегодно, 05.01 числа'],
  [{ deleteDates: [], deleteAllDates: true }, 'Все платежи удалены'],
])('the change %j is told as "%s"', (change, words) => {
  const document = { changes: [change], isPeriodicChange: true, fromCurrencyIsoCode: 'RUR' }
  const rows = checkItems(changes.map(rowOf => rowOf(document)))
  expect(rows.map(({ value }) => shownText(value))).toEqual([words])
  // The same changes without the flag give no rows at all.
  expect(checkItems(changes.map(rowOf => rowOf({ ...document, isPeriodicChange: false })))).toEqual([])
})

test('a periodic payment shows its schedule, and what happens when there is not enough money', () => {
  const periodInfo = {
    periodType: 'd',
    startDate: '2026-01-01',
    endDate: '2026-12-31',
    repeatPeriod: 3,
    minAmount: 500,
  } as const
  // `info` is spread last, so each case overrides only the fields that it names.
  const shown = (info: object) =>
    shownText(periodicPayment({ periodInfo: { ...periodInfo, ...info }, fromCurrencyIsoCode: 'RUR' }).value)
  expect(shown({})).toContain('С 01.01.2026 по 31.12.2026')
  expect(shown({})).toContain('не менее 500 ₽')
  expect(shown({})).toContain('Повторить перевод в течение 3 дней')
  expect(shown({ lackMoneyCancel: true })).not.toContain('Повторить')
  // The text ends with the end date, which shows that zeros add neither a minimum nor a repeat
  // paragraph.
  expect(shown({ minAmount: 0, repeatPeriod: 0 })).toMatch(/31\.12\.2026$/)
  // Without a `periodType` the row counts as empty.
  expect(checkItems([periodicPayment({})])).toEqual([])
})

test('an automatic payment has the colour of its state', () => {
  expect(autoPaymentFields.state({ autoPaymentState: 'ACTIVE' })).toMatchObject({
    value: 'Подключен',
    modifiers: 'active',
  })
  // Called with no argument, the builder falls back to an empty record, and its row is dropped.
  expect(checkItems([autoPaymentFields.state()])).toEqual([])
})
