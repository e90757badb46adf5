import { onLoginSuccess } from '@/auth/session/onLoginSuccess'
import { onLogout } from '@/auth/session/onLogout'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { sessionService } from '@/core/session/sessionService'
import { localStore } from '@/core/storage/localStore'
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

/** A sign-out forgets the sensor with the rest of the state, so each start asks anew. */
const findSensor = () =>
  import('@/auth/biometric/initBiometric').then(({ initBiometric }) => initBiometric()).catch(() => undefined)

/** Only an address that an identification's provider may have written is worth the code that reads it. */
const providersReturn = /[?&](state|sid|verify_token|res_secret|resSecret)=/

const finishIdentification = () =>
  import('@/auth/identification/remoteIdentificationActions')
    .then(({ remoteIdentificationActions }) => remoteIdentificationActions.onInitApp())
    .catch(() => undefined)

/** Prepares the device and the bank's data, and finds out who is there. Tells whether the bank answered. */
export async function appStart(): Promise<boolean> {
  for (const name of fraudIndicatorSwitches) localStore.set(name, true)
  transitionIndicatorActions.setTransitionsFrequency(false)
  transitionIndicatorActions.setTransitionsReferrer()

  await device.init(deviceCallbacks)
  const configs = fetchData([dataIds.CONFIGS])
  void AppLoader.fetchPageData(configs)
  const hasRoutes = laterCode.loadRoutes().then(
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

  // A customer without a session is an ordinary start. A session that can't be gone on with must not end it either.
  await sessionService
    .checkLoginSession()
    .then(() => onLoginSuccess())
    .catch(onLogout)
  if (providersReturn.test(window.location.href)) await finishIdentification()
  // Any other address than the sign-in's may be a page that is open to everybody.
  return getState().routing.location.pathname === '/' || hasRoutes
}
