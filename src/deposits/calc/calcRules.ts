import { check } from '@/forms/validation/check'
import { amount, maxAmount, minAmount, required } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import type { DepositCurrencyOption, DepositTermDays } from '../offers/depositCalcSelectors'
import { asBound, least } from '../offers/depositOffers'
import { roundSum } from '../offers/offerTexts'

export const currencyCheck = check({ handler: required, message: 'deposits/chooseCurrencyValidation' })
export const termCheck = check({ handler: required, message: 'deposits/choosePeriodValidation' })

export const daysCheck = ({ values }: DepositTermDays) =>
  check(termCheck, days => (values.includes(Number(days)) ? undefined : 'validator/wrongValue'))

export const termHint = ({ runs }: DepositTermDays) =>
  localize('deposits/calc/termHint', runs.map(([min, max]) => (min === max ? min : `${min}—${max}`)).join(', '))

/** The check and the hint of the amount, for the offers in the chosen currency. */
export function amountRules(option: DepositCurrencyOption | undefined, scale: number) {
  const min = asBound(least([option?.minAmount, option?.depIrreducibleAmt]))
  const max = option?.maxAmount
  const from = roundSum(min, option?.id)
  const to = roundSum(max, option?.id)
  const hint = from
    ? localize(to ? 'deposits/calc/amountBetweenHint' : 'deposits/calc/amountMoreThanHint', from, to)
    : Boolean(to) && localize('deposits/maxAmountValidation', to)
  return {
    tipText: hint,
    validate: check(
      { handler: required, message: 'errors/mandatoryField' },
      { handler: amount, scale, message: 'deposits/amountValidation' },
      { handler: minAmount, min, message: ['deposits/minAmountValidation', from] },
      { handler: maxAmount, max, message: ['deposits/maxAmountValidation', to] },
    ),
  }
}
