/*
 * Asks for a typed code and sends it with the confirmation's token to
 * `confirmSteps.confirmValidate`. The form gets the rules and the submit handler, and
 * `promptLines` picks the notes under the field by the kind of code. A token on the phone is
 * handed over to `KeyVaneActivationStep` before anything is drawn here.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text } from '@/i18n/localize'
import { CodeField } from '../code/CodeField'
import { confirmationActions } from '../confirmationSlice'
import { confirmSteps } from '../flow/confirmSteps'
import { keyVaneToken } from '../keyVane/keyVaneToken'
import { confirmationValidateForm as form } from '../stepForms'
import { codeRules } from '../stepRules'
import { KeyVaneActivationStep } from './KeyVaneActivationStep'
import { promptLines } from './promptLines'
import { StepFrame, type StepProps } from './StepFrame'
import { StepNotes } from './StepNotes'

/**
 * Built once and with no length, so the rule refuses an empty code but doesn't check how long a
 * code is.
 */
const rules = codeRules()

/** Says where to look for the code. Before the sign-in the customer's address is not known. */
function MailedNote() {
  const email = useSelector(selectData(dataIds.USER)).addInfo?.email
  return <p>{email ? <Text k="confirmations/codeMailedTo" args={[email]} /> : <Text k="confirmations/codeMailed" />}</p>
}

/** A code that the bank has not sent to the phone: the token's key, a session key or any other. */
export function CodeConfirmStep({ confirmation, onCloseModal }: StepProps & { readonly onCloseModal: () => void }) {
  const { params = {}, response = {}, operationInProgress } = confirmation
  const isNarrow = useIsNarrow()
  // A native token goes there on a narrow screen, and at sign-in whatever the width. The return
  // has to stay below the hook, which must run on each render.
  if (keyVaneToken.isNativeKeyVane(response.type) && (isNarrow || params.type === 'login')) {
    return <KeyVaneActivationStep confirmation={confirmation} onCloseModal={onCloseModal} />
  }

  const confirmToken = response.confirm?.confirmToken
  const confirm = ({ value = '' }) => confirmSteps.confirmValidate({ confirmToken, value }, params)
  return (
    <BoundForm form={form} rules={rules} onSubmit={confirm}>
      <StepFrame
        confirmation={confirmation}
        buttons={
          <SubmitButton isBusy={operationInProgress}>
            <Text k="common/next" />
          </SubmitButton>
        }
      >
        <CodeField name={form.fields.value} confirmation={confirmation} onTyped={confirmationActions.setValue} />
        <StepNotes response={response} lines={promptLines(response, params)}>
          {response.type === 'email' && <MailedNote />}
        </StepNotes>
      </StepFrame>
    </BoundForm>
  )
}
