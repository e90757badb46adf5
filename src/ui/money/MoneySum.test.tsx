/*
 * Renders `MoneySum` and compares its plain text, then the pieces marked by a search.
 */
import { render } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { describe, expect, it } from 'vitest'
import { MoneySum } from './MoneySum'

const show = (properties: ComponentProps<typeof MoneySum>) => render(<MoneySum {...properties} />).container

// The space at the end comes from `CurrencySign`, which draws it even without a currency. Kopecks
// are cut only after rounding to the scale: 12.99 stays 12,99 and reads 12, while 12.999 becomes
// 13,00 and reads 13. A sum of −0,50 without its kopecks loses the minus too.
describe('a sum', () => {
  it.each([
    [{ amount: 0 }, '0 '],
    [{ amount: 0, withCoins: true, currencyIso: 'RUR' }, '0,00 ₽'],
    [{ amount: '1 234.5', withCoins: true }, '1 234,50 '],
    [{ amount: -7.1, withCoins: true, currencyIso: 'CHF' }, '−7,10 CHF'],
    [{ amount: '-0.5', withCoins: true }, '−0,50 '],
    [{ amount: '-0.5' }, '0 '],
    [{ amount: '12.99' }, '12 '],
    [{ amount: '12.999' }, '13 '],
    [{ amount: '0.001', withCoins: true, noZeros: true, currencyIso: 'KWD' }, '0,001 KWD'],
    [{ amount: 5, withCoins: true, noZeros: true, currencyIso: 'KWD' }, '5 KWD'],
    [{ amount: '1234567890123456.78', withCoins: true, currencyIso: 'RUB' }, '1 234 567 890 123 456,78 ₽'],
    [{ amount: 15, withCoins: true, noZeros: true }, '15 '],
    [{ amount: '15.10', withCoins: true, noZeros: true, delimeter: '.' }, '15.10 '],
    [{ amount: 12, withCoins: true, fractDigits: 4 }, '12,00 '],
    [{ amount: 12.345, withCoins: true, fractDigits: 4 }, '12,345 '],
    [{ amount: 12.5, withCoins: true, fractDigits: 0 }, '13 '],
    [{ amount: '' }, ''],
    [{ amount: null }, ''],
    [{ amount: Number.NaN }, ''],
    [{ amount: 5, hidden: true }, ''],
  ])('of %o reads "%s"', (properties, text) => {
    expect(show(properties).textContent).toBe(text)
  })

  // "12" is found across the group space of "1 200" and again in the kopecks. ".5" has no digits
  // before its point, so it is sought unsplit and matches neither part.
  it.each([
    ['12.5', ['12', '5']],
    ['12', ['1 2', '12']],
    ['.5', []],
  ])('marks what was searched for: %s', (searchText, found) => {
    const amount = searchText === '12' ? '1200.12' : '12.50'
    const marks = show({ amount, withCoins: true, searchText }).querySelectorAll('.searched')
    expect([...marks].map(mark => mark.textContent)).toEqual(found)
  })
})
