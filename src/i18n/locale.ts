import { createReducer } from '@/core/store/createReducer'

/** A lower-cased locale id is the date library's name of the locale. */
export const localeConstants = {
  locale: { RU: 'RU', EN: 'EN' },
  misc: { cacheId: 'locale' },
  ActionTypes: { SET_LOCALE: 'LOCALE.SET_LOCALE' },
} as const

export type LocaleId = keyof typeof localeConstants.locale

export interface Locale {
  readonly id: LocaleId
}

declare module '@/core/store/state' {
  interface RootState {
    readonly locale: Locale
  }
}

export const isLocaleId = (value: unknown): value is LocaleId =>
  value === localeConstants.locale.RU || value === localeConstants.locale.EN

const initial: Locale = { id: localeConstants.locale.RU }

export const localeReducer = createReducer(initial, localeConstants.ActionTypes, {
  SET_LOCALE: (state, id: LocaleId) => ({ ...state, id }),
})
