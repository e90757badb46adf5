/*
 * Confirms an operation with the token on the phone, in one or two submits. `useStage` finds out
 * whether the phone holds a key, and its stage decides the fields, the notes, the button's text
 * and what `submit` does. With a key, the first submit turns the PIN into a confirmation key and
 * stores it in the form, which moves the stage from 'pin' to 'key'; the second sends it. Without
 * one, a single submit sends the typed key.
 */
import { useEffect, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { formActions } from '@/forms/state/formSlice'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { asText, useField } from '@/forms/state/useField'
import { localize, Text } from '@/i18n/localize'
import { maskTemplates } from '@/i18n/masks/templates'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { CodeField } from '../code/CodeField'
import { confirmationActions } from '../confirmationSlice'
import { confirmSteps } from '../flow/confirmSteps'
import { hasSecretKey, keyVaneToken } from '../keyVane/keyVaneToken'
import { confirmationMobileKeyVaneForm as form } from '../stepForms'
import { keyVaneRules } from '../stepRules'
import { phoneTokenLines } from './promptLines'
import { StepFrame, type StepProps } from './StepFrame'
import { StepNotes } from './StepNotes'

/**
 * Until the check for a key has answered, `keyVaneRules` treats the form as one with a typed code.
 */
const initialValues = { isKeyExist: false }

/** What the step asks for: it depends on whether this phone has the key. Undefined until that is known. */
function useStage() {
  const [isKnown, setKnown] = useState(false)
  const hasKey = useSelector(state => form.values(state).isKeyExist === true)
  const isComputed = useSelector(state => Boolean(form.values(state).value))
  useEffect(() => {
    // The check may answer after the step has been closed; the flag keeps that late answer out of
    // the form.
    let isShown = true
    void hasSecretKey().then(exists => {
      if (!isShown) return
      // The answer goes into the form first, so that the stage is not computed from the initial
      // false once it is known.
      form.change('isKeyExist', exists)
      setKnown(true)
    })
    return () => {
      isShown = false
    }
  }, [])
  if (!isKnown) return undefined
  // This test has to precede the one on `value`: a key typed by hand fills the same field and
  // would otherwise be taken for a computed one.
  if (!hasKey) return 'typed'
  return isComputed ? 'key' : 'pin'
}

/**
 * Shows the field that `submit` has filled, as plain text, so the customer sees the same key that
 * the next submit sends.
 */
function ComputedKey() {
  const { input } = useField(form.fields.value, { secret: true, format: asText })
  return (
    <div>
      <dt>
        <Text k="user/keyvane/confirmation/key" />
      </dt>
      <dd>{input.value}</dd>
    </div>
  )
}

async function goToActivation(close: () => void) {
  const question = {
    title: localize('popup/confirm'),
    text: localize('user/keyvane/linkToSaveKeyConfirmMessage'),
    confirm: localize('common/continue'),
  }
  // A refusal leaves the dialog open and the step as it was.
  if (!(await popupService.askYesOrNo(question))) return
  close()
  navigation.move('/user/keyvane/activate')
}

/** The token on the phone. The customer gets a key by their PIN, or types in a key from another device. */
export function KeyVaneActivationStep({
  confirmation,
  onCloseModal,
}: StepProps & { readonly onCloseModal: () => void }) {
  const { params, response = {}, operationInProgress } = confirmation
  const stage = useStage()
  const documentCode = response.keyVaneInfo?.code ?? ''

  async function submit({ keyVanePin = '', value = '' }) {
    if (stage !== 'pin')
      return confirmSteps.confirmValidate({ confirmToken: response.confirm?.confirmToken, value }, params)
    // A calculation that fails counts as no key: the form is left alone and the stage stays 'pin'.
    const key = await keyVaneToken.calculateConfirmCode(keyVanePin, documentCode).catch(() => undefined)
    if (!key) return undefined
    // The filled `value` is what switches the stage to 'key'; `confirmValidate` has not been
    // called yet.
    formActions.change.secretly({ form: form.name, field: form.fields.value, value: key })
    return confirmationActions.setValue()
  }

  return (
    <BoundForm form={form} initialValues={initialValues} rules={keyVaneRules} onSubmit={submit}>
      <StepFrame
        confirmation={confirmation}
        buttons={
          // Takes the focus when the key is shown, since the PIN's field is gone.
          <SubmitButton key={stage} autoFocus={stage === 'key'} disabled={!stage} isBusy={operationInProgress}>
            <Text k={stage === 'pin' ? 'user/keyvane/confirmation/sign' : 'common/next'} />
          </SubmitButton>
        }
      >
        <dl className="ryx-step__numbers">
          <div>
            <dt>
              <Text k="user/keyvane/confirmation/docCodeNum" />
            </dt>
            <dd>{documentCode}</dd>
          </div>
          {stage === 'key' && <ComputedKey />}
        </dl>
        {stage === 'pin' && (
          <CodeField
            name={form.fields.keyVanePin}
            label="user/keyvane/confirmation/inputPINCode"
            mask={maskTemplates.keyVanePin}
            confirmation={confirmation}
            onTyped={confirmationActions.setKeyVanePin}
          />
        )}
        {stage === 'typed' && (
          <CodeField name={form.fields.value} confirmation={confirmation} onTyped={confirmationActions.setValue} />
        )}
        {stage && (
          <StepNotes response={response} lines={stage === 'key' ? [] : phoneTokenLines(response, stage === 'pin')}>
            {stage === 'typed' && (
              <StyledLink onClick={() => void goToActivation(onCloseModal)}>
                <Text k="user/keyvane/confirmation/saveKey" />
              </StyledLink>
            )}
          </StepNotes>
        )}
      </StepFrame>
    </BoundForm>
  )
}
