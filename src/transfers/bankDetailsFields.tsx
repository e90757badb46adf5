/*
 * Holds field parts shared by the transfers by bank details: how account and bank lists are shown,
 * and the payer's INN input. The input joins what usePayerInn supplies with the caller's own
 * props.
 */
import { useSelector } from '@/core/store/hooks'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { getMask } from '@/i18n/masks/templates'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { usePayerInn } from '@/payments/page/usePayerInn'
import type { BankRecord } from '@/products/banks/bankInfo'

interface OfPage {
  readonly page: PaymentPage
}

/** For the choice among a bank's correspondent accounts. */
export const corrItemsMap = {
  title: ({ account }: { readonly account: string }) => accountNumber(account),
  value: 'account',
} as const

export const bankItemsMap = { title: ({ name }: BankRecord) => name, description: ({ bic }: BankRecord) => bic }

/**
 * `page` and `isOn` are taken out so that they reach the hook and not the input. The masking
 * setting decides both the mask and the sensitive flag. The caller's props are spread last and so
 * override the hook's, which in turn override the defaults above them.
 */
export function PayerInnField({ page, isOn, ...field }: OfPage & InputFieldProps & { readonly isOn?: boolean }) {
  const isMasked = useSelector(maskingFieldsSelector).docNumber
  const payer = usePayerInn(page, { field: field.name, isOn })
  return (
    <InputField
      placeholderText="payments/typePayerInn"
      mask={getMask('inn12', isMasked)}
      sensitiveData={isMasked}
      // Its own link stands where the cross would be.
      hasClear={!payer.labelButton}
      {...payer}
      {...field}
    />
  )
}
