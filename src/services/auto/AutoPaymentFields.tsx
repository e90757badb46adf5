/*
 * Draws the three inputs of an automatic payment and binds them by name to autoPaymentForm, which
 * holds their values. A name and a threshold are required. The monthly limit may stay empty, and
 * autoPaymentOptions then passes it on as undefined.
 */
import { InputField } from '@/forms/fields/InputField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { BoundForm } from '@/forms/state/BoundForm'
import { check } from '@/forms/validation/check'
import * as validators from '@/forms/validation/validators'
import { currencyCodes } from '@/i18n/money/currencyList'
import { autoPaymentForm } from './autoPaymentForm'

const { fields } = autoPaymentForm
const needed = check({ handler: validators.required })
/**
 * Both amount inputs spread this, so the threshold and the limit show the same currency code at
 * the right.
 */
const inRoubles = { ordinaryFont: true, rightIcon: currencyCodes.isoCode }

/** The fields that an automatic payment needs besides the provider's own. */
export const AutoPaymentFields = ({ onSubmit }: { readonly onSubmit: () => unknown }) => (
  <BoundForm form={autoPaymentForm} className="ryx-form" onSubmit={onSubmit}>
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
