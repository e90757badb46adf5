/*
 * Joins the password fields to `changePassword` through one shared form, whose policy-dependent
 * checks run in the fields themselves.
 */
import { SettingsForm } from '../access/SettingsForm'
import { PasswordFields } from './CredentialFields'
import { changePassword, changePasswordForm as form } from './changeCredentials'

export const ChangePasswordPage = () => (
  <SettingsForm form={form} button="common/next" onSubmit={changePassword}>
    <PasswordFields form={form} />
  </SettingsForm>
)
