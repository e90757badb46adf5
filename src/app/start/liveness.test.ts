/*
 * Tests on both sides of each time limit whether a closed browser keeps its session token, and
 * that the app on a phone takes no part in this.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { appActions } from '@/core/session/appSlice'
import { dropStaleSession, keepLivenessMark } from './liveness'

afterEach(() => {
  vi.useRealTimers()
})

it.each([
  [false, 9_000, true],
  [false, 11_000, false],
  [true, 17_000, true],
  [true, 19_000, false],
])('on a narrow screen (%s), closed for %i ms, a browser keeps the session: %s', (mobile, pause, isKept) => {
  vi.useFakeTimers()
  appActions.setDeviceInfo({ native: false, ios: false, android: false, mobile, ie: false, width: 1, height: 1 })
  apiClient.setToken('token')
  keepLivenessMark()
  // Moves the date without firing timers, so the mark isn't renewed. On a wide screen it ends
  // after 10,000 ms: 9,000 keeps the token, 11,000 clears it.
  vi.setSystemTime(Date.now() + pause)
  dropStaleSession()
  expect(apiClient.checkToken()).toBe(isKept)
})

it('the app on a phone stores no mark and ignores an existing one', () => {
  vi.stubGlobal('nativeBridge', {})
  // Read as a time, 1 is long past.
  localStorage.setItem('session', '1')
  apiClient.setToken('token')
  keepLivenessMark()
  dropStaleSession()
  expect([localStorage.getItem('session'), apiClient.checkToken()]).toEqual(['1', true])
})
