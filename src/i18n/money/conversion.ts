import { type Amount, compareAmounts, divideAmount, multiplyAmount, type Rounding, roundAmount } from '@/core/money'
import { currencyCodes, getCurrencyScale } from './currencyList'

/** The price of `scale` units of `baseIso` in `iso`, when the bank buys or sells them. */
export interface ExchangeRate {
  readonly baseIso: string
  readonly iso: string
  readonly scale?: Amount
  readonly rateBuy?: Amount
  readonly rateSell?: Amount
  readonly fractDigits?: number
}

interface Conversion {
  readonly amount: Amount | null | undefined
  /** The currency in which the amount was entered: the source's or the target's. */
  readonly currency: string
  readonly sourceCurrency: string
  readonly targetCurrency: string
  readonly rate?: ExchangeRate | null
  readonly sourceFractDigits?: number
  readonly targetFractDigits?: number
}

interface Price {
  readonly top: Amount | undefined
  readonly bottom: Amount | undefined
}

const { currISOCode, currISOCodeLegacy } = currencyCodes
const sameCurrency = (one: string, other: string) =>
  one === other || [one, other].every(code => code === currISOCode || code === currISOCodeLegacy)

/** The price of one unit of the source currency in the target one. Undefined if the rate is for other currencies. */
function price(
  { baseIso, iso, scale, rateBuy, rateSell }: ExchangeRate,
  sourceCurrency: string,
  targetCurrency: string,
): Price | undefined {
  const isGiven = (rate?: Amount) => compareAmounts(rate, 0) > 0
  const units = isGiven(scale) ? scale : 1
  const isRateOf = (base: string, quoted: string) => sameCurrency(base, baseIso) && sameCurrency(quoted, iso)
  if (isRateOf(targetCurrency, sourceCurrency)) {
    return isGiven(rateSell) ? { top: units, bottom: rateSell } : undefined
  }
  if (!isRateOf(sourceCurrency, targetCurrency)) return undefined
  const buyingRate = isGiven(rateBuy) ? rateBuy : rateSell
  return isGiven(buyingRate) ? { top: buyingRate, bottom: units } : undefined
}

const convert = (amount: Conversion['amount'], { top, bottom }: Price, scale: number, rounding: Rounding) =>
  divideAmount(multiplyAmount(amount, top), bottom, scale, rounding)

/** The amounts that leave the source and reach the target. Undefined if two different currencies have no rate. */
export function getCorrectedAmount({
  amount,
  currency,
  sourceCurrency,
  targetCurrency,
  rate,
  sourceFractDigits = getCurrencyScale(sourceCurrency),
  targetFractDigits = getCurrencyScale(targetCurrency),
}: Conversion): { readonly amountFrom: string; readonly amountTo: string } | undefined {
  const toSource = roundAmount(amount, sourceFractDigits)
  if (sourceCurrency === targetCurrency) return { amountFrom: toSource, amountTo: toSource }
  const found = rate && price(rate, sourceCurrency, targetCurrency)
  if (!found) return undefined
  if (currency !== targetCurrency)
    return { amountFrom: toSource, amountTo: convert(amount, found, targetFractDigits, 'down') }
  const { top, bottom } = found
  return {
    amountFrom: convert(amount, { top: bottom, bottom: top }, sourceFractDigits, 'up'),
    amountTo: roundAmount(amount, targetFractDigits),
  }
}
