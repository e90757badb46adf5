/*
 * Activates the token in two steps on one page: first a new PIN with its confirmation, then the
 * bank's key in four parts. The form's own step value decides which fields are shown and what a
 * submission does. The PIN stays in the form during the second step, because the key is registered
 * together with it.
 */
import { keyVaneConstants } from '@/confirmation/keyVane/keyVaneConstants'
import { keyVaneToken } from '@/confirmation/keyVane/keyVaneToken'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { declareForm } from '@/forms/state/declareForm'
import { check } from '@/forms/validation/check'
import { localize } from '@/i18n/localize'
import { digitsOf } from '@/i18n/masks/normaliser'
import { maskTemplates } from '@/i18n/masks/templates'
import { isCanceledByUser } from '@/platform/device/secureStorage'
import { popupService } from '@/platform/dialogs/popupService'
import { PinField, TokenForm } from './TokenForm'
import { backToMenu, mandatory, openTokenStorage, pinChecks } from './tokenPages'

const { PIN, KEY } = keyVaneConstants.SAVE_KEY_STEP
const parts = [1, 2, 3, 4] as const

/**
 * The names of the four key fields are derived from parts, so the type follows that list.
 */
type Values = Readonly<Record<'step' | 'pin' | 'confirmPin' | `part${(typeof parts)[number]}`, string>>

const form = declareForm<Values>('SaveKeyVaneKeyPage')
/**
 * Declared outside the component, so the form gets the same object at each render.
 */
const initialValues = { step: PIN }
const partLength = maskTemplates.keyVaneKeyPart.length

// A key that is pasted whole into any of the fields fills all of them.
for (const target of parts)
  form.handleChange(`part${target}`, values => {
    const digits = digitsOf(values[`part${target}`])
    // Ordinary typing changes no other field. The parts filled in below are too short to match, so
    // they don't set off another split.
    if (digits.length !== partLength * parts.length) return {}
    // With parts of eight digits, a pasted key has 32. The second part, at 1, skips 8 digits and
    // takes the next 8, which are digits 9 to 16.
    return Object.fromEntries(
      parts.map((part, at) => [`part${part}`, digits.slice(at * partLength).slice(0, partLength)]),
    )
  })

/**
 * A part is checked by itself, so a typing error is shown at the field that has it.
 */
const partCheck = check(mandatory, value =>
  keyVaneToken.checkKeyPartCorrect(String(value)) ? undefined : 'user/keyvane/isNotCorrectField',
)

async function activate(values: Partial<Values>) {
  // The first submission only moves on to the key fields; nothing is stored yet.
  if (values.step !== KEY) return form.change('step', KEY)
  // The parts are joined in the order of the list, the same order in which a pasted key is split.
  const key = parts.map(part => values[`part${part}`]).join('')
  let outcome = { title: localize('popup/success'), text: localize('user/keyvane/successSaveKeyMessage') }
  try {
    // Fails on a phone without secure storage, where the menu would never find the key.
    await openTokenStorage()
    await keyVaneToken.registerSecretKey(key, values.pin ?? '', keyVaneToken.salt())
  } catch (error) {
    // A customer who cancels gets no error and stays on the key step with the entered values. An
    // empty rejection is treated the same way.
    if (!error || isCanceledByUser(error)) return
    outcome = { title: localize('popup/error'), text: localize('user/keyvane/failSaveKeyMessage') }
  }
  // Success and real failure both end in the menu, so after a failure the activation starts again
  // from the PIN.
  await popupService.showAlert(outcome)
  backToMenu()
}

/** Stores the key that the bank has issued on this phone, protected by a PIN of the customer's choice. */
export function SaveKeyVaneKeyPage() {
  const isKeyStep = useSelector(state => form.values(state).step === KEY)
  return (
    <TokenForm
      form={form}
      title={isKeyStep ? 'user/keyvane/title/saveKey' : 'user/keyvane/title/savePin'}
      initialValues={initialValues}
      onSubmit={activate}
    >
      {isKeyStep ? (
        parts.map(part => (
          <InputField
            key={part}
            name={form.fields[`part${part}`]}
            labelText={`user/keyvane/inputKeyPart${part}`}
            placeholderText={`user/keyvane/inputKeyPartPlaceholder${part}`}
            mask={maskTemplates.keyVaneKeyPart}
            validate={partCheck}
            autoFocus={part === 1}
            digitsOnly
            secret
          />
        ))
      ) : (
        <>
          <PinField
            name={form.fields.pin}
            labelText="user/keyvane/inputPINLabel"
            placeholderText="user/keyvane/inputPINPlaceholder"
          />
          <PinField
            name={form.fields.confirmPin}
            labelText="user/keyvane/confirmPINLabel"
            placeholderText="user/keyvane/confirmPINPlaceholder"
            validate={pinChecks.repeated}
          />
        </>
      )}
    </TokenForm>
  )
}
