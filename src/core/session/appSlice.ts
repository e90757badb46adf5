/*
 * Keeps what the client knows of the device and of the sign-in in the `app` part of the store.
 * Three groups of actions, prefixed `APP.`, `APP.KEYBOARD.` and `USER.`, change this one state. A
 * sign-in and a passed session check both go through `signedIn`, with different values for
 * `isSessionTimeout`.
 */
import { signOutType } from '../store/reset'
import { declareSlice } from '../store/slice'

/** The device, and whether the customer is signed in. */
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

type DeviceInfo = Pick<AppState, 'native' | 'ios' | 'android' | 'mobile' | 'ie' | 'width' | 'height'> &
  Partial<Pick<AppState, 'version' | 'keychain'>>

declare module '../store/state' {
  interface RootState {
    readonly app: AppState
  }
}

const signedIn = (state: AppState, isSessionTimeout: boolean): AppState => ({
  ...state,
  userLoggedOut: false,
  userIsAuthorized: true,
  isSessionTimeout,
})

export const appActions = declareSlice('app', 'APP.', {
  // `info` may leave out `version` and `keychain`; the values stored earlier then stay.
  setDeviceInfo: (state, info: DeviceInfo) => ({ ...state, ...info }),
  checkLoginSessionSuccess: state => (state.userIsAuthorized ? state : signedIn(state, true)),
  // Compares with false, because null has to become false too. A repeated failure returns the same
  // object.
  checkLoginSessionFailure: state => (state.userIsAuthorized === false ? state : { ...state, userIsAuthorized: false }),
  appScrollBlockOn: state => ({ ...state, appScrollBlock: true }),
  appScrollBlockOff: state => ({ ...state, appScrollBlock: false }),
})

export const keyboardActions = declareSlice('app', 'APP.KEYBOARD.', {
  setOpened: state => ({ ...state, isKeyboardOpened: true }),
  setClosed: state => ({ ...state, isKeyboardOpened: false }),
})

export const userActions = declareSlice(
  'app',
  'USER.',
  {
    authorizeSuccess: state => signedIn(state, false),
    // This step leaves `userIsAuthorized` alone. Without a reason `isSessionTimeout` becomes
    // false.
    userSignOut: (state, reason?: { readonly isSessionTimeout: boolean }) => ({
      ...state,
      userLoggedOut: true,
      isSessionTimeout: reason?.isSessionTimeout === true,
    }),
    userResetSessionTimeout: state => ({ ...state, isSessionTimeout: false }),
  },
  { userSignOut: signOutType },
)
