import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { addAmounts, compareAmounts, isZero, parseAmount } from '@/core/money'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import type { TransferCommission } from '@/documents/documentRecords'
import { asText } from '@/forms/state/useField'
import { amountValue } from '@/i18n/masks/amounts'
import { getCorrectedAmount } from '@/i18n/money/conversion'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import { mayBeOffered } from '@/products/offeredProducts'
import type { OwnProduct } from './pairRule'
import type { PaymentMyselfValues } from './paymentMyselfSlice'

/** A hidden account stays in the list if a credit is repaid from it, so that its payments can be made. */
export const selectOwnProducts = createSelector(
  [
    selectData(dataIds.ACCOUNTS),
    selectData(dataIds.CARDS),
    selectData(dataIds.DEPOSITS),
    selectData(dataIds.CREDITS),
    mayBeOffered,
  ],
  (accounts, cards, deposits, credits, isOffered): readonly OwnProduct[] =>
    [...accounts, ...cards, ...deposits].filter(
      product => isOffered(product) || credits.some(({ repaymentAccountId }) => repaymentAccountId === product.id),
    ),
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

/** The whole sum that leaves the source. Undefined if the fee isn't exact or is taken in another currency. */
export function totalWithFee(
  values: Partial<PaymentMyselfValues>,
  commission: TransferCommission | null,
  state: RootState,
): string | undefined {
  const { source, sums } = paymentMyselfSums(values, state) ?? {}
  if (!source || !sums || !commission) return undefined
  const { minAmount, maxAmount, currencyIsoCode = source.currencyIsoCode } = commission
  const isExact = compareAmounts(minAmount, maxAmount) === 0
  const isFree = isExact && isZero(maxAmount)
  if (!isExact || (!isFree && currencyIsoCode !== source.currencyIsoCode)) return undefined
  return addAmounts(sums.amountFrom, maxAmount)
}
