import { maskTemplates } from '@/i18n/masks/templates'
import { phone } from '@/i18n/numbers/phones'
import { InputField, type InputFieldProps } from '../fields/InputField'
import { PhoneBookPicker } from './PhoneBookPicker'

/** A Russian mobile number, held as "+7 (900) 123-45-67". In the phone's app it can be picked from the contacts. */
export const PhoneField = (field: InputFieldProps) => (
  <InputField
    type="tel"
    labelText="payments/phone/phoneNumber"
    mask={maskTemplates.phoneNumber}
    rightPicker={(_, change) => <PhoneBookPicker onPickPhone={picked => change(phone(picked))} />}
    required
    {...field}
  />
)
