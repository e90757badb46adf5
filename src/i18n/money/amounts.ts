import { type Amount, compareAmounts, parseAmount, roundAmount } from '@/core/money'
import type { Locale } from '../locale'
import { currency } from './currencies'
import { type CurrencyRecord, getCurrencyScale } from './currencyList'
import { DEFAULT_SCALE, DELIMITER } from './settings'

type MaybeAmount = Amount | null | undefined

export interface AmountFormat {
  /** Decides the number of fraction digits and, unless `noCurrency` is set, the sign after the amount. */
  readonly currencyIso?: string | null
  readonly currenciesDict?: readonly CurrencyRecord[]
  readonly scale?: number
  /** Leaves out a fraction of zeros. A rate keeps two fraction digits, and only loses zeros after them. */
  readonly softScale?: boolean
  readonly isRate?: boolean
  readonly separateThousands?: boolean
  readonly delimiter?: string
  readonly noCurrency?: boolean
  /** Writes the short name of the currency instead of its sign. */
  readonly noSymbol?: boolean
  readonly locale?: Locale
}

function soften(fraction: string, isRate: boolean): string {
  if (!isRate && /^0*$/.test(fraction)) return ''
  return fraction.replace(/^(\d\d+?)0+$/, '$1')
}

/**
 * The amount as the customer reads it: "1 234,50 ₽". A formatted amount can be formatted again.
 * With another delimiter than the comma the text is meant for a field, and has a plain hyphen as its minus.
 */
export function getFormattedAmount(value: MaybeAmount, options: AmountFormat | string = {}): string {
  const format: AmountFormat = typeof options === 'string' ? { currencyIso: options } : options
  const { currencyIso, delimiter = DELIMITER, separateThousands = true, isRate = false } = format
  const amount = parseAmount(value)
  if (amount === undefined) return ''

  const scale = format.scale ?? (currencyIso ? getCurrencyScale(currencyIso, format.currenciesDict) : DEFAULT_SCALE)
  const rounded = roundAmount(amount, scale)
  const minus = delimiter === DELIMITER ? '−' : '-'
  const [whole = '', digits = ''] = rounded.replace('-', '').split('.')
  const fraction = format.softScale ? soften(digits, isRate) : digits

  const sign = rounded.startsWith('-') ? minus : ''
  const grouped = separateThousands ? whole.replace(/\B(?=(\d{3})+$)/g, ' ') : whole
  const unit = currencyIso && !format.noCurrency ? ` ${currency(currencyIso, format.noSymbol, format.locale)}` : ''
  return sign + grouped + (fraction && delimiter + fraction) + unit
}

/** `getFormattedAmount` for use in a sentence: the amount is not broken into two lines. */
export const inlineAmount = (value: MaybeAmount, options?: AmountFormat | string): string =>
  getFormattedAmount(value, options).replaceAll(' ', '\u00a0')

/**
 * A number without its currency. The format "full" shows a fraction if there is one, "float" always, and any other
 * never. Only amounts above zero have their thousands separated.
 */
export function moneyValue(value: MaybeAmount, format = 'full', isRate = false, scale = 4): string {
  const amount = parseAmount(value)
  if (amount === undefined) return ''
  const text = getFormattedAmount(amount, {
    scale: isRate ? scale : DEFAULT_SCALE,
    softScale: isRate || format === 'full',
    isRate,
    separateThousands: compareAmounts(amount, 0) > 0,
  })
  return isRate || format === 'full' || format === 'float' ? text : text.replace(/,.*/, '')
}

export function money(
  value: MaybeAmount,
  currencyIso?: string | null,
  format?: string,
  asName?: boolean,
  isRate?: boolean,
): string {
  const unit = currency(currencyIso, asName)
  return moneyValue(value, format, isRate) + (unit && ` ${unit}`)
}

export const currencyRate = (value: MaybeAmount, currencyIso?: string | null, format?: string, asName?: boolean) =>
  money(value, currencyIso, format, asName, true)

export const roundMoney = (value: MaybeAmount): string => roundAmount(value, DEFAULT_SCALE)

/** The formatter that a list or a server record asks for by its name. */
export const valueFormatterByName =
  (name?: string) =>
  <Value extends MaybeAmount>(value: Value): Value | string =>
    name === 'FORMAT_MONEY' ? getFormattedAmount(value, { softScale: true }) : value
