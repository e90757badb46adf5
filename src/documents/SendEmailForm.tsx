/*
 * Joins a single address field and a submit button into a form whose state is kept by `BoundForm`.
 * Two selectors supply the customer's address and whether the lack of it blocks sending. A
 * submitted value goes to the caller's `onSend`; the form itself sends nothing.
 */
import { useSelector } from '@/core/store/hooks'
import { isOwnEmailMissing, OwnEmailField, ownEmailSelector } from '@/forms/fields/EmailField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { email, required } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'

interface SendEmailFormProps {
  /** Called with the address when the customer submits the form. */
  readonly onSend: (email: string) => void
  /**
   * Without it no heading is rendered.
   */
  readonly title?: TextLike
  readonly placeholder?: TextKey
  readonly buttonText?: TextLike
}

/**
 * Declared once outside the component, so that each render refers to the same form and the same
 * field names.
 */
const form = declareForm<{ readonly email: string }>('SendEmailForm')

/** Asks for the e-mail address to send a document to. The customer's own address is filled in. */
export function SendEmailForm({ onSend, title, placeholder, buttonText = 'common/send' }: SendEmailFormProps) {
  // Used twice below, as the initial value and as the `email` check's `initialValue`. That is how
  // a masked address such as 'a***a@mail' passes unchanged, while a typed one has to be valid.
  const address = useSelector(ownEmailSelector)
  const isMissing = useSelector(isOwnEmailMissing)
  return (
    <BoundForm
      form={form}
      className="ryx-form"
      initialValues={{ email: address }}
      onSubmit={values => onSend(values.email ?? '')}
    >
      {title && <h3>{localize.textPropsPrepare(title)}</h3>}
      <OwnEmailField
        name={form.fields.email}
        labelText="user/email"
        placeholderText={placeholder}
        required
        maxLength={100}
        validate={check({ handler: required }, { handler: email, initialValue: address })}
      />
      <SubmitButton disabled={isMissing}>{localize.textPropsPrepare(buttonText)}</SubmitButton>
    </BoundForm>
  )
}
