/*
 * Looks up currency names by code and shows them in the order of the codes asked for, not of the
 * list.
 */
import type { CurrencyRecord } from '@/i18n/money/currencyList'

interface CurrencyListProps {
  readonly currencies?: readonly Partial<CurrencyRecord>[] | undefined
  /** The codes of the currencies to name. */
  readonly amountCurrencies?: readonly (string | null | undefined)[]
}

/** The full names of some currencies. */
export function CurrencyList({ currencies = [], amountCurrencies = [] }: CurrencyListProps) {
  // Empty codes are dropped. The rest serve as React keys, so they must differ; an unknown code
  // leaves an empty span.
  const codes = currencies.length > 0 ? amountCurrencies.filter(Boolean) : []
  if (amountCurrencies.length === 0) return null
  return (
    <span className="ryx-money-inp__currencies">
      {codes.map(code => (
        <span key={code} className="iso-name">
          {currencies.find(({ isoCode }) => isoCode === code)?.name}
        </span>
      ))}
    </span>
  )
}
