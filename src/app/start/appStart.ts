import { onLogout } from '@/auth/session/onLogout'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { ports } from '@/core/ports'
import { appActions } from '@/core/session/appSlice'
import { sessionService } from '@/core/session/sessionService'
import { localStore } from '@/core/storage/localStore'
import { sessionStore } from '@/core/storage/sessionStore'
import { getState } from '@/core/store/store'
import { backButton } from '@/navigation/backButton'
import { deepLinks } from '@/navigation/deepLink/deepLinks'
import { device } from '@/platform/device/device'
import { AppLoader } from '@/platform/loader/appLoader'
import { transitionIndicatorActions } from '@/platform/transitionIndicators'
import { deviceCallbacks } from './deviceCallbacks'
import { recordDeviceInfo } from './deviceInfo'
import { laterCode } from './laterCode'

const fraudIndicatorSwitches = ['initializingVariables', 'checkingTag01', 'checkingTag02', 'checkingTag03']

const keepSessionAlive = () => sessionService.updateSession()

/** A sign-out clears this part of the state too, so each start looks for the sensor again. */
const findSensor = () =>
  import('@/auth/biometric/initBiometric').then(({ initBiometric }) => initBiometric()).catch(() => undefined)

/**
 * An identification's provider adds one of these parameters to the address. Only then is the code that reads them
 * loaded.
 */
const providersReturn = /[?&](state|sid|verify_token|res_secret|resSecret)=/

const finishIdentification = () =>
  import('@/auth/identification/remoteIdentificationActions')
    .then(({ remoteIdentificationActions }) => remoteIdentificationActions.onInitApp())
    .catch(() => undefined)

/**
 * Prepares the device and the bank's data, and continues a session if there is one. Gives false if the first page can't
 * be shown.
 */
export async function appStart(): Promise<boolean> {
  for (const name of fraudIndicatorSwitches) localStore.set(name, true)
  transitionIndicatorActions.setTransitionsFrequency(false)
  transitionIndicatorActions.setTransitionsReferrer()

  await device.init(deviceCallbacks)
  const hadSession = sessionStore.init().then(apiClient.checkToken)
  const configs = fetchData([dataIds.CONFIGS])
  void AppLoader.fetchPageData(configs)
  // The sign-in page needs no other routes. Any other address may be a public page.
  const hasRoutes =
    getState().routing.location.pathname === '/' ||
    laterCode.loadRoutes().then(
      () => true,
      () => false,
    )
  if (device.isNative()) await findSensor()
  await configs
  if (device.isNative()) deepLinks.subscribeOnUniversalLinks()
  document.addEventListener('active', keepSessionAlive)
  recordDeviceInfo()
  backButton.initListeners()
  if (selectData(dataIds.CONFIGS, true)(getState()).status !== dataIds.FETCHED) return false

  if (await hadSession) {
    // Starts without a customer if the session can't be continued.
    await sessionService.checkLoginSession().then(ports.startSignedIn).catch(onLogout)
  } else {
    appActions.checkLoginSessionFailure()
    await onLogout()
  }
  if (providersReturn.test(window.location.href)) await finishIdentification()
  return hasRoutes
}
