/*
 * Gives the login and password steps their common frame: title, hint, the step's own fields, the
 * message of the response and a button. On submit it passes the typed values to the step's
 * `onSubmit` and turns a failure of that promise into a message for the customer, so a step needs
 * no error handling of its own.
 */
import type { ReactNode } from 'react'
import { serverUnavailableText } from '@/core/api/serverUnavailable'
import { BoundForm } from '@/forms/state/BoundForm'
import type { Form } from '@/forms/state/declareForm'
import type { FormSettings } from '@/forms/state/liveForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import type { Confirmation } from '../confirmationSlice'
import { StepMessage } from '../dialog/StepMessage'
import { asFailure, tellFailure } from '../flow/failure'

interface CredentialsFormProps<Values extends object> extends Pick<FormSettings, 'rules'> {
  readonly form: Form<Values>
  readonly confirmation: Confirmation
  readonly hint: TextKey
  /**
   * Has to report failures by rejecting: an error thrown before the promise is returned would
   * bypass the `catch` in `submit`. The values are partial, so a step must supply defaults for
   * missing ones.
   */
  readonly onSubmit: (values: Partial<Values>) => Promise<void>
  readonly children: ReactNode
}

/** A step of the sign-in in which the customer chooses a new login or password. */
export function CredentialsForm<Values extends object>({
  form,
  confirmation,
  hint,
  rules,
  onSubmit,
  children,
}: CredentialsFormProps<Values>) {
  // `operationInProgress` makes the button busy while a step is being sent.
  const { params, response, operationInProgress } = confirmation
  /** Only proofs of the passwords are sent. Making them needs the bank's server: if that fails, nothing is sent. */
  const submit = (values: Partial<Values>) =>
    onSubmit(values).catch(failure => void tellFailure(asFailure(failure), { otherwise: serverUnavailableText() }))
  return (
    <BoundForm form={form} className="ryx-form" rules={rules} onSubmit={submit}>
      <ModalTitle>{params?.title}</ModalTitle>
      <p className="ryx-step-hint">
        <Text k={hint} />
      </p>
      {children}
      <StepMessage response={response} />
      <ModalButtons>
        <SubmitButton isBusy={operationInProgress}>
          <Text k="common/next" />
        </SubmitButton>
      </ModalButtons>
    </BoundForm>
  )
}
