import { maskTemplates } from '@/i18n/masks/templates'
import { phone } from '@/i18n/numbers/phones'
import { InputField, type InputFieldProps } from '../fields/InputField'
import { PhoneBookPicker } from './PhoneBookPicker'

interface PhoneFieldProps extends InputFieldProps {
  /** Called with a number from the contacts, once the field holds it. */
  readonly onPickPhone?: (phone: string) => void
}

/** A Russian mobile number, held as "+7 (900) 123-45-67". In the phone's app it can be picked from the contacts. */
export const PhoneField = ({ onPickPhone, ...field }: PhoneFieldProps) => (
  <InputField
    type="tel"
    labelText="payments/phone/phoneNumber"
    mask={maskTemplates.phoneNumber}
    rightPicker={(_, change) => (
      <PhoneBookPicker
        onPickPhone={picked => {
          change(phone(picked))
          onPickPhone?.(picked)
        }}
      />
    )}
    required
    {...field}
  />
)
