/*
 * Hands the core the functions that it calls but doesn't import itself, such as loaders, alerts,
 * navigation, drafts and sign-out. `plugPorts` passes them in one call, which has to come before a
 * port is used. Code that arrives later is reached through dynamic imports or
 * `laterCode.omniSync()`, which is undefined until then, so those calls do nothing before.
 */
import { givenAddress } from '@/core/address'
import { plugPorts as plug } from '@/core/ports'
import { getState } from '@/core/store/store'
import { idSequence } from '@/core/utils/idSequence'
import { onReconnect } from '@/core/utils/onReconnect'
import { whenIdle } from '@/core/utils/timing/async'
import { loadAllTexts } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import { device } from '@/platform/device/device'
import { nativePlugins } from '@/platform/device/nativeBridge'
import { getDeviceId } from '@/platform/deviceId'
import { nativeDialogs } from '@/platform/dialogs/nativeDialogs'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { makeRedirectPathname } from '@/platform/urlHelpers'
import { loadSigningWindow, prepareSigningWindow } from '../windows/signingWindow'
import { laterCode } from './laterCode'
import { renewIfReplaced } from './newVersion'
import { startState } from './startState'
import { subjectPorts } from './subjectPorts'

/**
 * During the start the page itself says that the bank can't be reached and offers to try again, so no alert is needed.
 */
const isShownByStart = (title: string) =>
  startState.isStarting() && title === localizeText('common/serverNotAvailableHeader')

/**
 * If the code or the texts can't be loaded, the page has to be loaded anew. The session survives that, so the customer
 * stays signed in.
 */
async function tellMissingCode(error: unknown): Promise<never> {
  // If the file was replaced by a new version, this never resolves and the page reloads; the lines
  // below handle the other failures. They too end in a promise that stays pending, so no caller
  // goes on without its code.
  await renewIfReplaced(error)
  globalThis.showStartFailure?.('')
  onReconnect(() => location.reload())
  return new Promise(() => undefined)
}

async function loadCustomerCode(): Promise<void> {
  // `loadAll` swallows a failure to load the texts, so they are asked for here once more, where a
  // failure counts.
  await Promise.all([laterCode.loadAll(), loadAllTexts()]).catch(tellMissingCode)
  void whenIdle(prepareSigningWindow)
}

/** In milliseconds. The customer waits for it at each sign-out. */
const longestLastSend = 1000

/** Gives the lower floors the functions that they need from higher ones. */
export function plugPorts() {
  plug({
    ...subjectPorts,
    getDeviceId,
    getDeviceType: device.getType,
    showPageLoader() {
      // Each call has its own id, so when two loads overlap, the one that ends first hides only
      // its own loader.
      const id = idSequence.next()
      AppLoader.showPageLoader(id)
      return () => void AppLoader.hidePageLoader(id)
    },
    showMainLoader: AppLoader.showMainLoader,
    showLocalLoader: AppLoader.showLocalLoader,
    hideLoader: AppLoader.hideLoader,
    finishPageLoading: AppLoader.finishPageLoading,
    // Resolves at once when the alert is left out, so a caller that waits for it to be closed goes
    // on.
    showAlert: alert => (isShownByStart(alert.title) ? Promise.resolve() : popupService.showAlert(alert)),
    nativeDialogs,
    move: navigation.move,
    moveToSignIn: () => navigation.move(givenAddress(makeRedirectPathname(getState().routing.location, '/'))),
    isStarting: startState.isStarting,
    loadCustomerCode,
    async fetchSigningWindow() {
      await loadSigningWindow()
    },
    renewIfReplaced,
    stopSharing: () => laterCode.omniSync()?.disable(),
    keepDrafts: () => laterCode.omniSync()?.keepDrafts(),
    async startSignedIn() {
      // The catch covers only the download. An error inside `onLoginSuccess` goes to the caller.
      const { onLoginSuccess } = await import('@/auth/session/onLoginSuccess').catch(tellMissingCode)
      await onLoginSuccess()
    },
    async returnToLastPage(page, isAsked) {
      const { returnToLastPage } = await import('@/auth/session/returnToLastPage')
      await returnToLastPage(page, isAsked)
    },
    async showSubscriptionStatus({ docPaymentId, step: status, message: userMessage, errorCode }) {
      const { confirmationActions } = await import('@/confirmation/confirmationSlice')
      confirmationActions.setFPSSubscriptionFinalStatus({ docPaymentId, status, userMessage, errorCode })
    },
    async prepareSignOut(isAsked) {
      const omniSync = laterCode.omniSync()
      nativePlugins().webantifraud?.newSession('')
      // Drafts have to be sent before sharing is disabled, and the customer waits at most a
      // second. If the sign-out wasn't asked for, nothing is sent and the last page stays stored.
      if (isAsked) await omniSync?.sendDrafts(longestLastSend)
      omniSync?.disable()
      if (isAsked) await omniSync?.lastSessionPage.clear()
    },
  })
}
