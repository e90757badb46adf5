/*
 * Checks the two amounts of a currency exchange: what leaves the source and what reaches the
 * target. The cases cover both directions of one dollar rate, with the amount entered in either
 * currency, so each case decides which side is computed and how it is rounded. The last test holds
 * the inputs for which there is no result.
 */
import { expect, test } from 'vitest'
import { getCorrectedAmount } from './conversion'

/**
 * Selling dollars uses `rateBuy`, and buying them uses `rateSell`.
 */
const rate = { baseIso: 'USD', iso: 'RUR', scale: 1, rateBuy: 92.4, rateSell: 95.1 }
const dollarsToRoubles = { sourceCurrency: 'USD', targetCurrency: 'RUR', rate }
const roublesToDollars = { sourceCurrency: 'RUR', targetCurrency: 'USD', rate }
/**
 * The rates are for 100 yen, so 1000 yen give 1000 × 61.5 / 100 = 615 roubles.
 */
const yen = { baseIso: 'JPY', iso: 'RUR', scale: 100, rateBuy: '61.5', rateSell: '66' }

// The computed side never favours the customer: 10.01 × 92.4 = 924.924 is paid out as 924.92,
// while 0.01 × 95.1 = 0.951 costs 0.96. A buying rate of zero counts as not given, and the selling
// rate takes its place. With one currency no rate is needed.
test.each([
  ['the bank buys dollars', { ...dollarsToRoubles, amount: '10.01', currency: 'USD' }, '10.01', '924.92'],
  ['dollars for a sum of roubles', { ...dollarsToRoubles, amount: '924', currency: 'RUR' }, '10.00', '924.00'],
  ['the bank sells dollars', { ...roublesToDollars, amount: '951', currency: 'RUR' }, '951.00', '10.00'],
  ['roubles for a sum of dollars', { ...roublesToDollars, amount: 10, currency: 'USD' }, '951.00', '10.00'],
  ['what she gets is rounded down', { ...roublesToDollars, amount: '0.94', currency: 'RUR' }, '0.94', '0.00'],
  ['what she pays is rounded up', { ...roublesToDollars, amount: '0.01', currency: 'USD' }, '0.96', '0.01'],
  [
    'a rate for 100 units',
    { sourceCurrency: 'JPY', targetCurrency: 'RUR', rate: yen, amount: '1000', currency: 'JPY' },
    '1000',
    '615.00',
  ],
  [
    'only a selling rate',
    { ...dollarsToRoubles, rate: { ...rate, rateBuy: 0 }, amount: '10', currency: 'USD' },
    '10.00',
    '951.00',
  ],
  ['one currency', { sourceCurrency: 'RUR', targetCurrency: 'RUR', amount: '5,5', currency: 'RUR' }, '5.50', '5.50'],
])('%s', (_, conversion, amountFrom, amountTo) => {
  expect(getCorrectedAmount(conversion)).toEqual({ amountFrom, amountTo })
})

test('two currencies are not converted without a rate', () => {
  expect(getCorrectedAmount({ ...dollarsToRoubles, rate: undefined, amount: 1, currency: 'USD' })).toBeUndefined()
  const empty = { baseIso: 'USD', iso: 'RUR', rateBuy: 0, rateSell: 0 }
  expect(getCorrectedAmount({ ...dollarsToRoubles, rate: empty, amount: 1, currency: 'USD' })).toBeUndefined()
  // A rate for another pair fits neither direction, so it counts as no rate.
  const ofEuros = { baseIso: 'EUR', iso: 'RUR', rateBuy: 99, rateSell: 103 }
  expect(getCorrectedAmount({ ...dollarsToRoubles, rate: ofEuros, amount: 1, currency: 'USD' })).toBeUndefined()
})
