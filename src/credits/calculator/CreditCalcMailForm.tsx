/*
 * Offers to send a finished calculation to an e-mail address. The form starts with the address
 * from the customer's data, and on submit hands the result and the address to
 * sendCalculationByMail. Two selectors decide whether the address can be edited and whether it is
 * treated as sensitive.
 */
import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { disabledEmailFieldSelector, EmailField } from '@/forms/fields/EmailField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { maskingFieldsSelector } from '@/forms/state/maskingFields'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { email, required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { sendCalculationByMail } from './calculation'
import type { CreditCalcResult } from './creditCalcSlice'

const mailForm = declareForm<{ readonly mailSwitcher: boolean; readonly mail: string }>('CreditCalcSendToMailForm', {
  keeps: 'visit',
})

/** Sends one calculation by e-mail. Several may be on the screen, so each has a form record of its own. */
export function CreditCalcMailForm({ result }: { readonly result: CreditCalcResult }) {
  // Only the name differs, so product 401 gets CreditCalcSendToMailForm.401 while the field names
  // stay those of mailForm. The memo keeps the object the same until the product changes.
  const form = useMemo(() => ({ ...mailForm, name: `${mailForm.name}.${result.productId}` }), [result.productId])
  const address = useSelector(selectData(dataIds.USER)).addInfo?.email ?? ''
  const isFixed = useSelector(disabledEmailFieldSelector)
  const isMasked = useSelector(maskingFieldsSelector).email
  // The address can't be edited and there is none, so nothing could be sent: the button is locked
  // and the placeholder says that there is no data.
  const isMissing = isFixed && !address
  // While the switch is off or the address is empty, submitting sends nothing.
  return (
    <BoundForm
      form={form}
      className="ryx-form"
      initialValues={{ mail: address }}
      onSubmit={({ mail, mailSwitcher }) => mailSwitcher && mail && sendCalculationByMail(result, mail)}
    >
      <SwitchField name={form.fields.mailSwitcher} labelText="credits/calc/sendToEmail" switch>
        <div className="ryx-form">
          <EmailField
            name={form.fields.mail}
            labelText="user/email"
            placeholderText={isMissing ? 'user/noData' : 'credits/calc/typeEmail'}
            maxLength={255}
            disabled={isFixed}
            sensitiveData={isMasked}
            showEmailInfo={isMissing}
            validate={check({ handler: required }, { handler: email, initialValue: address })}
            required
          />
          <SubmitButton classModifiers="second" disabled={isMissing}>
            <Text k="common/submit" />
          </SubmitButton>
        </div>
      </SwitchField>
    </BoundForm>
  )
}
