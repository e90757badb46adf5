import { createActionReducer } from '@/core/store/createReducer'

export const biometricTypes = {
  FACE_ID: 'faceId',
  SMALL_TOUCH_ID: 'smallTouchId',
  BIG_TOUCH_ID: 'bigTouchId',
  COMMON: 'common',

  SET_BIOMETRIC_TYPE: 'BIOMETRIC_SET_TYPE',
  SET_LAST_AUTH_ERROR_CODE: 'BIOMETRIC_SET_LAST_AUTH_ERROR_CODE',
  SET_BIOMETRIC_PROMPT_ACTIVE: 'BIOMETRIC_SET_PROMPT_ACTIVE',
} as const

/** How the device's prompt says that its sensor takes no more fingers or faces, for a while or for good. */
export const sensorLocks = { LOCKED_OUT: 'LOCKED_OUT', LOCKED_OUT_PERMANENTLY: 'LOCKED_OUT_PERMANENTLY' } as const
const locks: readonly unknown[] = Object.values(sensorLocks)

type ErrorCode = string | number | null

export interface BiometricState {
  /** The device's sensor. */
  readonly biometricType: string | null
  readonly enabledOnDevice: boolean
  /** How often in a row the sensor was found locked. */
  readonly triesAfterDeviceLock: number
  readonly lastAuthErrorCode: ErrorCode
  readonly isBiometricPromptActive: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly biometric: BiometricState
  }
}

const initial: BiometricState = {
  biometricType: null,
  enabledOnDevice: false,
  triesAfterDeviceLock: 0,
  lastAuthErrorCode: null,
  isBiometricPromptActive: false,
}

export const biometricReducer = createActionReducer(initial, {
  [biometricTypes.SET_BIOMETRIC_TYPE]: (state, { biometricType }: { readonly biometricType: string | null }) => ({
    ...state,
    biometricType,
    enabledOnDevice: Boolean(biometricType),
  }),
  [biometricTypes.SET_LAST_AUTH_ERROR_CODE]: (state, { code }: { readonly code: ErrorCode }) => ({
    ...state,
    lastAuthErrorCode: code,
    triesAfterDeviceLock: locks.includes(code) ? state.triesAfterDeviceLock + 1 : 0,
  }),
  [biometricTypes.SET_BIOMETRIC_PROMPT_ACTIVE]: (state, { active }: { readonly active: boolean }) => ({
    ...state,
    isBiometricPromptActive: active,
  }),
})
