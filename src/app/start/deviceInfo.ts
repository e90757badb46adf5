import { setDeviceInfo } from '@/core/session/appSlice'
import { dispatch } from '@/core/store/store'
import { device } from '@/platform/device/device'

/** Tells the state tree what the client runs on. */
export function recordDeviceInfo() {
  dispatch(
    setDeviceInfo({
      native: device.isNative(),
      ios: device.isIOS(),
      android: device.isAndroid(),
      mobile: device.isMobile(),
      ie: device.isIE(),
      version: device.getVersion(),
      ...device.getSize(),
      keychain: device.isKeychainAvailable(),
    }),
  )
}
