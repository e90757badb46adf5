/*
 * Reads the mobile access flag from the customer's record and offers it as a form with one switch.
 * The stored flag is both the starting value and the value that mustDiffer refuses, so a submit
 * with nothing changed stops at validation. A changed value goes to changeMobileAccess.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { SwitchField } from '@/forms/fields/SwitchField'
import { changeMobileAccess, accessControlForm as form } from './accessRequests'
import { mustDiffer } from './mustDiffer'
import { SettingsForm } from './SettingsForm'

/** Blocks the customer's access from the mobile app, or unblocks it. */
export function AccessControlPage() {
  // A missing flag counts as not blocked, so the switch and mustDiffer get a definite boolean.
  const isBlocked = useSelector(state => selectData(dataIds.USER)(state).mobileAccessBlocked === true)
  return (
    <SettingsForm
      form={form}
      initialValues={{ mobileAccessBlocked: isBlocked }}
      button="user/confirm"
      onSubmit={({ mobileAccessBlocked = false }) => changeMobileAccess(mobileAccessBlocked)}
    >
      <div className="ryx-security">
        <SwitchField
          switch
          name={form.fields.mobileAccessBlocked}
          labelText="user/blockMobileAccess"
          validate={mustDiffer(isBlocked)}
        />
      </div>
    </SettingsForm>
  )
}
