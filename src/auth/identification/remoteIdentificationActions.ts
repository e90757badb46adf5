import { isBankSilent } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { bodyOfRefusal } from '@/core/api/httpError'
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
import { isNative } from '@/platform/device/platform'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { identificationConfig } from '../enrolment/enrolmentConfigs'
import { askToRetry } from '../session/askToRetry'
import { authorizeUserAsync } from '../session/authorizeUser'
import { completeSignIn } from '../session/completeSignIn'
import type { LoginAnswer } from '../session/login'
import { completeFullSignIn } from '../session/signInWithPassword'
import { ebsPlugin, ebsReasons } from './ebsPlugin'
import { checkAvailability, remoteIdentificationSlice as slice } from './remoteIdentificationSlice'

/**
 * An identification that the bank has opened: `url` is the provider's first page for a browser, `sid` the session for
 * the plug-in.
 */
export interface StartRecord {
  readonly url?: string
  readonly sid?: string
}

const trustGate = 'v1/identification/trustgate'
const redirectDelay = 25

/** The person does not want to install the state's app, or to try again. That is a choice, so no error is shown. */
export const appDeclined = 'appDeclined'

function storedState() {
  const state = sessionStore.get(remoteIdentificationKey)
  return typeof state === 'string' ? state : undefined
}

/** The portal returns the `state` of its address with each answer. Without one, the first answer brings the portal's own. */
const stateOf = ({ url = '' }: StartRecord) => getQueryParamFromLocation(url, 'state', false) || true

const hasBegun = () => Boolean(sessionStore.get(remoteIdentificationKey))

/** Whether an answer belongs to the identification that this tab has begun. */
function isExpected(state: string | undefined, isFirst: boolean) {
  const begun = sessionStore.get(remoteIdentificationKey)
  return begun === true ? isFirst : state === undefined || state === begun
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

/** Shows the session's id, by which the bank can find out what went wrong. */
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

const isUnknownPerson = (failure: unknown) => getDescendantProp('remoteIdInfo.userNotFound', bodyOfRefusal(failure))

async function enter(answer: LoginAnswer) {
  const wasSignedIn = getState().app.userIsAuthorized
  // The data read so far belongs to the session before the identification.
  if (wasSignedIn) resetData()
  // Set before the main page is drawn, or its other dialog would flash.
  slice.showIntroductionDialog(true)
  await (wasSignedIn ? completeSignIn : completeFullSignIn)(answer)
}

async function loginUser(remoteIdentificationSecret: string, onFurtherStep?: () => void): Promise<void> {
  try {
    const values = { remoteIdentificationSecret }
    const answer = await authorizeUserAsync({ values, resolveInOnClose: true, onFurtherStep, offersRetry: true })
    if (answer) await enter(answer)
  } catch (failure) {
    if (isBankSilent(failure)) {
      // The start doesn't wait for the customer, since the question is drawn only after it.
      onFurtherStep?.()
      return (await askToRetry()) ? loginUser(remoteIdentificationSecret) : undefined
    }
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

/** Offers to ask again when the bank is silent, so that nobody has to be identified twice. */
const insist = <Result>(question: () => Promise<Result>): Promise<Result> =>
  underLoader(question).catch(async error => {
    if (!isBankSilent(error)) throw error
    if (await askToRetry()) return insist(question)
    throw appDeclined
  })

async function identifyByPlugin({ sid }: StartRecord) {
  await ensureApp()
  const { dboKoUri, dboKoPublicUri, adapterUriApi, infoSystem = '', title = '' } = identificationConfig().rtConfig ?? {}
  const proof = await underLoader(async () => {
    await ebsPlugin.configure({ sid, dboKoUri, dboKoPublicUri, title, infoSystem, adapterUri: adapterUriApi })
    return (await verify())?.secret
  })
  // The sign-in shows a loader of its own, which is hidden when a code is asked for.
  if (proof) await loginUser(await insist(() => verifyIdentificationResult({ secret: proof })))
}

const openIdentification = () => insist(() => apiClient.get<StartRecord>('v1/identification/start'))

/** Runs one identification. A browser leaves for the provider's pages; `onInitApp` continues when it is back. */
async function authenticate(known?: StartRecord) {
  slice.authStarted()
  let start = known
  try {
    start ??= await openIdentification()
    if (isNative()) {
      await identifyByPlugin(start)
      slice.authSuccess()
    } else {
      leaveFor(start.url)
      sessionStore.set(remoteIdentificationKey, stateOf(start))
      // The browser's back button may restore this page in its present state.
      addEventListener('pageshow', () => slice.authSuccess(), { once: true })
    }
  } catch (error) {
    slice.authFailure(error)
    if (error !== appDeclined) void showErrorBiometricData(error, start?.sid)
  }
}

/** Removes the provider's values from the address. They work only once, so no reload may send them again. */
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

/**
 * Also ends when the bank asks for a code: the code's window is drawn only after the start has ended. The sign-in
 * itself shows a refusal.
 */
const signInAtStart = (secret: string) =>
  new Promise<void>(resolve => void loginUser(secret, resolve).then(resolve, () => resolve()))

/** The provider's values serve once, so a step that got no answer is offered again. The start doesn't wait for that. */
async function takeStep(step: () => Promise<void>, sessionId: string | undefined): Promise<void> {
  const offerAgain = async (error: unknown) => {
    if (!isBankSilent(error)) return showErrorBiometricData(error, sessionId)
    return (await askToRetry()) ? takeStep(step, sessionId) : hideErrorBiometricData()
  }
  await step().catch(error => void offerAgain(error))
}

/** Continues an identification after the provider has sent the browser back. It never fails. */
async function onInitApp() {
  const { adapterType } = identificationConfig()
  if (!adapterType) return
  const { href } = window.location
  const read = (name: string) => getQueryParamFromLocation(href, name, false) || undefined
  const sid = read('sid')
  const state = read('state')

  if (adapterType === adapterTypes.ROSTELECOM || adapterType === adapterTypes.ROSTELECOM_CLOUD) {
    const secret = read('res_secret') ?? read('resSecret')
    if (secret || sid) clearAddress()
    // Any other answer would sign the customer in as the stranger who has sent the link.
    if (!hasBegun()) return
    sessionStore.remove(remoteIdentificationKey)
    if (secret) await signInAtStart(secret)
    else if (sid) void showErrorBiometricData(undefined, sid)
    return
  }
  const sessionKey = read('session_key')
  const verifyToken = read('verify_token')
  const code = read('code')
  if (!verifyToken && !(state && (sessionKey || code))) return
  clearAddress()
  if (!hasBegun()) return
  if (!isExpected(state, !sessionKey && !verifyToken)) return void showErrorBiometricData()
  const step = async () => {
    if (state && sessionKey) {
      sessionStore.remove(remoteIdentificationKey)
      await signInAtStart(await verifyIdentificationResult({ state, sessionKey }))
    } else if (verifyToken) {
      await passOn('ebs-verify-redirect', { verifyToken, state: storedState() })
    } else {
      sessionStore.set(remoteIdentificationKey, state)
      await passOn('auth-redirect', { code, state })
    }
  }
  await takeStep(step, sid ?? state)
}

export const remoteIdentificationActions = {
  /** Finds out whether this device supports the identification. */
  init: checkAvailability,
  authenticate,
  onInitApp,
  showIntroductionDialog: slice.showIntroductionDialog,
  fiasAddressRequest: slice.fetchAddress.request,
  fetchFiasAddress: (data: Partial<Record<'subject' | 'city' | 'street', string>>) =>
    slice.fetchAddress({ url: 'v1/tarvik/findAddress', method: 'POST', data }),
}
