/*
 * Fills the ports of `core` in a single call. Many entries are platform functions passed on as
 * they are; the others are wrapped, because they need an id, the current address or a native
 * plugin at the time of the call.
 */
import { plugPorts as plug } from '@/core/ports'
import { getState } from '@/core/store/store'
import { idSequence } from '@/core/utils/idSequence'
import { device } from '@/platform/device/device'
import { nativePlugins } from '@/platform/device/nativeBridge'
import { getDeviceId } from '@/platform/deviceId'
import { nativeDialogs } from '@/platform/dialogs/nativeDialogs'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { makeRedirectPathname } from '@/platform/urlHelpers'
import { startState } from './startState'

/** Gives `core` and `i18n` what they need of the layers above them. */
export function plugPorts() {
  plug({
    getDeviceId,
    getDeviceType: device.getType,
    // Each call takes its own id, and the function it returns hides the loader under that same id.
    showPageLoader() {
      const id = idSequence.next()
      AppLoader.showPageLoader(id)
      return () => void AppLoader.hidePageLoader(id)
    },
    showMainLoader: AppLoader.showMainLoader,
    showLocalLoader: AppLoader.showLocalLoader,
    hideLoader: AppLoader.hideLoader,
    finishPageLoading: AppLoader.finishPageLoading,
    showAlert: popupService.showAlert,
    nativeDialogs,
    move: navigation.move,
    // Reads the location at the time of the call, so that the redirect holds the page open then.
    moveToSignIn: () => navigation.move(makeRedirectPathname(getState().routing.location, '/')),
    isStarting: startState.isStarting,
    async prepareSignOut() {
      nativePlugins().webantifraud?.newSession('')
    },
  })
}
