import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { beforeEach, expect, test } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { sessionTimer } from '@/core/session/sessionTimer'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { atou } from '@/core/utils/base64Text'
import { routeRegistry } from '@/navigation/routeRegistry'
import { routerHistory } from '@/platform/routerHistory'
import { virtualKeyboardActions } from '@/ui/keyboard/virtualKeyboardSlice'
import { onLoginSuccess } from './onLoginSuccess'
import { onLogout } from './onLogout'

const customerKey = 'liveTexUserToken:1'

routeRegistry.register([
  { path: '', isLogin: true, noAuth: true },
  { path: 'main', isMain: true },
])

beforeEach(async () => {
  plugTestPorts()
  const { bank } = serveSandbox()
  apiClient.setToken()
  await apiClient.get('v1/configs')
  for (const session of bank.sessions.values()) session.customerId = '1001'
})

test('a sign-in sets the customer’s pages, name and session time, and a sign-out clears them', async () => {
  await onLoginSuccess({ userId: '1001' })
  expect(getState().app.userIsAuthorized).toBe(true)
  expect(getState().menu.routes.map(({ path }) => path)).toContain('main')
  expect(atou(String(localStore.get('welcomeUserName')))).toBe('Анна')
  expect(sessionTimer).toMatchObject({ sessionExpirationTime: 15 * 60, sessionExpirationTimeBeforeTimer: 12 * 60 })

  await onLogout()
  expect(localStore.get('userId')).toBeUndefined()
  expect(sessionTimer.sessionExpirationTime).toBe(0)
})

test('what the device stores for a customer is cleared for another one', async () => {
  await onLoginSuccess({ userId: '1001' })
  localStore.set(customerKey, 'secret')
  await onLoginSuccess({ userId: '1001' })
  expect(localStore.get(customerKey)).toBe('secret')
  await onLoginSuccess({ userId: '1002' })
  expect(localStore.get(customerKey)).toBeUndefined()
})

test('the keyboard on which the password was typed does not stay over the customer’s pages', async () => {
  virtualKeyboardActions.setActive(true)
  await onLoginSuccess({ userId: '1001' })
  expect(getState().virtualKeyboard.isActive).toBe(false)
})

test('the link of a banner to a service of the bank is known to who signs in by it', async () => {
  routerHistory.push('/user/BankServices/report')
  await onLoginSuccess({ userId: '1001' })
  expect(getState().menu.routes.map(({ path }) => path)).toContain('user/BankServices/report')
})
