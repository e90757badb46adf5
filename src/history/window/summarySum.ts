import type { Amount } from '@/core/money'
import { isZero } from '@/core/money'
import type { OperationDocument } from '@/documents/operationRecords'
import { hasMovedNothing } from '@/documents/operationStatus'
import { currencyCodes } from '@/i18n/money/currencyList'
import type { ProductsById } from '../descriptions/describeProduct'
import { customSignOf, type Sign } from '../items/operationSum'

interface Sum {
  readonly amount: Amount | undefined
  readonly currencyIso: string
}

interface SummarySum extends Sum {
  readonly sign: Sign
  /** The sum in the currency of the product that has paid, if that is another one. */
  readonly ofProduct?: Sum | undefined
}

const rouble = currencyCodes.currISOCodeLegacy

/** The sum of an operation with the sign that it has in the history. `products` are those that its rows know. */
export function summarySum(operation: Partial<OperationDocument>, products: ProductsById): SummarySum {
  const { amount, toSum, amountProduct, fromCurrencyIsoCode, toCurrencyIsoCode } = operation
  const sign = hasMovedNothing(operation) ? '' : customSignOf(operation, { products })
  if (!isZero(toSum)) {
    const currencyIso = toCurrencyIsoCode || fromCurrencyIsoCode || rouble
    const isExchange = !isZero(amount) && fromCurrencyIsoCode !== undefined && fromCurrencyIsoCode !== currencyIso
    return {
      sign,
      amount: toSum,
      currencyIso,
      ofProduct: isExchange ? { amount, currencyIso: fromCurrencyIsoCode } : undefined,
    }
  }
  const currencyIso = fromCurrencyIsoCode || toCurrencyIsoCode || rouble
  const paidCurrency = operation.fromCurrencyIsoCodeProduct || rouble
  return {
    // A change of a schedule has no sum.
    sign: isZero(amount) ? '' : sign,
    amount,
    currencyIso,
    ofProduct:
      !isZero(amountProduct) && paidCurrency !== currencyIso
        ? { amount: amountProduct, currencyIso: paidCurrency }
        : undefined,
  }
}
