import type { SecureStorage, SecureStoragePlugin } from '@/platform/device/nativeBridge'
import { ask, button, element } from './dialogs'
import { isOn, switchOff } from './switches'

/** A real safe never answers at once. */
const later = (run: () => void) => void setTimeout(run, 30)

function safeOf(service: string): SecureStorage {
  const nameOf = (key: string) => `nativeBridge:${service}_${key}`
  const write = (onDone: () => void, onError: (error: unknown) => void, change: () => void) =>
    later(() => {
      if (isOn('safeWritesFail')) return onError(new Error('Failed to write'))
      change()
      onDone()
    })
  return {
    get: (onSuccess, _, key) => later(() => onSuccess(localStorage.getItem(nameOf(key)))),
    set: (onSuccess, onError, key, value) =>
      write(
        () => onSuccess(key),
        onError,
        () => localStorage.setItem(nameOf(key), value),
      ),
    remove: (onSuccess, onError, key) =>
      write(
        () => onSuccess(key),
        onError,
        () => localStorage.removeItem(nameOf(key)),
      ),
  }
}

export const secureStorage: SecureStoragePlugin = {
  open(onSuccess, onError, service) {
    later(() => (isOn('noLockScreen') ? onError(new Error('Device is not secure')) : onSuccess()))
    return safeOf(service)
  },

  async secureDevice(onSet, onNotSet) {
    const isSet = await ask<true>('Настройки', answer => [
      element('p', {}, 'Экран блокировки не установлен.'),
      button('Установить экран блокировки', () => answer(true)),
    ])
    if (!isSet) return onNotSet()
    switchOff('noLockScreen')
    onSet()
  },
}
