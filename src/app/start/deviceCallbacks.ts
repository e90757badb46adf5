import { ports } from '@/core/ports'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { getDescendantProp } from '@/core/utils/values'
import { localizeText } from '@/i18n/translate'
import { deepLinks } from '@/navigation/deepLink/deepLinks'
import { initRoutes } from '@/navigation/routeInit'
import { device } from '@/platform/device/device'
import type { DeviceCallbacks } from '@/platform/device/initDevice'
import { popupService } from '@/platform/dialogs/popupService'
import { recordDeviceInfo } from './deviceInfo'

let paused = false
let offlineDialogOpen = false

/** Covers the client with a dialog while the phone has no network, and repeats it until the network is back. */
export async function checkOffline(): Promise<void> {
  if (paused) return
  // Some shells don't tell of the network.
  if (!device.isNetworkOffline() || offlineDialogOpen) {
    device.hideSplashScreen()
    return
  }
  offlineDialogOpen = true
  device.showSplashScreen()
  const text = localizeText.plain(getState().locale)
  const options = {
    native: true,
    title: text('app/noConnection/title'),
    text: text('app/noConnection/text'),
    confirm: text('app/reconnect'),
    cancel: text('app/exit'),
  }
  try {
    // An iPhone's app can't close itself, so there is no second button.
    await (device.isIOS() ? popupService.showAlert(options) : popupService.showConfirm(options))
  } catch {
    device.exit()
    return
  }
  offlineDialogOpen = false
  await checkOffline()
}

function rememberPush(data: unknown) {
  const id = getDescendantProp('registrationId', data)
  if (typeof id === 'string' && id) {
    device.setPushId(id)
    localStore.set(device.GOOGLE_MARKER, true)
  } else {
    localStore.remove(device.GOOGLE_MARKER)
  }
}

export const deviceCallbacks: DeviceCallbacks = {
  onOffline: checkOffline,
  onOnline: checkOffline,
  onPause() {
    paused = true
    // The prompt for a finger or a face also sends the client to the background.
    if (!getState().biometric.isBiometricPromptActive) device.showSplashScreen()
  },
  onResume() {
    paused = false
    void checkOffline()
    deepLinks.customUrlHandler()
    if (getState().app.userIsAuthorized) ports.refreshWallets()
  },
  onResize() {
    recordDeviceInfo()
    initRoutes()
  },
  onPushRegistered: rememberPush,
  onPushReceived: push =>
    void import('@/messaging/push/checkNotification')
      .then(({ checkNotification }) => checkNotification(Object(push)))
      .catch(console.error),
  onPushError: () => localStore.remove(device.GOOGLE_MARKER),
}
