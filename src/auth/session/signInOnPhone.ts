import type { ReactNode } from 'react'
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
import { offeredWays } from './offeredWays'
import { signInLoader } from './onLoginSuccess'
import { rememberedCustomer } from './rememberedCustomer'
import { biometricMarks, forgetDeviceWays, pinMarks } from './thisDevice'

const resumeDelay = 3000

/** What the sign-in page has found out about the phone. It lasts while the page is shown. */
interface Visit {
  /** The length of the PIN, if there is one that may be used. */
  pinLength?: number | undefined
  hasSensor: boolean
  /** A sign-in by the sensor or the set-up is running. */
  isBusy: boolean
  /** The sensor's prompt sends the app to the background. Its return must not open another prompt. */
  expectsResume: boolean
  resumeTimer?: ReturnType<typeof setTimeout>
  /** Set while the set-up waits for a new PIN. Called without a PIN, it skips the set-up. */
  choosePin?: ((pin?: string) => void) | undefined
}

let visit: Visit | undefined

function showPinScreen({ pinLength: length, hasSensor }: Visit) {
  pinActions.setScreen(length ? { mode: 'signIn', length, hasSensor } : null)
}

/** True while another sign-in is running: the customer may have left the app only to look up its code. */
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

/** After a sign-out the customer is asked first, so that a mere touch doesn't sign them in again. */
async function offerSensor(page: Visit) {
  const { app, notifications } = getState()
  if (!page.hasSensor || notifications.openedByPush || isOccupied(page)) return
  page.isBusy = true
  const isWanted =
    !app.userLoggedOut ||
    (await popupService.askYesOrNo({ text: localize('login/biometricAuthConfirm'), confirm: localize('login/enter') }))
  page.isBusy = false
  if (page !== visit) return
  sessionService.resetSessionTimeout()
  if (isWanted) await signInBySensor(page)
  else showPinScreen(page)
}

/** Gives what to tell beside the pad, which stays for another try. */
async function signInByPin(page: Visit, pin: string): Promise<ReactNode> {
  page.expectsResume = true
  const { answer: refusal, reason } =
    (await loginUserByPIN(pin, answer => {
      void biometricMarks.setBlocked(false)
      void completeSignIn(answer)
    })) ?? {}
  const isBlocked = getDescendantProp('pinInfo.pinBlocked', refusal) === true
  if (!isBlocked && getDescendantProp('pinInfo.pinDropped', refusal) !== true) return reason
  page.pinLength = undefined
  showPinScreen(page)
  if (isBlocked) {
    await pinMarks.setBlocked(true)
    await popupService.showAlert({ ...(reason && { title: reason }), text: localize('login/blockedPIN') })
    page.expectsResume = false
  } else {
    await pinMarks.remove()
    if (reason) await popupService.showAlert({ title: localize('user/authErrorTitle'), text: reason })
  }
  await signInBySensor(page)
  return undefined
}

async function start(page: Visit) {
  const [isBound, hasPin, length] = await Promise.all([
    biometricMarks.isUsable(),
    pinMarks.isUsable(),
    pinMarks.get('pinCodeLength'),
    loadAllTexts(),
  ])
  // After a quicker sign-in by password these marks are out of date.
  if (page !== visit || page.isBusy) return
  const { app, biometric } = getState()
  const { pinInfo, touchIdInfo } = selectData(dataIds.CONFIGS)(getState())
  page.hasSensor = isBound && biometric.enabledOnDevice && touchIdInfo?.touchIdAuthOn !== false
  if (hasPin && pinInfo?.pinAuthOn !== false) page.pinLength = typeof length === 'number' ? length : pinLengthOf()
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

/** Ends when the customer has chosen a PIN and bound the sensor, or has declined, or can't. */
async function chooseWays(page: Visit) {
  const profile = selectData(dataIds.USER)(getState()).userProfileInfo
  const safe = offeredWays.pin(getState()) && (await secureStorage.init().catch(() => undefined))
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
    if (outcome.status !== 'cancelled' && offeredWays.sensor(getState())) {
      pinActions.setScreen({ mode: 'sensor', length: 0, hasSensor: true })
      await bindBiometric()
    }
  } finally {
    pinActions.setInProcess(false)
  }
}

/**
 * Runs after a right password, before the customer's pages. Clears the phone's PIN and sensor, which may be another
 * customer's.
 */
export async function setUpPhone({ userId }: LoginAnswer): Promise<void> {
  const page = visit
  if (page) Object.assign(page, { isBusy: true, hasSensor: false, pinLength: undefined })
  // Stored first: the app may be closed during the set-up and opened again in the same session.
  if (userId) rememberedCustomer.receive(userId)
  await Promise.all([forgetDeviceWays(), fetchData([dataIds.USER]), loadAllTexts()])
  rememberedCustomer.renew()
  void AppLoader.hidePageLoader(signInLoader)
  // A new password ends the PIN and the sensor, so whoever has to choose one is asked for them after it.
  if (page && !selectData(dataIds.USER)(getState()).mustChangeAuthData) await chooseWays(page)
}

/** The phone's ways to sign in beside the password. */
export const signInOnPhone = {
  /** Called when the sign-in page is shown. Gives a function to call when it is left. */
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

  choosePin: (pin: string) => visit?.choosePin?.(pin),

  /** Gives what is wrong with the PIN, if the customer may try again. */
  enterPin: async (pin: string): Promise<ReactNode> =>
    visit && !isOccupied(visit) ? signInByPin(visit, pin) : undefined,

  touchSensor: () => void (visit && signInBySensor(visit)),

  async skipSetup() {
    const question = {
      title: localize('login/interruptPIN/title'),
      text: localize('login/interruptPIN/text'),
      confirm: localize('login/interruptPIN/skip'),
      cancel: localize('popup/answer/return'),
    }
    if (await popupService.askYesOrNo(question)) visit?.choosePin?.()
  },

  /** The marks of the PIN and the sensor stay stored until the password has been typed. */
  async backToPassword() {
    const question = {
      title: localize('user/pin/reset/popupTitle'),
      text: localize.lines('user/pin/reset/confirmText'),
      confirm: localize('popup/answer/reset'),
    }
    if (!(await popupService.askYesOrNo(question)) || !visit) return
    Object.assign(visit, { hasSensor: false, pinLength: undefined })
    showPinScreen(visit)
  },
}
