/*
 * Pins down when a page counts as unchanged against its template, and which wrong fields would
 * damage the template if saved. The saved side holds numbers and the page's side texts, as the
 * server and a form give them.
 */
import { expect, test } from 'vitest'
import { compareTemplates, spoiltIn } from './compareTemplates'

const schedule = [{ paymentDate: '2027-01-15', paymentAmount: '100', type: 'MAIN_DEBT' }]
const kept = { from: 'card', amount: 100, description: 'За свет', isInternal: false, loanPayments: schedule }
const later = schedule.map(payment => ({ ...payment, paymentDate: '2027-02-15' }))

// Each row lays its changes over a page that equals the template. "100.00" still matches 100
// because sums are compared as amounts, and a new field matches while its value is empty, null or
// false.
test.each<[string, object, boolean]>([
  ['nothing', {}, true],
  ['how the sum is written', { amount: '100.00' }, true],
  ['the sum', { amount: '100.01' }, false],
  ['a text', { description: 'За газ' }, false],
  ['an emptied text', { description: '' }, false],
  ['a switch that is turned on', { isInternal: true }, false],
  ['a copy of the schedule', { loanPayments: schedule.map(payment => ({ ...payment })) }, true],
  ['a date of the schedule', { loanPayments: later }, false],
  ['one payment fewer', { loanPayments: [] }, false],
  ['a new field', { kpp: '770101001' }, false],
  ['a new field without a value', { kpp: '', payerInn: null, isUtilityBill: false }, true],
  ['what belongs to one payment only', { payments: [1], awId: 'a' }, true],
])('a page differs from its template by %s: unchanged is %#', (_, changes, isUnchanged) => {
  const page = { name: 'Дом', model: { ...kept, amount: '100', ...changes } }
  expect(compareTemplates({ name: 'Дом', model: kept }, page)).toBe(isUnchanged)
  // Another name alone makes a difference, whatever the fields hold.
  expect(compareTemplates({ name: 'Дача', model: kept }, page)).toBe(false)
})

test('only a wrong value that would replace another one spoils a template', () => {
  const saved = { account: '1', bic: 'old', amount: '100' }
  // Only the account is reported: bic is wrong but equals the saved value, the emptied sum is
  // allowed, and csc isn't in the current values.
  expect(spoiltIn(saved, { ...saved, account: '', amount: '' }, ['account', 'bic', 'amount', 'csc'])).toEqual([
    'account',
  ])
  // The text "0" isn't empty, so it would replace the saved 100.
  expect(spoiltIn(saved, { ...saved, amount: '0' }, ['amount'])).toEqual(['amount'])
})
