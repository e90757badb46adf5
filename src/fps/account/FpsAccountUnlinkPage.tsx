/*
 * Shows a form without input fields: a logo, a note and a submit button. Submitting calls the
 * unlink action, which builds its request by itself, so the form only serves to start the
 * confirmation.
 */
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text, useTranslator } from '@/i18n/localize'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { Page } from '@/ui/page/Page'
import { fpsAccountActions, selectDefaultBankTexts } from './fpsAccountActions'

const form = declareForm('fpsAccountUnlinkForm')

export function FpsAccountUnlinkPage() {
  // The note comes from the bank's configuration and may be missing. The paragraph is then left
  // out.
  const note = useSelector(selectDefaultBankTexts)?.deleteFormText
  const translate = useTranslator()
  return (
    <BoundForm
      form={form}
      id="fpsAccountUnlinkFormRequest"
      className="ryx-page"
      onSubmit={fpsAccountActions.unlinkConfirmation}
    >
      <Page
        title={translate('fps/page/unlink/title')}
        footer={
          <SubmitButton>
            <Text k="fps/deleteAccount" />
          </SubmitButton>
        }
      >
        <SbpLogo />
        {note && <p>{note}</p>}
      </Page>
    </BoundForm>
  )
}
