/*
 * Checks how a query becomes patterns and match places, and how those places become marked text.
 * The expectations rest on the folding of case and "ё", the escaping of special characters and the
 * rule that matches may not overlap.
 */
import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { filterRegExps, getRegExp, getSearchMatches } from './search'
import { formatSearchMatches } from './searchMatches'

test('a text passes when it holds every word, in any order', () => {
  // The brackets are escaped and so must stand in the text, which is why the second one fails.
  const { search, define } = filterRegExps(' (счёт)  тек')
  expect(['Текущий (Счёт)', 'текущий счёт'].map(text => search?.test(text))).toEqual([true, false])
  // With the `m` flag `^` also matches after a line break, while `.` stops at one: both words must
  // stand on the same line.
  expect(search?.test('Новый\n(счёт) текущий')).toBe(true)
  expect('Текущий (счёт)'.match(define ?? '')).toEqual(['Тек', '(счёт)'])
  expect(filterRegExps('  ')).toEqual({ search: null, define: null })
})

test('"ё" and "е" are one letter', () => {
  expect(filterRegExps('озер').search?.test('Озёрный банк')).toBe(true)
  expect(getSearchMatches('Текущий счет', 'счёт')).toEqual([{ index: 8, length: 4 }])
})

test('patterns from outside are anchored, or refused when they are broken', () => {
  const pattern = getRegExp('401\\d|402')
  expect(['4015', '4020', '4015'].map(text => pattern?.test(text))).toEqual([true, false, true])
  expect(getRegExp('(')).toBeNull()
})

test('matches don’t overlap, and the longer one wins', () => {
  expect(getSearchMatches('abcabc', 'abc bc')).toEqual([
    { index: 0, length: 3 },
    { index: 3, length: 3 },
  ])
  // Without its spaces the text is "1000000", where "000" begins at 1, 2, 3 and 4. These map back
  // to 2, 3, 4 and 6; those at 3 and 4 overlap the first match and are dropped.
  expect(getSearchMatches('1 000 000', '000', true)).toEqual([
    { index: 2, length: 3 },
    { index: 6, length: 3 },
  ])
  expect(getSearchMatches('abc', '')).toEqual([])
})

test('marking never changes the text itself', () => {
  const { container } = render(formatSearchMatches('1 000 000', '1000 0', true))
  expect(container.textContent).toBe('1 000 000')
  expect([...container.querySelectorAll('.searched')].map(mark => mark.textContent)).toEqual(['1 000', '0', '0', '0'])
  expect(formatSearchMatches('1 000', '')).toBe('1 000')
})
