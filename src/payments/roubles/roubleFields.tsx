/*
 * Draws the fields that a rouble transfer shares with others: the source, the amount and the line
 * with the fee. Each takes the payment page, whose form gives the field names and whose selectors
 * give the products and the fee, so nothing is kept in here. The two inputs set their defaults
 * first and then take the caller's props over them.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { CurrencyAmountInput, type CurrencyAmountInputProps } from '@/forms/money/CurrencyAmountInput'
import type { ProductPickerProps } from '@/forms/pickers/ProductPicker'
import type { FieldName } from '@/forms/state/declareForm'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { SourcePicker } from '@/products/pickers/SourcePicker'
import type { ProductRecord } from '@/products/productRecords'
import type { PaymentPage } from '../page/paymentPage'
import { rouble } from './roubleTransfers'
import './roubleFields.css'

interface OfPage {
  readonly page: PaymentPage
}

const checkSource = check(mandatoryHelper('payments/sourceEmpty'))

/**
 * Whatever the caller passes replaces the defaults, since the picker's props are spread last. A
 * page can so bring its own items or validate, but a validate of its own drops the check for an
 * empty source unless it repeats it.
 */
export function SourceField({ page, ...picker }: OfPage & Partial<ProductPickerProps<ProductRecord>>) {
  return (
    <SourcePicker
      name={page.form.fields.from}
      labelText="payments/sourceNew"
      pickText="payments/selectSource"
      emptyText="payments/noSources"
      items={useSelector(page.getSources)}
      validate={checkSource}
      withStatus
      required
      {...picker}
    />
  )
}

export function RoubleAmountField({ page, ...field }: OfPage & Partial<CurrencyAmountInputProps>) {
  return (
    <CurrencyAmountInput
      name={page.form.fields.amount}
      placeholderText="common/enterAmount"
      currencies={useSelector(selectData(dataIds.CURRENCIES))}
      amountCurrency={rouble}
      rightIcon={rouble}
      required
      {...field}
    />
  )
}

/** Keeps its place while the bank is asked for the fee, so that the fields below don't move. */
export function CommissionLine({
  page,
  sumField = page.form.fields.amount,
}: OfPage & { readonly sumField?: FieldName }) {
  const commission = useSelector(page.getCommission)
  // An empty text or a missing field hides the line, while the text "0" counts as a sum because a
  // text that isn't empty is truthy.
  const hasSum = useSelector(state => Boolean(Reflect.get(page.form.values(state), sumField)))
  return (
    hasSum &&
    commission !== undefined && (
      <div className="ryx-transfer-fee" aria-live="polite">
        <CommissionBlock commission={commission} displayWhenZeroAmount />
      </div>
    )
  )
}
