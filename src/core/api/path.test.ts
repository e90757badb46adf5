/*
 * Checks that a value stays one part of a path and that queries are written the same way each
 * time. The expected strings are spelled out in full, so any change in escaping or order shows up.
 */
import { expect, it } from 'vitest'
import { encodeQuery, path, withData, withQuery } from './path'

it.each([
  ['40817', 'v1/accounts/40817/operations'],
  ['a/b?c#d', 'v1/accounts/a%2Fb%3Fc%23d/operations'],
  ['..', 'v1/accounts/%252E%252E/operations'],
])('keeps the value "%s" in its place in a path', (id, expected) => {
  expect(path`v1/accounts/${id}/operations`).toBe(expected)
})

it('never leaves the path, however an address is resolved', () => {
  expect(new URL(path`v1/accounts/${'..'}/cards`, 'https://bank/api/').pathname).toMatch(/^\/api\/v1\/accounts\//)
})

it.each([
  [{ ids: [1, 2] }, 'ids=1&ids=2'],
  [{ period: { from: '2024-01-01', to: null } }, 'period%5Bfrom%5D=2024-01-01&period%5Bto%5D'],
  [{ b: 'ё & я', a: undefined }, 'b=%D1%91%20%26%20%D1%8F'],
])('writes %j as a query', (query, expected) => {
  expect(encodeQuery(query)).toBe(expected)
})

it('adds parameters to a path', () => {
  // withQuery sorts the names, so _limit moves ahead of _offset. withData keeps the given order
  // and joins with "&" where the address already has a "?".
  expect(withQuery('v1/points', { _offset: 0, _limit: 20 })).toBe('v1/points?_limit=20&_offset=0')
  expect(withData('v1/points?_limit=20', { _offset: 0 })).toBe('v1/points?_limit=20&_offset=0')
  expect(withQuery('v1/points', {})).toBe('v1/points')
})
