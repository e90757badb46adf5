/*
 * Leads a person from a phone number to the start of remote identification, one stage at a time.
 * The dialog holds the stage; the form sends the number and picks the next stage from the bank's
 * reply, or stays open when there is none to go to. A reply that asks for a code goes into the
 * confirmation store before the stage changes, because `CodeStep` reads it from there. The
 * confirmed code brings the session record, which is handed on to `RemoteIdentificationDialog`.
 */
import { useState } from 'react'
import { confirmationActions } from '@/confirmation/confirmationSlice'
import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { asText } from '@/forms/state/useField'
import { check } from '@/forms/validation/check'
import { phoneNumber, required } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { unmaskPhoneNumber } from '@/i18n/masks/phones'
import { maskTemplates } from '@/i18n/masks/templates'
import { localizeText } from '@/i18n/translate'
import { isNative } from '@/platform/device/platform'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { CodeStep } from '../enrolment/CodeStep'
import { EnrolmentDialog } from '../enrolment/EnrolmentDialog'
import { isAccepted } from '../enrolment/isAccepted'
import { RegistrationResultNotice } from '../registration/RegistrationResultNotice'
import { registrationActions } from '../registration/registrationActions'
import { type RegistrationReply, registrationSlice } from '../registration/registrationSlice'
import { RemoteIdentificationDialog } from './RemoteIdentificationDialog'
import type { StartRecord } from './remoteIdentificationActions'

interface PhoneValues {
  readonly phone: string
  readonly acceptTermEbs: boolean
}

/**
 * What a stage needs for drawing travels with it, so a refusal can't be shown without its reply.
 * The code stage carries nothing, since its reply is in the store.
 */
type Stage =
  | { readonly name: 'phone' | 'code' }
  | { readonly name: 'refused'; readonly reply: RegistrationReply }
  | { readonly name: 'identification'; readonly sessionInfo: StartRecord | undefined }

const form = declareForm<PhoneValues>('phone')
const title = 'registration/registration'
const params: ConfirmationRequest = { type: 'doc', title: localize(title), noCommission: true }
const isPhone = check({ handler: required }, { handler: phoneNumber })

const tell = (otherwise: TextKey, messages?: RegistrationReply['messages']) =>
  void tellFailure({ messages }, { otherwise: localizeText(otherwise) })

function NotClientPhoneForm({ onStage }: { readonly onStage: (stage: Stage) => void }) {
  // Without this text no consent switch is drawn, and the phone number is the only field to fill
  // in.
  const offer = useSelector(state => selectData(dataIds.CONFIGS)(state).tarvikbankConfig?.ebsOfferText)

  async function register(values: Partial<PhoneValues>) {
    // The unmasked number must come after the spread, or the masked one from `values` would be
    // sent.
    const data = { ...values, phone: unmaskPhoneNumber(values.phone), sdkApiVersion: isNative() ? 2 : null }
    const reply = await registrationActions.notClientRegister(data, 'v1/users/notclient-remote-identification')
    registrationSlice.clearForm()
    // Both outcomes leave the stage as it is, and this form adds no message of its own.
    if (reply === 'unreachable' || reply?.result) return
    // A token alone doesn't open the code step: with `confirmType` 'registarError' and no
    // `registrationResult`, the reply falls through to the error text.
    if (reply?.confirm?.confirmToken && reply.confirm.confirmType !== 'registarError') {
      confirmationActions.setConfirmResponse(reply)
      onStage({ name: 'code' })
    } else if (reply?.registrationResult) onStage({ name: 'refused', reply })
    else tell('registration/errorCredentials', reply?.messages)
  }

  return (
    <BoundForm form={form} className="ryx-form" onSubmit={register}>
      <InputField
        name={form.fields.phone}
        labelText="phone/phonePromptManual"
        mask={maskTemplates.phoneNumber}
        validate={isPhone}
        autoComplete="tel-national"
        digitsOnly
        required
      />
      {offer && (
        <SwitchField
          name={form.fields.acceptTermEbs}
          labelHtml={offer}
          validate={isAccepted}
          textAlignJustify
          required
        />
      )}
      <ModalButtons>
        <SubmitButton>
          <Text k="common/next" />
        </SubmitButton>
      </ModalButtons>
    </BoundForm>
  )
}

/** Asks a person who is not a client for a phone number, then starts the identification. */
export function NotClientPhoneDialog({ onClose }: { readonly onClose: () => void }) {
  const [stage, setStage] = useState<Stage>({ name: 'phone' })
  // The confirmation lives in the store and not in this component, so unmounting the dialog would
  // not close it.
  const close = () => {
    confirmationActions.closeConfirmationDialog()
    onClose()
  }
  // An answer without `model` gives an undefined `sessionInfo`, and the next dialog then has a new
  // identification opened.
  const identify = ({ model }: ConfirmationResponse) =>
    setStage({ name: 'identification', sessionInfo: model && { url: asText(model.url), sid: asText(model.sid) } })
  /** The code step has already shown the bank's messages, if there were any. */
  const endAtRegistrar = ({ confirm, messages }: ConfirmationResponse) => {
    // Other types keep the code step open for the next attempt. This one ends the dialog, with the
    // general error text only if the reply has a token and no messages.
    if (confirm?.confirmType !== 'registarError') return
    if (confirm.confirmToken && !messages?.length) tell('registration/errorCredentials')
    close()
  }
  const endAttempts = () => {
    tell('registration/codeCheckError')
    close()
  }

  // Swapping the dialogs does not run `close`, because `EnrolmentDialog` reports a closing only
  // when it comes with an event.
  if (stage.name === 'identification') return <RemoteIdentificationDialog {...stage} onClose={close} />
  // The code stage leaves the title out here, as `params` already carries it to the code window.
  return (
    <EnrolmentDialog title={stage.name === 'code' ? undefined : title} onClose={close}>
      {stage.name === 'phone' && <NotClientPhoneForm onStage={setStage} />}
      {stage.name === 'refused' && <RegistrationResultNotice registration={stage.reply} onClose={close} />}
      {stage.name === 'code' && (
        <CodeStep
          params={params}
          onNextAttempt={endAtRegistrar}
          onConfirm={registrationSlice.setSignType}
          onComplete={identify}
          onAttemptsEnded={endAttempts}
          onCancel={close}
        />
      )}
    </EnrolmentDialog>
  )
}
