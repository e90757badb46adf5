/*
 * Draws one of three views for a registration: the code step, the form for a client, or the form
 * for someone who is not a client. The registration type and step in the store decide which one,
 * so the handlers here change the store and the page follows. On mount a type is picked if none is
 * set, and the questionnaire is fetched. A reply from the code step goes through askFurther, which
 * stores it and then moves on to the credentials.
 */
import type { ConfirmationRequest } from '@/confirmation/records'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { localize, Text } from '@/i18n/localize'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { useStartAtTop } from '@/ui/modal/useStartAtTop'
import { CodeStep } from '../enrolment/CodeStep'
import { selfRegistrationConfig } from '../enrolment/enrolmentConfigs'
import { ClientRegistrationForm } from './client/ClientRegistrationForm'
import { enterCredentials } from './client/wizard'
import { completeNotClient, NotClientRegistrationForm } from './NotClientRegistrationForm'
import { registrationActions } from './registrationActions'
import { type RegistrationReply, registrationSlice, registrationSteps } from './registrationSlice'

const params: ConfirmationRequest = { type: 'doc', title: localize('registration/registration'), noCommission: true }

/**
 * Reads the store at the moment of the call, so a late handler sees the current type and not that
 * of the last render.
 */
const typeNow = () => getState().registration.registrationType

/**
 * With no registration type set, a late answer is dropped and changes nothing.
 */
function askFurther(answer: RegistrationReply) {
  if (!typeNow()) return
  if (typeNow() === 'client') registrationActions.startSessionTimer('registration/registrationAborted')
  registrationSlice.setMessage('')
  registrationSlice.setConfirmResponse(answer)
  // Must come before enterCredentials, which reads the stored sign type to decide whether a
  // signing step follows.
  registrationSlice.setSignType(answer)
  enterCredentials()
}

function complete() {
  // Does nothing if the type has been cleared in the meantime.
  if (typeNow() === 'notclient') completeNotClient()
  else if (typeNow()) registrationActions.succeed()
}

/** The window in which a customer, or a person who is not one yet, creates a login. */
export function RegistrationPage({ onCancel }: { readonly onCancel: () => void }) {
  const type = useSelector(({ registration }) => registration.registrationType)
  const step = useSelector(({ registration }) => registration.step)
  const title = useStartAtTop<HTMLHeadingElement>(step)

  useMountEffect(() => {
    // After a remote identification the type is already chosen.
    if (!typeNow() && selfRegistrationConfig().selfRegistrationAvailable)
      registrationActions.changeRegistrationType('client')
    registrationActions.fetchQuestionnaire()
  })

  if (step === registrationSteps.CONFIRMATION) {
    return (
      <CodeStep
        params={params}
        onNextAttempt={registrationSlice.setPrompt}
        onConfirm={askFurther}
        onComplete={complete}
        onAttemptsEnded={() => registrationActions.fail('registration/codeCheckError')}
        onCancel={onCancel}
      />
    )
  }
  return (
    <>
      <ModalTitle ref={title}>
        <Text k="registration/registration" />
      </ModalTitle>
      {type === 'client' && <ClientRegistrationForm />}
      {type === 'notclient' && <NotClientRegistrationForm />}
    </>
  )
}
