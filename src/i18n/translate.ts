import { buildTypes, globals } from '@/core/globals'
import { localStore } from '@/core/storage/localStore'
import { setDateLocale } from './dates/dateLocale'
import { dictionaryText, type TextKey } from './dictionary'
import { isLocaleId, type Locale, type LocaleId, localeActions, localeConstants } from './locale'

/** Fills one placeholder of a text. Undefined, null, false and zero insert an empty text. */
export type TextArg = string | number | false | null | undefined

const localMap = new Map<string, string>()

/** Adds texts that replace those of the dictionary, in every locale. */
export function addLocalMap(texts: Readonly<Record<string, string>>) {
  for (const [key, text] of Object.entries(texts)) {
    const local = localMap.get(key)
    if (local) debug(`Duplicate key '${key}' in localMap. Old value: '${local}'`)
    const resource = dictionaryText('RU', key)
    if (resource !== undefined) debug(`Duplicate key '${key}' in resourceMap. Old value: '${resource}'`)
    localMap.set(key, text)
  }
}

function debug(message: string) {
  if (globals.buildType === buildTypes.BUILD_TYPES.DEVELOPMENT) console.debug(message)
}

const findText = (localeId: LocaleId, key: string) => localMap.get(key) || dictionaryText(localeId, key)

export const hasText = (localeId: LocaleId, key: string): boolean => findText(localeId, key) !== undefined

/** `protect` is applied to everything that does not come from the dictionary, such as to escape it. */
function resolve(localeId: LocaleId, key: string, args: readonly TextArg[], protect: (text: string) => string): string {
  const text = findText(localeId, key)
  if (text === undefined) return protect(key)
  if (args.length === 0) return text
  let next = 0
  return text.replace(/%([sr])(\d*)/g, (_, kind: string, index: string) => {
    const arg = args[index ? Number(index) : next++]
    if (!arg) return ''
    return kind === 'r' ? resolve(localeId, String(arg), [], protect) : protect(String(arg))
  })
}

const unchanged = (text: string) => text

/**
 * The text of a key with its placeholders filled: "%s" takes the next argument, "%s2" the argument 2, "%r" the text
 * of the key that the argument names. A key without a text is returned itself. Without a key the result is null.
 */
export function translate(
  localeId: LocaleId | null | undefined,
  key: string | null | undefined,
  args: readonly TextArg[] = [],
): string | null {
  return key && localeId ? resolve(localeId, key, args, unchanged) : null
}

const escapes: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
}
const escapeMarkup = (text: string) => text.replace(/[&<>"']/g, character => escapes[character] ?? '')

/** `translate` for a text that is read as markup. Arguments are escaped, so that markup in them has no effect. */
export const translateMarkup = (localeId: LocaleId, key: string, args: readonly TextArg[] = []): string =>
  resolve(localeId, key, args, escapeMarkup)

/** The stored locale. It can be read before the state tree exists. */
export function currentLocaleId(): LocaleId {
  const stored = localStore.get(localeConstants.misc.cacheId)
  return isLocaleId(stored) ? stored : localeConstants.locale.RU
}

export type Translator = (key: TextKey, ...args: readonly TextArg[]) => string

function plain(locale: Locale): Translator
function plain(locale: Locale, key: TextKey, ...args: readonly TextArg[]): string
function plain(locale: Locale, key?: TextKey, ...args: readonly TextArg[]): string | Translator {
  if (key !== undefined) return resolve(locale.id, key, args, unchanged)
  return (laterKey, ...laterArgs) => resolve(locale.id, laterKey, laterArgs, unchanged)
}

export type Code = string | number | null | undefined
export type KeysByCode = Readonly<Record<string, TextKey | ''>> | readonly (TextKey | '' | null)[]

/** Finds only the table's own entries: codes come from the server, and "toString" must not find a function. */
export function keyFinder(map: KeysByCode): (code: Code) => TextKey | undefined {
  const keys = new Map<string, TextKey | '' | null>(Object.entries(map))
  return code => keys.get(String(code)) || undefined
}

function alias(map: KeysByCode, fallback = '') {
  const keyOf = keyFinder(map)
  const textOf = (code: Code, ...args: readonly TextArg[]): string => {
    const key = keyOf(code)
    return key ? localizeText(key, ...args) : fallback
  }
  return Object.assign(textOf, { list: Object.keys(map) })
}

/** Plain text in the stored locale, for code outside the screens. */
export const localizeText = Object.assign(
  (key: TextKey, ...args: readonly TextArg[]): string => resolve(currentLocaleId(), key, args, unchanged),
  { plain, alias },
)

/** `localizeText` for texts from the server: a key of the dictionary, or a ready text, which is returned as it is. */
export const localizeServerKey = (text: string, ...args: readonly TextArg[]): string =>
  resolve(currentLocaleId(), text, args, unchanged)

export const localeService = {
  /** An unknown locale changes nothing. `store` keeps the choice for the next start. */
  setLocale(localeId: unknown, store = true) {
    if (!isLocaleId(localeId)) return
    if (store) localStore.set(localeConstants.misc.cacheId, localeId)
    localeActions.setLocale(localeId)
    setDateLocale(localeId)
  },
}
