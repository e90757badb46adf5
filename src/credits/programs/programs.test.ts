/*
 * Checks how program conditions become ranges, filters, starting values, validation messages and
 * texts. The first tables use small handmade conditions, while the filter, calculator and request
 * tests rely on the ids, limits and order of the sandbox programs, so a change to that data can
 * break them.
 */
import { creditPrograms } from '@sandbox/credits/programs'
import { terse } from '@sandbox/manner'
import { shownText } from '@test/shownText'
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { paymentTablePageSize, rateText, termText } from '../calculator/conditionTexts'
import { defaultCreditCalcValues } from '../calculator/creditCalcSlice'
import { requestAmountCheck, requestTermCheck, termHint } from '../requests/conditionRules'
import { clampCreditRequestValues } from '../requests/creditRequestSlices'
import type { ConditionRange, CreditCondition } from './creditPrograms'
import { clampToRange, getRange } from './creditPrograms'
import type { ProgramFilter } from './programFilters'
import { filterPrograms } from './programFilters'

// Some expectations are finished Russian phrases, so the dictionary must be loaded first.
beforeAll(loadAllTexts)

// Fixed values win over a range in the same condition: `minAmount: 1` beside 100 and 300 is
// ignored, so the minimum is 50. A fixed amount of 0 counts as absent, and a plain rate of 3 is
// ignored beside a maximum.
test.each<[Parameters<typeof getRange>[0], CreditCondition[], ConditionRange]>([
  ['Amount', [], {}],
  [
    'Amount',
    [
      { fixAmounts: [100, 300], minAmount: 1 },
      { minAmount: 50, maxAmount: 200 },
    ],
    { min: 50, max: 300 },
  ],
  ['Amount', [{ fixAmount: 0, minAmount: 10 }], { min: 10 }],
  ['Rate', [{ minRate: 9.5, maxRate: 15, rate: 3 }], { min: 9.5, max: 15 }],
  ['Rate', [{ rate: 12 }], { min: 12, max: 12 }],
])('the range of %s over %j', (quantity, conditions, range) => {
  expect(getRange(quantity, conditions)).toEqual(range)
})

// An empty string converts to 0 and stays 0 under a maximum of 3, while `undefined` and "abc" are
// no numbers and take a bound. Without bounds the text "5" comes back unconverted.
test.each([
  ['5', { min: 10, max: 300 }, 10],
  ['400', { min: 10, max: 300 }, 300],
  ['abc', { min: 10, max: 300 }, 10],
  ['', { max: 3 }, 0],
  [undefined, { min: 0, max: 3 }, 3],
  ['5', {}, '5'],
])('%j in the range %j becomes %j', (value, range, clamped) => {
  expect(clampToRange(value, range)).toBe(clamped)
})

test.each<[ProgramFilter, string[]]>([
  [{ amount: 100_000, term: 12 }, ['401', '402', '403']],
  [{ amount: 100_001, currency: '810' }, ['401']],
  [{ amount: 100_000, currency: '810', paymentType: 'DIFFERENTIATED' }, ['401']],
  [{ creditType: 'secured' }, ['403']],
])('the programs for %j', (filter, ids) => {
  // Both forms of the programs must give the same ids.
  const withTexts = terse(creditPrograms, true) as typeof creditPrograms
  for (const programs of [creditPrograms, withTexts]) {
    expect(filterPrograms(programs, filter).map(({ id }) => id)).toEqual(ids)
  }
})

test('for a kind of credit without the chosen currency the calculator starts with one that it has', () => {
  const values = defaultCreditCalcValues({ creditType: 'consumer', currency: '840' }, creditPrograms)
  expect(values).toEqual({ currency: '810', amount: 30_000, term: 6, paymentType: 'DIFFERENTIATED' })
})

test("a request's values are fitted to its currency", () => {
  // Taken by position, so a program inserted before the third changes what is tested.
  const [, , secured = { id: '', name: '' }] = creditPrograms
  expect(clampCreditRequestValues({}, secured)).toEqual({
    currency: '810',
    amount: '500000.00',
    term: '12',
    rate: '12.4',
    paymentType: 'ANNUITE',
  })
  // The amount comes down from 500000.00 to 150000.00 and the term from 300 to 240.
  expect(clampCreditRequestValues({ currency: '840', amount: '500000.00', term: '300' }, secured)).toMatchObject({
    amount: '150000.00',
    term: '240',
    rate: '7.9',
  })
})

test("a request's amount and term are checked by its condition", () => {
  // `durationTo` wins over `maxTerm`, so 13 is rejected with 12 as the limit. There is no
  // `durationFrom`, so `minTerm` still gives the lower limit of 3.
  const range = {
    flexibleAmount: true,
    minAmount: 100,
    maxAmount: 500,
    flexibleTerm: true,
    minTerm: 3,
    maxTerm: 24,
    durationTo: 12,
  }
  // 200 lies between the fixed amounts but isn't one of them. "300.00" passes, so amounts must be
  // compared by value and not as text.
  const fixed = { fixAmounts: [100, 300], fixTerms: [6, 12, 18, 24, 36, 48] }
  expect(requestAmountCheck(range, 2)('99.99', {})).toEqual(['credits/open/minAmountCheck', '100'])
  expect(requestAmountCheck(fixed, 2)('200', {})).toBe('credits/open/amountNotAvailable')
  expect(requestAmountCheck(fixed, 2)('300.00', {})).toBeUndefined()
  expect(requestTermCheck(range)('0', {})).toBe('credits/open/validTermCheck')
  expect(requestTermCheck(range)('2', {})).toEqual(['credits/open/minTermCheck', 3])
  expect(requestTermCheck(range)('13', {})).toEqual(['credits/open/maxTermCheck', 12])
  expect(shownText(termHint(fixed))).toMatch(/от 6 месяцев до 3 лет$/)
  expect(shownText(termHint({ fixTerms: [12, 21] }))).toMatch(/от 1 года до 1 года 9 месяцев$/)
})

test('the texts and the page sizes of the calculator', () => {
  expect(
    [
      { minRate: 9.5, maxRate: 99.99 },
      { minRate: 9.5, maxRate: 20 },
    ].map(rateText),
  ).toEqual(['от 9,5%', 'от 9,5% до 20%'])
  expect(termText({ fixTerms: [6, 24] })).toBe('6, 24 месяца')
  expect(termText({ minTerm: 6, maxTerm: 84 })).toBe('от 6 до 84 месяцев')
  expect(termText({ minTerm: 6, maxTerm: 21 })).toBe('от 6 до 21 месяца')
  // The sizes fit an even split into pages of at most 120 rows: 121 gives 61 and 60, and 241 gives
  // 81, 81 and 79.
  expect([36, 121, 240, 241].map(paymentTablePageSize)).toEqual([36, 61, 120, 81])
})
