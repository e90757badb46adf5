/*
 * Asks for a PIN and a document code, has the token calculate a confirmation code from them, and
 * shows that code in an alert. TokenForm passes the submitted values to showCode, which returns to
 * the menu when the alert is done.
 */
import { keyVaneToken } from '@/confirmation/keyVane/keyVaneToken'
import { InputField } from '@/forms/fields/InputField'
import { declareForm } from '@/forms/state/declareForm'
import { check } from '@/forms/validation/check'
import { lengthEquals } from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { popupService } from '@/platform/dialogs/popupService'
import { PinField, TokenForm } from './TokenForm'
import { backToMenu, mandatory } from './tokenPages'
import './keyVane.css'

const form = declareForm<Readonly<Record<'pin' | 'documentCode', string>>>('CalcSignKeyVanePage')

/**
 * An empty field and a code of the wrong length get different messages.
 */
const documentCodeCheck = check(mandatory, {
  handler: lengthEquals,
  length: keyVaneToken.DOCUMENT_CODE_LENGTH,
  message: 'user/keyvane/isNotCorrectField',
})

async function showCode({ pin = '', documentCode = '' }) {
  const code = await keyVaneToken.calculateConfirmCode(pin, documentCode).catch(() => undefined)
  // A failed calculation arrives here as undefined. The page then stays open with the entered
  // values, since only backToMenu leaves it.
  if (!code) return
  const text = (
    <>
      {localize('user/keyvane/successCalculateSignMessage', '')}
      <strong className="ryx-keyvane__code">{code}</strong>
    </>
  )
  // Awaited before leaving, so the move to the menu doesn't come before the alert has settled.
  await popupService.showAlert({ title: localize('popup/message'), text })
  backToMenu()
}

/** Calculates the code that confirms a document on another device. */
export const CalcSignKeyVanePage = () => (
  <TokenForm form={form} title="user/keyvane/title/sign" onSubmit={showCode}>
    <PinField
      name={form.fields.pin}
      labelText="user/keyvane/inputSignPINLabel"
      placeholderText="user/keyvane/inputSignPINPlaceholder"
    />
    <InputField
      name={form.fields.documentCode}
      labelText="user/keyvane/inputDocCodeLabel"
      placeholderText="user/keyvane/inputDocCodePlaceholder"
      mask={maskTemplates.keyVaneDocumentCode}
      validate={documentCodeCheck}
      digitsOnly
    />
  </TokenForm>
)
