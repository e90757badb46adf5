import { appActions } from '@/core/session/appSlice'
import { device } from '@/platform/device/device'

/** Stores in the state what kind of device the client runs on. */
export function recordDeviceInfo() {
  appActions.setDeviceInfo({
    native: device.isNative(),
    ios: device.isIOS(),
    android: device.isAndroid(),
    mobile: device.isMobile(),
    ie: device.isIE(),
    version: device.getVersion(),
    ...device.getSize(),
    keychain: device.isKeychainAvailable(),
  })
}
