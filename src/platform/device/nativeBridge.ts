import type { AppleWallet, GooglePayPlugin, SamsungPayPlugin } from './walletPlugins'

/** The phone's shell sets it for the page. A browser has no bridge, and a phone may lack any plug-in. */
export interface NativeBridge {
  readonly plugins: NativePlugins
  /** Set before the event `deviceReady` is raised. */
  isReady: boolean
  exitApp?(): void
}

export interface NativePlugins {
  readonly device?: DevicePlugin
  readonly network?: { readonly type?: string; readonly NONE: string }
  readonly statusBar?: { show?(): void; hide?(): void; setBackgroundColor?(hex: string): void }
  readonly splashScreen?: { show?(): void; hide?(): void }
  readonly keyboard?: KeyboardPlugin
  readonly push?: PushPlugin
  readonly browser?: { open?(address: string, target: string): void }
  readonly clipboard?: { copy(text: string): Promise<unknown> }
  readonly contacts?: { find(fields: readonly string[]): Promise<readonly Contact[]> }
  /** Shows the app's page in the phone's settings. */
  readonly settings?: { openAppSettings(): void }
  readonly notification?: NotificationPlugin
  readonly screenshots?: ScreenshotsPlugin
  readonly deviceIdentifiers?: { readonly imei?: string; readonly imsi?: string; readonly mac?: string }
  readonly quickActions?: QuickActionsPlugin
  readonly certificates?: { fetch(address: string): Promise<{ readonly fingerprint?: string } | undefined> }
  /** A new listener replaces the earlier one. */
  readonly universalLinks?: { subscribe(listener: (link: { readonly url: string }) => void): void }
  readonly secureStorage?: SecureStoragePlugin
  readonly barcodeScanner?: { scan?(options: object): Promise<ScanResult> }
  /** The scanner of phones without Google services. */
  readonly scanKit?: { scan(): Promise<{ readonly originalValue: string }> }
  readonly cardScanner?: CardScannerPlugin
  readonly camera?: { getPicture(options: object): Promise<string | undefined> }
  readonly files?: {
    open(address: string): Promise<File>
    /** The address under which the page may show a file of the phone. */
    toPageAddress?(address: string): string
  }
  /** Reserves that many bytes. `write` replaces a file of the same name and resolves to its address. */
  readonly temporaryFiles?: { request(size: number): Promise<{ write(name: string, file: File): Promise<string> }> }
  readonly fingerprint?: FingerprintPlugin
  readonly EbsRt?: EbsPlugin
  readonly ebsAuth?: { isAvailable(done: (isAvailable: boolean) => void): void }
  readonly gpay?: GooglePayPlugin
  readonly spay?: SamsungPayPlugin
  readonly appleWallet?: AppleWallet
  /** The outside service against fraud. */
  readonly webantifraud?: AntifraudPlugin
}

export interface DevicePlugin {
  readonly id: string
  readonly model?: string
  readonly platform?: string
  readonly version?: string
  readonly isVirtual?: boolean
}

export interface KeyboardPlugin {
  readonly isVisible?: boolean
  hide?(): void
  close?(): void
  hideFormAccessoryBar?(hidden: boolean): void
}

export interface PushPlugin {
  init?(options: object): PushHandle
  /** Whether the phone's owner lets the app show notifications. */
  hasPermission?(): Promise<{ readonly isEnabled: boolean }>
}

export interface PushHandle {
  /** "registration" brings `{ registrationId }`. Without one an Android phone counts as one without Google services. */
  on(event: 'registration' | 'notification' | 'error', listener: (data: unknown) => void): void
}

export interface Contact {
  readonly id: string
  readonly displayName?: string
  readonly name?: { readonly formatted?: string; readonly givenName?: string; readonly familyName?: string }
  readonly photos?: readonly { readonly value: string }[]
  readonly phoneNumbers?: readonly { readonly id: string; readonly value: string }[]
}

/** The phone's own dialogs. Buttons are counted from 1, in the order of their labels. */
export interface NotificationPlugin {
  alert?(message: string, title: string, button: string): Promise<unknown>
  confirm?(message: string, title: string, buttons: readonly string[]): Promise<number>
  prompt?(
    message: string,
    title: string,
    buttons: readonly string[],
    value: string,
  ): Promise<{ readonly button: number; readonly text: string }>
}

export interface ScreenshotsPlugin {
  enable(): Promise<unknown>
  disable(): Promise<unknown>
  /** Only on iOS, which can't forbid a screenshot but reports it. */
  onEvent?(listener: (event: string) => void): void
}

export interface QuickAction {
  readonly type: string
  readonly title: string
  readonly iconTemplate: string
}

export interface QuickActionsPlugin {
  isAvailable(): Promise<boolean>
  configure(actions: readonly QuickAction[]): void
  onPressed?: (action: { readonly type?: string }) => void
}

export interface SecureStorage {
  get(onSuccess: (value: string | null) => void, onError: (error: unknown) => void, key: string): void
  set(onSuccess: (key: string) => void, onError: (error: unknown) => void, key: string, value: string): void
  remove(onSuccess: (key: string) => void, onError: (error: unknown) => void, key: string): void
}

export interface SecureStoragePlugin {
  open(onSuccess: () => void, onError: (error: unknown) => void, service: string): SecureStorage
  /** Opens the phone's settings, and reports whether a lock screen was set there. */
  secureDevice?(onSet: () => void, onNotSet: () => void): void
}

export interface ScanResult {
  readonly text?: string
  readonly format?: string
  readonly cancelled?: boolean
}

export interface ScannedCard {
  readonly cardNumber: string
  readonly cardholderName?: string
  /** Empty or 0 if it was not read. */
  readonly expiryMonth?: number | string
  readonly expiryYear?: number | string
}

export interface CardScannerPlugin {
  /** Reports whether the app may use the camera. */
  canScan(done: (isAllowed: boolean) => void): void
  scan(options: object, onCard: (card?: ScannedCard) => void, onCancel: () => void): void
}

export interface PromptOptions {
  readonly title: string
  readonly cancelText: string
  /** The phone's own PIN or pattern is not accepted instead of the sensor. */
  readonly noFallback: true
}

export type PromptFailureCode =
  'NO_SECRET' | 'LOCKED_OUT' | 'LOCKED_OUT_PERMANENTLY' | 'DISMISSED' | 'PIN_OR_PATTERN_DISMISSED'

/** The prompt for a finger or a face. Its failures carry a `code`, most often a `PromptFailureCode`. */
export interface FingerprintPlugin {
  /** Rejects on a phone without a sensor. */
  isAvailable(): Promise<'finger' | 'face' | 'biometric'>
  /** Resolves to "biometric_success" after a good scan. */
  show(options: PromptOptions): Promise<string>
  storeSecret(
    options: PromptOptions & { readonly secret: string; readonly invalidateOnEnrollment: true },
  ): Promise<void>
  releaseSecret(options: PromptOptions): Promise<string>
}

export interface AntifraudPlugin {
  initSession?(domain: string, campaign: string, session: string, isDebug: boolean): void
  newSession(session: string): void
  getSession?(done: (session: string) => void): void
}

export type EbsConfiguration = Readonly<
  Record<'sid' | 'dboKoUri' | 'dboKoPublicUri' | 'title' | 'infoSystem' | 'adapterUri', string | undefined>
>

/** The bridge to the state's app for biometric identification. */
export interface EbsPlugin {
  configure(configuration: EbsConfiguration, done: (result?: unknown) => void): void
  isEbsAppInstalled(done: (isInstalled: boolean) => void): void
  /** Calls back when the store has opened. The event "resume" follows when the customer is back. */
  openEbsInStore(done: () => void): void
  /** By the state's portal. A bridge has these two as well, but this client identifies by the face. */
  requestEsiaVerification?(done: () => void, fail: (reason: unknown) => void): void
  requestExtendedEsiaVerification?(done: () => void, fail: (reason: unknown) => void): void
  requestEbsVerification(done: (result?: { readonly secret?: string }) => void, fail: (reason: unknown) => void): void
}

declare global {
  var nativeBridge: NativeBridge | undefined
  /** The phone's shell calls it with the address of the client's own scheme that opened the app. */
  var openedByAddress: ((address: string) => void) | undefined
}

const none: NativePlugins = {}

/** The plug-ins of the phone; in a browser there are none. */
export const nativePlugins = (): NativePlugins => globalThis.nativeBridge?.plugins ?? none

/** Calls back when the phone's shell is ready, or at once if it is ready already. */
export function onDeviceReady(run: () => void) {
  if (globalThis.nativeBridge?.isReady) run()
  else document.addEventListener('deviceReady', run, { once: true })
}
