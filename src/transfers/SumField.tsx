/*
 * Joins the amount input of a transfer with the line for its fee. Both get the same field name,
 * which ties the fee to the sum typed above it. The currencies come from the loaded data, while
 * the caller chooses the currency of this sum.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import type { FieldName } from '@/forms/state/declareForm'
import type { TextKey } from '@/i18n/dictionary'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { CommissionLine } from '@/payments/roubles/roubleFields'

/**
 * `currency` may be undefined, for instance while no source is chosen; it serves as both the
 * amount's currency and the icon. The two texts fall back to the common ones for an amount.
 */
interface SumFieldProps {
  readonly page: PaymentPage
  readonly name: FieldName
  readonly currency: string | undefined
  readonly labelText?: TextKey
  readonly placeholderText?: TextKey
}

/** The sum of a transfer, and below it the fee, whose place is kept while the bank is asked. */
export function SumField({
  page,
  name,
  currency,
  labelText = 'common/amount',
  placeholderText = 'common/enterAmount',
}: SumFieldProps) {
  return (
    <>
      <CurrencyAmountInput
        name={name}
        labelText={labelText}
        placeholderText={placeholderText}
        currencies={useSelector(selectData(dataIds.CURRENCIES))}
        amountCurrency={currency}
        rightIcon={currency}
        required
      />
      <CommissionLine page={page} sumField={name} />
    </>
  )
}
