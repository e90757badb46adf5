/*
 * Renders exchange rates in two forms: a table of the bank's selling and buying prices, and a list
 * of the central bank's rates. Both put their prices through the same cell, which decides on dash,
 * currency and digits, and both wrap each row in a guard that is given the row's record. The rate
 * types and the config switch are also added to the shared data and config interfaces here.
 */
import type { ReactNode } from 'react'
import { type Amount, compareAmounts, isZero, parseAmount } from '@/core/money'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import type { ExchangeRate } from '@/i18n/money/conversion'
import { currencyFlags } from '@/icons/flags/currencyFlags'
import { Icon } from '@/icons/Icon'
import { RowGuard } from '@/ui/list/RowGuard'
import { MoneySum } from '@/ui/money/MoneySum'
import './rates.css'

export interface CentralBankRate extends Pick<ExchangeRate, 'baseIso' | 'iso' | 'scale'> {
  readonly rate?: Amount
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CB_RATES: readonly CentralBankRate[]
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly rateConfig?: { readonly useCBRate?: boolean }
  }
}

/** How many of the bank's rates a short table shows. */
export const shownRates = 3

/** Decimal places of a rate that is shown in full. */
const exactDigits = 4

interface RateProps {
  readonly amount: Amount | undefined
  readonly currencyIso?: string
  readonly fractDigits?: number | undefined
}

/**
 * A rate of zero shows a dash instead of a price. Coins are shown only if the number of digits is
 * given and not 0.
 */
const Rate = ({ amount, currencyIso = 'RUR', fractDigits }: RateProps) =>
  isZero(parseAmount(amount)) ? (
    '—'
  ) : (
    <MoneySum amount={amount} currencyIso={currencyIso} fractDigits={fractDigits} withCoins={Boolean(fractDigits)} />
  )

/** Gives "100 JPY" if the price is for a hundred units. */
const unitsOf = (code: string, scale: Amount = 1) => (compareAmounts(scale, 1) === 0 ? code : `${scale} ${code}`)

/**
 * With a scale of 100 the name reads "100 JPY", with 1 or none just "JPY".
 */
export const withFlag = ({ baseIso, scale }: ExchangeRate) => (
  <>
    <Icon source={currencyFlags[baseIso]} /> {unitsOf(baseIso, scale)}
  </>
)

interface BankRateProps {
  readonly rate: ExchangeRate
  readonly nameOf: (rate: ExchangeRate) => ReactNode
  readonly isExact: boolean
}

function BankRate({ rate, nameOf, isExact }: BankRateProps) {
  // The exact form names the rate's own currency and shows four digits. The short one leaves the
  // currency out, so `Rate` falls back to RUR, and takes the digits from the rate, which may give
  // none.
  const format = isExact ? { currencyIso: rate.iso, fractDigits: exactDigits } : { fractDigits: rate.fractDigits }
  return (
    <tr>
      <th scope="row">{nameOf(rate)}</th>
      {/* The customer buys at the price at which the bank sells. */}
      <td>
        <Rate {...format} amount={rate.rateSell} />
      </td>
      <td>
        <Rate {...format} amount={rate.rateBuy} />
      </td>
    </tr>
  )
}

/**
 * Title and names can be replaced, so a short table can use its own heading and plain codes
 * without flags.
 */
interface BankRatesProps {
  readonly rates: readonly ExchangeRate[]
  readonly title?: TextKey
  readonly nameOf?: (rate: ExchangeRate) => ReactNode
  /** Shows each rate in its own currency and with all digits. */
  readonly isExact?: boolean
}

/** The prices at which the bank sells and buys foreign money. */
export const BankRates = ({ rates, title = 'common/currency', nameOf = withFlag, isExact = false }: BankRatesProps) => (
  <table className="ryx-rates">
    <thead>
      <tr>
        {([title, 'main/ratesBuy', 'main/ratesSell'] as const).map(name => (
          <th key={name} scope="col">
            <Text k={name} />
          </th>
        ))}
      </tr>
    </thead>
    <tbody>
      {rates.map(rate => (
        <RowGuard key={rate.baseIso + rate.iso} record={rate}>
          <BankRate rate={rate} nameOf={nameOf} isExact={isExact} />
        </RowGuard>
      ))}
    </tbody>
  </table>
)

interface CentralRateProps {
  readonly record: CentralBankRate
  /** Shows the scale even if it is 1. */
  readonly withScale?: boolean | undefined
}

/**
 * The flag is looked up by `baseIso` but the text names `iso`, so the two fields are not
 * interchangeable. The no-break space keeps the equals sign on the same line as the price.
 */
const CentralRate = ({ record: { baseIso, iso, scale = 1, rate }, withScale }: CentralRateProps) => (
  <li>
    <Icon source={currencyFlags[baseIso]} /> {`${withScale ? `${scale} ${iso}` : unitsOf(iso, scale)} =\u00a0`}
    <Rate amount={rate} fractDigits={exactDigits} />
  </li>
)

/**
 * Derived from the row's props, so options such as `withScale` are declared once and handed down.
 */
interface CentralBankRatesProps extends Omit<CentralRateProps, 'record'> {
  readonly rates: readonly CentralBankRate[]
}

/**
 * The key joins both codes, because one of them may recur in several rows.
 */
export const CentralBankRates = ({ rates, withScale }: CentralBankRatesProps) => (
  <ul className="ryx-cb-rates">
    {rates.map(record => (
      <RowGuard key={record.baseIso + record.iso} record={record}>
        <CentralRate record={record} withScale={withScale} />
      </RowGuard>
    ))}
  </ul>
)
