/*
 * Drives the client's registration from the questionnaire through the credentials and the signing
 * step to the sign-in. Each submit function sends the values of its step and then switches the
 * step in the store, which makes the form show the next part. The replies to the credentials and
 * to the signing request both end in goOn, which finishes, asks for signing or fails. The state is
 * read again after a request, because the window may have been closed or the state changed while
 * it ran.
 */
import { asFailure, tellFailure } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { isEmpty } from '@/core/utils/values'
import type { FormValues } from '@/forms/state/formSlice'
import { getDateApiDMY } from '@/i18n/dates/forServer'
import { cleanMaskField, maskTemplates } from '@/i18n/masks/templates'
import { localizeText } from '@/i18n/translate'
import { selfRegistrationConfig } from '../../enrolment/enrolmentConfigs'
import { registrationActions } from '../registrationActions'
import {
  type ClientValues,
  clientForm,
  getClientRegistrationQuestionnaire,
  type QuestionnaireField,
  type Registration,
  type RegistrationReply,
  registrationSlice,
  registrationSteps,
  restoreFormFields,
} from '../registrationSlice'
import { withLocalMask } from './numberMask'

type Values = Partial<ClientValues>

const { INITIAL, CREDENTIAL, CREATE_SIGN } = registrationSteps
const { switchStep, clearForm } = registrationSlice
const { fail, succeed, startSessionTimer } = registrationActions

const current = () => getState().registration

/** An answer may come after the window was closed. */
const isOpen = () => current().registrationType === 'client'

/** The customer learns the new credentials only from the SMS. */
export const isSentBySms = ({ sendLoginBySms, sendPasswordBySms } = selfRegistrationConfig()) =>
  Boolean(sendLoginBySms || sendPasswordBySms)

/**
 * Turns a value as laid out in the field into the one the bank receives. Values that are not text
 * pass unchanged, dates get the server's format, and a masked value loses its mask.
 */
function requisiteOf({ type, mask }: QuestionnaireField, value: unknown): unknown {
  if (typeof value !== 'string') return value
  if (type === 'date') return getDateApiDMY(value)
  return mask ? cleanMaskField(value, mask) : value
}

/**
 * Returns the forced delivery type as well as writing it to the form, because a caller that
 * already holds a copy of the values would not see the change.
 */
function enterSigning() {
  const deliveryType = onlyDeliveryType()
  switchStep(CREATE_SIGN)
  if (deliveryType) clientForm.change('deliveryType', deliveryType)
  return deliveryType
}

/**
 * The sign type must be in the store before this call. If the customer has to type the login or
 * the password, the wizard waits at the credentials. If both come by SMS it moves on at once: to
 * signing when that is configured and a sign type is offered, otherwise to success.
 */
export function enterCredentials() {
  const { sendLoginBySms, sendPasswordBySms, selfRegistrationSignCreate } = selfRegistrationConfig()
  switchStep(CREDENTIAL)
  if (!sendLoginBySms || !sendPasswordBySms) return
  if (selfRegistrationSignCreate && current().signType) enterSigning()
  else succeed()
}

/** A text beside the question for a code refuses nothing. */
const isRefusal = ({ result, confirm, messages }: RegistrationReply) =>
  result === false && !confirm?.confirmToken && Boolean(messages?.length)

export async function sendQuestionnaire(values: FormValues, captchaId?: string) {
  // Uses the mask now in the store, so a card or account number is cleaned with the same mask it
  // was laid out with.
  const fields = withLocalMask(getClientRegistrationQuestionnaire(getState()), current().localMask)
  // Unanswered fields are left out of both the saved answers and the request.
  const answered = fields.filter(({ id }) => !isEmpty(values[id]))
  const answers = Object.fromEntries(answered.map(({ id }) => [id, values[id]]))
  // Saved before the request and in the form's own layout, so that backToQuestionnaire can put the
  // answers back as they were typed. The converted values go only into the request.
  registrationSlice.saveFormValues.secretly({ ...answers, acceptTerm: values.acceptTerm })
  const requisites = answered.map(field => ({ id: field.id, value: requisiteOf(field, values[field.id]) }))
  const reply = await registrationActions.sendQuestionnaire({ requisites, captchaId })
  // Passed back to the caller without failing the registration, so the step stays as it is.
  if (reply === 'unreachable') return reply
  if (!isOpen()) return undefined
  // A missing reply counts as a refusal. Otherwise the configuration decides whether a code is
  // asked for before the credentials.
  if (!reply || isRefusal(reply)) fail()
  else if (selfRegistrationConfig().needSendSMS) registrationActions.askForCode(reply)
  else enterCredentials()
  return undefined
}

/** The bank sends a number either formatted or as bare digits. */
export const nationalDigits = (phone: string) =>
  /^\+?\d+$/.test(phone) ? phone.replace('+', '').slice(-10) : cleanMaskField(phone, maskTemplates.phoneNumber)

/** The parts of the signing step that follow from the bank's offer and the customer's choices. */
export const signPartsOf = ({ signType }: Pick<Registration, 'signType'>, values: Values) => ({
  sms: signType === 'SMSBYCLIENT' || signType === 'SMSOPTION' || values.signTypeSMS === true,
  selection: signType === 'SCRATCHCARDSELECT' || values.signTypeScratchCard === true,
  link: signType === 'SCRATCHCARDEARLY' || values.sessionKeysType === 'sessionKeysSignLink',
  creation: signType === 'SCRATCHCARDNEW' || values.sessionKeysType === 'sessionKeysSignCreate',
})

/** Without an e-mail the keys can only be shown on the screen. */
export const onlyDeliveryType = () => (current().email ? undefined : 'screen')

/**
 * Sends one part for each way of signing that applies, and several can apply together. With both
 * switches on and sessionKeysSignLink picked, the request holds the SMS part, the selection and
 * the card number, but no delivery type.
 */
export async function createSign(values: Values) {
  const { confirm, smsPhone, phone } = current()
  const { sms, selection, link, creation } = signPartsOf(current(), values)
  // A number typed by the customer wins over those from the bank, and an empty string falls
  // through to the next. For example, +71234567890 loses its plus and keeps the last ten digits,
  // 1234567890.
  const number = nationalDigits(values.phoneNumber || smsPhone || phone || '')
  const reply = await registrationActions.createSign({
    confirmToken: confirm?.confirmToken,
    ...(sms && { createSignSMSInputModel: { phone: { id: values.phoneType, number } } }),
    ...(selection && { selectScratchCardInputModel: { selectionType: values.sessionKeysType } }),
    ...(link && { linkScratchCardInputModel: { cardNumber: values.cardNumber } }),
    ...(creation && { createSignSessionKeyInputModel: { deliveryType: values.deliveryType } }),
  })
  await goOn(reply, values)
}

/**
 * Takes the next step from a reply. A true result finishes, clientSign opens the signing step,
 * newPassword leaves the customer where they are, and any other confirm type fails. A missing or
 * unreachable reply, or a closed window, changes nothing.
 */
async function goOn(reply: RegistrationReply | 'unreachable' | undefined, values: Values): Promise<void> {
  if (!reply || reply === 'unreachable' || !isOpen()) return
  const next = reply.confirm?.confirmType
  if (reply.result) {
    succeed()
    const { username = '', password = '' } = values
    // New keys are shown only once, so no automatic sign-in may take them off the screen.
    if (!current().newCard && !isSentBySms()) void registrationActions.autoAuthUser({ username, password })
  } else if (next === 'clientSign') {
    // Must be read before enterSigning switches the step, or it would be false every time.
    const isFirstAsked = current().step !== CREATE_SIGN
    startSessionTimer('registration/signCreationStopped')
    const deliveryType = enterSigning()
    // A new key set without an e-mail leaves nothing to ask, so the request goes out at once. It
    // does so only on the first arrival: if the bank answered clientSign again, createSign and
    // goOn would otherwise keep calling each other.
    if (deliveryType && isFirstAsked && reply.signType === 'SCRATCHCARDNEW')
      await createSign({ ...values, deliveryType })
  } else if (next !== 'newPassword') fail()
}

/**
 * The token comes from the last confirmation in the store. The full values go on to goOn, which
 * needs them for the automatic sign-in or an immediate signing request.
 */
export async function sendCredential(values: Values) {
  const { username: login, password } = values
  const confirmToken = current().confirm?.confirmToken
  await goOn(await registrationActions.sendCredential({ login, password, confirmToken }), values)
}

export async function closeAndSignIn({ username = '', password = '' }: Values) {
  // While closing is not allowed, neither the sign-in nor the closing takes place.
  if (!(await registrationActions.mayClose())) return
  // With credentials sent by SMS the form lacks at least one of them, so the window just closes.
  if (isSentBySms()) registrationActions.closeWindow()
  else registrationActions.authUser({ username, password })
}

/**
 * Stops the session timer and returns to the first step. The credentials and old messages are
 * cleared first, and then the answers saved by sendQuestionnaire are put back.
 */
export function backToQuestionnaire() {
  registrationActions.stopSessionTimer()
  switchStep(INITIAL)
  clearForm({ onlyFields: ['username', 'password', 'confirmPassword', 'characterLogin', 'messages', 'error'] })
  restoreFormFields.secretly(current().formValues)
}

/**
 * Fetches a generated login and puts it into the username field, where LoginChoice shows it as the
 * chosen chip. If the reply holds none, the failure is told from the response or, without one,
 * from the error, with a text of its own to fall back on.
 */
export async function fetchDigitLogin() {
  const data = { orgId: current().orgId }
  const { error, response } = await apiClient.get<RegistrationReply>('v1/logins', { data, alwaysResolve: true })
  if (response?.numericLogin) return clientForm.change('username', response.numericLogin)
  void tellFailure(asFailure(response ?? error), { otherwise: localizeText('registration/notAllowedLoginGeneration') })
}
