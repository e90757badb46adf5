/*
 * Turns a currency code into a sign, a short name or a full name. Signs and names of a few
 * currencies come from one fixed map, with the words looked up in the dictionary; `currencyFull`
 * instead reads a list that the caller passes. A code that the map lacks is shown as it is, and a
 * missing code gives an empty text.
 */
import type { TextKey } from '../dictionary'
import type { Locale } from '../locale'
import { localizeText } from '../translate'
import { type CurrencyRecord, findCurrency } from './currencyList'

interface Naming {
  readonly sign: string
  readonly shortName: TextKey
  readonly name?: TextKey
}

/**
 * Keys are matched exactly, so "rur" is not found here, although `findCurrency` ignores case. The
 * key type admits null and undefined so that an optional code can be looked up without a check.
 */
const namings = new Map<string | null | undefined, Naming>([
  ['UZS', { sign: 'UZS', shortName: 'currency/uzs', name: 'currency/uzsName' }],
  ['RUR', { sign: '₽', shortName: 'currency/rub', name: 'currency/rubles' }],
  ['RUB', { sign: '₽', shortName: 'currency/rub' }],
  ['EUR', { sign: '€', shortName: 'currency/eur', name: 'currency/euro' }],
  ['USD', { sign: '$', shortName: 'currency/usd', name: 'currency/dollars' }],
])

type Code = string | null | undefined

/**
 * The empty text for a missing code matters to `money`, which adds a space only before a unit that
 * is not empty.
 */
export const currencySymbol = (code: Code): string => namings.get(code)?.sign ?? code ?? ''

/** The sign of a currency, or with `asName` its short name ("руб"). */
export function currency(code: Code, asName = false, locale?: Locale): string {
  const naming = namings.get(code)
  // Without an entry there is no short name, so even `asName` gives the code: "GBP" stays "GBP".
  if (!naming || !asName) return currencySymbol(code)
  return locale ? localizeText.plain(locale, naming.shortName) : localizeText(naming.shortName)
}

/** "Рубли (RUR)" */
export function currencyName(code: Code, withoutCode = false): string {
  const key = namings.get(code)?.name
  // An entry may lack a long name, as RUB does, and then reads as its bare code.
  if (!key) return code ?? ''
  return withoutCode ? localizeText(key) : `${localizeText(key)} (${code})`
}

/** "Российский рубль (RUR)", by the name in the bank's own list. */
export function currencyFull(code: Code, currencies: readonly CurrencyRecord[] = []): string | undefined {
  // A numeric code works too: "810" can find the record "rur" and give "Российский рубль (RUR)".
  // Without a match the result is undefined, not the code.
  const found = findCurrency(code, currencies)
  return found && `${found.name} (${found.isoCode.toUpperCase()})`
}
