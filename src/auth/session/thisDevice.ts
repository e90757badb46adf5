import { ports } from '@/core/ports'
import { secureStorage } from '@/platform/device/secureStorage'

/** What goes with every request about a PIN or a biometric secret. */
export const deviceFields = () => ({
  deviceId: ports.getDeviceId(),
  deviceName: navigator.userAgent || 'No Name Device',
  deviceType: 'APPLICATION',
})

const ignore = () => undefined

/** What the phone's safe notes of one way in. Only the bank decides who gets in: a note that is lost does no harm. */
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

    /** The only one that fails: the customer has to learn that the way won't be offered. */
    async set(own: Readonly<Record<string, unknown>> = {}): Promise<void> {
      await secureStorage.setObject({ ...own, authBlocked: false, authAttempts: 0 }, namespace)
      await secureStorage.set(flag, true)
    },

    get: (key: string) => secureStorage.tryGet(key, namespace),
    remove: () =>
      Promise.all([secureStorage.remove(flag), secureStorage.removeList(keys, namespace)]).then(ignore, ignore),
    setBlocked: (isBlocked: boolean) => secureStorage.set('authBlocked', isBlocked, namespace).catch(ignore),
  }
}

export const pinMarks = marksOf('AuthByPIN', 'PINCodeParams', ['pinCodeLength'])
export const biometricMarks = marksOf('AuthByTouchID', 'TouchIDParams')

/** From now on this phone asks for the password. */
export const forgetDeviceWays = () => Promise.all([pinMarks.remove(), biometricMarks.remove()])
