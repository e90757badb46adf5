/*
 * Changes the PIN of the stored token key and tells the customer how it went. The submitted values
 * go to keyVaneToken, whose status code selects the alert's title and text, and then decides
 * between going back to the menu and another try on the same page.
 */
import type { ReactNode } from 'react'
import { keyVaneConstants } from '@/confirmation/keyVane/keyVaneConstants'
import { keyVaneToken, type PinChange } from '@/confirmation/keyVane/keyVaneToken'
import { declareForm } from '@/forms/state/declareForm'
import { localize } from '@/i18n/localize'
import { strEnd } from '@/i18n/plural'
import { popupService } from '@/platform/dialogs/popupService'
import { PinField, TokenForm } from './TokenForm'
import { backToMenu, pinChecks } from './tokenPages'

const { SUCCESS, MISTAKE, FINAL_MISTAKE, ERROR } = keyVaneConstants.CHANGE_PIN_CODE

const form = declareForm<Readonly<Record<'oldPin' | 'pin' | 'confirmPin', string>>>('ChangePINKeyVaneForm')

const times = ['user/keyvane/changePin/time1', 'user/keyvane/changePin/time2', 'user/keyvane/changePin/time5'] as const

/**
 * Keyed by the status type, so a status added there without a text here fails to compile. Only
 * MISTAKE uses the counter, with the word form that strEnd picks for it.
 */
const outcomeTexts: Readonly<Record<PinChange['statusCode'], (counter: number) => ReactNode>> = {
  [SUCCESS]: () => localize('user/keyvane/changePin/success'),
  [MISTAKE]: counter => localize.lines('user/keyvane/changePin/mistake', counter, strEnd(counter, times)),
  [FINAL_MISTAKE]: () => localize('user/keyvane/changePin/finalMistake'),
  [ERROR]: () => localize('user/keyvane/failSaveKeyMessage'),
}

/**
 * The confirmation isn't read here: pinChecks.repeated has already compared it with pin in the
 * form.
 */
async function changePin({ oldPin = '', pin = '' }) {
  // A rejected call becomes ERROR, not MISTAKE, so a storage failure isn't reported as a wrong
  // PIN.
  const { statusCode, counter } = await keyVaneToken
    .changePin(oldPin, pin, keyVaneToken.salt())
    .catch(() => ({ statusCode: ERROR, counter: 0 }))
  const title = localize(statusCode === SUCCESS ? 'popup/success' : 'popup/error')
  await popupService.showAlert({ title, text: outcomeTexts[statusCode](counter) })
  // After FINAL_MISTAKE there is no further try, so it leaves like a success. MISTAKE and ERROR
  // stay and empty only the old PIN, which keeps the new one typed in.
  if (statusCode === SUCCESS || statusCode === FINAL_MISTAKE) backToMenu()
  else form.change('oldPin', '')
}

export const ChangePinKeyVanePage = () => (
  <TokenForm form={form} title="user/keyvane/title/changePin" button="common/save" onSubmit={changePin}>
    <PinField
      name={form.fields.oldPin}
      labelText="user/keyvane/inputCurrentPINLabel"
      placeholderText="user/keyvane/inputCurrentPINLabel"
    />
    <PinField
      name={form.fields.pin}
      labelText="user/keyvane/inputNewPINLabel"
      placeholderText="user/keyvane/inputNewPINLabel"
    />
    <PinField
      name={form.fields.confirmPin}
      labelText="user/keyvane/inputConfirmPINLabel"
      placeholderText="user/keyvane/inputConfirmPINLabel"
      validate={pinChecks.repeated}
    />
  </TokenForm>
)
