import { check } from '@/forms/validation/check'
import { amount, maxAmount, maxAmountLessThan, required } from '@/forms/validation/validators'
import type { CurrencyRecord } from '@/i18n/money/currencyList'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { getProductBalance } from '@/products/helpers/productTexts'
import type { CreditRecord, ProductRecord } from '@/products/productRecords'
import { inlineSum } from './inlineSum'

/** Checks an amount in the credit's currency, with `max` as the limit if there is one. `source` pays it at once. */
export const amountCheck = (
  credit: CreditRecord,
  currencies: readonly CurrencyRecord[],
  max: string | undefined,
  source: ProductRecord | undefined,
) =>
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
    { handler: maxAmount, max: getProductBalance(source, true), message: 'earlyRepayment/doNotEnought' },
  )
