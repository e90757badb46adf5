/*
 * Checks the income calculation, the search selectors and the grouping of deposit names with small
 * made-up offers. The `offer` helper fills in a plain rouble offer, so each case states only what
 * differs. Income cases fix the clock, since capitalised interest depends on today's date, and
 * real timers return after each test. The search cases share one set of offers and build a new
 * search object for each call.
 */
import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest'
import { roundAmount } from '@/core/money'
import { loadAllTexts } from '@/i18n/dictionary'
import { mainKeyOf } from '../open/mainGroups'
import { depositCalcSelectors, type OfferSearch } from './depositCalcSelectors'
import type { DepositType, PeriodStyle } from './depositOffers'
import { calculateAmount, earningTime } from './income'

const offer = (id: string, more: Partial<DepositType> = {}): DepositType => ({
  entityType: 'DEPOSIT_TYPE',
  id,
  name: { id: 'plain', name: 'Вклад' },
  currency: { isoCode: 'RUR', name: 'Рубль' },
  minAmount: 1000,
  rate: 10,
  ...more,
})
const range = (minTermDays: number, maxTermDays: number) => ({
  term: `${minTermDays}–${maxTermDays}`,
  flexibleTerm: true,
  minTermDays,
  maxTermDays,
})
const year = { term: '12 месяцев', termdays: 367 }

beforeAll(loadAllTexts)
afterEach(() => void vi.useRealTimers())

// Codes 0 and 5 have no capitalisation interval, so they give simple interest: 100,000 × 10 × 91 /
// 36,500 = 2493.15. Monthly from 15 January splits 91 days into 16, 28, 31 and 16. From 31 January
// the first period has 0 days and adds nothing, then 29 and 31 follow.
test.each([
  ['simple', '2023-01-15', 0, 91, '2493.15'],
  ['monthly', '2023-01-15', 2, 91, '2515.85'],
  ['quarterly', '2023-01-15', 3, 181, '5029.03'],
  ['yearly, into a leap year', '2023-01-15', 4, 400, '11090.26'],
  ['within the first month', '2023-01-15', 2, 10, '273.97'],
  ['from the last day of a month', '2024-01-31', 2, 60, '1650.58'],
  ['paid at the end', '2023-01-15', 5, 91, '2493.15'],
])('the income of 100,000 at 10 %%: %s', (_, today, code, days, income) => {
  // The time has no zone, so it is local. So late in the day, a calculation that took the UTC date
  // or counted hours could be off by a day.
  vi.useFakeTimers({ now: new Date(`${today}T23:30:00`) })
  const capitalised = offer('1', { capitalization: true, percentTerm: { code, name: '' } })
  expect(roundAmount(calculateAmount(capitalised, days, '100000'), 2)).toBe(income)
})

test('a range of rates or of days earns "up to" the highest income, unless the days are chosen', () => {
  // The highest rate counts: 1000 at 9 % for 365 days earns 90.00, whereas the helper's default
  // rate of 10 would give 100.00.
  const byRate = offer('1', { flexibleTerm: true, depRateFrom: 7, depRateTo: 9, term: year })
  expect(roundAmount(calculateAmount(byRate, 365, '1000'), 2)).toBe('90.00')
  expect(earningTime(byRate, '')).toEqual({ days: 367, isUpTo: true })
  const byDays = offer('2', { term: range(31, 91) })
  // With no days chosen the longest term, 91, is used. Choosing 45 removes the "up to", because
  // this offer's rate is fixed.
  expect(earningTime(byDays, '')).toEqual({ days: 91, isUpTo: true })
  expect(earningTime(byDays, '45')).toEqual({ days: 45, isUpTo: false })
})

describe('the search', () => {
  // Several offers sit on an edge: "kept" has a zero maximum, which means no limit, "from nothing"
  // has a zero minimum, so no amount finds it, and "open-ended" has no term, so any effective
  // choice of days excludes it.
  const depositTypes = [
    offer('year', { term: year, maxAmount: 1_000_000 }),
    offer('short', { term: range(31, 91), maxAmount: 5_000_000 }),
    offer('dollars', { term: range(61, 181), currency: { isoCode: 'USD', name: 'Доллар' }, maxAmount: 9000 }),
    offer('kept', {
      name: { id: 'kept', name: 'Остаток', selectionSum: true },
      term: year,
      depIrreducibleAmt: 50_000,
      maxAmount: 0,
    }),
    offer('from nothing', { term: year, minAmount: 0, maxAmount: 10 }),
    offer('open-ended', { maxAmount: 2000 }),
  ]
  // The ids follow the position, from t0 for the year to t3 for 1–2 days. The order is not by
  // length, so sorting shows, and t3 has no offer, so it must not be listed.
  const depositTerms = [year, range(61, 181), range(31, 91), range(1, 2)].map((term, id) => ({ ...term, id: `t${id}` }))
  const search = (formValues: OfferSearch['formValues'], style: PeriodStyle = 'input'): OfferSearch => ({
    depositTypes,
    depositTerms,
    configs: { depositCalcInfo: { depositPeriodViewStyle: style } },
    formValues,
  })
  const ids = (list: readonly { readonly id: unknown }[]) => list.map(({ id }) => id)

  // 50,000 is exactly the lower bound of "kept", and 49,999.99 just misses it. In the last row t2
  // means 31–91 days, which overlaps the 61–181 of "dollars".
  test.each<[OfferSearch['formValues'], PeriodStyle, string[]]>([
    [{ selectedPeriod: '367', amountValue: '50000' }, 'input', ['year', 'kept']],
    [{ selectedPeriod: 367, amountValue: '49999.99' }, 'slider', ['year']],
    [{ selectedPeriod: '367', amountValue: '9000000', selectedIrreducibleAmount: 50_000 }, 'input', ['kept']],
    [{ selectedPeriod: '367', amountValue: '5' }, 'input', []],
    [{ selectedPeriod: '70', selectedCurrency: 'USD', amountValue: '1000' }, 'input', ['dollars']],
    [{ selectedPeriod: 't2', amountValue: '1000' }, 'droplist', ['short', 'dollars']],
  ])('%j (%s) finds %j', (values, style, found) => {
    expect(ids(depositCalcSelectors.depositTypes(search(values, style)))).toEqual(found)
  })

  test('terms are joined into ranges, and listed by their length', () => {
    const { points, values, runs } = depositCalcSelectors.depositTermDays(search({}))
    // 31–91 and 61–181 join into 31–181, which is 151 days; day 367 makes 152.
    expect([points, values.length, runs.flat()]).toEqual([[31, 61, 91, 181, 367], 152, [31, 181, 367, 367]])
    expect(ids(depositCalcSelectors.depositTermsSorted(search({})))).toEqual(['t2', 't1', 't0'])
    expect(depositCalcSelectors.depositTermDays({ ...search({}), depositTypes: [] }).values).toEqual([0])
  })

  test('a currency has the widest bounds of its offers; days without an offer do not filter', () => {
    const currencies = (selectedPeriod: string) => depositCalcSelectors.depositCurrencies(search({ selectedPeriod }))
    // Only "short" covers day 31. On day 367 the zero maximum of "kept" lifts the limit, and day
    // 200 lies between the runs, so all offers count.
    expect(currencies('31')).toMatchObject([{ name: 'Рубль (RUR)', minAmount: 1000, maxAmount: 5_000_000 }])
    expect(currencies('367')).toMatchObject([{ maxAmount: undefined, depIrreducibleAmt: 50_000 }])
    expect(ids(currencies('200'))).toEqual(['RUR', 'USD'])
  })
})

// A term at the end is cut off, a number inside the name stays, and a name that is nothing but a
// term leaves an empty key.
test.each([
  ['Надёжный плюс 3 мес.', 'Надёжный плюс'],
  ['Вклад 0 забот -5 лет', 'Вклад 0 забот'],
  ['100 дней', ''],
])('"%s" belongs to the main group "%s"', (name, key) => expect(mainKeyOf({ id: '1', name })).toBe(key))
