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
  /** In which of the two currencies the customer has given the amount. */
  readonly currency: string
  /** What leaves the source and what reaches the target; nothing while the bank has no rate for the two. */
  readonly sums: ReturnType<typeof getCorrectedAmount>
}

/** The one reckoning of a transfer: the page shows it, compares it with the balance and sends it. */
export function paymentMyselfSums(
  values: Partial<PaymentMyselfValues>,
  state: RootState,
): PaymentMyselfSums | undefined {
  const [source, target] = [findOwnProduct(state, values.from), findOwnProduct(state, values.to)]
  if (!source || !target) return undefined
  const { currencyIsoCode: sourceCurrency = '' } = source
  const { currencyIsoCode: targetCurrency = '' } = target
  // A product that was chosen for the customer says nothing of the amount.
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
