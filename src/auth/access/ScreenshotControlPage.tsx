/*
 * Offers the stored screenshot permission as a form with one switch. The stored value is the
 * starting value and also the one that mustDiffer refuses, so only a change reaches
 * changeScreenshotPermission. That function sends it and then applies the bank's value on the
 * phone.
 */
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { SwitchField } from '@/forms/fields/SwitchField'
import { RequireData } from '@/ui/data/RequireData'
import { changeScreenshotPermission, screenshotForm as form } from './accessRequests'
import { mustDiffer } from './mustDiffer'
import { SettingsForm } from './SettingsForm'
import { allowsScreenshots } from './screenshotPermission'

/** Allows or forbids screenshots of the app. */
export function ScreenshotControlPage() {
  // This is read outside RequireData, so it can turn from false to true when the permissions
  // arrive. The form follows through the enableReinitialize of SettingsForm.
  const isAllowed = useSelector(allowsScreenshots)
  return (
    <RequireData optional={[dataIds.PERMISSIONS]}>
      <SettingsForm
        form={form}
        initialValues={{ screenshotPermission: isAllowed }}
        button="user/confirm"
        onSubmit={({ screenshotPermission = false }) => changeScreenshotPermission(screenshotPermission)}
      >
        <div className="ryx-security">
          <SwitchField
            switch
            name={form.fields.screenshotPermission}
            labelText="user/screenshotPermission"
            validate={mustDiffer(isAllowed)}
          />
        </div>
      </SettingsForm>
    </RequireData>
  )
}
