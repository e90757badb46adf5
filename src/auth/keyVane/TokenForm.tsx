/*
 * Gives the token pages a common frame: a bound form around a page, with the title on top and the
 * submit button in the footer. Properties other than title, button and children go straight to
 * BoundForm. PinField adds the mask and the check that PIN inputs share.
 */
import { InputField, type InputFieldProps } from '@/forms/fields/InputField'
import { BoundForm, type BoundFormProps } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { Page } from '@/ui/page/Page'
import { pinChecks } from './tokenPages'

/**
 * The title of BoundForm is left out so that it can be declared again as a text key.
 */
interface TokenFormProps<Values extends object> extends Omit<BoundFormProps<Values>, 'title'> {
  readonly title: TextKey
  readonly button?: TextKey
}

/** A page of the token with a few fields and one button. */
export function TokenForm<Values extends object>({
  title,
  button = 'common/next',
  children,
  ...form
}: TokenFormProps<Values>) {
  const translate = useTranslator()
  return (
    <BoundForm {...form} className="ryx-page" autoComplete="off">
      <Page
        title={translate(title)}
        footer={
          <SubmitButton>
            <Text k={button} />
          </SubmitButton>
        }
      >
        {children}
      </Page>
    </BoundForm>
  )
}

/**
 * The props come last, so a page can replace the default check, as the confirmation fields do with
 * pinChecks.repeated.
 */
export const PinField = (props: InputFieldProps) => (
  <InputField type="password" digitsOnly mask={maskTemplates.keyVanePin} validate={pinChecks.pin} {...props} />
)
