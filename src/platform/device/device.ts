/*
 * Gathers the platform tests and the phone helpers into one object and adds what depends on the
 * start or on storage. The promise of init has to settle before getType, getPushId,
 * getDevicePushInfo or getContacts is used, as they fail until then. The push id and the Google
 * marker lie in local storage, while the initialisation state lives in this module's variables.
 */
import { globals } from '@/core/globals'
import { ports } from '@/core/ports'
import { localStore } from '@/core/storage/localStore'
import { geolocationGetCurrentPosition, geolocationWatchPosition, getGeolocationData } from './geolocation'
import { type DeviceCallbacks, initDevice } from './initDevice'
import { type Contact, nativePlugins } from './nativeBridge'
import * as platform from './platform'
import {
  closeKeyboard,
  closeKeyboardDuctTape,
  fixBodyHeight,
  hideSplashScreen,
  setScreenshotPermission,
  showSplashScreen,
} from './screen'
import { openInAppBrowser } from './systemBrowser'

export interface DevicePushInfo {
  readonly deviceId: string
  readonly deviceName: string
  readonly deviceOS: string
  readonly deviceType: string
  readonly versionMobiApp: string
  readonly pushId: string
}

/** The key that local storage has on Android phones with Google services. */
const GOOGLE_MARKER = 'googleServices'
const pushIdKey = 'pushId'

let initialized: Promise<void> | undefined
let isInitialized = false

/** Registers the callbacks of the first call only. Never rejects. */
function init(callbacks: DeviceCallbacks = {}): Promise<void> {
  // The promise is stored before the start has finished, so calls made meanwhile share one run.
  // The flag is set after the catch, so a failed start is logged and still counts as initialised.
  initialized ??= initDevice(callbacks)
    .catch((error: unknown) => console.error(error))
    .then(() => {
      isInitialized = true
    })
  return initialized
}

function checkInitialize() {
  if (!isInitialized) throw new Error('Device:: not initialized')
}

function getType(): 'APPLICATION' | 'MOBILE' | 'DESKTOP' {
  checkInitialize()
  if (platform.isNative()) return 'APPLICATION'
  return platform.isMobile() ? 'MOBILE' : 'DESKTOP'
}

function getPushId(): string {
  checkInitialize()
  // A missing entry or one that is not a string becomes the empty string.
  const id = localStore.get(pushIdKey)
  return typeof id === 'string' ? id : ''
}

function setPushId(id: string) {
  // An empty id leaves the stored one in place.
  if (id) localStore.set(pushIdKey, id)
}

/**
 * Gives the id itself rather than true: false in a browser or without the push plug-in, and an
 * empty string, also falsy, while no id is stored. The order matters, since getPushId throws
 * before the start and is reached only when both earlier tests pass.
 */
const isPushNotificationsAllowed = (): string | false =>
  platform.isNative() && nativePlugins().push !== undefined && getPushId()

const getDevicePushInfo = (): DevicePushInfo => ({
  deviceId: ports.getDeviceId(),
  deviceName: platform.getDeviceModelName(),
  deviceOS: `${platform.getDevicePlatformName()} ${platform.getDevicePlatformVersion()}`,
  deviceType: platform.getDevicePlatformName(),
  versionMobiApp: globals.version,
  pushId: getPushId(),
})

const isAndroidWithoutGoogleServices = (): boolean =>
  platform.isNative() && !platform.isIOS() && !localStore.get(GOOGLE_MARKER)

async function getContacts(): Promise<readonly Contact[]> {
  // The function is async, so callers get a rejected promise and not a throw.
  if (!isInitialized) throw new Error('Not initialized')
  const { contacts } = nativePlugins()
  if (!contacts) throw new Error('The contacts plugin does not exist')
  return contacts.find(['displayName', 'name'])
}

/** In a browser the text is copied from the element that shows it. */
async function copyToClipboard(element: HTMLElement, text: string): Promise<void> {
  const { clipboard } = nativePlugins()
  if (clipboard) {
    await clipboard.copy(text)
    return
  }
  // The browser's copy command takes what is selected, so the selection has to come first. Here
  // the element's own content is copied; the text argument serves the plug-in alone.
  if (element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement) element.select()
  else getSelection()?.selectAllChildren(element)
  const isCopied = document.execCommand('copy')
  element.blur()
  if (!isCopied) throw new Error('The browser has not copied the text')
}

const requestFrame = (run: () => void) => {
  if (typeof window.requestAnimationFrame === 'function') window.requestAnimationFrame(run)
  else setTimeout(run, 4)
}

const exit = () => globalThis.nativeBridge?.exitApp?.()

/** All access to the phone. In a browser its tests describe the browser, and the rest does nothing. */
export const device = {
  ...platform,
  GOOGLE_MARKER,
  init,
  checkInitialize,
  exit,
  requestAnimationFrame: requestFrame,
  getType,
  getPushId,
  setPushId,
  isPushNotificationsAllowed,
  getDevicePushInfo,
  isAndroidWithoutGoogleServices,
  getContacts,
  copyToClipboard,
  openInAppBrowser,
  showSplashScreen,
  hideSplashScreen,
  closeKeyboard,
  closeKeyboardDuctTape,
  fixBodyHeight,
  setScreenshotPermission,
  geolocationGetCurrentPosition,
  geolocationWatchPosition,
  getGeolocationData,
}
