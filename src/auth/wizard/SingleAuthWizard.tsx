/*
 * Renders the wizard that replaces a customer's credentials, one step at a time. The step in the
 * singleAuth state picks the title and the fields, while a single form keeps the values across all
 * steps. Submitting calls goForward, which moves the step on or sends everything; the Back button
 * and the step-back handler both call goBack.
 */
import { useEffect, useRef } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { useKeyboardEnter } from '@/forms/state/useKeyboardEnter'
import { Text } from '@/i18n/localize'
import { useStepBack } from '@/navigation/stepBack'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { LoginFields, PasswordFields, PinFields } from '../credentials/CredentialFields'
import { singleAuthForm as form } from './singleAuthSlice'
import { goBack, goForward } from './wizardSteps'
import './SingleAuthWizard.css'

/**
 * One entry for each step with a screen. The sensor has none, as it is only asked about in a
 * popup.
 */
const fields = {
  password: <PasswordFields form={form} />,
  login: <LoginFields form={form} />,
  pin: <PinFields form={form} praises />,
}

/**
 * A component of its own because useForm reads the form around it, so it has to be rendered inside
 * BoundForm.
 */
function StepButtons({ isFirst }: { readonly isFirst: boolean }) {
  // Back is disabled while submitting, so the step does not change under a running goForward.
  const { submitting } = useForm()
  // Enter is off while the confirmation is visible, so that it does not submit the wizard
  // underneath.
  useKeyboardEnter(
    form,
    useSelector(({ confirmation }) => !confirmation.visible),
  )
  return (
    <ModalButtons>
      <SubmitButton>
        <Text k="common/next" />
      </SubmitButton>
      {!isFirst && (
        <Button classModifiers="third" disabled={submitting} onClick={goBack}>
          <Text k="common/back" />
        </Button>
      )}
    </ModalButtons>
  )
}

/** Asks a customer for new credentials when the bank wants the old ones replaced. */
export function SingleAuthWizard() {
  const step = useSelector(({ singleAuth }) => singleAuth.step)
  const currentLogin = useSelector(state => selectData(dataIds.USER)(state).login ?? '')
  const title = useRef<HTMLHeadingElement>(null)
  // The first step has nothing before it, so no handler is given there.
  useStepBack(step === 'password' ? undefined : goBack)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the title gets the focus at each new step
  useEffect(() => title.current?.focus(), [step])
  return (
    <BoundForm form={form} className="ryx-single-auth" initialValues={{ currentLogin }} onSubmit={goForward}>
      <ModalTitle ref={title} tabIndex={-1}>
        <Text k={`singleAuth/header/step/${step}`} />
      </ModalTitle>
      {fields[step]}
      <StepButtons isFirst={step === 'password'} />
    </BoundForm>
  )
}
