import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { sessionService } from '@/core/session/sessionService'
import { getState } from '@/core/store/store'
import { getDescendantProp } from '@/core/utils/values'
import { loadAllTexts } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { secureStorage } from '@/platform/device/secureStorage'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { bindBiometric } from '../biometric/bindBiometric'
import { SECRET_ERROR_CODE } from '../biometric/biometricSlice'
import { loginUsingBiometric } from '../biometric/loginUsingBiometric'
import { loginUserByPIN, setupUsersPIN } from '../pin/pinAuth'
import { pinLengthOf } from '../pin/pinRules'
import { pinActions } from '../pin/pinSlice'
import { completeSignIn } from './completeSignIn'
import type { LoginAnswer } from './login'
import { signInLoader } from './onLoginSuccess'
import { rememberedCustomer } from './rememberedCustomer'
import { biometricMarks, forgetDeviceWays, pinMarks } from './thisDevice'
import { tellUnavailableWays } from './unavailableWays'

const resumeDelay = 3000

/** What the sign-in page knows of the phone, for as long as it is shown. */
interface Visit {
  /** Of a PIN that may be used. */
  pinLength?: number | undefined
  hasSensor: boolean
  /** A sign-in by the sensor or the set-up is under way. */
  isBusy: boolean
  /** The prompt takes the app out of the foreground; its return is no reason for another one. */
  expectsResume: boolean
  resumeTimer?: ReturnType<typeof setTimeout>
  /** While the set-up waits for a new PIN. Called with nothing, it skips the set-up. */
  choosePin?: ((pin?: string) => void) | undefined
}

let visit: Visit | undefined

function showPinScreen({ pinLength: length, hasSensor }: Visit) {
  pinActions.setScreen(length ? { mode: 'signIn', length, hasSensor } : null)
}

/** The customer may be typing the code of another sign-in, which he has just looked up in another app. */
function isOccupied({ isBusy }: Visit) {
  const { app, confirmation, PIN } = getState()
  return isBusy || app.userIsAuthorized || confirmation.visible || confirmation.operationInProgress || PIN.inProcess
}

async function signInBySensor(page: Visit) {
  if (!page.hasSensor || isOccupied(page)) return
  page.isBusy = true
  page.expectsResume = true
  const outcome = await loginUsingBiometric(answer => {
    void pinMarks.setBlocked(false)
    void completeSignIn(answer)
  })
  page.isBusy = false
  if (outcome !== 'dropped' && outcome !== 'blocked') return
  page.hasSensor = false
  if (getState().PIN.screen) showPinScreen(page)
  if (outcome === 'dropped') return biometricMarks.remove()
  await biometricMarks.setBlocked(true)
  await popupService.showAlert({ text: localize('login/blockedTouchID') })
}

/** Who has just signed out is asked before a touch lets him in again. */
async function offerSensor(page: Visit) {
  const { app, notifications } = getState()
  if (!page.hasSensor || notifications.openedByPush || isOccupied(page)) return
  page.isBusy = true
  const isWanted =
    !app.userLoggedOut || (await popupService.askYesOrNo({ text: localize('login/biometricAuthConfirm') }))
  page.isBusy = false
  if (page !== visit) return
  sessionService.resetSessionTimeout()
  if (isWanted) await signInBySensor(page)
  else showPinScreen(page)
}

async function signInByPin(page: Visit, pin: string) {
  page.expectsResume = true
  const failure = await loginUserByPIN(pin, answer => {
    void biometricMarks.setBlocked(false)
    void completeSignIn(answer)
  })
  const isBlocked = getDescendantProp('pinInfo.pinBlocked', failure) === true
  if (!isBlocked && getDescendantProp('pinInfo.pinDropped', failure) !== true) return
  page.pinLength = undefined
  showPinScreen(page)
  if (isBlocked) {
    await pinMarks.setBlocked(true)
    await popupService.showAlert({ text: localize('login/blockedPIN') })
    page.expectsResume = false
  } else {
    await pinMarks.remove()
  }
  await signInBySensor(page)
}

async function start(page: Visit) {
  const [isBound, hasPin, length] = await Promise.all([
    biometricMarks.isUsable(),
    pinMarks.isUsable(),
    pinMarks.get('pinCodeLength'),
    loadAllTexts(),
  ])
  // A password that was quicker has made these marks void.
  if (page !== visit || page.isBusy) return
  const { app, biometric } = getState()
  page.hasSensor = isBound && biometric.enabledOnDevice
  if (hasPin) page.pinLength = typeof length === 'number' ? length : pinLengthOf()
  if (!app.userLoggedOut || app.isSessionTimeout) showPinScreen(page)
  await offerSensor(page)
}

function resume(page: Visit) {
  const { notifications, biometric } = getState()
  if (notifications.openedByPush || biometric.lastAuthErrorCode === SECRET_ERROR_CODE) return
  clearTimeout(page.resumeTimer)
  if (!page.expectsResume) page.resumeTimer = setTimeout(() => void offerSensor(page), resumeDelay)
  page.expectsResume = false
}

/** Ends when the customer has chosen a PIN and bound his finger, or won't, or can't. */
async function chooseWays(page: Visit) {
  const profile = selectData(dataIds.USER)(getState()).userProfileInfo
  await tellUnavailableWays()
  const safe = profile?.pinAuthOn && (await secureStorage.init().catch(() => undefined))
  if (!safe || page !== visit) return
  pinActions.setScreen({ mode: 'setup', length: pinLengthOf(profile), hasSensor: false })
  const pin = await new Promise<string | undefined>(resolve => {
    page.choosePin = resolve
  })
  page.choosePin = undefined
  if (!pin) return
  pinActions.setInProcess(true)
  try {
    const outcome = await setupUsersPIN(pin)
    if (outcome.status === 'set' && outcome.messages?.length) await popupService.showAlert({ text: outcome.messages })
    if (profile.touchIdAuthOn && getState().biometric.enabledOnDevice) await bindBiometric()
  } finally {
    pinActions.setInProcess(false)
  }
}

/** Between a right password and the customer's pages. The phone forgets its former ways in, which may be another's. */
export async function setUpPhone({ userId }: LoginAnswer): Promise<void> {
  const page = visit
  if (page) Object.assign(page, { isBusy: true, hasSensor: false, pinLength: undefined })
  // The app may be closed during the set-up, and opened again in the same session.
  if (userId) rememberedCustomer.receive(userId)
  await Promise.all([forgetDeviceWays(), fetchData([dataIds.USER]), loadAllTexts()])
  rememberedCustomer.renew()
  void AppLoader.hidePageLoader(signInLoader)
  if (page) await chooseWays(page)
}

/** The ways in that a phone has beside the password. */
export const signInOnPhone = {
  /** For the time in which the sign-in page is shown. Returns what ends it. */
  open(): () => void {
    const page: Visit = { hasSensor: false, isBusy: false, expectsResume: false }
    const onResume = () => resume(page)
    visit = page
    document.addEventListener('resume', onResume)
    start(page).catch(console.error)
    return () => {
      visit = undefined
      document.removeEventListener('resume', onResume)
      clearTimeout(page.resumeTimer)
      page.choosePin?.()
      pinActions.setScreen(null)
    }
  },

  enterPin(pin: string) {
    if (visit?.choosePin) visit.choosePin(pin)
    else if (visit && !isOccupied(visit)) void signInByPin(visit, pin)
  },

  touchSensor: () => void (visit && signInBySensor(visit)),

  async skipSetup() {
    const question = { title: localize('login/interruptPIN/title'), text: localize('login/interruptPIN/text') }
    if (await popupService.askYesOrNo(question)) visit?.choosePin?.()
  },

  /** The marks stay until the password has been typed. */
  async backToPassword() {
    const question = {
      title: localize('user/pin/reset/popupTitle'),
      text: localize.lines('user/pin/reset/confirmText'),
    }
    if (!(await popupService.askYesOrNo(question)) || !visit) return
    Object.assign(visit, { hasSensor: false, pinLength: undefined })
    showPinScreen(visit)
  },
}
