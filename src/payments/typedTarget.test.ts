/*
 * Checks which typed texts count as a phone number or as a sum with a comma.
 */
import { expect, test } from 'vitest'
import { getPhoneNumberMatch, isCommaSeparatedSumString } from './typedTarget'

// Eleven digits pass only if they begin with 8 or "+7", so "79001234567" is refused.
test.each([
  ['+7 (900) 123-45-67', '9001234567'],
  ['8 900 123 45 67', '9001234567'],
  ['900-123-45-67', '9001234567'],
  ['79001234567', undefined],
  ['12345', undefined],
])('"%s" is the phone %s', (text, phoneNumber) => {
  expect(getPhoneNumberMatch(text)).toEqual(phoneNumber ? { result: true, phoneNumber } : { result: false })
})

// A comma needs a digit on at least one side, and at most two after it.
test.each([
  ['100,5', true],
  ['100,', true],
  [',05', true],
  ['100', false],
  ['100,505', false],
  [',', false],
])('"%s" is a sum: %s', (text, isSum) => {
  expect(isCommaSeparatedSumString(text)).toBe(isSum)
})
