/*
 * Answers questions about the device for the rest of the client: window size, operating system,
 * browser, network and plug-ins. The answers come from three sources: the window's measurements,
 * the `browserInfo` parsed from the user agent, and the plug-ins of the phone's shell.
 * `browserInfo` and the plug-ins are read again at each call, so an emulated phone shows up in
 * later answers. Just the narrow-window result is kept between calls.
 */
import { nativePlugins } from './nativeBridge'
import { browserInfo } from './userAgent'

const narrowWidth = 900

export interface Size {
  readonly width: number
  readonly height: number
}

export function getSize(): Size {
  const { documentElement, body } = document
  // `||` rather than `??`, so that a measurement of 0 also falls through to the next source.
  return {
    width: window.innerWidth || documentElement.clientWidth || body.clientWidth,
    height: window.innerHeight || documentElement.clientHeight || body.clientHeight,
  }
}

/** @public */
export const getClientWidth = (): number => window.innerWidth
/** @public */
export const getClientHeight = (): number => window.innerHeight

let isNarrow: boolean | undefined
// Clears the remembered value without measuring; the next `isMobile` call does that.
window.addEventListener('resize', () => {
  isNarrow = undefined
})

/** Remembered until the next resize: every request needs it, and to measure it the browser lays out the whole page. */
export function isMobile(): boolean {
  isNarrow ??= getSize().width <= narrowWidth
  return isNarrow
}

/** "4.4.2" gives 44, "10" gives 100. */
export function versionNumber(text: string): number {
  const [major = '', minor = ''] = text.split('.')
  return 10 * (Number.parseInt(major, 10) || 0) + (Number.parseInt(minor, 10) || 0)
}

export const isNative = (): boolean => globalThis.nativeBridge !== undefined
export const isIOS = (): boolean => browserInfo.ios
export const isAndroid = (): boolean => browserInfo.android
/** @public */
export const isSafari = (): boolean => browserInfo.safari
export const isIE = (): boolean => browserInfo.msie
export const isVirtual = (): boolean => nativePlugins().device?.isVirtual ?? false

export const isHuawei = (): boolean =>
  isNative() && /huawei|honor|miuibrowser/i.test(navigator.userAgent || navigator.vendor)

/** Undefined without network information, as in a browser. */
export function isNetworkOffline(): boolean | undefined {
  // Undefined means unknown, so a caller must not read it as online.
  const { network } = nativePlugins()
  return network?.type ? network.type === network.NONE : undefined
}

export const getOSName = (): string => browserInfo.osname
export const getName = (): string => browserInfo.name.replace(/\s/g, '')

export function getVersion(): number
export function getVersion(options: { readonly textFormat: true }): string | number
export function getVersion({ textFormat = false } = {}): string | number {
  // An empty OS version falls through to the number, even when text was asked for.
  if (textFormat && browserInfo.osversion) return browserInfo.osversion.toLowerCase()
  // On a phone this is the system's version, "9" giving 90; in a browser it is the browser's major
  // version, "120.0.1" giving 120.
  return isNative() ? versionNumber(browserInfo.osversion) : Number.parseInt(browserInfo.version, 10) || 0
}

/** @public */
export const getFullName = (): string => `${getName()}-${getVersion()}`

/**
 * Android needs 4.4 or later as well as the plug-in; other systems need just the plug-in.
 */
export const isKeychainAvailable = (): boolean =>
  isNative() &&
  nativePlugins().secureStorage !== undefined &&
  (!isAndroid() || versionNumber(browserInfo.osversion) >= 44)

export const getDeviceModelName = (): string => nativePlugins().device?.model ?? ''
export const getDevicePlatformName = (): string => nativePlugins().device?.platform ?? ''
export const getDevicePlatformVersion = (): string => nativePlugins().device?.version ?? ''
export const getMacAddress = (): string | null =>
  (isAndroid() ? nativePlugins().deviceIdentifiers?.mac : undefined) ?? null
