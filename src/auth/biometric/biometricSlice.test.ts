/*
 * Checks how the biometric slice counts sensor locks and derives whether the device offers a
 * sensor. The tests use the shared store, so each call builds on the state left by the one before.
 */
import { expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { biometricActions, sensorLocks } from './biometricSlice'

const fail = (code: string | number | null) => {
  biometricActions.setLastAuthErrorCode(code)
  return getState().biometric.triesAfterDeviceLock
}

test('locks of the sensor in a row are counted until another outcome', () => {
  const { LOCKED_OUT, LOCKED_OUT_PERMANENTLY } = sensorLocks
  // Both kinds of lock add to one count, 1, 2, 3. The code 0 is no lock and resets it, so the next
  // lock gives 1 again, and null resets it too.
  expect([LOCKED_OUT, LOCKED_OUT_PERMANENTLY, LOCKED_OUT, 0, LOCKED_OUT, null].map(fail)).toEqual([1, 2, 3, 0, 1, 0])
})

test('a device without a sensor offers none', () => {
  const enabledWith = (biometricType: string | null) => {
    biometricActions.setType(biometricType)
    return getState().biometric.enabledOnDevice
  }
  expect(['face', null].map(enabledWith)).toEqual([true, false])
})
