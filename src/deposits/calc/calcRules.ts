/*
 * Supplies the checks of the calculator's fields and the hints beside them. A hint and its check
 * are made from the same data, the offered days or the limits of a currency, so they tell the user
 * the same thing.
 */
import { check } from '@/forms/validation/check'
import { amount, maxAmount, minAmount, required } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import type { DepositCurrencyOption, DepositTermDays } from '../offers/depositCalcSelectors'
import { least, nonZero } from '../offers/depositOffers'
import { roundSum } from '../offers/offerTexts'

export const currencyCheck = check({ handler: required, message: 'deposits/chooseCurrencyValidation' })
export const termCheck = check({ handler: required, message: 'deposits/choosePeriodValidation' })

/**
 * The field holds text, so it is converted before being looked up among the offered days. An empty
 * field is covered by termCheck.
 */
export const daysCheck = ({ values }: DepositTermDays) =>
  check(termCheck, days => (values.includes(Number(days)) ? undefined : 'validator/wrongValue'))

/**
 * A run of one day is written as a single number: [30, 30] and [90, 180] become "30, 90—180".
 */
export const termHint = ({ runs }: DepositTermDays) =>
  localize('deposits/calc/termHint', runs.map(([min, max]) => (min === max ? min : `${min}—${max}`)).join(', '))

/**
 * An empty text means that there is no such limit; with neither, the field has no hint.
 */
function amountHint(from: string, to: string) {
  if (from && to) return localize('deposits/calc/amountBetweenHint', from, to)
  if (from) return localize('deposits/calc/amountMoreThanHint', from)
  return to ? localize('deposits/maxAmountValidation', to) : undefined
}

/** The check and the hint of the amount, for the offers in the chosen currency. */
export function amountRules(option: DepositCurrencyOption | undefined, scale: number) {
  // The lower limit draws on both the minimum and the irreducible amount of the currency, and a
  // zero counts as no limit.
  const min = nonZero(least([option?.minAmount, option?.depIrreducibleAmt]))
  const max = option?.maxAmount
  const from = roundSum(min, option?.id)
  const to = roundSum(max, option?.id)
  // The hint and the messages share the rounded texts, while the validators get the unrounded
  // limits.
  return {
    tipText: amountHint(from, to),
    validate: check(
      { handler: required, message: 'errors/mandatoryField' },
      { handler: amount, scale, message: 'deposits/amountValidation' },
      { handler: minAmount, min, message: ['deposits/minAmountValidation', from] },
      { handler: maxAmount, max, message: ['deposits/maxAmountValidation', to] },
    ),
  }
}
