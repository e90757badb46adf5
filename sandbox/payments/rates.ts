import { type Amount, divideAmount, multiplyAmount } from '@/core/money'
import type { ExchangeRate } from '@/i18n/money/conversion'

export const firstRates: readonly ExchangeRate[] = [
  { baseIso: 'USD', iso: 'RUR', scale: 1, rateBuy: '92.40', rateSell: '95.10', fractDigits: 2 },
  { baseIso: 'EUR', iso: 'RUR', scale: 1, rateBuy: '99.80', rateSell: '103.20', fractDigits: 2 },
  { baseIso: 'CNY', iso: 'RUR', scale: 1, rateBuy: '12.6415', rateSell: '13.185', fractDigits: 2 },
  { baseIso: 'JPY', iso: 'RUR', scale: 100, rateBuy: '60.15', rateSell: '63.40', fractDigits: 2 },
  { baseIso: 'GBP', iso: 'RUR', scale: 1, rateBuy: '116.30', fractDigits: 2 },
]

export const centralBankRates = [
  { baseIso: 'USD', iso: 'USD', scale: 1, rate: '93.7412' },
  { baseIso: 'EUR', iso: 'EUR', scale: 1, rate: '101.4980' },
]

export const currencies = {
  roubles: { id: '810', isoCode: 'RUR', numCode: '810', name: 'Российский рубль', fractDigits: 2 },
  dollars: { id: '840', isoCode: 'USD', numCode: '840', name: 'Доллар США', fractDigits: 2 },
  euros: { id: '978', isoCode: 'EUR', numCode: '978', name: 'Евро', fractDigits: 2 },
} as const

/** The rate between two currencies, given in any order. */
export const findRate = (rates: readonly ExchangeRate[], ...pair: readonly (string | undefined)[]) =>
  rates.find(({ baseIso, iso }) => pair.includes(baseIso) && pair.includes(iso))

/** The rate as the details of an exchange show it: "1,00 $ = 92,40 ₽". The customer pays in the `source` currency. */
export const rateFields = (source: string, { baseIso, scale = 1, rateBuy, rateSell }: ExchangeRate) =>
  source === baseIso ? { fromRate: scale, toRate: rateBuy } : { fromRate: rateSell, toRate: scale }

/** Converts an amount from its `currency` to the other one of the pair. The customer pays in the `source` currency. */
export function exchange(
  { amount, currency, source }: { readonly amount: Amount; readonly currency: string; readonly source: string },
  { baseIso, scale = 1, rateBuy, rateSell }: ExchangeRate,
): string {
  const price = source === baseIso ? rateBuy : rateSell
  const rounding = currency === source ? 'down' : 'up'
  return currency === baseIso
    ? divideAmount(multiplyAmount(amount, price), scale, 2, rounding)
    : divideAmount(multiplyAmount(amount, scale), price, 2, rounding)
}
