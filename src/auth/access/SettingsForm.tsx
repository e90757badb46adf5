/*
 * Gives the security settings their common frame: a bound form around a page whose footer holds
 * the submit button. The caller's fields become the page's content, and the remaining props go to
 * BoundForm unchanged. The button can also be pressed with Enter.
 */
import { useSelector } from '@/core/store/hooks'
import { BoundForm, type BoundFormProps } from '@/forms/state/BoundForm'
import type { Form } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useKeyboardEnter } from '@/forms/state/useKeyboardEnter'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { Page } from '@/ui/page/Page'
import './access.css'

/**
 * Enter works only while no window and no confirmation is open; otherwise a key meant for them
 * would also submit the form beneath.
 */
function Submit<Values extends object>({ form, text }: { readonly form: Form<Values>; readonly text: TextKey }) {
  useKeyboardEnter(
    form,
    useSelector(({ modal, confirmation }) => !modal.isOpen && !confirmation.visible),
  )
  return (
    <SubmitButton>
      <Text k={text} />
    </SubmitButton>
  )
}

/** A page of the security settings: a few fields, which start with the bank's current values, and one button. */
export function SettingsForm<Values extends object>({
  button,
  children,
  ...form
}: BoundFormProps<Values> & { readonly button: TextKey }) {
  return (
    <BoundForm {...form} className="ryx-page" enableReinitialize>
      <Page footer={<Submit form={form.form} text={button} />}>{children}</Page>
    </BoundForm>
  )
}
