/*
 * Checks that values are held within both bounds, that unreadable text takes the minimum, and that
 * without a range the value comes back unchanged.
 */
import { expect, test } from 'vitest'
import { clampToRange } from './creditRequestFields'

test.each([
  ['5', { min: 10, max: 300 }, 10],
  ['400', { min: 10, max: 300 }, 300],
  ['abc', { min: 10, max: 300 }, 10],
  [5, { min: 0, max: 3 }, 3],
  [0, { max: 3 }, 3],
  ['5', undefined, '5'],
])('%j in the range %j becomes %j', (value, range, clamped) => {
  expect(clampToRange(value, range)).toBe(clamped)
})
