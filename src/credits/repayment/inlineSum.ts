import type { Amount } from '@/core/money'
import { getFormattedAmount } from '@/i18n/money/amounts'
import type { CreditRecord } from '@/products/productRecords'

/** A sum in the credit's currency, for a sentence: no line ends within it. */
export const inlineSum = (amount: Amount | undefined, { currencyIsoCode }: CreditRecord) =>
  getFormattedAmount(amount, currencyIsoCode).replaceAll(' ', '\u00a0')
