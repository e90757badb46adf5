/*
 * Checks what `onLoginSuccess` and `onLogout` leave in the store, the device's storage and the
 * address, against a sandbox bank. The tests hand over the answer to a sign-in themselves, so no
 * password is involved. A change of customer is simply a second call with another `userId`, and
 * what the first call has stored is the starting point of the second.
 */
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { beforeEach, expect, test } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { sessionTimer } from '@/core/session/sessionTimer'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { atou } from '@/core/utils/base64Text'
import { customUrlActions } from '@/navigation/deepLink/customUrlSlice'
import { routeRegistry } from '@/navigation/routeRegistry'
import { unfinished } from '@/payments/unfinished'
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
  // `onLoginSuccess` calls ports such as `loadCustomerCode` and `refreshWallets`, so they have to
  // be plugged in first.
  plugTestPorts()
  const { bank } = serveSandbox()
  apiClient.setToken()
  // Comes before the loop, which can only give a customer to sessions that the bank already has.
  await apiClient.get('v1/configs')
  // The bank answers as customer 1001 even when a test signs in as 1002: there only the id given
  // to `onLoginSuccess` differs.
  for (const session of bank.sessions.values()) session.customerId = '1001'
})

test('a sign-in sets the customer’s pages, name and session time, and a sign-out clears them', async () => {
  await onLoginSuccess({ userId: '1001' })
  expect(getState().app.userIsAuthorized).toBe(true)
  expect(getState().menu.routes.map(({ path }) => path)).toContain('main')
  expect(atou(String(localStore.get('welcomeUserName')))).toBe('Анна')
  // The profile counts in minutes and the timer in seconds: 15 and 12 become 900 and 720.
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

// Decoded, the pages are `/paymentBudget?chargeId=7` and `/main?billNum=17`. Both have a
// `redirect=`, but `leaveFormerPage` spares an address with `billNum`.
test.each([
  ['?redirect=%2FpaymentBudget%3FchargeId%3D7', ''],
  ['?redirect=%2Fmain%3FbillNum%3D17', '?redirect=%2Fmain%3FbillNum%3D17'],
])(
  'the page of a session that has ended is for its own customer, the bill of a shop for anybody: %s',
  async (search, kept) => {
    const address = () => getState().routing.location.search
    await onLoginSuccess({ userId: '1001' })
    routerHistory.push(`/${search}`)
    await onLoginSuccess({ userId: '1001' })
    expect(address()).toBe(search)
    await onLoginSuccess({ userId: '1002' })
    expect(address()).toBe(kept)
  },
)

test('a tab knows its own customer, whoever has signed in in another one since', async () => {
  await onLoginSuccess({ userId: '1001' })
  unfinished.set('fine', '7')
  // Writes the ids as another tab would, and leaves `tabCustomer`, this tab's own record, as it
  // is.
  const signInElsewhere = (id: string) => ['userId', 'lastUserId'].forEach(key => void localStore.set(key, id))
  signInElsewhere('1002')
  routerHistory.push('/?redirect=%2FpaymentBudget%3FchargeId%3D7')
  // The stored id is 1002 by now, but the tab's record still says 1001, and that one decides about
  // the page.
  await onLoginSuccess({ userId: '1001' })
  expect([getState().routing.location.search, unfinished.get('fine')]).toEqual([expect.stringContaining('7'), '7'])
  signInElsewhere('1002')
  // The reverse case: the stored id already equals the new one, and only the tab's record of 1001
  // shows that the customer has changed.
  await onLoginSuccess({ userId: '1002' })
  expect([getState().routing.location.search, unfinished.get('fine')]).toEqual(['', undefined])
})

test.each([
  ['URL_FROM_PUSH', '/credits?item=7', null],
  ['URL_FROM_UNIVERSAL_LINK', 'https://shop.example/7', 'https://shop.example/7'],
] as const)('of what waits for a sign-in (%s, %s), the next customer gets %s', async (urlOriginType, url, kept) => {
  await onLoginSuccess({ userId: '1001' })
  customUrlActions.set({ url, urlOriginType })
  await onLoginSuccess({ userId: '1002' })
  expect(getState().customURL.url).toBe(kept)
})

test('the keyboard on which the password was typed does not stay over the customer’s pages', async () => {
  virtualKeyboardActions.setActive(true)
  await onLoginSuccess({ userId: '1001' })
  expect(getState().virtualKeyboard.isActive).toBe(false)
})

test('the link of a banner to a service of the bank is known to who signs in by it', async () => {
  // The address matches `bankServices` regardless of case, so `onLoginSuccess` waits for the lists
  // and the route exists when it ends.
  routerHistory.push('/user/BankServices/report')
  await onLoginSuccess({ userId: '1001' })
  expect(getState().menu.routes.map(({ path }) => path)).toContain('user/BankServices/report')
})
