import { ports } from '@/core/ports'
import { secureStorage } from '@/platform/device/secureStorage'

/** Fields that every request about a PIN or a biometric secret carries. */
export const deviceFields = () => ({
  deviceId: ports.getDeviceId(),
  deviceName: navigator.userAgent || 'No Name Device',
  deviceType: 'APPLICATION',
})

const ignore = () => undefined

/**
 * Marks in the phone's secure storage for one way to sign in. Only the bank decides who gets in, so a lost mark does no
 * harm.
 */
function marksOf(flag: string, namespace: string, ownKeys: readonly string[] = []) {
  const keys = ['authBlocked', 'authAttempts', ...ownKeys]
  return {
    /** Set up here, and not blocked. */
    async isUsable(): Promise<boolean> {
      const [isSet, isBlocked] = await Promise.all([
        secureStorage.tryGet(flag),
        secureStorage.tryGet('authBlocked', namespace),
      ])
      return isSet === true && isBlocked === false
    },

    /** Fails if nothing can be stored, unlike the others: the customer has to learn that this way won't be offered. */
    async set(own: Readonly<Record<string, unknown>> = {}): Promise<void> {
      await secureStorage.setObject({ ...own, authBlocked: false, authAttempts: 0 }, namespace)
      await secureStorage.set(flag, true)
    },

    /** Fails if nothing can be stored, and changes nothing. */
    tryStoring: () => secureStorage.set('authAttempts', 0, namespace),

    get: (key: string) => secureStorage.tryGet(key, namespace),
    remove: () =>
      Promise.all([secureStorage.remove(flag), secureStorage.removeList(keys, namespace)]).then(ignore, ignore),
    setBlocked: (isBlocked: boolean) => secureStorage.set('authBlocked', isBlocked, namespace).catch(ignore),
  }
}

export const pinMarks = marksOf('AuthByPIN', 'PINCodeParams', ['pinCodeLength'])
export const biometricMarks = marksOf('AuthByTouchID', 'TouchIDParams')

/** Removes the marks of the PIN and the sensor, so that this phone asks for the password. */
export const forgetDeviceWays = () => Promise.all([pinMarks.remove(), biometricMarks.remove()])
