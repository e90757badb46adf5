import type { Amount } from '@/core/money'
import { isZero } from '@/core/money'
import { listById } from '@/core/utils/lists'
import type { OperationDocument } from '@/documents/operationRecords'
import { currencyCodes } from '@/i18n/money/currencyList'
import type { ProductRecord } from '@/products/productRecords'
import { signOf } from '../items/operationSum'

interface Sum {
  readonly amount: Amount | undefined
  readonly currencyIso: string
}

interface SummarySum extends Sum {
  readonly sign: '+' | '−' | ''
  /** The same in the currency of the product that paid, where it is another one. */
  readonly ofProduct?: Sum | undefined
}

const rouble = currencyCodes.currISOCodeLegacy

/** What the operation has moved, each amount in its own currency. `ownProducts` are those of the customer in it. */
export function summarySum(
  operation: Partial<OperationDocument>,
  ownProducts: readonly (ProductRecord | undefined)[],
): SummarySum {
  const { amount, toSum, amountProduct, fromCurrencyIsoCode, toCurrencyIsoCode } = operation
  const products = listById<ProductRecord>(ownProducts.filter(product => product !== undefined))
  const isIncome = signOf(operation, { products }) === '+'
  if (!isZero(toSum)) {
    const currencyIso = toCurrencyIsoCode || fromCurrencyIsoCode || rouble
    const isExchange = !isZero(amount) && fromCurrencyIsoCode !== undefined && fromCurrencyIsoCode !== currencyIso
    return {
      sign: isIncome ? '+' : '',
      amount: toSum,
      currencyIso,
      ofProduct: isExchange ? { amount, currencyIso: fromCurrencyIsoCode } : undefined,
    }
  }
  const currencyIso = fromCurrencyIsoCode || toCurrencyIsoCode || rouble
  const sign = isIncome ? '+' : '−'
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
