/*
 * Offers the stored sign-in setting as a choice between two radio buttons. The stored value is
 * preselected and refused by mustDiffer, so the customer has to pick the other one before
 * changeTwoPhaseAuth is called.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { localize } from '@/i18n/localize'
import { changeTwoPhaseAuth, twoPhaseForm as form } from './accessRequests'
import { mustDiffer } from './mustDiffer'
import { SettingsForm } from './SettingsForm'

/**
 * The codes are booleans, not strings, because mustDiffer compares with ===. The code also ends
 * the label's key: true gives user/twoPhaseAuthorization/true.
 */
const choices = [true, false].map(code => ({ code, label: localize(`user/twoPhaseAuthorization/${code}`) }))

/** Switches the confirmation code at each sign-in on or off. */
export function TwoPhaseAuthorizationPage() {
  const isOn = useSelector(state => selectData(dataIds.USER)(state).twoPhaseAuth === true)
  return (
    <SettingsForm
      form={form}
      initialValues={{ status: isOn }}
      button="common/change"
      onSubmit={({ status = false }) => changeTwoPhaseAuth(status)}
    >
      <RadioGroup
        name={form.fields.status}
        labelText="user/twoPhaseAuthorization/type"
        items={choices}
        validate={mustDiffer(isOn)}
      />
    </SettingsForm>
  )
}
