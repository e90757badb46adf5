/*
 * Lays out the fields of the Visa transfer inside the common payment page. The picked type of
 * alias decides which input `AliasField` shows, and the chosen source decides the currency of the
 * sum. The fields share the form of `paymentVisa`, which also holds the rules and builds the
 * request.
 */
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { PhoneField } from '@/forms/phoneBook/PhoneField'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { unifiedFormat } from '@/i18n/masks/letters'
import { maskedValueTemplates } from '@/i18n/masks/templates'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import { SourceField } from '@/payments/roubles/roubleFields'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { SumField } from '../SumField'
import { AliasTypeField, VisaLogo } from './AliasTypeField'
import { findAliasType, isEmail, isPhone, labelOf, maxLengthOf, selectVisaInfo } from './aliasTypes'
import { paymentVisa as page, selectVisaCurrency } from './paymentVisa'

const { fields } = page.form

/**
 * Phone and e-mail types get fields of their own. Other types, and a type that isn't found, fall
 * through to a plain text field, whose limit comes from the type or is 255.
 */
function AliasField() {
  const type = useSelector(state => findAliasType(page.form.values(state).aliasTypeId, state))
  // The mask is passed only when masking is switched on for phones. Otherwise the prop is left out
  // completely, so `PhoneField` isn't given an undefined mask.
  const isMasked = useSelector(maskingFieldsSelector).phone
  const field = {
    name: fields.alias,
    labelText: labelOf(type),
    placeholderText: 'payments/visaDirect/alias/placeholder',
    required: true,
  } as const
  if (isPhone(type)) return <PhoneField {...field} {...(isMasked && { mask: maskedValueTemplates.phoneNumber })} />
  if (isEmail(type)) return <InputField {...field} type="email" hasClear />
  return <InputField {...field} maxLength={maxLengthOf(type)} hasClear />
}

/**
 * The `useSelector` calls inside the props are hooks and must run on each render, so don't move
 * them into a condition. The message field is therefore always rendered and controlled by
 * `visible`, which needs `showReceiverMessage` to be exactly true.
 */
function Fields() {
  return (
    <>
      <VisaLogo />
      <AliasTypeField name={fields.aliasTypeId} />
      <AliasField />
      <SourceField page={page} pickerId={PICKER_NAME.PAYMENT_VISA_DIRECT} />
      <SumField page={page} name={fields.amountFrom} currency={useSelector(selectVisaCurrency)} />
      <InputField
        name={fields.description}
        labelText="payments/visaDirect/descriptionLabel"
        placeholderText="payments/visaDirect/typeDescription"
        normalizer={unifiedFormat}
        visible={useSelector(selectVisaInfo)?.showReceiverMessage === true}
        multiline
      />
    </>
  )
}

export const PaymentVisaDirectPage = () => (
  <PaymentPageBase page={page}>
    <Fields />
  </PaymentPageBase>
)
