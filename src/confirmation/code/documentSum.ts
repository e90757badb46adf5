import { type Amount, isZero } from '@/core/money'
import type { DocumentModel } from '../records'

export interface Sum {
  readonly amount: Amount
  readonly currencyIso: string
}

/** The document changes or ends what is paid later, so the sum in it is not being paid. */
export const isChangeOfPlan = ({ isPeriodicChange, autoPaymentRequestType }: DocumentModel): boolean =>
  isPeriodicChange === true || autoPaymentRequestType === 'TERMINATE'

/** The sum that is being signed, in its own currency: the sums that are paid and received may differ in currency. */
export function documentSum(model: DocumentModel = {}): Sum | undefined {
  if (isChangeOfPlan(model)) return undefined
  const { amount, amountTo, creditLimit, rest, fromCurrencyIsoCode, toCurrencyIsoCode } = model
  const common = model.currencyISOCode ?? model.cardCurrencyIsoCode
  const sums = [
    [amount, fromCurrencyIsoCode ?? common ?? toCurrencyIsoCode],
    [amountTo, toCurrencyIsoCode ?? common],
    [creditLimit, common ?? toCurrencyIsoCode ?? fromCurrencyIsoCode],
    [rest, model.currencyIsoCode],
  ] as const
  for (const [sum, currencyIso] of sums) if (sum && !isZero(sum) && currencyIso) return { amount: sum, currencyIso }
  return undefined
}
