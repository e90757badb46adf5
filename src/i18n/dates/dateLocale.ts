import type { LocaleId } from '../locale'

let name = 'ru'
let applyLocale: ((name: string) => unknown) | undefined

export function setDateLocale(localeId: LocaleId) {
  name = localeId.toLowerCase()
  applyLocale?.(name)
}

/** Calls back with the current locale and with every later one. The date library is loaded after the locale was set. */
export function followDateLocale(callback: (name: string) => unknown) {
  applyLocale = callback
  callback(name)
}
