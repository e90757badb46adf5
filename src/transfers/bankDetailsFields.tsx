import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { CommissionBlock } from '@/documents/commission/CommissionBlock'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import type { FieldTexts } from '@/forms/frame/FieldFrame'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { ProductPicker, type ProductPickerProps } from '@/forms/pickers/ProductPicker'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { check } from '@/forms/validation/check'
import { getMask } from '@/i18n/masks/templates'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { usePayerInn } from '@/payments/page/usePayerInn'
import type { BankRecord } from '@/products/banks/bankInfo'
import { sourceItemsMap } from '@/products/pickers/itemsMaps'
import type { ProductRecord } from '@/products/productRecords'
import { needed, rouble } from './bankDetails'
import './bankDetailsFields.css'

interface OfPage {
  readonly page: PaymentPage
}

export const bankItemsMap = { title: ({ name }: BankRecord) => name, description: ({ bic }: BankRecord) => bic }

const checkSource = check(needed('payments/sourceEmpty'))

export function SourceField({ page, ...picker }: OfPage & Partial<ProductPickerProps<ProductRecord>>) {
  return (
    <ProductPicker
      name={page.form.fields.from}
      labelText="payments/sourceNew"
      pickText="payments/selectSource"
      emptyText="payments/noSources"
      items={useSelector(page.getSources)}
      itemsMap={sourceItemsMap}
      validate={checkSource}
      withStatus
      required
      {...picker}
    />
  )
}

export function PayerInnField({ page, isOn, ...field }: OfPage & InputFieldProps & { readonly isOn?: boolean }) {
  const isMasked = useSelector(maskingFieldsSelector).docNumber
  return (
    <InputField
      placeholderText="payments/typePayerInn"
      mask={getMask('inn12', isMasked)}
      sensitiveData={isMasked}
      hasClear
      {...usePayerInn(page, { field: field.name, isOn })}
      {...field}
    />
  )
}

export function RoubleAmountField({ page, ...texts }: OfPage & Pick<FieldTexts, 'labelText' | 'tipText'>) {
  return (
    <CurrencyAmountInput
      name={page.form.fields.amount}
      placeholderText="common/enterAmount"
      currencies={useSelector(selectData(dataIds.CURRENCIES))}
      amountCurrency={rouble}
      rightIcon={rouble}
      required
      {...texts}
    />
  )
}

/** Its place is kept while the bank is asked, so that the fields below don't jump under her finger. */
export function CommissionLine({ page }: OfPage) {
  const commission = useSelector(page.getCommission)
  const hasSum = useSelector(state => Boolean(page.form.values(state).amount))
  return (
    hasSum && (
      <div className="ryx-transfer-fee" aria-live="polite">
        <CommissionBlock commission={commission} displayWhenZeroAmount />
      </div>
    )
  )
}
