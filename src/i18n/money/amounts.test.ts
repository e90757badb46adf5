/*
 * Checks how amounts, rates and currency codes become the text a customer reads. A table feeds raw
 * values and options to `getFormattedAmount`, and the tests after it go through the wrappers built
 * on that function and through the currency lookups. Units written as words, such as "руб", come
 * from the dictionary, so its texts are loaded before the first case.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '../dictionary'
import { type AmountFormat, currencyRate, getFormattedAmount, money, moneyValue, valueFormatterByName } from './amounts'
import { currency, currencyFull, currencyName } from './currencies'
import { getCurrencyScale } from './currencyList'

beforeAll(loadAllTexts)

/**
 * Rounds to four digits, then drops closing zeros down to two digits: 92.4 becomes 92.4000 and
 * reads "92,40".
 */
const rate = { scale: 4, softScale: true, isRate: true }

// A string in place of the options stands for `currencyIso`. The yen row rounds to a whole number
// because that currency has no fraction digits, and the XTS row takes three digits from the given
// list, whose code matches in either case. An amount that rounds to zero must lose its minus.
test.each<[string | number | null | undefined, AmountFormat | string | undefined, string]>([
  [1234567.5, undefined, '1 234 567,50'],
  ['9999999999999999.99', { currencyIso: 'RUR' }, '9 999 999 999 999 999,99 ₽'],
  ['1\u00a0234,5', 'USD', '1 234,50 $'],
  ['-1234.5', { currencyIso: 'RUB' }, '−1 234,50 ₽'],
  [0, { currencyIso: 'RUR' }, '0,00 ₽'],
  [-0.001, {}, '0,00'],
  ['1234.00', { softScale: true, currencyIso: 'EUR' }, '1 234 €'],
  ['1234.50', { softScale: true }, '1 234,50'],
  ['1500.50', { currencyIso: 'JPY' }, '1 501 JPY'],
  [
    '1500.5',
    { currencyIso: 'XTS', currenciesDict: [{ isoCode: 'xts', numCode: '963', name: '', fractDigits: 3 }] },
    '1 500,500 XTS',
  ],
  [92.4, { ...rate, currencyIso: 'RUR' }, '92,40 ₽'],
  [92.45678, rate, '92,4568'],
  ['100', { currencyIso: 'RUR', noSymbol: true }, '100,00 руб'],
  ['-1 234,50 ₽', { currencyIso: 'RUR', noCurrency: true, separateThousands: false, delimiter: '.' }, '-1234.50'],
  ['', {}, ''],
  [undefined, {}, ''],
  ['нет', {}, ''],
])('%j is read as an amount (%j): %j', (value, options, text) => {
  expect(getFormattedAmount(value, options)).toBe(text)
})

test('a formatted amount can be formatted again', () => {
  // The shown text holds thousands spaces, a comma, a true minus sign and "₽", so parsing has to
  // accept them all.
  const shown = getFormattedAmount('-1234567.89', { currencyIso: 'RUR' })
  expect(getFormattedAmount(shown, { currencyIso: 'RUR' })).toBe(shown)
})

test('plain numbers show a fraction by their format', () => {
  expect([1234, 1234.5, 0].map(value => moneyValue(value))).toEqual(['1 234', '1 234,50', '0'])
  // Thousands are separated only above zero, hence "−1234,50" without a space.
  expect([1234, 0, -1234.5].map(value => moneyValue(value, 'float'))).toEqual(['1 234,00', '0,00', '−1234,50'])
  // Rounding to two digits comes before the fraction is cut: 1234.999 turns into 1235.00 first,
  // while 1234.56 just loses its 56.
  expect([1234.999, 1234.56].map(value => moneyValue(value, 'whole'))).toEqual(['1 235', '1 234'])
  expect([74.1, 74.12345, 74].map(value => moneyValue(value, 'full', true))).toEqual(['74,10', '74,1235', '74,00'])
  expect(money('1234.5', 'RUR', 'full', true)).toBe('1 234,50 руб')
  expect(currencyRate(92.4567, 'USD')).toBe('92,4567 $')
  expect(valueFormatterByName('FORMAT_MONEY')('1000')).toBe('1 000')
  expect(valueFormatterByName('OTHER')('1000')).toBe('1000')
})

test('currencies have a sign, a name and a scale', () => {
  expect(['RUR', 'RUB', 'UZS', 'GBP', undefined].map(code => currency(code))).toEqual(['₽', '₽', 'UZS', 'GBP', ''])
  expect(currencyName('RUR')).toBe('Рубли (RUR)')
  expect(currencyName('RUR', true)).toBe('Рубли')
  // RUB has a sign but no long name, so its code comes back.
  expect(currencyName('RUB')).toBe('RUB')
  const currencies = [{ isoCode: 'rur', numCode: '810', name: 'Российский рубль', fractDigits: 2 }]
  expect(currencyFull('RUR', currencies)).toBe('Российский рубль (RUR)')
  expect(currencyFull('USD', currencies)).toBeUndefined()
  // JPY and KWD are not in the list and get their scales from `Intl`; "810" is found by its
  // numeric code.
  expect([undefined, 'RUR', 'JPY', 'KWD', '810'].map(code => getCurrencyScale(code, currencies))).toEqual([
    2, 2, 0, 3, 2,
  ])
})
