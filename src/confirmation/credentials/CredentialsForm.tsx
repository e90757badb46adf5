import type { ReactNode } from 'react'
import { serverUnavailableText } from '@/core/api/serverUnavailable'
import { BoundForm } from '@/forms/state/BoundForm'
import type { FormValues } from '@/forms/state/formSlice'
import type { FormSettings } from '@/forms/state/liveForm'
import { useForm } from '@/forms/state/useForm'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import type { Confirmation } from '../confirmationSlice'
import { StepMessage } from '../dialog/StepMessage'
import { asFailure, tellFailure } from '../flow/failure'

interface CredentialsFormProps extends Pick<FormSettings, 'rules'> {
  readonly name: string
  readonly confirmation: Confirmation
  readonly hint: TextKey
  readonly onSubmit: (values: FormValues) => Promise<void>
  readonly children: ReactNode
}

/** A step of the sign-in in which the customer chooses a new login or password. */
export function CredentialsForm({ name, confirmation, hint, rules, onSubmit, children }: CredentialsFormProps) {
  const { params, response, operationInProgress } = confirmation
  const { valid, submitting } = useForm(name)
  /** The passwords are only proven, and without the bank they can't be: then nothing is sent. */
  const submit = (values: FormValues) =>
    onSubmit(values).catch(failure => void tellFailure(asFailure(failure), { otherwise: serverUnavailableText() }))
  return (
    <BoundForm name={name} className="ryx-form" rules={rules} onSubmit={submit}>
      <ModalTitle>{params?.title}</ModalTitle>
      <p className="ryx-step-hint">
        <Text k={hint} />
      </p>
      {children}
      <StepMessage response={response} />
      <ModalButtons>
        <Button type="submit" classDisabled={!valid} disabled={submitting || operationInProgress}>
          <Text k="common/next" />
        </Button>
      </ModalButtons>
    </BoundForm>
  )
}
