/*
 * Runs the finance modules against the app's own store and a sandbox sign-in, with a fake finance
 * library behind the global loadCO. Each loadModule call of the fake adds a handle to made, so the
 * tests address modules by order of creation, send them events with tell and count the calls of
 * destroy. The store outlives a test, so each one begins with a new sign-in and an empty made, and
 * ends with a sign-out that drops what it still holds.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { signInAtSandbox } from '@test/signedIn'
import { act, render, screen, waitFor } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { omniChannel } from '@/core/omni/omniChannel'
import { userActions } from '@/core/session/appSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { appStore, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { device } from '@/platform/device/device'
import { scanner } from '@/platform/device/scanner'
import { RouterAdapterComponent } from '@/platform/routerAdapter'
import { routerHistory } from '@/platform/routerHistory'
import type { CashOffSession, ModuleParams } from './library'
import type { ModuleName } from './moduleNames'
import { PfmProductModules } from './PfmProductModules'
import { holdModule } from './pfmActions'
import { getCashOffSession } from './pfmHost'

let sandbox: Sandbox
let made: ReturnType<typeof makeHandle>[]

function makeHandle(name: string, params?: ModuleParams) {
  // Keeps one callback for each event name, so a later receiveMsg for the same event replaces the
  // earlier one.
  const listeners = new Map<string, () => void>()
  return {
    node: Object.assign(document.createElement('div'), { textContent: `${name} of ${params?.account}` }),
    isReady: true,
    receiveMsg: (event: string, callback: () => void) => void listeners.set(event, callback),
    // This answer becomes PFM.features, which the last test relies on: cashback is not among them.
    runMethod: async () => ['suggestions'],
    destroy: vi.fn(),
    // Wrapped in act so that React has rendered the new status before the next assertion.
    tell: (event: string) => act(() => listeners.get(event)?.()),
  }
}

const loadCO = vi.fn(
  (sessionToken: string): CashOffSession => ({
    sessionToken,
    exportMethod() {},
    setLanguage() {},
    isBrowserSupported: () => true,
    loadModule(name, params) {
      made.push(makeHandle(name, params))
      return made.at(-1)
    },
    loadNotSupportedModule: () => undefined,
  }),
)

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  made = []
  globalThis.loadCO = loadCO
  // Forgets the calls of earlier tests but keeps the implementation, so a test counts just its own
  // sessions.
  loadCO.mockClear()
})
afterEach(() => {
  // Most tests ignore the release function that hold returns. The sign-out destroys their modules
  // instead.
  act(() => userActions.userSignOut())
  vi.restoreAllMocks()
})

const hold = (moduleName: ModuleName, account = 'a') => holdModule({ moduleName, moduleParams: { account } })
const reaches = (name: ModuleName, status: keyof typeof fetchStatuses) =>
  waitFor(() => expect(getState().PFM.modules[name].status).toBe(fetchStatuses[status]))

/** Removes the finance library and collects the scripts that would be added to the page. */
function withoutLibrary() {
  const scripts: Node[] = []
  globalThis.loadCO = undefined
  // The script is recorded but not inserted, so neither load nor error fires until a test
  // dispatches it.
  vi.spyOn(document.head, 'append').mockImplementation(script => script instanceof Node && scripts.push(script))
  return scripts
}

const wrapper = ({ children }: { readonly children: ReactNode }) => (
  <Provider store={appStore}>
    <RouterAdapterComponent>{children}</RouterAdapterComponent>
  </Provider>
)
const block = (id: string) => <PfmProductModules productId={id} moduleNames={['account-details', 'goal-for-account']} />

test('a block shows the modules of its own product only, and tells when one of them fails', async () => {
  const { rerender } = render(block('left while loading'), { wrapper })
  rerender(block('first'))
  await screen.findByText('account-details of first')
  rerender(block('second'))
  await screen.findByText('goal-for-account of second')
  expect(screen.queryByText(/of first/)).toBeNull()
  // Four handles for three products: the one left while loading never got as far as loadModule.
  // Both handles of "first" are destroyed, both of "second" live.
  expect(made.map(({ destroy }) => destroy.mock.calls.length)).toEqual([1, 1, 0, 0])

  // This handle is already destroyed, so its late failure must not show a message in the block of
  // the second product. The failure of made[3], which is still in use, must.
  made[0]?.tell('notAvailable')
  expect(screen.queryByRole('status')).toBeNull()
  made[3]?.tell('notAvailable')
  expect(screen.getByRole('status').textContent).toContain('временно недоступны')
})

test('two holders share a module, which is destroyed when both have released it', async () => {
  const releaseFirst = hold('accounts')
  const releaseSecond = hold('accounts')
  await reaches('accounts', 'FETCHED')
  releaseFirst()
  // The single entry also proves that the second hold made no handle of its own.
  expect(made.map(({ destroy }) => destroy.mock.calls.length)).toEqual([0])
  releaseSecond()
  expect(made[0]?.destroy).toHaveBeenCalledOnce()
})

test('a sign-out destroys the modules and drops the session', async () => {
  hold('accounts')
  await reaches('accounts', 'FETCHED')
  const { sessionToken } = getState().PFM.cashOff.data
  userActions.userSignOut()
  expect(made[0]?.destroy).toHaveBeenCalledOnce()

  userActions.authorizeSuccess()
  hold('accounts')
  await reaches('accounts', 'FETCHED')
  // The sandbox hands out the same token again, so the proof of a dropped session is the second
  // call of loadCO, not a different token.
  expect(loadCO.mock.calls.map(([token]) => token)).toEqual([sessionToken, sessionToken])
})

test('modules wait for a late session together, and an empty announcement changes nothing', async () => {
  // The first answer has a host but no sessionToken. The request therefore counts as FETCHED while
  // both modules go on waiting; later requests reach the sandbox.
  const get = vi.spyOn(apiClient, 'get').mockResolvedValueOnce({ host: '/api' })
  const subscribe = vi.spyOn(omniChannel, 'subscribe')
  hold('all-funds')
  hold('goals-mini')
  await waitFor(() => expect(getState().PFM.cashOff.status).toBe(fetchStatuses.FETCHED))
  const announce = (value: unknown) => subscribe.mock.lastCall?.[1](value, 'server:cashoff')
  announce('')
  await reaches('all-funds', 'FETCHING')
  expect(get).toHaveBeenCalledTimes(1)

  announce(true)
  await reaches('all-funds', 'FETCHED')
  await reaches('goals-mini', 'FETCHED')
  // One request without a session and one after the announcement: the two modules share each of
  // them.
  expect(get).toHaveBeenCalledTimes(2)
})

test('an announcement that overtakes the answer without a session is not lost', async () => {
  const subscribe = vi.spyOn(omniChannel, 'subscribe')
  vi.spyOn(apiClient, 'get').mockImplementationOnce(async () => {
    // Announces the session while the request is still running. This works only if the
    // subscription is made before the request; otherwise there is no callback to call yet and the
    // module would stay without a session.
    subscribe.mock.lastCall?.[1](true, 'server:cashoff')
    return { host: '/api' }
  })
  hold('all-funds')
  await reaches('all-funds', 'FETCHED')
})

test('a library that stays silent is given up after ten seconds', async () => {
  withoutLibrary()
  vi.useFakeTimers()
  // Registered before the first assertion, so real timers return even if the test fails.
  onTestFinished(() => void vi.useRealTimers())
  const failed = vi.fn()
  // The catch is attached before the clock moves, so the rejection is handled when it comes. At
  // 9,999 ms nothing has failed; one more millisecond completes the ten seconds.
  getCashOffSession({ serverPath: '/api', sessionId: 't', serviceId: 's' }).catch(failed)
  await vi.advanceTimersByTimeAsync(9_999)
  expect(failed).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(failed).toHaveBeenCalled()
})

test('only the native application offers scanner, place and links, and no link that runs code', async () => {
  const methods = new Map<string, (argument: never) => unknown>()
  globalThis.loadCO = token => ({ ...loadCO(token), exportMethod: (name, method) => void methods.set(name, method) })
  const connect = () => getCashOffSession({ serverPath: '/api', sessionId: 't', serviceId: 's' })
  await connect()
  expect([...methods.keys()]).toEqual(['toggleMenu'])

  vi.spyOn(device, 'isNative').mockReturnValue(true)
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  // A promise that never settles stops the scan at the call, which is all that is checked here.
  const scan = vi.spyOn(scanner, 'scan').mockReturnValue(new Promise(() => {}))
  await connect()
  // The map is kept from the first connection, where toggleMenu was the only entry, so the native
  // application adds four methods.
  expect(methods.size).toBe(5)
  const run = (name: string, argument: unknown) => methods.get(name)?.(argument as never)
  run('openQRScanner', { prompt: 'Чек' })
  expect(scan).toHaveBeenCalledWith({ prompt: 'Чек', formats: 'QR_CODE' })
  // Both addresses are passed to the same method, but just the https one may reach window.open.
  for (const address of ['javascript:alert(1)', 'https://shop.example/']) run('openLinkInBrowser', address)
  expect(open.mock.calls.map(([address]) => address)).toEqual(['https://shop.example/'])
})

test('no script is taken from a foreign host without https', async () => {
  const scripts = withoutLibrary()
  vi.spyOn(apiClient, 'get').mockResolvedValue({ host: 'http://finance.example', sessionToken: 't' })
  hold('accounts')
  // The library was removed first, so a script would be needed; the failure has to come before one
  // is added.
  await reaches('accounts', 'FETCH_ERROR')
  expect(scripts).toEqual([])
})

test('after a failed request and a failed library the next holder tries anew', async () => {
  const scripts = withoutLibrary()
  sandbox.faults.add({ path: 'v1/cashoff', status: 500 })
  hold('accounts')
  await reaches('accounts', 'FETCH_ERROR')
  sandbox.faults.clear()

  for (const [event, status] of [
    ['error', 'FETCH_ERROR'],
    ['load', 'FETCHED'],
  ] as const) {
    hold('accounts')
    // The status is still FETCH_ERROR from the attempt before, so the new script is what shows
    // that this holder really tries again. Each round pops its script, which brings the count back
    // to one.
    await waitFor(() => expect(scripts).toHaveLength(1))
    // A real script defines its global before load fires, so the order here is the same.
    if (event === 'load') globalThis.loadCO = loadCO
    scripts.pop()?.dispatchEvent(new Event(event))
    await reaches('accounts', status)
  }
})

test('what has failed without the line is loaded when it returns, and what is there stays', async () => {
  hold('accounts')
  await reaches('accounts', 'FETCHED')
  hold('goals-mini')
  await reaches('goals-mini', 'FETCHED')
  made[1]?.tell('notAvailable')
  dispatchEvent(new Event('online'))
  await reaches('goals-mini', 'FETCHED')
  // The third handle is the reloaded goals-mini. Its failed predecessor is destroyed once, and
  // accounts keeps its first handle.
  expect(made.map(({ destroy }) => destroy.mock.calls.length)).toEqual([0, 1, 0])
})

test('a page that the features do not offer is replaced by the overview', async () => {
  render(null, { wrapper })
  // The page is opened before the module is held, so the features arrive while the customer is
  // already on an address that they do not include.
  act(() => routerHistory.push('/pfm/cashback'))
  hold('main')
  await waitFor(() => expect(getState().routing.location.pathname).toBe('/pfm/overview'))
  expect(getState().PFM.features).toEqual(['suggestions'])
})
