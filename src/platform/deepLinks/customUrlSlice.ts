/*
 * Keeps one address, together with its origin, in the store's customURL until it is cleared. The
 * two functions of customUrlActions dispatch straight to the store, and the reducer answers their
 * action types and returns its state unchanged for other actions. A second set replaces the first,
 * so no queue of addresses forms.
 */
import type { Action } from '@/core/store/action'
import { dispatch } from '@/core/store/store'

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

interface SetAction extends Action {
  readonly type: typeof customUrlActionTypes.FETCH_URL_SET
  readonly payload: CustomUrl
}

const isSetting = (action: Action): action is SetAction => action.type === customUrlActionTypes.FETCH_URL_SET

const initial: CustomUrl = { url: null, urlOriginType: null }

export function customUrlReducer(state: CustomUrl = initial, action: Action): CustomUrl {
  // Copies the two fields by name, so anything else in a payload stays out of the state.
  if (isSetting(action)) return { url: action.payload.url, urlOriginType: action.payload.urlOriginType }
  // Clearing gives back the same initial object, so clearing an already clear state changes no
  // reference.
  return action.type === customUrlActionTypes.FETCH_URL_CLEAR ? initial : state
}

export const customUrlActions = {
  set: (url: string, urlOriginType: LinkOrigin) =>
    dispatch({ type: customUrlActionTypes.FETCH_URL_SET, payload: { url, urlOriginType } }),
  clear: () => dispatch({ type: customUrlActionTypes.FETCH_URL_CLEAR }),
}
