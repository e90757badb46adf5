/*
 * Shows the fields for choosing how documents will be signed: by SMS, by a key set, or both. What
 * is visible follows from the bank's offer in signType and from the choices made so far. The rules
 * come from signPartsOf, which createSign also uses, so the key fields on screen match the parts
 * that are sent. Changing a choice clears the answers that depend on it, so that a hidden field
 * does not keep a stale value.
 */
import { useSelector } from '@/core/store/hooks'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import type { FieldCheck } from '@/forms/state/liveForm'
import { check } from '@/forms/validation/check'
import { phoneNumber } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { isFilled } from '../../credentials/credentialRules'
import { clientForm as form } from '../registrationSlice'
import { onlyDeliveryType, signPartsOf } from './wizard'

/**
 * The code enteredByUser is compared by name below, where it opens the field for a new number.
 */
const phoneTypes = [
  { code: 'mobilePhone', label: localize('registration/forRegisteredPhone') },
  { code: 'enteredByUser', label: localize('registration/forNewPhone') },
]
/**
 * signPartsOf compares these codes to tell whether a new set is created or an existing one is
 * linked, and the picked code is also sent as the selection type.
 */
const sessionKeysTypes = [
  { code: 'sessionKeysSignCreate', label: localize('registration/createNewKeySet') },
  { code: 'sessionKeysSignLink', label: localize('registration/attachKeySet') },
]
/**
 * The code screen must match the value of onlyDeliveryType and the comparison in KeySet, which
 * shows the keys only for that delivery.
 */
const deliveryTypes = [
  { code: 'screen', label: localize('user/sessionKeys/deliveryCardToScreen') },
  { code: 'email', label: 'E-MAIL' },
]

/**
 * Looks at both switches whichever one it is attached to. One of them is enough, so turning on SMS
 * alone satisfies the check on both.
 */
const oneOfBoth: FieldCheck = (_, { signTypeSMS, signTypeScratchCard }) =>
  signTypeSMS || signTypeScratchCard ? undefined : 'errors/mandatoryOneOfFields'

const forgetNumber = () => form.change('phoneNumber', undefined)

/**
 * Each function clears its own level and then calls the one below it: the phone type takes the
 * number with it, and the kind of key set takes its details.
 */
function forgetPhone() {
  form.change('phoneType', undefined)
  forgetNumber()
}

function forgetKeyDetails() {
  // Goes back to the forced delivery, not to undefined. Without an e-mail the delivery choice is
  // hidden, so the customer could not set the value screen again and the request would go out
  // without it.
  form.change('deliveryType', onlyDeliveryType())
  form.change('cardNumber', undefined)
}

function forgetKeys() {
  form.change('sessionKeysType', undefined)
  forgetKeyDetails()
}

/** The ways in which the new user will sign documents. */
export function SignFields() {
  const { signType, email } = useSelector(state => state.registration)
  const values = useSelector(form.values)
  const { selection, link, creation } = signPartsOf({ signType }, values)
  // Both switches appear only when the bank leaves the choice open. For the other offers signType
  // itself decides which fields are visible.
  const choice = { visible: signType === 'SCRATCHORSMS', validate: oneOfBoth }
  const { fields } = form
  return (
    <>
      <SwitchField
        {...choice}
        name={fields.signTypeSMS}
        labelText={<b>{localize('registration/smsPasswords')}</b>}
        onSwitch={forgetPhone}
      />
      <RadioGroup
        name={fields.phoneType}
        visible={signType === 'SMSOPTION' || values.signTypeSMS === true}
        items={phoneTypes}
        onPick={forgetNumber}
        required
      />
      <InputField
        name={fields.phoneNumber}
        visible={signType === 'SMSBYCLIENT' || values.phoneType === 'enteredByUser'}
        labelText="registration/phoneLabel"
        placeholderText="registration/enterPhoneNumber"
        mask={maskTemplates.phoneNumber}
        validate={check(isFilled, { handler: phoneNumber })}
        digitsOnly
        required
      />
      <SwitchField
        {...choice}
        name={fields.signTypeScratchCard}
        labelText={<b>{localize('registration/keySet')}</b>}
        onSwitch={forgetKeys}
      />
      <RadioGroup
        name={fields.sessionKeysType}
        visible={selection}
        items={sessionKeysTypes}
        onPick={forgetKeyDetails}
        required
      />
      <RadioGroup
        name={fields.deliveryType}
        visible={creation && Boolean(email)}
        labelText="registration/keysDeliveryMethod"
        items={deliveryTypes}
        required
      />
      <InputField
        name={fields.cardNumber}
        visible={link}
        labelText="user/sessionKeys/newCardId"
        placeholderText="registration/enterCardNumber"
        validate={isFilled}
        required
      />
    </>
  )
}
