import { sessionStore } from '@/core/storage/sessionStore'
import type { Action } from '@/core/store/action'
import { dispatch, getState } from '@/core/store/store'

/** Where a link that opened the app came from, or what a push message leads to. */
export const linkOrigins = {
  URL_FROM_UNIVERSAL_LINK: 'URL_FROM_UNIVERSAL_LINK',
  URL_FROM_PUSH: 'URL_FROM_PUSH',
  DOC_FROM_PUSH: 'DOC_FROM_PUSH',
} as const

export type LinkOrigin = keyof typeof linkOrigins

/** Waits here until the customer has signed in. */
export interface CustomUrl {
  readonly url: string | null
  readonly urlOriginType: LinkOrigin | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly customURL: CustomUrl
  }
}

const customUrlActionTypes = { FETCH_URL_SET: 'CUSTOM_URL.SET', FETCH_URL_CLEAR: 'CUSTOM_URL.CLEAR' } as const

const isCustomUrl = (value: unknown): value is CustomUrl =>
  typeof value === 'object' && value !== null && 'url' in value && 'urlOriginType' in value

const initial: CustomUrl = { url: null, urlOriginType: null }

export function customUrlReducer(state: CustomUrl = initial, { type, payload }: Action): CustomUrl {
  if (type === customUrlActionTypes.FETCH_URL_SET && isCustomUrl(payload)) return payload
  return type === customUrlActionTypes.FETCH_URL_CLEAR ? initial : state
}

const storageKey = 'customURL'

export const customUrlActions = {
  set(customUrl: CustomUrl) {
    dispatch({ type: customUrlActionTypes.FETCH_URL_SET, payload: customUrl })
    customUrlActions.keep()
  },

  clear() {
    dispatch({ type: customUrlActionTypes.FETCH_URL_CLEAR })
    customUrlActions.keep()
  },

  /** A phone may throw the page out of its memory while the customer looks up her code elsewhere. */
  keep() {
    const { customURL } = getState()
    if (customURL.url) sessionStore.set(storageKey, customURL)
    else sessionStore.remove(storageKey)
  },

  /** What waited when the page was loaded anew. */
  kept(): CustomUrl {
    const kept = sessionStore.get(storageKey)
    return isCustomUrl(kept) ? kept : initial
  },
}
