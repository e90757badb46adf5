import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { resetData } from '@/core/data/fetchData'
import { embeddableAddress } from '@/core/safeUrl'
import { adapterTypes } from '@/core/serverValues'
import { remoteIdentificationKey, sessionStore } from '@/core/storage/sessionStore'
import { getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { getDescendantProp } from '@/core/utils/values'
import { loadAllTexts } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { nativePlugins } from '@/platform/device/nativeBridge'
import { isNative } from '@/platform/device/platform'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { identificationConfig } from '../enrolment/enrolmentConfigs'
import { authorizeUserAsync } from '../session/authorizeUser'
import { completeSignIn } from '../session/completeSignIn'
import type { LoginAnswer } from '../session/login'
import { ebsPlugin, ebsReasons } from './ebsPlugin'
import { remoteIdentificationSlice as slice } from './remoteIdentificationSlice'

/** An identification that the bank has opened: the provider's first page for a browser, the session for the plug-in. */
export interface StartRecord {
  readonly url?: string
  readonly sid?: string
}

const trustGate = 'v1/identification/trustgate'
const redirectDelay = 25

/** The person does not want the state's app: that is his answer, and no failure to tell him of. */
export const appDeclined = 'appDeclined'

function storedState() {
  const state = sessionStore.get(remoteIdentificationKey)
  return typeof state === 'string' ? state : undefined
}

export function failureTextOf(error: unknown) {
  if (error === ebsReasons.CANCELED) return localize('remoteIdentification/canceled')
  return localize.serverKey(identificationConfig().errorText || 'remoteIdentification/serverErrorMessage')
}

function hideErrorBiometricData() {
  sessionStore.remove(remoteIdentificationKey)
  navigation.move('/')
  slice.errorBiometricDataHide()
}

/** With the session's id the bank can find what went wrong. */
async function showErrorBiometricData(error?: unknown, sessionId = storedState()) {
  if (getState().remoteIdentification.showErrorBiometricData) return
  slice.errorBiometricDataShow()
  await loadAllTexts().catch(() => undefined)
  const hasSession = sessionId && error !== ebsReasons.CANCELED
  const session = hasSession ? [`${localizeText('remoteIdentification/sessionId')}: ${sessionId}`] : []
  await popupService.showAlert({
    iconType: 'error',
    title: localize('popup/error'),
    text: [failureTextOf(error), ...session],
  })
  hideErrorBiometricData()
}

function leaveFor(url: string | undefined) {
  const address = embeddableAddress(url)
  if (!address) throw new Error('The provider has no address that may be opened')
  window.location.assign(address)
}

async function verifyIdentificationResult(result: Readonly<Record<string, string>>): Promise<string> {
  const { secret } =
    identificationConfig().adapterType === adapterTypes.TRUSTGATE
      ? await apiClient.post<{ readonly secret?: string }>(`${trustGate}/result`, { data: result })
      : result
  if (!secret) throw new Error('Identification error')
  return secret
}

const isUnknownPerson = (failure: unknown) =>
  getDescendantProp('remoteIdInfo.userNotFound', failure instanceof HttpError ? failure.response?.body : failure)

async function enter(answer: LoginAnswer) {
  // What was read before belongs to somebody who was not identified.
  if (getState().app.userIsAuthorized) resetData()
  // Before the main page is drawn, or its other dialog would flash.
  slice.showIntroductionDialog(true)
  await completeSignIn(answer)
}

async function loginUser(remoteIdentificationSecret: string, onFurtherStep?: () => void) {
  try {
    const values = { remoteIdentificationSecret }
    const answer = await authorizeUserAsync({ values, resolveInOnClose: true, onFurtherStep })
    if (answer) await enter(answer)
  } catch (failure) {
    if (!isUnknownPerson(failure)) throw failure
    if (getState().app.userIsAuthorized) return
    const { registrationActions } = await import('../registration/registrationActions')
    registrationActions.showWindow('notclient')
  }
}

async function ensureApp() {
  if (await ebsPlugin.isEbsAppInstalled()) return
  const isWanted = await popupService.askYesOrNo({
    text: localize('popup/remoteIdentification/installApp'),
    confirm: localize('common/yes'),
    cancel: localize('common/no'),
  })
  if (!isWanted || !(await ebsPlugin.openEbsInStore())) throw appDeclined
}

const verify = (): ReturnType<typeof ebsPlugin.requestEbsVerification> =>
  ebsPlugin.requestEbsVerification().catch(reason => (reason === ebsReasons.REPEAT ? verify() : Promise.reject(reason)))

async function underLoader<Result>(work: () => Promise<Result>): Promise<Result> {
  AppLoader.showMainLoader()
  try {
    return await work()
  } finally {
    void AppLoader.hideMainLoader()
  }
}

async function identifyByPlugin({ sid }: StartRecord) {
  await ensureApp()
  const { dboKoUri, dboKoPublicUri, adapterUriApi, infoSystem = '', title = '' } = identificationConfig().rtConfig ?? {}
  const secret = await underLoader(async () => {
    await ebsPlugin.configure({ sid, dboKoUri, dboKoPublicUri, title, infoSystem, adapterUri: adapterUriApi })
    const result = await verify()
    return result?.secret && verifyIdentificationResult({ secret: result.secret })
  })
  // The sign-in has a loader of its own, which makes way for a code.
  if (secret) await loginUser(secret)
}

/** Runs one identification. A browser leaves for the provider's pages, and `onInitApp` goes on when it is back. */
async function authenticate(known?: StartRecord) {
  slice.authStarted()
  let start = known
  try {
    start ??= await underLoader(() => apiClient.get<StartRecord>('v1/identification/start'))
    if (isNative()) {
      await identifyByPlugin(start)
      slice.authSuccess()
    } else {
      leaveFor(start.url)
      // The browser's back button may bring this page back as it is now.
      addEventListener('pageshow', () => slice.authSuccess(), { once: true })
    }
  } catch (error) {
    slice.authFailure(error)
    if (error !== appDeclined) void showErrorBiometricData(error, start?.sid)
  }
}

/** What the provider has put into the address serves once: neither a reload nor the history may bring it back. */
function clearAddress() {
  const { pathname, hash } = window.location
  window.history.replaceState(window.history.state, '', pathname + hash)
  navigation.pushQuery('/', '')
}

async function passOn(step: string, data: object) {
  const { url } = await apiClient.post<StartRecord>(`${trustGate}/esia-auth/${step}`, { data })
  await timeout(redirectDelay)
  leaveFor(url)
}

/** The start must end when the bank asks for a code, or its window is never drawn. A refusal is told by the sign-in. */
const signInAtStart = (secret: string) =>
  new Promise<void>(resolve => void loginUser(secret, resolve).then(resolve, () => resolve()))

/** Goes on with an identification whose provider has sent the browser back. It never fails. */
async function onInitApp() {
  const { adapterType } = identificationConfig()
  if (!adapterType) return
  const { href } = window.location
  const read = (name: string) => getQueryParamFromLocation(href, name, false) || undefined
  const [sid, state, sessionKey, verifyToken, code] = ['sid', 'state', 'session_key', 'verify_token', 'code'].map(read)

  if (adapterType === adapterTypes.ROSTELECOM || adapterType === adapterTypes.ROSTELECOM_CLOUD) {
    const secret = read('res_secret') ?? read('resSecret')
    if (secret || sid) clearAddress()
    if (secret) await signInAtStart(secret)
    else if (sid) void showErrorBiometricData(undefined, sid)
    return
  }
  try {
    if (state && sessionKey) {
      clearAddress()
      sessionStore.remove(remoteIdentificationKey)
      await signInAtStart(await verifyIdentificationResult({ state, sessionKey }))
    } else if (verifyToken) {
      clearAddress()
      await passOn('ebs-verify-redirect', { verifyToken, state: storedState() })
    } else if (code && state) {
      clearAddress()
      sessionStore.set(remoteIdentificationKey, state)
      await passOn('auth-redirect', { code, state })
    }
  } catch (error) {
    void showErrorBiometricData(error, sid ?? state)
  }
}

export const remoteIdentificationActions = {
  /** Finds out whether this device can identify anybody. */
  init() {
    const { ebsAuth } = nativePlugins()
    if (ebsAuth) ebsAuth.isAvailable(slice.availabilityChanged)
    else slice.availabilityChanged(true)
  },
  authenticate,
  onInitApp,
  showIntroductionDialog: slice.showIntroductionDialog,
  fiasAddressRequest: slice.fetchAddress.request,
  fetchFiasAddress: (data: Partial<Record<'subject' | 'city' | 'street', string>>) =>
    slice.fetchAddress({ url: 'v1/tarvik/findAddress', method: 'POST', data }),
}
