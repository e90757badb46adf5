/*
 * Shows the form for a new login, which also asks for the current password. The fields and the
 * submit handler share one declared form, so a password refused by the bank can be marked at its
 * field.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { SettingsForm } from '../access/SettingsForm'
import { CurrentPasswordField, LoginFields } from './CredentialFields'
import { changeLogin, changeLoginForm as form } from './changeCredentials'

export function ChangeLoginPage() {
  // This value fills the disabled field and is also what `loginCheck` compares the new login with.
  const currentLogin = useSelector(state => selectData(dataIds.USER)(state).login ?? '')
  return (
    <SettingsForm form={form} initialValues={{ currentLogin }} button="user/changeLogin" onSubmit={changeLogin}>
      <LoginFields form={form} />
      <CurrentPasswordField
        form={form}
        name={form.fields.currentPassword}
        labelText="user/currentPassword"
        placeholderText="user/currentPasswordPlaceholder"
      />
    </SettingsForm>
  )
}
