/*
 * Shows the buttons that create, update and delete a template, each only if the bank's matching
 * service flag is on and the page is in a fitting state. The work itself is done by the template
 * flows. Creating reads the new name from the page's entry, while updating depends on the name in
 * the form.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { getStringValue } from '@/core/utils/values'
import { useFormPlace } from '@/forms/state/formPlace'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { typesThatAre } from '@/ui/data/dataReadiness'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import type { PaymentPage } from '../page/paymentPage'
import { usePaymentStart } from '../page/usePaymentStart'
import { paymentPageTypes } from '../paymentPages'
import { isTemplateUnchanged, removeTemplate, saveTemplate, spoiltFields, updateTemplate } from './templateFlows'
import { useTemplateId } from './useTemplateId'

function UpdateButton({ page, templateId }: { readonly page: PaymentPage; readonly templateId: string }) {
  // Follows the form as it is typed in: changing a sum from 100 to 200 enables the button, and
  // typing 100 again disables it.
  const isUnchanged = useSelector(state => isTemplateUnchanged(page, state))
  // Without a list the form lacks the template's products, and saving would remove them from the template.
  const lacksList = useSelector(state => typesThatAre('missing', page.data, state).length > 0)
  const { form } = useFormPlace()
  const update = () => {
    // Only wrong values that would replace saved ones stop the update and show their errors. An
    // emptied account does so, but an emptied sum doesn't, as a template may do without one.
    const spoilt = spoiltFields(page)
    if (spoilt.length > 0) form.showErrors(spoilt)
    else void updateTemplate(page, templateId)
  }
  return (
    <Button classModifiers="second" disabled={isUnchanged || lacksList} onClick={update}>
      <Text k="templates/update" />
    </Button>
  )
}

/** Saves, changes and deletes the template of a payment page, each where the bank allows it. */
export function TemplateButtons({ page }: { readonly page: PaymentPage }) {
  const { type } = usePaymentStart()
  const templateId = useTemplateId(page)
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  // The create button is left out on a narrow page, where the sheet with the name covers the
  // page's buttons and has its own.
  const isNarrow = useIsNarrow()
  // A name of spaces alone counts as none.
  const isNewNamed = useSelector(state => selectPaymentEntry(state, page.id).saveTemplateName.trim() !== '')
  const isNamed = useSelector(state => getStringValue(page.form.values(state).templateName) !== '')
  // Updating needs a page that can build template data, and deleting needs one that was opened
  // from a template, not merely one with a template id.
  return (
    <>
      {!isNarrow && services.templateCreateService && isNewNamed && (
        <Button classModifiers="second" onClick={() => saveTemplate(page)}>
          <Text k="templates/create" />
        </Button>
      )}
      {services.templateEditService && page.getTemplateData && templateId && isNamed && (
        <UpdateButton page={page} templateId={templateId} />
      )}
      {services.templateDeleteService && templateId && type === paymentPageTypes.TEMPLATE && (
        <Button classModifiers="third" onClick={() => removeTemplate(page, templateId)}>
          <Text k="templates/delete" />
        </Button>
      )}
    </>
  )
}
