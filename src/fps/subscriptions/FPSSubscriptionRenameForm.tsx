/*
 * Renames a subscription in a modal window. The form starts with the subscription named in the
 * modal's data, and the picker can switch it to another. Both fields are always filled together
 * from the loaded list, and the submitted values go straight to the rename action, which closes
 * the window on success.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { fpsSubscriptionActions } from './fpsSubscriptionActions'
import { nameCheck } from './nameCheck'
import { SubscriptionPicker } from './subscriptionFields'
import type { SubscriptionValues } from './subscriptionRecords'

const form = declareForm<SubscriptionValues>('FPSSubscriptionRenameForm')
/**
 * Called without a config, so the limits that the consent page takes from the configs aren't
 * passed here.
 */
const checkName = nameCheck()

/**
 * Reads the list at the moment of the call and doesn't follow later changes. A missing or unknown
 * id gives two empty strings, which is how clearing the picker also empties the name.
 */
function valuesOf(id: unknown) {
  const record = selectData(dataIds.FPS_SUBSCRIPTIONS)(getState()).find(one => one.id === id)
  return { subscriptionId: record?.id ?? '', subscriptionName: record?.subscriptionName ?? '' }
}

export function FPSSubscriptionRenameForm() {
  // Computed once, so a reload of the list while the customer is typing doesn't change the values
  // the form started with.
  const [initialValues] = useState(() => valuesOf(getState().modal.data?.id))
  const { changeAll } = useForm(form)
  // Replaces the id and the name in one step, so a name typed for one subscription can't be sent
  // with the id of another.
  const follow = (id?: unknown) => changeAll(valuesOf(id))
  return (
    <BoundForm
      form={form}
      className="ryx-form"
      data-form-id="fps-subscriptions-rename"
      initialValues={initialValues}
      onSubmit={fpsSubscriptionActions.rename}
    >
      <ModalTitle>
        <Text k="fps/subscription/title" />
      </ModalTitle>
      <SubscriptionPicker onPick={follow} onClear={() => follow()} />
      <InputField
        name={form.fields.subscriptionName}
        labelText="fps/subscription/title/rename"
        placeholderText="fps/subscription/placeholder/rename"
        validate={checkName}
        required
      />
      <SbpLogo />
      <ModalButtons>
        <SubmitButton>
          <Text k="common/save" />
        </SubmitButton>
      </ModalButtons>
    </BoundForm>
  )
}
