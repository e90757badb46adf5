import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { disabledEmailFieldSelector, EmailField, invalidEmailFieldSelector } from '@/forms/fields/EmailField'
import { BoundForm } from '@/forms/state/BoundForm'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { useForm } from '@/forms/state/useForm'
import { validateOneField } from '@/forms/validation/validate'
import { email, required } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { localize, type TextLike } from '@/i18n/localize'
import { email as emailLetters } from '@/i18n/masks/letters'
import { Button } from '@/ui/button/Button'

interface SendEmailFormProps {
  /** Gets the address; whoever shows the form sends the document. */
  readonly onSend: (email: string) => void
  readonly title?: TextLike
  readonly placeholder?: TextKey
  readonly buttonText?: TextLike
}

const selectUser = selectData(dataIds.USER)

function Fields({
  address,
  placeholder,
  buttonText = 'common/send',
}: Omit<SendEmailFormProps, 'onSend'> & { address: string }) {
  const isFixed = useSelector(disabledEmailFieldSelector)
  const isMissing = useSelector((state: RootState) => invalidEmailFieldSelector(state, address))
  const isMasked = useSelector(maskingFieldsSelector).email
  const { valid, submitting } = useForm()
  return (
    <>
      <EmailField
        name="email"
        labelText="user/email"
        placeholderText={isMissing ? 'user/noData' : placeholder}
        required
        maxLength={100}
        disabled={isFixed}
        sensitiveData={isMasked}
        normalizer={emailLetters}
        validate={value => validateOneField([{ handler: required }, { handler: email, initialValue: address }], value)}
        showEmailInfo={isMissing}
      />
      <Button type="submit" classDisabled={!valid} disabled={submitting || isMissing}>
        {localize.textPropsPrepare(buttonText)}
      </Button>
    </>
  )
}

/** Asks where a document is to be sent; the customer's own address stands there already. */
export function SendEmailForm({ onSend, title, ...texts }: SendEmailFormProps) {
  const address = useSelector(selectUser)?.addInfo?.email ?? ''
  return (
    <BoundForm
      name="SendEmailForm"
      className="ryx-form"
      initialValues={{ email: address }}
      onSubmit={values => onSend(String(values.email))}
    >
      {title && <h3>{localize.textPropsPrepare(title)}</h3>}
      <Fields {...texts} address={address} />
    </BoundForm>
  )
}
