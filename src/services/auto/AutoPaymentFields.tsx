import { InputField } from '@/forms/fields/InputField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { BoundForm } from '@/forms/state/BoundForm'
import { check } from '@/forms/validation/check'
import * as validators from '@/forms/validation/validators'
import { currencyCodes } from '@/i18n/money/currencyList'
import { autoPaymentForm } from './autoPaymentForm'

const { fields } = autoPaymentForm
const needed = check({ handler: validators.required })
const inRoubles = { ordinaryFont: true, rightIcon: currencyCodes.isoCode }

/** What an automatic payment needs beside the provider's own fields. */
export const AutoPaymentFields = ({ onSubmit }: { readonly onSubmit: () => unknown }) => (
  <BoundForm form={autoPaymentForm} className="ryx-form" destroyOnUnmount={false} onSubmit={onSubmit}>
    <InputField
      name={fields.paymentName}
      labelText="autoPayment/name"
      placeholderText="autoPayment/name/hint"
      maxLength={150}
      validate={needed}
      required
    />
    <CurrencyAmountInput
      {...inRoubles}
      name={fields.autoThresholdAmount}
      labelText="autoPayment/threshold"
      validate={needed}
      required
    />
    <CurrencyAmountInput {...inRoubles} name={fields.autoLimit} labelText="autoPayment/limit/monthly" />
  </BoundForm>
)
