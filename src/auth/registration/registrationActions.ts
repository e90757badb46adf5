import { confirmationActions } from '@/confirmation/confirmationSlice'
import { isBankSilent, tellSilence } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { captchaPlacements } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { isCaptchaEnabled } from '../captcha/captchaActions'
import type { Captcha } from '../captcha/captchaSlice'
import { loginFormName, selectEntryWindow, showRegistration } from '../login/entryWindows'
import { authorizeUserAsync, onSignInStart } from '../session/authorizeUser'
import { completeFullSignIn } from '../session/signInWithPassword'
import {
  questionnaireSlice,
  type Registration,
  type RegistrationReply,
  registrationSlice,
  registrationSteps,
} from './registrationSlice'

interface Credentials {
  readonly username: string
  readonly password: string
}

const { switchStep, setMessage, clearForm, setAuthTimer } = registrationSlice
const secondsToSignIn = 20

let countdown: ReturnType<typeof setTimeout> | undefined
/** The password is kept only in the function of the timer. */
let autoSignIn: { timer?: ReturnType<typeof setTimeout> } | undefined

function dropAutoSignIn() {
  clearTimeout(autoSignIn?.timer)
  autoSignIn = undefined
}
onSignInStart(dropAutoSignIn)

const stopSessionTimer = () => clearTimeout(countdown)

const closingQuestions: Partial<Record<Registration['step'], TextKey>> = {
  [registrationSteps.CREATE_SIGN]: 'registration/abortSign',
  // New keys are shown only once.
  [registrationSteps.SUCCESS_REGISTRATION]: 'user/sessionKeys/confirmClose',
}

const hasNewKeys = () => Boolean(getState().registration.newCard?.keys)

/** Asks before the window closes, if that would lose something. */
async function mayClose(): Promise<boolean> {
  const { step, prevStep } = getState().registration
  const hasFailedAtSigning = step === registrationSteps.ERROR_REGISTRATION && prevStep === registrationSteps.CREATE_SIGN
  if (getState().modal.data?.needConfirmClose !== true || hasFailedAtSigning) return true
  const question = closingQuestions[step]
  if (question) return popupService.askYesOrNo({ text: localize(question), confirm: localize('common/close') })
  return popupService.askYesOrNo({
    text: localize('login/abortRegistration'),
    confirm: localize('login/abort'),
    cancel: localize('common/continue'),
  })
}

function closeWindow() {
  stopSessionTimer()
  dropAutoSignIn()
  if (selectEntryWindow(getState()) === 'registration') modalActions.closeModal()
  confirmationActions.closeConfirmationDialog()
  clearForm()
}

/** Ends the registration at its error step. */
function fail(message?: TextKey) {
  stopSessionTimer()
  if (message) setMessage(localizeText(message))
  switchStep(registrationSteps.ERROR_REGISTRATION)
  clearForm({ onlyFields: ['captchaCode'] })
}

function authUser(values: Credentials) {
  closeWindow()
  // Another window may have been opened during the countdown.
  modalActions.closeModal()
  // If the line is gone, the button of the sign-in page tries again.
  for (const field of ['username', 'password'] as const)
    formActions.change.secretly({ form: loginFormName, field, value: values[field] })
  // The customer has already been told about a failure.
  authorizeUserAsync({ values: { ...values }, onSuccess: completeFullSignIn }).catch(() => undefined)
}

const needsCaptcha = async (login: string) => {
  const placement = captchaPlacements.AUTHENTICATION
  if (!isCaptchaEnabled(placement)(getState())) return false
  const data = { captchaId: '', captchaCode: '', placement, login }
  const { error, response } = await apiClient.post<Captcha>('v1/auth/captcha', { data, alwaysResolve: true })
  // The sign-in asks the bank anyway. If the line is still gone by then, its page has the login and the password.
  if (isBankSilent(error)) return false
  return Boolean(error || response?.showCaptcha)
}

/** Gives nothing if the bank has refused without a word. The slice is then at its error step. */
async function send(
  call: typeof registrationSlice.sendQuestionnaire,
  url: string,
  data: object,
): Promise<RegistrationReply | 'unreachable' | undefined> {
  const reply = await call<RegistrationReply>({ url, method: 'POST', data, showLoader: true })
  if (reply && !Array.isArray(reply)) return reply
  if (getState().registration.step === registrationSteps.ERROR_REGISTRATION) {
    stopSessionTimer()
    return undefined
  }
  void tellSilence()
  return 'unreachable'
}

function changeRegistrationType(type: 'client' | 'notclient') {
  modalActions.updateData({ needConfirmClose: true })
  registrationSlice.changeRegistrationType(type)
}

export const registrationActions = {
  changeRegistrationType,
  showWindow(type: 'client' | 'notclient') {
    showRegistration()
    changeRegistrationType(type)
  },
  mayClose,
  closeWindow,
  fetchQuestionnaire: () =>
    void questionnaireSlice.fetchQuestionnaire({ url: 'v1/users/requisites', data: { formType: 'ANY' } }),
  sendQuestionnaire: (data: object) => send(registrationSlice.sendQuestionnaire, 'v1/users', data),
  sendCredential: (data: object) => send(registrationSlice.sendCredential, 'v1/users', data),
  createSign: (data: object) => send(registrationSlice.createSign, 'v1/users/register/createSign', data),
  notClientRegister: (data: object, path = 'v1/users/notclient') =>
    send(registrationSlice.sendQuestionnaire, path, data),

  askForCode(reply: RegistrationReply) {
    confirmationActions.setConfirmResponse(reply)
    switchStep(registrationSteps.CONFIRMATION)
  },
  fail,
  succeed() {
    stopSessionTimer()
    modalActions.updateData({ needConfirmClose: hasNewKeys() })
    switchStep(registrationSteps.SUCCESS_REGISTRATION)
  },

  /** Ends the registration when the bank's session for it has expired. */
  startSessionTimer(message: TextKey) {
    const minutes = getState().registration.userProfileInfo?.sessionExpirationTime
    if (!minutes) return
    stopSessionTimer()
    countdown = setTimeout(() => fail(message), minutes * 60_000)
  },
  stopSessionTimer,

  /** Signs the new user in after a countdown. Closing the window or any other sign-in ends it. */
  async autoAuthUser(credentials: Credentials) {
    dropAutoSignIn()
    const own: typeof autoSignIn = {}
    autoSignIn = own
    const isPossible = !(await needsCaptcha(credentials.username))
    if (autoSignIn !== own) return
    if (!isPossible) return void setAuthTimer(null)
    const tick = (left: number) => {
      setAuthTimer(left)
      if (left > 0) own.timer = setTimeout(tick, 1000, left - 1)
      else authUser(credentials)
    }
    tick(secondsToSignIn)
  },
  authUser,
}
