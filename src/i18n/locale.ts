/*
 * Holds the current locale in the store: the slice is declared here, and its state is merged into
 * the type RootState.
 */
import { declareSlice } from '@/core/store/slice'

/** A lower-cased locale id is the date library's name of the locale. */
export const localeConstants = {
  locale: { RU: 'RU', EN: 'EN' },
  misc: { cacheId: 'locale' },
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

/**
 * The comparison is exact, so a lower-cased "ru" is refused.
 */
export const isLocaleId = (value: unknown): value is LocaleId =>
  value === localeConstants.locale.RU || value === localeConstants.locale.EN

export const localeActions = declareSlice('locale', 'LOCALE.', {
  setLocale: (state, id: LocaleId) => ({ ...state, id }),
})
