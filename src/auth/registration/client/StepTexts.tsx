/*
 * Supplies the texts of the client's wizard: the heading above each step after the questionnaire,
 * and the body of the final step. StepHead chooses between failure, messages and a confirmation by
 * the current step and hands the whole registration state to the chosen part. SuccessBody then
 * tells how to sign in and, if a key set was created, lists its data. The login and the delivery
 * type are read from the form and the rest from the registration state, so the form must keep its
 * values until the window closes.
 */
import { ConfirmationDocumentView } from '@/confirmation/document/ConfirmationDocumentView'
import { useSelector } from '@/core/store/hooks'
import { NewSessionKeys } from '@/documents/fields/NewSessionKeys'
import { date } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { layOutPhone } from '@/i18n/masks/phones'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { recoveryConfig, selfRegistrationConfig } from '../../enrolment/enrolmentConfigs'
import { turnToRecovery } from '../RegistrationResultNotice'
import { clientForm, type Registration, registrationSteps, type SignType, shownMessages } from '../registrationSlice'
import { SignInNote } from '../SignInNote'
import { isSentBySms, nationalDigits } from './wizard'

const { CREDENTIAL, CREATE_SIGN, SUCCESS_REGISTRATION, ERROR_REGISTRATION } = registrationSteps

/**
 * The type demands a text for every sign type, so a new one fails to compile until it gets an
 * entry here.
 */
const signOffers: Readonly<Record<SignType, TextKey>> = {
  SCRATCHORSMS: 'registration/registerSignMethod',
  SMSBYCLIENT: 'registration/registerSmsSignMethod',
  SMSOPTION: 'registration/registerSmsSignMethod',
  SCRATCHCARDEARLY: 'registration/attachKeySignMethod',
  SCRATCHCARDNEW: 'registration/registerKeySignMethod',
  SCRATCHCARDSELECT: 'registration/registerKeySignMethod',
}

function Messages(registration: Registration) {
  // After success the messages are information and get no error style; on any other step they are
  // shown as errors.
  const isObjection = registration.step !== SUCCESS_REGISTRATION
  return shownMessages(registration).map(message => (
    <p key={message} className={isObjection ? 'ryx-enrolment__error' : undefined}>
      {message}
    </p>
  ))
}

function Failure(registration: Registration) {
  const { error, prevStep, passRecovery } = registration
  const { recoveryPasswordAvailable } = useSelector(recoveryConfig)
  // An error, or a reply without messages to show, gets a general text. The step before the
  // failure decides which one, since by now the current step is the error step itself.
  if (error || shownMessages(registration).length === 0)
    return (
      <p className="ryx-enrolment__error">
        <Text k={prevStep === CREATE_SIGN ? 'registration/errorCreateSign' : 'registration/errorCredentials'} />
      </p>
    )
  // The link to password recovery replaces the bank's messages, and only when recovery is
  // available and the bank has marked the case with haveClientError.
  if (!recoveryPasswordAvailable || passRecovery !== 'haveClientError') return <Messages {...registration} />
  return (
    <p className="ryx-enrolment__error">
      <Text k="registration/passwordRecovery1" />
      <StyledLink onClick={turnToRecovery}>
        <Text k="registration/passwordRecovery2" />
      </StyledLink>
      <Text k="registration/passwordRecovery3" />
    </p>
  )
}

/**
 * Covers the four combinations of the two flags. With neither set there is no note, because the
 * customer has typed both credentials.
 */
function smsNoteOf({ sendLoginBySms, sendPasswordBySms }: ReturnType<typeof selfRegistrationConfig>) {
  if (!sendLoginBySms) return sendPasswordBySms ? 'registration/sendPasswordBySmsMessage' : undefined
  return sendPasswordBySms ? 'registration/sendLoginAndPasswordBySmsMessage' : 'registration/sendLoginBySmsMessage'
}

/**
 * Heads the signing step and the success step. A prompt from the store comes before the standard
 * text, and the offer to set up signing is added only while the signing step is open.
 */
function Registered(registration: Registration) {
  const { step, prompt, smsPhone = '', signType } = registration
  // When the login goes out by SMS the form may hold none, and then the text without a name is
  // used.
  const username = useSelector(state => clientForm.values(state).username ?? '')
  const smsNote = smsNoteOf(useSelector(selfRegistrationConfig))
  return (
    <>
      <p>
        {prompt ||
          (username ? localize.xml('registration/registrationComplete', username) : localize('registration/completed'))}
      </p>
      {smsNote && <Text k={smsNote} args={[layOutPhone(nationalDigits(smsPhone))]} />}
      <Messages {...registration} />
      {step === CREATE_SIGN && signType && <Text k={signOffers[signType]} />}
    </>
  )
}

/** The texts above the steps that follow the questionnaire. */
export function StepHead() {
  const registration = useSelector(state => state.registration)
  const { step } = registration
  // The choice is rendered as a component, not called as a function, because Failure and
  // Registered use hooks and the step may change between renders.
  const Head = step === ERROR_REGISTRATION ? Failure : step === CREDENTIAL ? Messages : Registered
  return (
    <div className="ryx-enrolment__text" role="status">
      <Head {...registration} />
    </div>
  )
}

function KeySet({ id, dateCreate, password, keys }: NonNullable<Registration['newCard']>) {
  // Relies on the delivery type still being in the form; SignFields or enterSigning has put it
  // there.
  const isOnScreen = useSelector(state => clientForm.values(state).deliveryType === 'screen')
  const delivery = isOnScreen ? localize('user/sessionKeys/deliveryCardToScreen') : 'E-MAIL'
  // The password and the keys are listed only for delivery to the screen, and only if the reply
  // holds both. Otherwise the list ends with the date.
  const items = [
    { header: localize('user/sessionKeys/deliveryType'), info: delivery },
    { header: localize('user/sessionKeys/newCardId'), info: id },
    { header: localize('user/sessionKeys/newCardDate'), info: date(dateCreate) },
    ...(isOnScreen && password && keys
      ? [
          { header: localize('user/sessionKeys/newCardPassword'), info: password },
          {
            header: localize('user/sessionKeys/newCardKeys'),
            info: <NewSessionKeys cardId={id} password={password} keys={keys} />,
          },
        ]
      : []),
  ]
  // The warning that the keys are shown once depends on the keys alone, not on the delivery type.
  return (
    <>
      {keys && (
        <p className="ryx-enrolment__keep" role="alert">
          <Text k="registration/keysAreShownOnce" />
        </p>
      )}
      <ConfirmationDocumentView items={items} params={{}} title={localize('registration/keySetData')} />
    </>
  )
}

export function SuccessBody() {
  const newCard = useSelector(({ registration }) => registration.newCard)
  // Credentials sent by SMS leave nothing to sign in with here, so the customer is told to log in.
  // Otherwise a new key set rules out the automatic sign-in, just as in goOn.
  const isBySms = isSentBySms(useSelector(selfRegistrationConfig))
  return (
    <>
      <div className="ryx-enrolment__text">
        {isBySms ? <Text k="registration/successLoginNeedAuth" /> : <SignInNote isAutomatic={!newCard} />}
      </div>
      {newCard && <KeySet {...newCard} />}
    </>
  )
}
