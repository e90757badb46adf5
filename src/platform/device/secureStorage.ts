import { globals } from '@/core/globals'
import { localStore } from '@/core/storage/localStore'
import { isRecord } from '@/core/utils/paths'
import type { LocaleId } from '@/i18n/locale'
import { popupService } from '../dialogs/popupService'
import { nativePlugins, type SecureStorage, type SecureStoragePlugin } from './nativeBridge'
import { isIOS, isKeychainAvailable } from './platform'

export const secureStorageErrors = {
  UNAVAILABLE: 'unavailable_keychain_error',
  /** The customer did not want to set a lock screen. */
  CANCELED: 'canceled_by_user',
  /** Comes as the bare text. */
  NOT_EXIST: 'not_exist_key_error',
} as const

export interface SecureStorageOptions {
  readonly locale?: LocaleId
  /** A phone without a lock screen has no safe: its owner is asked to set one, in these words. */
  readonly setLockScreen?: boolean
  readonly textLockScreen?: string
}

const { UNAVAILABLE, CANCELED, NOT_EXIST } = secureStorageErrors
const defaultNamespace = 'default_namespace'
const noLockScreen = 'Device is not secure'

const hasMessage = (error: unknown, message: string) =>
  (error instanceof Error || isRecord(error)) && error.message === message

export const isCanceledByUser = (error: unknown): boolean => hasMessage(error, CANCELED)

let store: SecureStorage | undefined
/** Only while it lasts: one that has failed is forgotten, so that the next call tries again. */
let opening: Promise<SecureStorage | undefined> | undefined

function begin(attempt: Promise<SecureStorage | undefined>) {
  opening = attempt
  const forget = () => {
    if (opening === attempt) opening = undefined
  }
  attempt.then(forget, forget)
  return attempt
}

async function askForLockScreen(plugin: SecureStoragePlugin, options: SecureStorageOptions) {
  const dialog = { text: options.textLockScreen, locale: options.locale, native: true }
  // iOS lets no app lead to these settings.
  const isWanted = isIOS()
    ? await popupService.showAlert(dialog).then(() => false)
    : await popupService.askYesOrNo(dialog)
  if (!isWanted) throw new Error(CANCELED)
  const isSet = new Promise<boolean>(resolve => {
    if (!plugin.secureDevice) return resolve(false)
    plugin.secureDevice(
      () => resolve(true),
      () => resolve(false),
    )
  })
  void begin(isSet.then(set => (set ? open(plugin, options) : undefined)))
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

/** Gives nothing where the safe could not be opened. */
async function init(options: SecureStorageOptions = {}): Promise<SecureStorage | undefined> {
  const plugin = nativePlugins().secureStorage
  if (!plugin) throw new Error(UNAVAILABLE)
  const begun = options.setLockScreen ? undefined : (store ?? opening)
  return begun ?? begin(open(plugin, options))
}

/** Waits for the safe, and for a customer who is setting a lock screen for it. */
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

/** As earlier versions of the client wrote it. */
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

/** The small records of the sign-in and the signature: in the phone's safe where it has one, else in local storage. */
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
