/*
 * Shows the form for a new password, typed twice, and sends only proofs made from it, with the
 * token of the current response. The response's policy feeds the rules and also decides, with
 * `isOldPasswordRequired`, whether the current password is typed, taken from the confirmation
 * state or left out. Typing in a field removes the messages about the last try; the repeated
 * password is also put into the state.
 */
import { useMemo } from 'react'
import { getSRPAuthData } from '@/core/srp/authData'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { PasswordOwner } from '@/forms/fields/PasswordOwner'
import { useKeyboardEnter } from '@/forms/state/useKeyboardEnter'
import { virtualKeyboardActions } from '@/ui/keyboard/virtualKeyboardSlice'
import { type Confirmation, confirmationActions } from '../confirmationSlice'
import { confirmSteps } from '../flow/confirmSteps'
import { confirmationPasswordForm as form } from '../stepForms'
import { CredentialsForm } from './CredentialsForm'
import { newPasswordFormRules } from './newPasswordRules'

/**
 * The props are spread last, so a field can replace the default `autoComplete`, as the one for the
 * current password does.
 */
const PasswordField = (
  props: Pick<InputFieldProps, 'name' | 'labelText' | 'onChangeValue' | 'autoComplete' | 'autoFocus'>,
) => <InputField type="password" autoComplete="new-password" isVk {...props} />

/** The bank requires a new password before the customer is signed in. */
export function ConfirmPasswordStep({ confirmation }: { readonly confirmation: Confirmation }) {
  const { params, response = {}, login, oldPassword } = confirmation
  const { isOldPasswordRequired = false, userProfileInfo: policy } = response
  // Only an explicit `false` leaves the current password out; a missing policy or flag counts as
  // required.
  const takesCurrent = policy?.oldPasswordRequired !== false
  // Both conditions must hold. With `isOldPasswordRequired` true but the policy's flag `false`, no
  // field is shown and the proofs get no current password.
  const asksForCurrent = isOldPasswordRequired && takesCurrent
  const rules = useMemo(() => newPasswordFormRules(policy, asksForCurrent), [policy, asksForCurrent])
  // The customer may have changed their login in the step before.
  const ownLogin = response.login || login || ''
  useKeyboardEnter(form)
  useMountEffect(() => virtualKeyboardActions.setActive(false))

  const submit = async ({ oldPassword: typed = '', password = '' }) => {
    // The typed value counts only if its field was shown. Otherwise the password kept from the
    // sign-in stands in for it.
    const current = asksForCurrent ? typed : oldPassword
    const proofs = await getSRPAuthData({
      login: ownLogin,
      password: takesCurrent ? current : undefined,
      newPassword: password,
    })
    confirmSteps.confirmPassword({ ...proofs, confirmToken: response.confirm?.confirmToken }, params)
  }

  return (
    <CredentialsForm
      form={form}
      confirmation={confirmation}
      hint="user/changePass/newPasswordHint"
      rules={rules}
      onSubmit={submit}
    >
      <PasswordOwner login={ownLogin} />
      {asksForCurrent && (
        <PasswordField
          name={form.fields.oldPassword}
          labelText="user/changePass/oldPassPlaceholder"
          autoComplete="current-password"
          autoFocus
          onChangeValue={() => confirmationActions.setValue()}
        />
      )}
      <PasswordField
        name={form.fields.password}
        labelText="user/changePass/newPassPlaceholder"
        autoFocus={!asksForCurrent}
        onChangeValue={() => confirmationActions.setValue()}
      />
      <PasswordField
        name={form.fields.repeatPassword}
        labelText="user/changePass/repeatPassword"
        onChangeValue={confirmationActions.setRepeatPassword}
      />
    </CredentialsForm>
  )
}
