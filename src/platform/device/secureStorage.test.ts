/*
 * Checks the secure storage against a simulated safe and, in a browser, against local storage. The
 * module keeps its opened store in variables and starts opening it on import, so every test loads
 * a fresh copy. The order matters: set up the phone first, then call `start`, then use the
 * storage.
 */
import { beOnPhoneWithSafe } from '@test/phoneSafe'
import { beforeEach, expect, it, vi } from 'vitest'

const noLockScreen = 'Device is not secure'
const asking = { setLockScreen: true, textLockScreen: 'Нужен экран блокировки' }

/**
 * The dialog service is imported after the reset too, so that the spy sits on the same copy that
 * the storage module uses.
 */
async function start() {
  const { popupService } = await import('../dialogs/popupService')
  return { ...(await import('./secureStorage')), question: vi.spyOn(popupService, 'showConfirm') }
}

beforeEach(() => void vi.resetModules())

it('waits for the safe, and reads back what was written', async () => {
  const safe = beOnPhoneWithSafe()
  const { secureStorage } = await start()
  const values = { key: 'a/b', quoted: 'say "\\"', count: 0, flag: false }
  await secureStorage.setObject(values, 'own')
  // Slashes are stored escaped, so `a/b` lies in the safe as `"a\/b"`.
  expect(safe.entries.get('own_key')).toBe('"a\\/b"')
  for (const [key, value] of Object.entries(values)) expect(await secureStorage.get(key, 'own')).toBe(value)
  await secureStorage.removeList(['key'], 'own')
  await expect(secureStorage.get('key', 'own')).rejects.toBe('not_exist_key_error')
  // The second null shows that the values went to the safe and not to local storage.
  expect([await secureStorage.tryGet('key', 'own'), localStorage.getItem('own_count')]).toEqual([null, null])
})

it('uses local storage in a browser, which has no safe to open', async () => {
  const { secureStorage } = await start()
  await expect(secureStorage.init()).rejects.toThrow('unavailable_keychain_error')
  await secureStorage.set('attempts', 0)
  expect([await secureStorage.get('attempts'), localStorage.getItem('default_namespace_attempts')]).toEqual([0, '0'])
})

it('forgets an opening that has failed', async () => {
  const safe = beOnPhoneWithSafe()
  safe.openingError = 'Busy'
  const { secureStorage } = await start()
  // An unknown failure resolves to undefined; just a missing lock screen can reject.
  expect(await secureStorage.init()).toBeUndefined()
  await expect(secureStorage.set('key', 1)).rejects.toBe('not_exist_key_error')
  safe.openingError = noLockScreen
  await expect(secureStorage.init()).rejects.toThrow('unavailable_keychain_error')
  // Without a text there is nothing to ask, so this resolves to undefined instead of rejecting.
  expect(await secureStorage.init({ setLockScreen: true })).toBeUndefined()
  safe.openingError = undefined
  expect(await secureStorage.init()).toBeDefined()
})

it('asks for a lock screen, and goes on once it is set', async () => {
  beOnPhoneWithSafe().openingError = noLockScreen
  const { secureStorage, question } = await start()
  question.mockRejectedValueOnce(new Error('Cancelled')).mockResolvedValueOnce(true)
  await expect(secureStorage.init(asking)).rejects.toThrow('canceled_by_user')
  // Undefined because `init` does not wait for the phone's settings; the following `set` waits for
  // that opening.
  expect(await secureStorage.init(asking)).toBeUndefined()
  await secureStorage.set('key', 1)
  expect(await secureStorage.get('key')).toBe(1)
})
