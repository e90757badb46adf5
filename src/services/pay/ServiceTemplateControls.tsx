/*
 * Shows the controls that save a payment form as a template, or update and delete the template it
 * belongs to. Both components take the template's state from `servicePayment` and the customer's
 * rights from the user services. They meet in `newTemplateName`: what is typed in
 * `NewServiceTemplate` brings up the create button in `ServiceTemplateButtons`.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { SaveAsTemplate } from '@/payments/templates/SaveAsTemplate'
import { Button } from '@/ui/button/Button'
import { servicePaymentActions } from '../form/servicePaymentSlice'
import { deleteTemplate, newTemplate, updateTemplate } from './serviceTemplates'

/** Offers to save the form as a template, unless it already belongs to one. */
export function NewServiceTemplate() {
  const name = useSelector(({ servicePayment }) => servicePayment.newTemplateName)
  const isOffered = useSelector(({ servicePayment }) => !servicePayment.templateName)
  const { templateCreateService } = useSelector(selectData(dataIds.USER_SERVICES))
  if (!isOffered || !templateCreateService) return null
  return (
    <SaveAsTemplate
      value={name}
      onChange={servicePaymentActions.setNewTemplateName}
      onFrequent={servicePaymentActions.setFrequent}
      onSave={newTemplate}
    />
  )
}

/** `isOpened` means that the page was opened with the template. Otherwise the template was just made here. */
export function ServiceTemplateButtons({ isOpened }: { readonly isOpened: boolean }) {
  // Update and delete are offered only while the form has exactly one step, so they disappear once
  // a second is added. The value may be an empty name instead of false, which React renders as
  // nothing.
  const isChangeable = useSelector(({ servicePayment: form }) => form.templateName && form.stepFields.length === 1)
  // The name is trimmed first, so one made of three spaces brings up no button. A missing name
  // gives false too.
  const isNewNamed = useSelector(({ servicePayment }) => Boolean(servicePayment.newTemplateName?.trim()))
  const { templateEditService, templateDeleteService } = useSelector(selectData(dataIds.USER_SERVICES))
  const isNarrow = useIsNarrow()
  return (
    <>
      {isNewNamed && !isNarrow && (
        <Button classModifiers="second" onClick={newTemplate}>
          <Text k="templates/create" />
        </Button>
      )}
      {isChangeable && templateEditService && (
        <Button classModifiers="second" onClick={updateTemplate}>
          <Text k="templates/update" />
        </Button>
      )}
      {isChangeable && isOpened && templateDeleteService && (
        <Button classModifiers="third" onClick={deleteTemplate}>
          <Text k="templates/delete" />
        </Button>
      )}
    </>
  )
}
