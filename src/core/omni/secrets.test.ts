import { expect, test } from 'vitest'
import { safeJson } from './secrets'

test.each([
  ['2200 7007 1234 5676', false],
  ['2200 7007 1234 56', false],
  ['40817810000000009001', true],
  ['DE89370400440532013000', true],
  ['card-4417', true],
  ['40211', true],
])('the receiver "%s" is shared: %s', (toNumber, isShared) => {
  expect(safeJson({ toNumber })).toBe(JSON.stringify({ toNumber: isShared ? toNumber : '' }))
})
