import { DEFAULT_SCALE } from './settings'

export interface CurrencyRecord {
  readonly id?: string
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

type Code = string | null | undefined

export const findCurrency = <Item extends Partial<CurrencyRecord>>(code: Code, currencies: readonly Item[]) =>
  code
    ? currencies.find(({ isoCode, numCode }) => isoCode?.toUpperCase() === code.toUpperCase() || numCode === code)
    : undefined

/** By letter codes. A page has hundreds of sums, and a new number format for each would be slow. */
const standardScales = new Map<string, number>()

function standardScale(code: string): number {
  const known = standardScales.get(code)
  if (known !== undefined) return known
  const standard = new Intl.NumberFormat('en', { style: 'currency', currency: code }).resolvedOptions()
  const scale = standard.maximumFractionDigits ?? DEFAULT_SCALE
  standardScales.set(code, scale)
  return scale
}

/** The number of fraction digits of a currency, by its letter or numeric code. */
export function getCurrencyScale(code?: Code, currencies: readonly Partial<CurrencyRecord>[] = []): number {
  const known = findCurrency(code, currencies)?.fractDigits
  if (known !== undefined || !code || !/^[A-Z]{3}$/i.test(code)) return known ?? DEFAULT_SCALE
  return standardScale(code)
}
