/*
 * Pins down the edge cases of the small helpers: what counts as absent, which of two equal names
 * wins, what is copied and when delayed calls run. Tests that depend on the date or on pauses use
 * a fake clock and move it by hand, so their results don't depend on the real time.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { cardExpireStatus, dateDiffInDays, dateFromString, dateShift, dateToString } from './dates'
import { caseSensitiveComparator, getAllCombinations, getUniqueValuesFromArray, listById } from './lists'
import { partition } from './partition'
import { getDocumentLink, getRepeatDocumentLink, getTemplateLink } from './paymentLinks'
import { transliterate } from './search/transliterate'
import { extractMatchingValue, getCharactersCount, getShortedText, trimString } from './texts'
import { debounce } from './timing/debounce'
import { throttle } from './timing/throttle'
import {
  flatten,
  getDescendantProp,
  getDescendantPropBase,
  getStringValue,
  isEmpty,
  isEqual,
  isNumeric,
  objectDeepMerge,
  setDescendantPropMerge,
} from './values'

afterEach(() => {
  // Without this the clock faked in one test would stay in force for the next ones.
  vi.useRealTimers()
})

test('what counts as empty, as a number and as a text', () => {
  expect([null, undefined, false, '', [], {}].every(isEmpty)).toBe(true)
  // A date has no fields of its own either; only the check for a plain prototype keeps it from
  // counting as empty.
  expect([0, ' ', [0], { a: 1 }, new Date()].some(isEmpty)).toBe(false)
  // `parseFloat` reads the leading 12 and ignores the rest, while null becomes the text "null" and
  // gives NaN.
  expect(['12 шт', -1, 'шт', null, ''].map(isNumeric)).toEqual([true, true, false, false, false])
  expect([null, Number.NaN, ' a ', 0, false].map(getStringValue)).toEqual(['', '', 'a', '0', 'false'])
})

test('a path is followed as far as there is something', () => {
  // The walk stops at 0 because nothing can lie below it, and returns it: the fallback replaces
  // only undefined.
  expect(getDescendantProp('a.b', { a: 0 }, 7)).toBe(0)
  expect(getDescendantProp('a.b', {}, 7)).toBe(7)
  expect(getDescendantProp(['a', 'b'], { a: { b: null } }, 7)).toBeNull()
  // Only own fields are followed, so the inherited `constructor` counts as absent.
  expect(getDescendantProp('constructor.name', {})).toBeUndefined()
})

test('records are compared and merged level by level', () => {
  expect(isEqual({ a: [1] }, { a: [1] })).toBe(false)
  expect(isEqual({ a: [1] }, { a: [1] }, { deep: true })).toBe(true)
  // Both have one field and both values read as undefined; only the check for an own field of that
  // name tells them apart.
  expect(isEqual({ a: undefined }, { b: undefined })).toBe(false)
  expect(isEqual([1, 2], [1, 2])).toBe(true)
  const stored = { form: { to: 'b', list: [1, 2] }, page: null, kept: 1 }
  // `form` is merged field by field, but its list is replaced as a whole. The stored `page` is
  // null, so there is nothing to merge into and the new record is taken.
  expect(objectDeepMerge(stored, { form: { from: 'a', list: [3] }, page: { step: 1 } })).toEqual({
    form: { from: 'a', to: 'b', list: [3] },
    page: { step: 1 },
    kept: 1,
  })
})

test('lists are keyed, thinned out, sorted and split', () => {
  const first = { id: '1', kind: 'a' }
  const second = { id: '2', kind: 'a' }
  const withoutId = { id: null, kind: 'B' }
  // The record without an id gets no key, and the later record with id "1" replaces the earlier
  // one.
  expect(listById([first, withoutId], undefined, [second, { ...first, kind: 'c' }])).toEqual({
    1: { id: '1', kind: 'c' },
    2: second,
  })
  expect(getUniqueValuesFromArray([first, second, withoutId], 'kind')).toEqual([first, withoutId])
  expect(getUniqueValuesFromArray([1, 1, 2])).toEqual([1, 2])
  // Capital letters have lower character codes, so "B" comes before "a".
  expect([first, withoutId].sort(caseSensitiveComparator('kind'))).toEqual([withoutId, first])
  expect(partition([first, null, second], /1|a a/, { test: 'id' })).toEqual({ in: [first], out: [second] })
  // The fields are tested together as one text: " 2 a" spans the id and the kind of `second`.
  expect(partition([first, second], / 2 a/g, { test: ['id', 'kind'] })).toEqual({ in: [second], out: [first] })
  // The test sees the prepared values: 2 becomes 4 and passes, 1 becomes 2 and fails, and 3
  // becomes null and is left out. The indexes count within each group, so 10 is at 1 in `in`.
  expect(
    partition([1, 2, 3, 5], number => number > 2, {
      prepare: number => (number === 3 ? null : number * 2),
      key: String,
    }),
  ).toEqual({
    in: [4, 10],
    out: [2],
    map: { 2: 'out', 4: 'in', 10: 'in' },
    inIndexes: { 4: 0, 10: 1 },
    outIndexes: { 2: 0 },
  })
  // The inner `a` comes later and overwrites the outer one; null is a leaf, not a record to
  // descend into.
  expect(flatten({ a: 1, b: { a: 2, c: { d: null } } })).toEqual({ a: 2, d: null })
  expect(partition(null, () => true)).toEqual({ in: [], out: [] })
})

test('texts', () => {
  expect(transliterate('Щука, Объём 5')).toBe('SHuka, Obem 5')
  expect(trimString('Hello world', 6)).toBe('Hello...')
  expect(trimString('Hello')).toBe('Hello')
  expect(getCharactersCount('анна')).toEqual({ а: 2, н: 2 })
})

test('a date field’s text is read and written', () => {
  // Months count from 0, so this is 10 March 2025, 15:00.
  vi.useFakeTimers({ now: new Date(2025, 2, 10, 15) })
  expect(dateToString(dateFromString('05.03.2025'))).toBe('2025-03-05 00:00:00')
  expect(dateToString('')).toBe('')
  // Seven days back, although 10 March 2025 is itself a Monday.
  expect(dateShift('thisWeek').format('DD.MM')).toBe('03.03')
  expect(dateShift('startOfCurrentMonth').format('DD.MM HH')).toBe('01.03 00')
  // A name that every object inherits is no known shift, and the present time stays as it is.
  expect(dateShift('constructor').format('DD.MM HH')).toBe('10.03 15')
  // Only 40 hours lie between the two, but calendar days are counted: from the 8th to the 10th is
  // 2.
  expect(dateDiffInDays(new Date(2025, 2, 8, 23), new Date())).toBe(2)
})

// The limits are whole days: a card good until today still "expires" at 15:00, and 9 April, 30
// days ahead, is the last day with a warning.
test.each([
  ['09.03.2025 00:00:00', 'expired'],
  ['10.03.2025 00:00:00', 'expires'],
  ['09.04.2025 00:00:00', 'expires'],
  ['10.04.2025 00:00:00', ''],
  [undefined, ''],
])('on 10 March a card that is good until %j is "%s"', (expirationDate, status) => {
  vi.useFakeTimers({ now: new Date(2025, 2, 10, 15) })
  expect(cardExpireStatus({ expirationDate })).toBe(status)
})

test('documents and templates lead to their payment pages', () => {
  expect(getDocumentLink({ type: 'SERVICE', serviceId: 7 })).toEqual({ to: '/service/7' })
  expect(getDocumentLink({ type: 'openDepositService' })).toBeUndefined()
  expect(getRepeatDocumentLink({ type: 'FRIEND', id: '5' })).toEqual({ to: '/paymentP2P', query: { paymentId: '5' } })
  // The id is encoded, since a bare "&" would begin another parameter.
  expect(getTemplateLink({ type: 'ACCOUNT', id: 'а&б' })).toEqual({
    to: { pathname: '/paymentMyself', search: '?templateId=%D0%B0%26%D0%B1' },
  })
  expect(getTemplateLink({ type: 'SERVICE', id: '5' })).toBeUndefined()
  expect(getTemplateLink({ type: 'P2P', id: '5' })).toBeUndefined()
})

test('a burst of calls runs once, after it or at its beginning', () => {
  vi.useFakeTimers()
  const late = vi.fn()
  const early = vi.fn()
  const runLate = debounce(late, 200)
  const runEarly = debounce(early, 200, true)
  // Each pause is shorter than the 200 ms wait, so each call restarts the timer and all three form
  // one burst.
  for (const [call, pause] of [
    [1, 100],
    [2, 150],
    [3, 199],
  ] as const) {
    runLate(call)
    runEarly(call)
    vi.advanceTimersByTime(pause)
  }
  expect(late).not.toHaveBeenCalled()
  // The last pause was 199 ms; this one completes the 200.
  vi.advanceTimersByTime(1)
  expect(late.mock.calls).toEqual([[3]])
  expect(early.mock.calls).toEqual([[1]])
  // The burst is over and its timer cleared, so this call begins a new one and runs at once.
  runEarly(4)
  expect(early).toHaveBeenCalledTimes(2)
})

test('a throttled function runs at once, then with the latest call of the pause', () => {
  vi.useFakeTimers()
  const run = vi.fn()
  const throttled = throttle(run, 100)
  // The calls come at 0, 10, 20, 30 and 40 ms. The first runs, and each later one replaces the one
  // held before it.
  for (const call of [1, 2, 3, 4, 5]) {
    throttled(call)
    vi.advanceTimersByTime(10)
  }
  expect(run.mock.calls).toEqual([[1]])
  // At 100 ms the held call 5 runs and starts a new pause, so 6 has to wait until 200 ms.
  vi.advanceTimersByTime(50)
  throttled(6)
  expect(run.mock.calls).toEqual([[1], [5]])
  vi.advanceTimersByTime(100)
  expect(run.mock.calls).toEqual([[1], [5], [6]])
})

test('texts are cut, searched and counted by their characters', () => {
  expect([getShortedText('Hello world', 6), getShortedText('Hello'), getShortedText(null)]).toEqual([
    'Hello ...',
    'Hello',
    '',
  ])
  // The order of the text decides, not that of the list.
  expect(extractMatchingValue('Оплата МТС и Билайн', ['билайн', 'мтс'])).toBe('мтс')
})

test('all combinations come in the order of the list', () => {
  // A single choice comes bare and not in a list, hence the wrapping and `flat`.
  expect(getAllCombinations(['A', 'B', 'C']).map(choice => [choice].flat().join(''))).toEqual([
    'A',
    'AB',
    'ABC',
    'AC',
    'B',
    'BC',
    'C',
  ])
  expect(getAllCombinations(['A'])).toEqual(['A'])
})

test('a dotted path is walked as far as it leads, and set without touching what lies on it', () => {
  const inner = { b: { c: 1 } }
  expect(getDescendantPropBase('a.b.c', { a: inner })).toEqual({ base: inner.b, name: 'c' })
  // `x` is missing, so the walk ends at the record that lacks it and names `x`, not `c`.
  expect(getDescendantPropBase('a.x.c', { a: inner })).toEqual({ base: inner, name: 'x' })
  expect(setDescendantPropMerge({ a: inner }, 'a.b.d', 2)).toEqual({ a: { b: { c: 1, d: 2 } } })
  // `b` was copied before `d` was set, so the original record is unchanged.
  expect(inner).toEqual({ b: { c: 1 } })
})
