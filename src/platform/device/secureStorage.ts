import { globals } from '@/core/globals'
import { localStore } from '@/core/storage/localStore'
import { isRecord } from '@/core/utils/paths'
import type { LocaleId } from '@/i18n/locale'
import { localizeText } from '@/i18n/translate'
import { popupService } from '../dialogs/popupService'
import { nativePlugins, type SecureStorage, type SecureStoragePlugin } from './nativeBridge'
import { isIOS, isKeychainAvailable } from './platform'

export const secureStorageErrors = {
  UNAVAILABLE: 'unavailable_keychain_error',
  /** The customer did not want to set a lock screen. */
  CANCELED: 'canceled_by_user',
  /** Thrown as the bare text, not as an `Error`. */
  NOT_EXIST: 'not_exist_key_error',
} as const

export interface SecureStorageOptions {
  readonly locale?: LocaleId
  /** A phone without a lock screen has no secure storage. This asks the customer to set one. */
  readonly setLockScreen?: boolean
  /** The text of that question. */
  readonly textLockScreen?: string
}

const { UNAVAILABLE, CANCELED, NOT_EXIST } = secureStorageErrors
const defaultNamespace = 'default_namespace'
const noLockScreen = 'Device is not secure'

const hasMessage = (error: unknown, message: string) =>
  (error instanceof Error || isRecord(error)) && error.message === message

export const isCanceledByUser = (error: unknown): boolean => hasMessage(error, CANCELED)

let store: SecureStorage | undefined
/** Set only while the storage is being opened, so that a call after a failure tries again. */
let opening: Promise<SecureStorage | undefined> | undefined

function trackOpening(attempt: Promise<SecureStorage | undefined>) {
  opening = attempt
  const onSettled = () => {
    if (opening === attempt) opening = undefined
  }
  attempt.then(onSettled, onSettled)
  return attempt
}

async function askForLockScreen(plugin: SecureStoragePlugin, options: SecureStorageOptions) {
  const dialog = { text: options.textLockScreen, locale: options.locale, native: true }
  // On iOS an app can't open these settings.
  const isWanted = isIOS()
    ? await popupService.showAlert(dialog).then(() => false)
    : await popupService.askYesOrNo({ ...dialog, confirm: localizeText('app/goToSettings') })
  if (!isWanted) throw new Error(CANCELED)
  const isSet = new Promise<boolean>(resolve => {
    if (!plugin.secureDevice) return resolve(false)
    plugin.secureDevice(
      () => resolve(true),
      () => resolve(false),
    )
  })
  void trackOpening(isSet.then(set => (set ? open(plugin, options) : undefined)))
}

async function open(plugin: SecureStoragePlugin, options: SecureStorageOptions): Promise<SecureStorage | undefined> {
  try {
    let opened: SecureStorage | undefined
    await new Promise<void>((resolve, reject) => {
      opened = plugin.open(resolve, reject, globals.productName)
    })
    store = opened
  } catch (error) {
    store = undefined
    if (!hasMessage(error, noLockScreen)) return undefined
    if (!options.setLockScreen) throw new Error(UNAVAILABLE)
    if (options.textLockScreen) await askForLockScreen(plugin, options)
  }
  return store
}

/** Opens the phone's secure storage. Resolves to undefined if that failed. */
async function init(options: SecureStorageOptions = {}): Promise<SecureStorage | undefined> {
  const plugin = nativePlugins().secureStorage
  if (!plugin) throw new Error(UNAVAILABLE)
  const current = options.setLockScreen ? undefined : (store ?? opening)
  return current ?? trackOpening(open(plugin, options))
}

/** Calls the storage once it is open. It also waits while the customer is setting a lock screen for it. */
async function inStore<Result>(
  call: (open: SecureStorage, resolve: (result: Result) => void, reject: (error: unknown) => void) => void,
): Promise<Result> {
  if (!store && !opening) init().catch(() => undefined)
  while (opening) await opening.catch(() => undefined)
  const opened = store
  if (!opened) throw NOT_EXIST
  return new Promise((resolve, reject) => call(opened, resolve, reject))
}

const nameOf = (key: string, namespace: string) => `${namespace}_${key}`

/** The form in which earlier versions of the client wrote the values. */
const prepare = (value: unknown) => JSON.stringify(value).replaceAll('/', '\\/')

async function set(key: string, value: unknown, namespace = defaultNamespace): Promise<void> {
  const name = nameOf(key, namespace)
  if (isKeychainAvailable()) await inStore((open, resolve, reject) => open.set(resolve, reject, name, prepare(value)))
  else if (!localStore.set(name, value)) throw new Error(UNAVAILABLE)
}

async function get(key: string, namespace = defaultNamespace): Promise<unknown> {
  const name = nameOf(key, namespace)
  if (!isKeychainAvailable()) return localStore.get(name) ?? Promise.reject(NOT_EXIST)
  const text = await inStore<string | null>((open, resolve, reject) => open.get(resolve, reject, name))
  if (!text) throw NOT_EXIST
  return JSON.parse(text)
}

async function remove(key: string, namespace = defaultNamespace): Promise<void> {
  const name = nameOf(key, namespace)
  if (isKeychainAvailable()) await inStore((open, resolve, reject) => open.remove(resolve, reject, name))
  else localStore.remove(name)
}

/** Small records of the sign-in and the signature. A phone without secure storage, and a browser, use local storage. */
export const secureStorage = {
  isCanUseKeychain: isKeychainAvailable,
  init,
  set,
  get,
  remove,
  tryGet: (key: string, namespace?: string): Promise<unknown> => get(key, namespace).catch(() => null),

  async setObject(values: Readonly<Record<string, unknown>>, namespace?: string): Promise<void> {
    await Promise.all(Object.entries(values).map(([key, value]) => set(key, value, namespace)))
  },

  async removeList(keys: readonly string[], namespace?: string): Promise<void> {
    await Promise.all(keys.map(key => remove(key, namespace)))
  },
}

if (isKeychainAvailable()) init().catch(() => undefined)
