/*
 * Registers a login for somebody who isn't a client yet. The form's values are saved to the
 * registration state and sent to the bank, whose reply leads to success, to a code or to a
 * message. The page drawn follows from that state: the result, a notice with a way back, or the
 * questionnaire with the login and password fields. After a success the new customer is signed in
 * with the values just entered.
 */
import { captchaPlacements } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { InputField } from '@/forms/fields/InputField'
import { DynamicFieldsList } from '@/forms/requisites/DynamicFieldsList'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { asText } from '@/forms/state/useField'
import { useKeyboardEnter } from '@/forms/state/useKeyboardEnter'
import { check } from '@/forms/validation/check'
import { getDateApiDMY } from '@/i18n/dates/forServer'
import { localize, Text } from '@/i18n/localize'
import { unmaskPhoneNumber } from '@/i18n/masks/phones'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { captchaSubmitWrapper } from '../captcha/captchaSubmitWrapper'
import { allowedCharsRule } from '../credentials/credentialRules'
import { notClientConfig } from '../enrolment/enrolmentConfigs'
import { loginLengthTip, NewPasswordFields, newLoginCheck } from './newCredentials'
import { QuestionnaireEnd, WithQuestionnaire } from './questionnaireParts'
import { RegistrationResultNotice } from './RegistrationResultNotice'
import { registrationActions } from './registrationActions'
import {
  notClientForm as form,
  getNotClientRegistrationQuestionnaire,
  getRegistrationMessage,
  type NotClientValues,
  registrationSlice,
  registrationSteps,
} from './registrationSlice'
import { SignInNote } from './SignInNote'

const { closeWindow } = registrationActions

/**
 * Takes the values from the state and not from arguments, so it depends on register having saved
 * them, password included. The password is read first, because the save that follows passes on the
 * values without both passwords; the local copy then serves the sign-in.
 */
export function completeNotClient() {
  const { password, confirmPassword: _, ...others } = getState().registration.formValues
  registrationSlice.saveFormValues.secretly(others)
  registrationActions.succeed()
  void registrationActions.autoAuthUser({ username: asText(others.userName), password: asText(password) })
}

async function register(values: Partial<NotClientValues>, captchaId?: string) {
  const { phone, birthDate } = values
  // Saved before the request, since completeNotClient reads them later and the form starts from
  // them again after a return from the notice.
  registrationSlice.saveFormValues.secretly(values)
  // Phone and date are converted for the request alone; the saved values stay as they were typed.
  // An empty phone or date is passed on unconverted.
  const reply = await registrationActions.notClientRegister({
    ...values,
    ...(phone && { phone: unmaskPhoneNumber(phone) }),
    ...(birthDate && { birthDate: getDateApiDMY(birthDate) }),
    captchaId,
  })
  if (reply === 'unreachable') return reply
  // The customer may have left this registration while the bank was answering. The reply is then
  // dropped, so it can't change another one.
  if (getState().registration.registrationType !== 'notclient') return undefined
  // A result ends the registration, and a token asks for a code. The general error text is set
  // only if the reply has neither of them and no messages of its own.
  if (reply?.result) completeNotClient()
  else if (reply?.confirm?.confirmToken) registrationActions.askForCode(reply)
  else if (!reply?.messages?.length) registrationSlice.setMessage(localizeText('registration/errorCredentials'))
  return undefined
}

const submit = captchaSubmitWrapper<Partial<NotClientValues>, unknown>(captchaPlacements.REGISTRATION, register)

/**
 * Closes the window only after the customer has confirmed; any other answer leaves the form as it
 * is.
 */
async function abort() {
  const question = {
    text: localize('registration/abortRegistration'),
    confirm: localize('login/abort'),
    cancel: localize('common/continue'),
  }
  if (await popupService.askYesOrNo(question)) closeWindow()
}

/**
 * Both calls are needed, because either the error step or a remaining message keeps the notice on
 * the page.
 */
function backToForm() {
  registrationSlice.switchStep(registrationSteps.INITIAL)
  registrationSlice.setMessage('')
}

function Fields() {
  const config = useSelector(notClientConfig)
  // 255 is the limit for a profile that names none: a maxLoginLength of 30 in the settings
  // replaces it, because it is spread later.
  const policy = { maxLoginLength: 255, ...config.userProfileInfo }
  const { loginAllowedChars: chars } = policy
  useKeyboardEnter(form)
  return (
    <>
      <DynamicFieldsList fields={useSelector(getNotClientRegistrationQuestionnaire)} useFieldName maskChar="_" />
      <InputField
        name={form.fields.userName}
        labelText="registration/loginLabel"
        tipText={[loginLengthTip(policy)]}
        validate={check(newLoginCheck(policy), allowedCharsRule(chars, 'registration/loginContainsNotAllowedSymbols'))}
        maxLength={policy.maxLoginLength}
        autoComplete="username"
        autoCapitalize="none"
        required
      />
      <NewPasswordFields policy={policy} mismatch="registration/passwordsNotMatch" />
      <QuestionnaireEnd terms={config} label="registration/acceptTerms" linkText="registration/termsOfService" />
      <ModalButtons>
        <SubmitButton>
          <Text k="common/next" />
        </SubmitButton>
        <Button classModifiers="third" onClick={abort}>
          <Text k="popup/confirm/defaultCancel" />
        </Button>
      </ModalButtons>
    </>
  )
}

/** Creates a login for a person whom the bank does not know yet. */
export function NotClientRegistrationForm() {
  const registration = useSelector(state => state.registration)
  const { step, formValues } = registration

  // Comes before the check for messages, so a message left in the state can't hide the success.
  // The login shown is the saved userName, which completeNotClient keeps when it leaves out the
  // passwords.
  if (step === registrationSteps.SUCCESS_REGISTRATION) {
    return (
      <>
        <div className="ryx-enrolment__text">
          <p role="status">{localize.xml('registration/registrationComplete', asText(formValues.userName))}</p>
          <SignInNote isAutomatic />
        </div>
        <Button onClick={closeWindow}>
          <Text k="common/close" />
        </Button>
      </>
    )
  }
  // The error step may come without a message, and a message without the error step. In the first
  // case the button back stands alone.
  if (step === registrationSteps.ERROR_REGISTRATION || getRegistrationMessage(registration)) {
    return (
      <>
        {getRegistrationMessage(registration) && <RegistrationResultNotice registration={registration} />}
        <Button classModifiers="third" onClick={backToForm}>
          ←&nbsp;
          <Text k="common/back" />
        </Button>
      </>
    )
  }
  // The saved values fill the form again, so a refused registration can be corrected without
  // starting from nothing.
  return (
    <WithQuestionnaire>
      <BoundForm form={form} className="ryx-form" initialValues={formValues} onSubmit={submit}>
        <Fields />
      </BoundForm>
    </WithQuestionnaire>
  )
}
