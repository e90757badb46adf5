/*
 * Shows the form for a new login and sends it with proofs of the password and the token of the
 * current response. The login and password come from the confirmation state, where the sign-in
 * left them; the current password is asked for only if the response demands it. A change in either
 * field removes the messages about the last try from the state.
 */
import { useMemo } from 'react'
import { getSRPAuthData } from '@/core/srp/authData'
import { InputField } from '@/forms/fields/InputField'
import { type Confirmation, confirmationActions } from '../confirmationSlice'
import { confirmSteps } from '../flow/confirmSteps'
import { confirmationLoginForm as form } from '../stepForms'
import { loginRules } from '../stepRules'
import { CredentialsForm } from './CredentialsForm'

/** The bank requires a new login before the customer is signed in. */
export function ConfirmLoginStep({ confirmation }: { readonly confirmation: Confirmation }) {
  const { params, response = {}, login, oldPassword } = confirmation
  // A response without the flag counts as "not required": the form then shows one field, and the
  // proofs use the password kept in the state.
  const { isOldPasswordRequired = false } = response
  const rules = useMemo(() => loginRules({ isOldPasswordRequired }), [isOldPasswordRequired])

  const submit = async ({ value = '', currentPassword = '' }) => {
    // The proofs are made for the login that is still valid, not for the new one. An empty kept
    // login is passed over too, in favour of the response's.
    const proofs = await getSRPAuthData({
      login: login || response.login || '',
      password: isOldPasswordRequired ? currentPassword : oldPassword,
    })
    // Comes from the response this form was rendered with, even if another one arrives while the
    // proofs are being made.
    const confirmToken = response.confirm?.confirmToken
    confirmSteps.confirmLogin({ ...proofs, confirmToken, newLogin: value }, params)
  }

  return (
    <CredentialsForm
      form={form}
      confirmation={confirmation}
      hint="login/enterNewLoginHint"
      rules={rules}
      onSubmit={submit}
    >
      {isOldPasswordRequired && (
        <InputField
          name={form.fields.currentPassword}
          type="password"
          labelText="user/changePass/oldPassPlaceholder"
          autoComplete="current-password"
          isVk
          autoFocus
          onChangeValue={() => confirmationActions.setValue()}
        />
      )}
      <InputField
        name={form.fields.value}
        labelText="login/enterNewLogin"
        autoComplete="username"
        autoCapitalize="none"
        autoFocus={!isOldPasswordRequired}
        onChangeValue={() => confirmationActions.setValue()}
      />
    </CredentialsForm>
  )
}
