import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { disabledEmailFieldSelector, EmailField, invalidEmailFieldSelector } from '@/forms/fields/EmailField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { email, required } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { email as emailLetters } from '@/i18n/masks/letters'

interface SendEmailFormProps {
  /** Gets the address; whoever shows the form sends the document. */
  readonly onSend: (email: string) => void
  readonly title?: TextLike
  readonly placeholder?: TextKey
  readonly buttonText?: TextLike
}

const form = declareForm<{ readonly email: string }>('SendEmailForm')
const selectUser = selectData(dataIds.USER)

function Fields({
  address,
  placeholder,
  buttonText = 'common/send',
}: Omit<SendEmailFormProps, 'onSend'> & { address: string }) {
  const isFixed = useSelector(disabledEmailFieldSelector)
  const isMissing = useSelector(state => invalidEmailFieldSelector(state, address))
  const isMasked = useSelector(maskingFieldsSelector).email
  return (
    <>
      <EmailField
        name={form.fields.email}
        labelText="user/email"
        placeholderText={isMissing ? 'user/noData' : placeholder}
        required
        maxLength={100}
        disabled={isFixed}
        sensitiveData={isMasked}
        normalizer={emailLetters}
        validate={check({ handler: required }, { handler: email, initialValue: address })}
        showEmailInfo={isMissing}
      />
      <SubmitButton disabled={isMissing}>{localize.textPropsPrepare(buttonText)}</SubmitButton>
    </>
  )
}

/** Asks where a document is to be sent; the customer's own address stands there already. */
export function SendEmailForm({ onSend, title, ...texts }: SendEmailFormProps) {
  const address = useSelector(selectUser)?.addInfo?.email ?? ''
  return (
    <BoundForm
      form={form}
      className="ryx-form"
      initialValues={{ email: address }}
      onSubmit={values => onSend(values.email ?? '')}
    >
      {title && <h3>{localize.textPropsPrepare(title)}</h3>}
      <Fields {...texts} address={address} />
    </BoundForm>
  )
}
