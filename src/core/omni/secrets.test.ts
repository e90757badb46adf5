/*
 * Checks which receivers' numbers safeJson empties, and that an id from idSequence passes through
 * it unchanged.
 */
import { expect, test, vi } from 'vitest'
import { idSequence } from '../utils/idSequence'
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

test('no id looks like a card number, which would be emptied', () => {
  // The first eight bytes give 2200700712345676: it starts with 2 and its check sum is 50, so
  // standing alone it would be emptied.
  const digits = Uint8Array.from('2200700712345676ffffffffffffffff'.match(/../g) ?? [], byte =>
    Number.parseInt(byte, 16),
  )
  vi.spyOn(crypto, 'getRandomValues').mockReturnValueOnce(digits)
  const id = idSequence.next()
  expect(safeJson({ id })).toBe(JSON.stringify({ id }))
})
