/*
 * Binds a new card of session keys in place of the current one: the customer types the activation
 * password of the old card and the number of the new one. On submit, link sends both, tells the
 * outcome in an alert and, unless the bank refused, reloads the customer so that the pad shows the
 * card now in force. The form is emptied only after a success.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { sameCustomer } from '@/core/store/reset'
import { InputField } from '@/forms/fields/InputField'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { mandatoryHelper, pattern } from '@/forms/validation/validators'
import { localize, Text } from '@/i18n/localize'
import { strEnd } from '@/i18n/plural'
import { popupService } from '@/platform/dialogs/popupService'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { KeySetPad } from './KeySetPad'
import { type NewCard, refreshKeySet, sessionKeysActions } from './sessionKeysActions'

const form = declareForm<NewCard>('LinkSessionKeysPage')

const mandatory = mandatoryHelper('errors/mandatoryField')
const passwordCheck = check(mandatory)
/**
 * The number has digits only and no zero in front: 7002 passes, 07002 and 0 do not.
 */
const numberCheck = check(mandatory, {
  handler: pattern,
  regExp: /^[1-9]\d*$/,
  message: 'user/sessionKeys/scratchCardNumberValidation',
})
/**
 * Word forms from which strEnd picks by the count of attempts; the last two share one text.
 */
const tries = ['user/sessionKeys/try', 'user/sessionKeys/tries', 'user/sessionKeys/tries'] as const

async function link(values: Partial<NewCard>) {
  // Taken before the request. If the customer has changed by the time the answer comes, it is
  // dropped: no alert, no reset and no reload.
  const isSameCustomer = sameCustomer()
  // Without an answer there is nothing to unpack, so the empty object leaves result undefined.
  // That differs from false, a plain refusal, in the last step below.
  const { result, messages } = (await sessionKeysActions.linkNewSessionKeys(values)) ?? {}
  if (!isSameCustomer()) return
  const isDone = result === true
  // The bank's own messages come first. Without them a failure gets the general text, while a
  // success leaves text false and shows no alert.
  const text = messages?.join('\n') || (!isDone && localize('cards/functionNotAvailable'))
  if (text) void popupService.showAlert({ title: localize(isDone ? 'popup/success' : 'popup/error'), text })
  if (isDone) form.reset()
  // Without an answer the card may be bound all the same, and a second try would count as a failure.
  if (result !== false) refreshKeySet()
}

/** Replaces the current card of session keys with a new one from the bank. */
export function LinkSessionKeysPage() {
  const { scratchCard: card } = useSelector(selectData(dataIds.USER))
  // The page waits for the customer's record only, so this may still be undefined. The note is
  // then left out, as it is for 0.
  const attempts = useSelector(selectData(dataIds.CONFIGS)).sessionKeys?.attemptEnterCount
  return (
    <RequireData types={[dataIds.USER]}>
      <BoundForm form={form} className="ryx-page" autoComplete="off" onSubmit={link}>
        <Page
          footer={
            <SubmitButton>
              <Text k="user/sessionKeys/linkButton" />
            </SubmitButton>
          }
        >
          <KeySetPad activeUntil={card?.activeUntil} remainingNumber={card?.keysLeft} oldNumber={card?.cardNumber} />
          <InputField
            name={form.fields.oldScratchCardPassword}
            type="password"
            labelText="user/sessionKeys/oldPass"
            placeholderText="user/sessionKeys/oldPassPlaceholder"
            validate={passwordCheck}
          />
          <InputField
            name={form.fields.newScratchCardNumber}
            inputMode="numeric"
            labelText="user/sessionKeys/newNumber"
            placeholderText="user/sessionKeys/newNumberPlaceholder"
            validate={numberCheck}
          />
          {attempts ? (
            <p className="ryx-key-set__note">
              <Text k="user/sessionKeys/linkPrompt" args={[attempts, strEnd(attempts, tries)]} />
            </p>
          ) : null}
        </Page>
      </BoundForm>
    </RequireData>
  )
}
