import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { parseAmount } from '@/core/money'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { asText } from '@/forms/state/useField'
import { amountValue } from '@/i18n/masks/amounts'
import { getCorrectedAmount } from '@/i18n/money/conversion'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import type { OwnProduct } from './pairRule'
import type { PaymentMyselfValues } from './paymentMyselfSlice'

export const selectOwnProducts = createSelector(
  [selectData(dataIds.ACCOUNTS), selectData(dataIds.CARDS), selectData(dataIds.DEPOSITS)],
  (accounts, cards, deposits): readonly OwnProduct[] => [...accounts, ...cards, ...deposits],
)

export const findOwnProduct = (state: RootState, id: unknown): OwnProduct | undefined =>
  selectOwnProducts(state).find(product => product.id === id)

interface PaymentMyselfSums {
  readonly source: OwnProduct
  readonly target: OwnProduct
  /** The one of the two currencies in which the customer has entered the amount. */
  readonly currency: string
  /** The sums that leave the source and reach the target. Undefined while there is no exchange rate. */
  readonly sums: ReturnType<typeof getCorrectedAmount>
}

/** Computes a transfer. The page shows this result, compares it with the balance and sends it. */
export function paymentMyselfSums(
  values: Partial<PaymentMyselfValues>,
  state: RootState,
): PaymentMyselfSums | undefined {
  const source = findOwnProduct(state, values.from)
  const target = findOwnProduct(state, values.to)
  if (!source || !target) return undefined
  const { currencyIsoCode: sourceCurrency = '' } = source
  const { currencyIsoCode: targetCurrency = '' } = target
  // If the products were chosen for the customer, the currency may be missing or neither of the two.
  const currency = values.amountCurrency === targetCurrency ? targetCurrency : sourceCurrency
  const currencies = selectData(dataIds.CURRENCIES)(state)
  const sums = getCorrectedAmount({
    // A sum typed in another currency may have more decimals than the field shows now.
    amount: values.amount
      ? parseAmount(amountValue(asText(values.amount), getCurrencyScale(currency, currencies)))
      : undefined,
    currency,
    sourceCurrency,
    targetCurrency,
    rate: state.payments.paymentMyself.rate,
    sourceFractDigits: getCurrencyScale(sourceCurrency, currencies),
    targetFractDigits: getCurrencyScale(targetCurrency, currencies),
  })
  return { source, target, currency, sums }
}
