/*
 * Runs the client's registration as one form whose body and submit handler change with the step in
 * the store. The steps table pairs each step with its fields and with a wizard function; that
 * function talks to the bank and switches the step, which brings up the next entry. Values typed
 * in one step stay in the shared form, so later steps can still use them, as the sign-in at the
 * end does with the login and password. The questionnaire answers are also kept in the store, for
 * the way back from a later step.
 */
import { type ComponentProps, type ComponentType, useEffect, useId, useMemo } from 'react'
import { captchaPlacements } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { labelIdOf, useFieldTies } from '@/forms/frame/fieldTies'
import { DynamicFieldsList } from '@/forms/requisites/DynamicFieldsList'
import { BoundForm } from '@/forms/state/BoundForm'
import { FormField } from '@/forms/state/FormField'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { Chips } from '@/ui/chips/Chips'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { captchaSubmitWrapper } from '../../captcha/captchaSubmitWrapper'
import { selfRegistrationConfig } from '../../enrolment/enrolmentConfigs'
import { NewPasswordFields, newLoginCheck } from '../newCredentials'
import { QuestionnaireEnd, WithQuestionnaire } from '../questionnaireParts'
import { registrationActions } from '../registrationActions'
import {
  type ClientValues,
  clientForm as form,
  getClientRegistrationQuestionnaire,
  type Registration,
  registrationSteps,
} from '../registrationSlice'
import { maskChar, switchMask, withLocalMask } from './numberMask'
import { SignFields } from './SignFields'
import { StepHead, SuccessBody } from './StepTexts'
import {
  backToQuestionnaire,
  closeAndSignIn,
  createSign,
  fetchDigitLogin,
  sendCredential,
  sendQuestionnaire,
} from './wizard'

const { INITIAL, CREDENTIAL, CREATE_SIGN, SUCCESS_REGISTRATION, ERROR_REGISTRATION } = registrationSteps

function ClientQuestionnaireStep() {
  const described = useSelector(getClientRegistrationQuestionnaire)
  const localMask = useSelector(({ registration }) => registration.localMask)
  // The mask in the store changes while the customer types, and withLocalMask builds a new array
  // on each call. The memo keeps the same array until the descriptors or the mask change.
  const fields = useMemo(() => withLocalMask(described, localMask), [described, localMask])
  return (
    <>
      <DynamicFieldsList fields={fields} maskChar={maskChar} onChangeField={switchMask} />
      <QuestionnaireEnd
        terms={useSelector(selfRegistrationConfig)}
        label="registration/acceptTermsandOffers"
        linkText="registration/termsOffers"
        isOneSentence
      />
    </>
  )
}

/** Only inside the frame is it known which text describes them. */
function LoginChips(chips: ComponentProps<typeof Chips>) {
  const { 'aria-describedby': description } = useFieldTies()
  return <Chips {...chips} aria-describedby={description} />
}

/** The login isn't typed: the bank has given it, or the customer picks one that is free or lets the bank make it up. */
function LoginChoice() {
  const registration = useSelector(state => state.registration)
  // Without a policy the login has no length limits and only has to be filled in. Without
  // characterLogin there are no suggestions.
  const { userProfileInfo: policy = {}, loginFromAbs, numericLogin, characterLogin = [] } = registration
  const validate = newLoginCheck(policy)
  const id = useId()
  // A login given by the bank is shown read-only. The form's effect below writes it into the
  // field, so nothing is picked or generated here.
  if (loginFromAbs) {
    return (
      <InputField
        name={form.fields.username}
        labelText="registration/loginLabel"
        validate={validate}
        autoComplete="username"
        readOnly
      />
    )
  }
  // Only undefined hides the link for a generated login; an empty value in the reply still shows
  // it.
  const canGenerate = numericLogin !== undefined
  // Adds the current choice to the suggestions, so that a login brought by fetchDigitLogin also
  // appears as a chip. With suggestions ann and bob, the choice 1234 gives ann, bob, 1234, while
  // the choice bob gives just ann and bob, since the set drops the duplicate. An empty choice is
  // filtered out.
  const logins = (chosen: unknown) => [...new Set([...characterLogin, String(chosen ?? '')])].filter(Boolean)
  return (
    <FormField name={form.fields.username} validate={validate}>
      {({ input, meta }) => (
        <div className="ryx-enrolment__logins" data-field={input.name}>
          <FieldFrame
            labelText="registration/freeLogins"
            labelHtmlFor={id}
            tipText={canGenerate && 'registration/loginInputHint'}
            meta={meta}
            classModifiers="plain"
          >
            <LoginChips
              id={id}
              aria-labelledby={labelIdOf(id)}
              items={logins(input.value).map(login => ({ code: login, label: login }))}
              value={String(input.value ?? '')}
              onPick={({ code }) => input.onChange(code)}
            />
          </FieldFrame>
          {/* For the browser that offers to keep the password. */}
          <input type="text" autoComplete="username" value={String(input.value ?? '')} readOnly hidden />
          {canGenerate && (
            <StyledLink onClick={fetchDigitLogin}>
              <Text k="registration/getLogin" />
            </StyledLink>
          )}
        </div>
      )}
    </FormField>
  )
}

/**
 * Asks only for what the bank will not send by SMS. If it sends both, there is nothing to fill in,
 * and enterCredentials goes straight on from this step.
 */
function CredentialFields() {
  const { userProfileInfo: policy = {} } = useSelector(state => state.registration)
  const { sendLoginBySms, sendPasswordBySms } = useSelector(selfRegistrationConfig)
  return (
    <>
      {!sendLoginBySms && <LoginChoice />}
      {!sendPasswordBySms && <NewPasswordFields policy={policy} mismatch="registration/repeatPasswordNotEqual" />}
    </>
  )
}

interface StepModel {
  /**
   * A step without a body shows just the text above it and the buttons, as the error step does.
   */
  readonly Body?: ComponentType
  /**
   * Receives the values of the whole form, not only those of the fields now on screen.
   */
  readonly next: (values: Partial<ClientValues>) => unknown
  /**
   * Changes the label of the submit button from "next" to "ok".
   */
  readonly isLast?: boolean
}

/**
 * The table is partial: the confirmation step is drawn by RegistrationPage and has no entry. The
 * questionnaire is the one step whose submit goes through the captcha wrapper, which is why
 * sendQuestionnaire takes a captcha id as its second argument.
 */
const steps: Partial<Record<Registration['step'], StepModel>> = {
  [INITIAL]: {
    Body: ClientQuestionnaireStep,
    next: captchaSubmitWrapper(captchaPlacements.REGISTRATION, sendQuestionnaire),
  },
  [CREDENTIAL]: { Body: CredentialFields, next: sendCredential },
  [CREATE_SIGN]: { Body: SignFields, next: createSign },
  [SUCCESS_REGISTRATION]: { Body: SuccessBody, next: closeAndSignIn, isLast: true },
  [ERROR_REGISTRATION]: { next: registrationActions.closeWindow, isLast: true },
}

/** Creates a login for a client of the bank. One form holds the values of all steps. */
export function ClientRegistrationForm() {
  const { step, prevStep, formValues, loginFromAbs } = useSelector(state => state.registration)
  // A step without an entry gives an empty model, so the form renders without a body instead of
  // throwing.
  const { Body, next, isLast } = steps[step] ?? {}
  // After a failure the customer may go back and correct the answers, unless it was the signing
  // step that failed. In that case the form offers a single button, which closes the window.
  const isCorrectable = step === ERROR_REGISTRATION && prevStep !== CREATE_SIGN

  useEffect(() => {
    // The step is a dependency because backToQuestionnaire clears the username while loginFromAbs
    // may stay the same. On the second pass the change of step alone has to write the login again.
    if (loginFromAbs && step !== INITIAL) form.change('username', loginFromAbs)
  }, [loginFromAbs, step])

  return (
    <WithQuestionnaire>
      <BoundForm form={form} className="ryx-form" initialValues={formValues} onSubmit={next}>
        {step !== INITIAL && <StepHead />}
        {Body && <Body />}
        <ModalButtons>
          {isCorrectable ? (
            <>
              <Button onClick={backToQuestionnaire}>
                <Text k="common/back" />
              </Button>
              <Button classModifiers="third" onClick={registrationActions.closeWindow}>
                <Text k="common/close" />
              </Button>
            </>
          ) : (
            <SubmitButton>
              <Text k={isLast ? 'registration/ok' : 'common/next'} />
            </SubmitButton>
          )}
          {step === CREDENTIAL && (
            <Button classModifiers="third" onClick={backToQuestionnaire}>
              ←&nbsp;
              <Text k="common/back" />
            </Button>
          )}
        </ModalButtons>
      </BoundForm>
    </WithQuestionnaire>
  )
}
