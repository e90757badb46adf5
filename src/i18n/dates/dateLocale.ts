import type { LocaleId } from '../locale'

let name = 'ru'
let apply: ((name: string) => unknown) | undefined

export function setDateLocale(localeId: LocaleId) {
  name = localeId.toLowerCase()
  apply?.(name)
}

/** For the date library, which arrives after the locale was set. */
export function followDateLocale(use: (name: string) => unknown) {
  apply = use
  use(name)
}
