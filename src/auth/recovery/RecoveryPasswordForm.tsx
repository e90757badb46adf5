/*
 * Draws the steps of the password recovery from the recoveryPassword state. StepForm submits to
 * sendRecoveryStep, and the bank's answer comes back through the store as a new confirmType, which
 * decides what is drawn next. An SMS code is the exception: CodeStep takes it and hands the reply
 * to enterStep. Success replaces the steps with a closing page, and closeRecovery resets the
 * state.
 */
import { type ReactNode, useState } from 'react'
import { provable } from '@/confirmation/credentials/newPasswordRules'
import { dataIds } from '@/core/data/dataIds'
import { captchaPlacements } from '@/core/serverValues'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { InputField } from '@/forms/fields/InputField'
import { PasswordOwner } from '@/forms/fields/PasswordOwner'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { DynamicFieldControl } from '@/forms/requisites/DynamicFieldControl'
import { BoundForm } from '@/forms/state/BoundForm'
import type { FieldCheck } from '@/forms/state/liveForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { mandatoryHelper, pattern, serverPattern } from '@/forms/validation/validators'
import { localize, Text } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { SuccessPicture } from '@/icons/results/SuccessPicture'
import { popupService } from '@/platform/dialogs/popupService'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { CaptchaBlock } from '../captcha/CaptchaBlock'
import { captchaSubmitWrapper } from '../captcha/captchaSubmitWrapper'
import { PasswordField } from '../credentials/CredentialFields'
import { CodeStep } from '../enrolment/CodeStep'
import { recoveryConfig } from '../enrolment/enrolmentConfigs'
import { rememberedCustomer } from '../session/rememberedCustomer'
import { closeRecovery, enterStep, followEmailLink, isAtLink, sendRecoveryStep } from './recoverPassword'
import { recoveryForm as form, type RecoveryValues, recoveryPasswordSlice as slice } from './recoveryPasswordSlice'

const { fields } = form
const placement = captchaPlacements.PASSWORD_RECOVERY
const freshConfigs = [{ id: dataIds.CONFIGS, forced: true }]
const codeParams = { type: 'login', title: localize('passwordRecovery/passwordRecovery') } as const

const isFilled = check(mandatoryHelper('validator/mandatory'))
/**
 * Compares with the newPassword of the same form, so the two passwords must match exactly, letter
 * case included.
 */
const isSame: FieldCheck = (value, { newPassword }) => (value === newPassword ? undefined : 'passwordRecovery/notMatch')

const sendFirstStep = captchaSubmitWrapper<Partial<RecoveryValues>, unknown>(placement, sendRecoveryStep)
/**
 * The picture code is asked on the first step alone, but the form still holds it later. It is
 * taken out here, so that later requests send neither the used code nor a captchaId.
 */
const sendLaterStep = ({ captchaCode: _, ...values }: Partial<RecoveryValues>) => sendRecoveryStep(values)

/**
 * The alert isn't awaited: the recovery closes at once while the text is still shown. Without a
 * message from the caller, the text about the limit of SMS requests is used.
 */
function endAttempts(message: string | undefined) {
  const text = message ?? localize('passwordRecovery/smsRequestsLimit')
  void popupService.showAlert({ title: localize('popup/message'), text })
  closeRecovery()
}

/**
 * The phrase gets an empty argument because the time follows it as a separate piece with its own
 * class.
 */
const counterText = (time: string) => (
  <>
    <Text k="confirmations/newCodeIn" args={['']} />
    {localize.xml('passwordRecovery/counterText', 'ryx-confirm-code__remain-time', time)}
  </>
)

/**
 * An extra question that the bank's settings define. After the first step it stays in view but
 * can't be edited, since its value is sent again with the later requests.
 */
function AdditionalParam({ readOnly }: { readonly readOnly: boolean }) {
  const { type, label, maxLen, regExp } = useSelector(recoveryConfig).additionalParamInfo ?? {}
  // Settings without a type mean that nothing extra is asked, so the step has no such field.
  if (!type) return null
  // The pattern rule gets a handler only if there is an expression. Without one the handler is
  // false, and the mandatory check is what remains.
  const expression = serverPattern(regExp)
  return (
    <DynamicFieldControl
      name={fields.additionalParamValue}
      field={{ id: fields.additionalParamValue, type, name: label, maxLen, mandatory: true, readOnly }}
      validate={check(isFilled, {
        handler: expression !== undefined && pattern,
        regExp: expression,
        message: 'validator/valueInvalid',
      })}
    />
  )
}

/**
 * The customer's login and passport number. On a narrow screen the passport field is not visible.
 * The hook stands inside the JSX but runs on each render, as hooks must.
 */
const WhoIsIt = () => (
  <>
    <InputField
      name={fields.login}
      labelText="passwordRecovery/login"
      placeholderText="passwordRecovery/enterLogin"
      validate={isFilled}
      maxLength={255}
      autoComplete="username"
      autoCapitalize="none"
      required
    />
    <InputField
      name={fields.passport}
      visible={!useIsNarrow()}
      labelText="passwordRecovery/passport"
      placeholderText="passwordRecovery/enterPassport"
      mask={maskTemplates.passport}
      validate={isFilled}
      required
    />
  </>
)

/**
 * Setting the refusal to undefined removes the bank's reasons and the error look as soon as the
 * new password is edited, because they were about the former value.
 */
const forgetRefusal = () => void slice.recoveryPasswordFailure({ refusal: undefined })

/**
 * Both password fields of the last step. A refusal by the bank appears as the tip of the first
 * field, its reasons joined by spaces, and not as an alert. The login typed on the first step is
 * still in the form's values and goes to PasswordOwner.
 */
function NewPassword() {
  const refusal = useSelector(state => state.recoveryPassword.refusal)
  const login = useSelector(state => form.values(state).login)
  return (
    <>
      <PasswordOwner login={login} />
      <PasswordField
        name={fields.newPassword}
        labelText="passwordRecovery/newPassword"
        placeholderText="passwordRecovery/newPasswordPlace"
        validate={check(isFilled, { handler: provable })}
        tipText={refusal && <span className="ryx-enrolment__refusal">{refusal.join(' ')}</span>}
        classModifiers={refusal && 'error'}
        onChangeValue={forgetRefusal}
      />
      <PasswordField
        name={fields.confirmPassword}
        labelText="passwordRecovery/retypePassword"
        placeholderText="passwordRecovery/retypePasswordPlace"
        validate={check(isFilled, isSame)}
      />
    </>
  )
}

function StepForm() {
  // On their own phone the customer may not remember the login either, since its sign-in page doesn't show it. A link
  // may have been opened on somebody else's device.
  const [initialValues] = useState(() => (isAtLink() ? {} : { login: rememberedCustomer.get().login }))
  // These fields change with each answer, whereas the typed values live in the form.
  const { confirm, confirmToken, fromEmailLink, recoveryModes, phones, prompt } = useSelector(
    state => state.recoveryPassword,
  )
  const step = confirm?.confirmType
  // With an e-mail link there is no step until the bank has answered, yet that isn't the first
  // step. Then neither the questions nor the button are drawn, so nothing can be submitted while
  // the link is being checked. Without a link and a confirmType, the login, the extra question and
  // the picture code are shown.
  const isFirst = !step && !fromEmailLink
  // Shared by the two pickers below. A choice is required, so they offer no link for clearing it;
  // the form preselects the first item when the lists arrive.
  const picker = { pickText: 'common/select', validate: isFilled, required: true, hideClearLink: true } as const
  return (
    // The values are kept during the code step, since each request sends all of them.
    <BoundForm
      form={form}
      className="ryx-form"
      initialValues={initialValues}
      onSubmit={step ? sendLaterStep : sendFirstStep}
    >
      {step === 'newPassword' && <Text k="passwordRecovery/passwordRecoveryWarning" />}
      {isFirst && !confirmToken && <WhoIsIt />}
      {!fromEmailLink && step !== 'newPassword' && <AdditionalParam readOnly={!isFirst} />}
      {isFirst && <CaptchaBlock placement={placement} isHorizontal />}
      {step === 'recoveryMethods' && recoveryModes.length > 0 && (
        <ProductPicker
          {...picker}
          name={fields.recoveryMode}
          pickerId={PICKER_NAME.PASSWORD_RECOVERY_MODE}
          labelText="passwordRecovery/recoveryMode"
          items={recoveryModes}
          itemsMap={{ title: 'name' }}
        />
      )}
      {step === 'smsPhoneChoose' && phones.length > 0 && (
        <ProductPicker
          {...picker}
          name={fields.phoneId}
          pickerId={PICKER_NAME.PASSWORD_RECOVERY_PHONE}
          labelText="passwordRecovery/phone"
          items={phones}
          itemsMap={{ title: 'number' }}
        />
      )}
      {prompt && step !== 'smsPhoneChoose' && <p role="status">{prompt}</p>}
      {step === 'newPassword' && <NewPassword />}
      {(step || isFirst) && (
        <ModalButtons>
          <SubmitButton>{step === 'email' ? 'OK' : <Text k="common/next" />}</SubmitButton>
        </ModalButtons>
      )}
    </BoundForm>
  )
}

/**
 * Follows the link once, on mounting. It wraps both the code step and the form, so a change
 * between them doesn't mount it again and the link isn't sent twice.
 */
function WithEmailLink({ children }: { readonly children: ReactNode }) {
  useMountEffect(() => void followEmailLink())
  return children
}

/** Sets a new password for a customer who has forgotten theirs. Each answer of the bank names the next step. */
export function RecoveryPasswordForm({ onCancel }: { readonly onCancel: () => void }) {
  const { isRecovered, confirm, prompt } = useSelector(state => state.recoveryPassword)
  const isNarrow = useIsNarrow()

  // Checked before the step, because success leaves the last confirm in the state, and the
  // password form would otherwise be drawn again. The button calls closeRecovery, which also
  // clears isRecovered, so a recovery opened later starts afresh.
  if (isRecovered) {
    return (
      <>
        <SuccessPicture className="ryx-enrolment__picture" />
        <ModalTitle role="status">
          <Text k="passwordRecovery/passwordChanged" />
        </ModalTitle>
        <Button autoFocus onClick={closeRecovery}>
          <Text k={isNarrow ? 'common/ready' : 'common/close'} />
        </Button>
      </>
    )
  }
  // CodeStep receives the title within its params, so the title above is left out during the code
  // step.
  const asksForCode = confirm?.confirmType === 'sms'
  return (
    <>
      {!asksForCode && <ModalTitle>{codeParams.title}</ModalTitle>}
      <RequireData types={freshConfigs}>
        <WithEmailLink>
          {asksForCode ? (
            <CodeStep
              params={codeParams}
              prompt={prompt}
              counterText={counterText}
              onConfirm={enterStep}
              onAttemptsEnded={endAttempts}
              onCancel={onCancel}
            />
          ) : (
            <StepForm />
          )}
        </WithEmailLink>
      </RequireData>
    </>
  )
}
