import type { Amount } from '@/core/money'
import type { DocumentModel } from '../records'

export interface Sum {
  readonly amount: Amount
  readonly currencyIso: string
}

/** The sum that is being signed, in its own currency: the sums that are paid and received may differ in currency. */
export function documentSum(model: DocumentModel = {}): Sum | undefined {
  const { amount, amountTo, creditLimit, fromCurrencyIsoCode, toCurrencyIsoCode } = model
  const common = model.currencyISOCode ?? model.cardCurrencyIsoCode
  const sums = [
    [amount, fromCurrencyIsoCode ?? common ?? toCurrencyIsoCode],
    [amountTo, toCurrencyIsoCode ?? common],
    [creditLimit, common ?? toCurrencyIsoCode ?? fromCurrencyIsoCode],
  ] as const
  for (const [sum, currencyIso] of sums) if (sum && currencyIso) return { amount: sum, currencyIso }
  return undefined
}
