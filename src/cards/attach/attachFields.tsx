/*
 * Provides the card fields that the two attaching forms share, so that both validate, mask and
 * normalise in the same way. Each field is given the form it belongs to and binds itself to one of
 * its values. The number field can also fill its neighbours, holder and expiry date, from a scan.
 */
import { CardScanner } from '@/forms/fields/CardScanner'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import type { Form } from '@/forms/state/declareForm'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { expirationDate, expirationDateOver, required, strictCardNumber } from '@/forms/validation/validators'
import { embossedName, longestEmbossedName } from '@/i18n/masks/letters'
import { maskTemplates } from '@/i18n/masks/templates'
import type { ScannedCard } from '@/platform/device/nativeBridge'
import { SchemeLogo } from '../SchemeLogo'
import type { AttachValues } from './foreignCardActions'
import './attachFields.css'

// Everything printed on the card is secret: only the name that the customer gives it is kept after the page is left.

interface FieldProps extends Omit<InputFieldProps, 'name' | 'form'> {
  readonly form: Form<AttachValues>
}

const isCardNumber = check(
  { handler: required, message: 'cards/foreignCardNumber' },
  { handler: strictCardNumber, message: 'cards/foreignCardNumber' },
)

/**
 * Redrawn with the number as it is typed; the logo appears once the first digit matches a scheme.
 */
const CardNumberPreview = ({ number }: { readonly number: string }) => (
  <span className="ryx-card-number-preview">
    <SchemeLogo number={number} />
  </span>
)

export function CardNumberField({ form, ...input }: FieldProps) {
  const { changeAll } = useForm(form)
  // A scan may recognise only some of the parts. What is missing is left out of the change, so it
  // doesn't overwrite what the customer has typed. The date needs both month and year: "05" and
  // "27" become "05/27". The holder passes through embossedName, as it does when typed.
  const fill = ({ cardNumber, cardholderName, expiryMonth, expiryYear }: ScannedCard) =>
    changeAll({
      ...(cardNumber && { cardNumber }),
      ...(cardholderName && { embossedName: embossedName(cardholderName) }),
      ...(expiryMonth && expiryYear ? { expirationDate: `${expiryMonth}/${expiryYear}` } : {}),
    })
  // The caller's props are spread first, so a form can supply its mask and placeholder but can't
  // replace the name, the validation or `secret`.
  return (
    <InputField
      {...input}
      name={form.fields.cardNumber}
      labelText="cards/cardNumber"
      maxLength={19}
      autoComplete="cc-number"
      validate={isCardNumber}
      rightPicker={number => (
        <>
          <CardNumberPreview number={number} />
          <CardScanner onScan={fill} />
        </>
      )}
      digitsOnly
      required
      secret
    />
  )
}

/**
 * The prop is renamed because `required` is also the validator used below. When the date is
 * optional, false takes that validator's place and only the format and expiry handlers remain.
 */
export const ExpiryField = ({ form, required: isRequired = false }: FieldProps) => (
  <InputField
    name={form.fields.expirationDate}
    labelText="cards/inputDate"
    placeholderText="cards/inputDatePrompt"
    mask={maskTemplates.cardExpirationDate}
    autoComplete="cc-exp"
    validate={check(
      { handler: isRequired && required, message: 'cards/foreignCardExpiration' },
      { handler: expirationDate, message: 'cards/foreignCardExpiration' },
      { handler: expirationDateOver, message: 'cards/foreignCardExpired' },
    )}
    required={isRequired}
    digitsOnly
    secret
  />
)

/**
 * Has no validation, so the holder may stay empty; the request then carries undefined for it.
 */
export const HolderField = ({ form }: FieldProps) => (
  <InputField
    name={form.fields.embossedName}
    labelText="cards/cardHolder"
    placeholderText="cards/cardHolderEnterPrompt"
    autoComplete="cc-name"
    maxLength={longestEmbossedName}
    normalizer={text => embossedName(text)}
    secret
  />
)

const isNamed = check({ handler: required, message: 'cards/foreignCardName' })

export const CardNameField = ({ form }: FieldProps) => (
  <InputField
    name={form.fields.cardName}
    labelText="cards/cardNameLabel"
    placeholderText="cards/cardNamePrompt"
    maxLength={35}
    validate={isNamed}
    required
  />
)
