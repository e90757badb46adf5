import { sessionStore } from '@/core/storage/sessionStore'
import { declareSlice } from '@/core/store/slice'
import { getState } from '@/core/store/store'
import { navigationState } from '../startingState'

/** A link that opened the app, or the page or document that a push message names. */
export const linkOrigins = {
  URL_FROM_UNIVERSAL_LINK: 'URL_FROM_UNIVERSAL_LINK',
  URL_FROM_PUSH: 'URL_FROM_PUSH',
  DOC_FROM_PUSH: 'DOC_FROM_PUSH',
  REQUEST_FROM_PUSH: 'REQUEST_FROM_PUSH',
} as const

export type LinkOrigin = keyof typeof linkOrigins

/** A link that is opened when the customer has signed in. */
export interface CustomUrl {
  readonly url: string | null
  readonly urlOriginType: LinkOrigin | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly customURL: CustomUrl
  }
}

const isCustomUrl = (value: unknown): value is CustomUrl =>
  typeof value === 'object' && value !== null && 'url' in value && 'urlOriginType' in value

const initial = navigationState.customURL

const waiting = declareSlice('customURL', 'CUSTOM_URL.', {
  set: (_, customUrl: CustomUrl) => customUrl,
  clear: () => initial,
})

const storageKey = 'customURL'

export const customUrlActions = {
  set(customUrl: CustomUrl) {
    waiting.set(customUrl)
    customUrlActions.keep()
  },

  clear() {
    waiting.clear()
    customUrlActions.keep()
  },

  /** Keeps the link over a reload: a phone may unload the page while the customer looks up a code in another app. */
  keep() {
    const { customURL } = getState()
    if (customURL.url) sessionStore.set(storageKey, customURL)
    else sessionStore.remove(storageKey)
  },

  /** The link that was kept before a reload. */
  kept(): CustomUrl {
    const kept = sessionStore.get(storageKey)
    return isCustomUrl(kept) ? kept : initial
  },
}
