/*
 * Draws a form of 40 fields in which the time of one typed letter is measured: 36 alike from
 * `names`, and four for an amount, a phone, an account and digits. The store and the texts have to
 * be ready before the form is drawn, so `prepareClient` is awaited first.
 */
import { InputField } from '@/forms/fields/InputField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { maxLength, required } from '@/forms/validation/validators'
import { maskTemplates } from '@/i18n/masks/templates'
import { drawPage, prepareClient } from '../measuredPage'
import '@/ui/tokens.css'
import '@/ui/base.css'

/**
 * The measurement finds its field by the name `field20`, so these names must keep their form and
 * reach at least that number.
 */
const names = Array.from({ length: 36 }, (_, number) => `field${number}`)
/**
 * Each of the 36 fields has two validators to run. The measurement types at most 100 letters
 * before it empties the field, so the limit of 500 is checked but not reached.
 */
const rules = [
  ...names.map(fieldId => ({
    fieldId,
    validations: [{ handler: required }, { handler: maxLength, max: 500 }],
  })),
  { fieldId: 'amount', validations: [{ handler: required }] },
]

await prepareClient()
drawPage(
  <BoundForm form={declareForm('PaymentPage')} className="ryx-form" rules={rules}>
    <CurrencyAmountInput name={anyField('amount')} labelText="common/amount" rightIcon="RUB" required />
    <InputField name={anyField('phone')} labelText="phone/phone" mask={maskTemplates.phoneNumber} />
    <InputField name={anyField('account')} labelText="bankingDetails/accountNo" mask={maskTemplates.accountNumber} />
    <InputField name={anyField('inn')} labelText="user/currentPassword" digitsOnly />
    {names.map(name => (
      <InputField
        key={name}
        name={anyField(name)}
        labelText="payments/description"
        required
        tipText="common/optional"
      />
    ))}
  </BoundForm>,
)
