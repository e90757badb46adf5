/*
 * Stands in for the native bridge of a phone, with a secure storage that is backed by a Map.
 * Answers come through callbacks from a timer. The returned object is the one that the plugin
 * reads, so a test can change its entries or make it fail at any moment.
 */
import { vi } from 'vitest'
import type { SecureStoragePlugin } from '@/platform/device/nativeBridge'

/** Makes the client a phone's, with a safe that answers later and fails on demand. */
export function beOnPhoneWithSafe() {
  const safe = {
    entries: new Map<string, string>(),
    openingError: undefined as string | undefined,
    /** Which writes and removals fail, by the name of their entry. */
    fails: (_name: string) => false,
  }
  // No callback runs before the call that got it has returned.
  const later = (run: () => void) => void setTimeout(run)
  const change = (
    onSuccess: (name: string) => void,
    onError: (error: unknown) => void,
    name: string,
    run: () => void,
  ) =>
    later(() => {
      // Asked when the timer fires and not when the call is made. A failing change leaves the
      // entries untouched.
      if (safe.fails(name)) return onError(new Error('No room'))
      run()
      onSuccess(name)
    })
  const secureStorage: SecureStoragePlugin = {
    open(onSuccess, onError) {
      later(() => (safe.openingError ? onError(new Error(safe.openingError)) : onSuccess()))
      return {
        get: (onValue, _, name) => later(() => onValue(safe.entries.get(name) ?? null)),
        set: (onSet, onFail, name, text) => change(onSet, onFail, name, () => safe.entries.set(name, text)),
        remove: (onRemoved, onFail, name) => change(onRemoved, onFail, name, () => safe.entries.delete(name)),
      }
    },
    secureDevice: onSet =>
      later(() => {
        // Securing the device clears the error, so a later `open` succeeds.
        safe.openingError = undefined
        onSet()
      }),
  }
  vi.stubGlobal('nativeBridge', { isReady: true, plugins: { secureStorage } })
  return safe
}
