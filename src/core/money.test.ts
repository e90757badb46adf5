/*
 * Checks the money arithmetic by its exact text results, so trailing zeros count: a sum keeps the
 * longest fraction among its amounts, while rounding and division give the scale asked for.
 */
import { expect, test } from 'vitest'
import {
  addAmounts,
  compareAmounts,
  divideAmount,
  multiplyAmount,
  parseAmount,
  roundAmount,
  subtractAmounts,
} from './money'

// Spaces go before the number is matched, and matching stops at the first letter, so the point of
// "руб." is never taken for a separator. In "5 EUR" no digits follow the E, so it is no exponent.
test.each([
  ['1000', '1000'],
  ['1 234,5', '1234.5'],
  ['1\u00a0234\u202f567,89 ₽', '1234567.89'],
  ['1,234.56', '1234.56'],
  ['1.234,56', '1234.56'],
  ['1,000.50 руб.', '1000.50'],
  ['1.234.567', '1234567'],
  ['1,234,567', '1234567'],
  ['1.234.567,8', '1234567.8'],
  ['12.50.', '12.50'],
  [',5', '0.5'],
  ['−1 234,50', '-1234.50'],
  ['-0', '0'],
  ['007.10', '7.10'],
  [1234.5, '1234.5'],
  [1e-7, '0.0000001'],
  [1e21, '1000000000000000000000'],
  ['9E+5', '900000'],
  ['-1.25E+1', '-12.5'],
  ['5 EUR', '5'],
  ['', undefined],
  ['руб', undefined],
  [Number.NaN, undefined],
  [Number.POSITIVE_INFINITY, undefined],
  [null, undefined],
])('%j is the amount %j', (text, amount) => {
  expect(parseAmount(text)).toBe(amount)
})

test('sums are exact, also with 16 digits', () => {
  expect(addAmounts('99999999999999.99', '0.01')).toBe('100000000000000.00')
  expect(addAmounts(0.1, 0.2)).toBe('0.3')
  // The largest scale here is 3, so the units are 5000 + 125 = 5125.
  expect(addAmounts('5', undefined, '', null, '0.125')).toBe('5.125')
  expect(subtractAmounts('1000000000000000.01', '1000000000000000.02')).toBe('-0.01')
  expect(subtractAmounts('10', '-2,5')).toBe('12.5')
})

test('halves are rounded away from zero', () => {
  expect(roundAmount('0.125', 2)).toBe('0.13')
  expect(roundAmount('-0.125', 2)).toBe('-0.13')
  // -4 thousandths become (-8 - 10) / 20, which BigInt cuts to 0, so no minus sign is left.
  expect(roundAmount('-0.004', 2)).toBe('0.00')
  expect(roundAmount(1.005, 2)).toBe('1.01')
  expect(roundAmount('7', 2)).toBe('7.00')
  expect(roundAmount('1234.5', 0)).toBe('1235')
})

test('amounts are multiplied and divided by rates', () => {
  expect(multiplyAmount('10.10', '92.4567', 2)).toBe('933.81')
  expect(multiplyAmount('-3', '0.005', 2)).toBe('-0.02')
  expect(divideAmount('9999999999999999.99', '3', 2)).toBe('3333333333333333.33')
  expect(divideAmount('900', 92.4, 2)).toBe('9.74')
  expect(divideAmount('-1', '3', 4)).toBe('-0.3333')
  // The half takes the sign of the quotient: (200 + 8) / -16 is cut to -13.
  expect(divideAmount('1', '-8', 2)).toBe('-0.13')
  expect(() => divideAmount('1', '0', 2)).toThrow(RangeError)
})

test('amounts are compared by value, and what is no amount is refused', () => {
  expect(compareAmounts('1.50', '1.5')).toBe(0)
  expect(compareAmounts('9', '10')).toBe(-1)
  expect(compareAmounts('0.01', undefined)).toBe(1)
  expect(() => compareAmounts('много', '1')).toThrow('Not an amount')
})
