import type { TextKey } from '../dictionary'
import type { Locale } from '../locale'
import { localizeText } from '../translate'
import { DEFAULT_SCALE } from './settings'

export interface CurrencyRecord {
  readonly isoCode: string
  readonly numCode: string
  readonly name: string
  readonly fractDigits?: number
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CURRENCIES: readonly CurrencyRecord[]
  }
}

/** The server still writes the rouble as "RUR". */
export const currencyCodes = {
  currISOCodeLegacy: 'RUR',
  currISOCode: 'RUB',
  isoCode: 'RUB',
  currCodeLegacy: '810',
  currCodeBudget: '643',
  currencyLabel: 'currency/russianRuble',
  currencyUppercaseLabel: 'currency/russianRuble',
} as const

interface Naming {
  readonly sign: string
  readonly shortName: TextKey
  readonly name?: TextKey
}

const namings = new Map<string | null | undefined, Naming>([
  ['UZS', { sign: 'UZS', shortName: 'currency/uzs', name: 'currency/uzsName' }],
  ['RUR', { sign: '₽', shortName: 'currency/rub', name: 'currency/rubles' }],
  ['RUB', { sign: '₽', shortName: 'currency/rub' }],
  ['EUR', { sign: '€', shortName: 'currency/eur', name: 'currency/euro' }],
  ['USD', { sign: '$', shortName: 'currency/usd', name: 'currency/dollars' }],
])

type Code = string | null | undefined

export const currencySymbol = (code: Code): string => namings.get(code)?.sign ?? code ?? ''

/** The sign of a currency, or with `asName` its short name ("руб"). */
export function currency(code: Code, asName = false, locale?: Locale): string {
  const naming = namings.get(code)
  if (!naming || !asName) return currencySymbol(code)
  return locale ? localizeText.plain(locale, naming.shortName) : localizeText(naming.shortName)
}

/** "Рубли (RUR)" */
export function currencyName(code: Code, withoutCode = false): string {
  const key = namings.get(code)?.name
  if (!key) return code ?? ''
  return withoutCode ? localizeText(key) : `${localizeText(key)} (${code})`
}

const findCurrency = <Item extends Partial<CurrencyRecord>>(code: Code, currencies: readonly Item[]) =>
  code
    ? currencies.find(({ isoCode, numCode }) => isoCode?.toUpperCase() === code.toUpperCase() || numCode === code)
    : undefined

/** "Российский рубль (RUR)" by the bank's own list. */
export function currencyFull(code: Code, currencies: readonly CurrencyRecord[] = []): string | undefined {
  const found = findCurrency(code, currencies)
  return found && `${found.name} (${found.isoCode.toUpperCase()})`
}

/** The number of fraction digits of a currency, by its letter or numeric code. */
export function getCurrencyScale(code?: Code, currencies: readonly Partial<CurrencyRecord>[] = []): number {
  const known = findCurrency(code, currencies)?.fractDigits
  if (known !== undefined || !code || !/^[A-Z]{3}$/i.test(code)) return known ?? DEFAULT_SCALE
  const standard = new Intl.NumberFormat('en', { style: 'currency', currency: code }).resolvedOptions()
  return standard.maximumFractionDigits ?? DEFAULT_SCALE
}
