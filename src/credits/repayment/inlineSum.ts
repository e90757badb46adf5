import type { Amount } from '@/core/money'
import { inlineAmount } from '@/i18n/money/amounts'
import type { CreditRecord } from '@/products/productRecords'

/** A sum in the credit's currency, for use in a sentence. */
export const inlineSum = (amount: Amount | undefined, { currencyIsoCode }: CreditRecord) =>
  inlineAmount(amount, currencyIsoCode)
