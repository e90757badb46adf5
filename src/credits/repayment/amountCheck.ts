import { check } from '@/forms/validation/check'
import { amount, maxAmount, maxAmountLessThan, required } from '@/forms/validation/validators'
import type { CurrencyRecord } from '@/i18n/money/currencyList'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import type { CreditRecord } from '@/products/productRecords'
import { inlineSum } from './inlineSum'

/** Checks an amount in the credit's currency, with `max` as the limit if there is one. */
export const amountCheck = (credit: CreditRecord, currencies: readonly CurrencyRecord[], max: string | undefined) =>
  check(
    { handler: required },
    {
      handler: amount,
      scale: getCurrencyScale(credit.currencyIsoCode, currencies),
      message: 'earlyRepayment/amountValidation',
    },
    { handler: maxAmountLessThan, max: '1000000000000000', message: 'earlyRepayment/maxAmountValidation' },
    {
      handler: maxAmount,
      max,
      message: ['creditRepayment/maxAmountValidation', inlineSum(max, credit)],
    },
  )
