import type { Action } from '../store/action'

/** What the client knows of the device and of the customer's sign-in. */
export interface AppState {
  readonly native: boolean
  readonly ios: boolean
  readonly android: boolean
  readonly mobile: boolean
  readonly ie: boolean
  readonly width: number
  readonly height: number
  readonly appScrollBlock: boolean
  /** null until the session was checked, and again after a sign-out. */
  readonly userIsAuthorized: boolean | null
  readonly userLoggedOut: boolean
  readonly isSessionTimeout: boolean
  readonly isKeyboardOpened: boolean
  readonly version?: number
  readonly keychain?: boolean
}

export type DeviceInfo = Pick<AppState, 'native' | 'ios' | 'android' | 'mobile' | 'ie' | 'width' | 'height'> &
  Partial<Pick<AppState, 'version' | 'keychain'>>

declare module '../store/state' {
  interface RootState {
    readonly app: AppState
  }
}

export const appActionTypes = {
  SET_DEVICE_INFO: 'APP.SET_DEVICE_INFO',
  CHECK_LOGIN_SESSION: 'APP.CHECK_LOGIN_SESSION',
  CHECK_LOGIN_SESSION_SUCCESS: 'APP.CHECK_LOGIN_SESSION_SUCCESS',
  CHECK_LOGIN_SESSION_FAILURE: 'APP.CHECK_LOGIN_SESSION_FAILURE',
  APP_SCROLL_BLOCK_ON: 'APP.APP_SCROLL_BLOCK_ON',
  APP_SCROLL_BLOCK_OFF: 'APP.APP_SCROLL_BLOCK_OFF',
} as const

export const keyboardActionTypes = {
  SET_OPENED: 'APP.KEYBOARD.SET_OPENED',
  SET_CLOSED: 'APP.KEYBOARD.SET_CLOSED',
} as const

export const userActionTypes = {
  AUTHORIZE_SUCCESS: 'USER.AUTHORIZE_SUCCESS',
  USER_SIGN_OUT: 'USER.USER_SIGN_OUT',
  USER_RESET_SESSION_TIMEOUT: 'USER.USER_RESET_SESSION_TIMEOUT',
} as const

const initial: AppState = {
  native: false,
  ios: false,
  android: false,
  mobile: false,
  ie: false,
  width: 0,
  height: 0,
  appScrollBlock: false,
  userIsAuthorized: null,
  userLoggedOut: false,
  isSessionTimeout: false,
  isKeyboardOpened: false,
}

export const setDeviceInfo = (info: DeviceInfo) => ({ type: appActionTypes.SET_DEVICE_INFO, info })

export function appReducer(state: AppState = initial, action: Action): AppState {
  switch (action.type) {
    case appActionTypes.SET_DEVICE_INFO:
      return typeof action.info === 'object' ? { ...state, ...action.info } : state
    case appActionTypes.CHECK_LOGIN_SESSION_SUCCESS:
      return state.userIsAuthorized
        ? state
        : { ...state, userLoggedOut: false, userIsAuthorized: true, isSessionTimeout: true }
    case appActionTypes.CHECK_LOGIN_SESSION_FAILURE:
      return state.userIsAuthorized === false ? state : { ...state, userIsAuthorized: false }
    case appActionTypes.APP_SCROLL_BLOCK_ON:
      return { ...state, appScrollBlock: true }
    case appActionTypes.APP_SCROLL_BLOCK_OFF:
      return { ...state, appScrollBlock: false }
    case keyboardActionTypes.SET_OPENED:
      return { ...state, isKeyboardOpened: true }
    case keyboardActionTypes.SET_CLOSED:
      return { ...state, isKeyboardOpened: false }
    case userActionTypes.AUTHORIZE_SUCCESS:
      return { ...state, userLoggedOut: false, userIsAuthorized: true, isSessionTimeout: false }
    case userActionTypes.USER_SIGN_OUT:
      return { ...state, userLoggedOut: true, isSessionTimeout: action.isSessionTimeout === true }
    case userActionTypes.USER_RESET_SESSION_TIMEOUT:
      return { ...state, isSessionTimeout: false }
    default:
      return state
  }
}
