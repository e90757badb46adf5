import { declareSlice } from '@/core/store/slice'

/** Stored as the error code when the prompt held no secret and a plain scan took its place. */
export const SECRET_ERROR_CODE = 0

/** What the device's prompt answers when its sensor is locked, for a while or for good. */
export const sensorLocks = { LOCKED_OUT: 'LOCKED_OUT', LOCKED_OUT_PERMANENTLY: 'LOCKED_OUT_PERMANENTLY' } as const
const locks: readonly unknown[] = Object.values(sensorLocks)

type ErrorCode = string | number | null

export interface BiometricState {
  /** The kind of the device's sensor: "finger" or "face". */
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

export const biometricActions = declareSlice('biometric', 'BIOMETRIC_', {
  setType: (state, biometricType: string | null) => ({
    ...state,
    biometricType,
    enabledOnDevice: Boolean(biometricType),
  }),
  setLastAuthErrorCode: (state, code: ErrorCode) => ({
    ...state,
    lastAuthErrorCode: code,
    triesAfterDeviceLock: locks.includes(code) ? state.triesAfterDeviceLock + 1 : 0,
  }),
  setPromptActive: (state, isBiometricPromptActive: boolean) => ({ ...state, isBiometricPromptActive }),
})
