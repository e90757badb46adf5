/*
 * Shows the filter of the activity log in a modal: two period fields, a multiple choice of event
 * types and the buttons. The form's values are checked by `checkPeriod` and, on submit, go through
 * `apply` to the caller's `onApply`, so what is done with the filter is left to the caller.
 */
import { useIsNarrow } from '@/core/store/hooks'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { LabeledField } from '@/forms/dates/LabeledField'
import { checkPeriod } from '@/forms/dates/wholeDays'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { type ActivityFilter, activityFilterForm } from './activityFilter'
import { userActivityActions } from './userActivitySlice'

interface ActivityFilterSheetProps {
  readonly isOpen: boolean
  /**
   * The choices of the picker, which takes each caption from `name` through `itemsMap`.
   */
  readonly types: readonly { readonly id: string; readonly name: string }[]
  readonly onApply: (filter: ActivityFilter) => void
}

const { fields } = activityFilterForm
/**
 * Kept outside the component so that each render passes the same object as the initial values.
 */
const noFilter = { activityType: [] }

export function ActivityFilterSheet({ isOpen, types, onApply }: ActivityFilterSheetProps) {
  const isNarrow = useIsNarrow()
  // The Clear button needs both: it is drawn only while the form is valid and the screen is not
  // narrow.
  const { valid, reset } = useForm(activityFilterForm)
  const apply = (filter: ActivityFilter) => {
    userActivityActions.toggleFilter()
    onApply(filter)
  }
  // The form is mounted with `destroyOnUnmount={false}`, so without the reset the old choices
  // would remain in it.
  const clear = () => {
    reset()
    apply({})
  }
  return (
    <ModalContainer isOpen={isOpen} onRequestClose={event => event && userActivityActions.toggleFilter()}>
      <ModalTitle>
        <Text k="common/filter" />
      </ModalTitle>
      <BoundForm
        form={activityFilterForm}
        className="ryx-form"
        initialValues={noFilter}
        destroyOnUnmount={false}
        validate={checkPeriod}
        onSubmit={apply}
      >
        <div className="ryx-activity__period">
          <LabeledField name={fields.periodFrom} labelText="user/activities/start" validateOnChange />
          <LabeledField name={fields.periodTo} labelText="user/activities/end" />
        </div>
        <LinkPicker name={fields.activityType} items={types} itemsMap={{ title: 'name' }} multipleSelect />
        <ModalButtons>
          <SubmitButton text={<Text k="common/apply" />} />
          {!isNarrow && valid && <Button classModifiers="third" onClick={clear} text={<Text k="common/clear" />} />}
        </ModalButtons>
      </BoundForm>
    </ModalContainer>
  )
}
