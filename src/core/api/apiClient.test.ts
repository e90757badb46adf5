/*
 * Drives the client against a sandbox bank and checks what is sent, what callers get back and what
 * state is left behind. The hook before each test drops the session, then puts a recorder in front
 * of `fetch`, so that tests can count the requests in `sent` and read their headers. Faults added
 * to the sandbox make chosen paths refuse, delay or lose an answer. The client's module state,
 * such as the last refused token and the link encryption, outlives a test, so the order of the
 * tests and the names of the tokens matter.
 */
import { serveSandbox } from '@test/bank'
import { plugTestPorts } from '@test/ports'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { localizeText } from '@/i18n/translate'
import { userActions } from '../session/appSlice'
import { localStore } from '../storage/localStore'
import { sessionStore } from '../storage/sessionStore'
import { getState } from '../store/store'
import { apiClient } from './apiClient'
import { HttpError } from './httpError'

interface Sent {
  readonly url: string
  readonly headers: Headers
}

/** The requests in the order in which they were sent. */
let sent: Sent[]
let sandbox: ReturnType<typeof serveSandbox>
/**
 * Returns a promise because the client chains `then` on it to learn that the alert was closed.
 */
const showAlert = vi.fn(async () => undefined)

const sentTo = (part: string) => sent.filter(({ url }) => url.includes(part))

beforeEach(() => {
  apiClient.setToken()
  showAlert.mockClear()
  plugTestPorts({ showAlert })
  sandbox = serveSandbox()
  // Read after `serveSandbox()`, so that the recorder passes requests on to the `fetch` in place
  // by then.
  const answer = fetch
  sent = []
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
    // Recorded before the answer comes, so a test can wait until a request is under way and then
    // change the token.
    sent.push({ url, headers: new Headers(init.headers) })
    return url.startsWith('https://elsewhere') ? Promise.resolve(new Response('{}')) : answer(url, init)
  })
})

it('reads a field that is null as absent, at any depth', async () => {
  // Opens the session first: the stub below answers everything with the list, and a token request
  // answered so would fail for want of an `authToken`.
  await apiClient.get('v1/configs')
  const list = [{ id: '1', refunds: null, info: { end: null, sum: 0 } }]
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ list })))
  // The strict comparison also fails on a key left as undefined, which `toEqual` would pass. The
  // sum of 0 must survive.
  expect(await apiClient.get('v1/operations')).toStrictEqual({ list: [{ id: '1', info: { sum: 0 } }] })
})

describe('the session token', () => {
  it('is asked for once and shared by all calls', async () => {
    await Promise.all([apiClient.get('v1/configs'), apiClient.get('v1/news')])
    const [configs] = sentTo('configs')
    const [news] = sentTo('news')
    expect(sentTo('auth/tokens')).toHaveLength(1)
    expect(configs?.headers.get('authToken')).toBeTruthy()
    expect(configs?.headers.get('authToken')).toBe(news?.headers.get('authToken'))
    expect(configs?.headers.get('deviceId')).toBe('test-device')
    expect(configs?.headers.get('UI-Version')).toMatch(/[\d.]+$/)
  })

  it('is replaced without a word when the bank has ended a session without a customer', async () => {
    vi.useFakeTimers()
    await apiClient.get('v1/configs')
    await vi.advanceTimersByTimeAsync(sandbox.bank.sessionMinutes * 60_000)
    vi.useRealTimers()
    // The 403 makes `send` drop the token, open a new session and repeat the post, so the caller
    // sees only the second answer. That gives two token requests: one for the first call, one for
    // the renewal.
    await expect(apiClient.post('v1/auth/preLogin', { data: { login: 'anna' } })).resolves.toBeTruthy()
    expect(sentTo('auth/tokens')).toHaveLength(2)
  })

  // The same 403 that is repeated without a customer is final here, because `userIsAuthorized` is
  // set. A repeat in an anonymous session would hide that the customer's own has ended.
  it('of a customer is dropped after a 403, and nothing is sent again', async () => {
    userActions.authorizeSuccess()
    apiClient.setToken('unknown')
    await expect(apiClient.get('v1/configs')).rejects.toMatchObject({ status: 403 })
    expect([sentTo('configs').length, apiClient.checkToken()]).toEqual([1, false])
    userActions.userSignOut()
  })

  it('of a customer stays after a lock, for the sign-out', async () => {
    await apiClient.get('v1/configs')
    userActions.authorizeSuccess()
    sandbox.faults.add({ path: 'news', status: 403, body: '{"userLocked":true}' })
    // Has to be a post: for a read, `handleRefusal` clears the token on a 403 even if the body
    // says `userLocked`.
    await expect(apiClient.post('v1/news')).rejects.toMatchObject({ status: 403 })
    expect(apiClient.checkToken()).toBe(true)
    userActions.userSignOut()
  })

  it('stays when a refusal comes for an older one', async () => {
    await apiClient.get('v1/configs')
    userActions.authorizeSuccess()
    sandbox.faults.add({ path: 'news', status: 403, delay: 20 })
    const late = expect(apiClient.get('v1/news')).rejects.toBeInstanceOf(HttpError)
    // The request must have left with the old token before the new one is set. `handleRefusal`
    // then finds that the two differ and leaves the session alone.
    await vi.waitFor(() => expect(sentTo('news')).toHaveLength(1))
    apiClient.setToken('signed-in')
    await late
    expect(apiClient.getToken(false)).toBe('signed-in')
    userActions.userSignOut()
  })

  it('of a customer stays when a new one without a customer comes late', async () => {
    sandbox.faults.add({ path: 'auth/tokens', delay: 20 })
    // The outcome of this call doesn't matter, only the token left after it: `requestToken` stores
    // what it received only if there is no token by then.
    const late = apiClient.get('v1/configs').catch(() => undefined)
    await vi.waitFor(() => expect(sentTo('auth/tokens')).toHaveLength(1))
    apiClient.setToken('signed-in')
    await late
    expect(apiClient.getToken(false)).toBe('signed-in')
  })

  it('goes into links encrypted, or plain where the server gave no key', () => {
    apiClient.setToken('a+b')
    expect(apiClient.getToken()).toBe('a%2Bb')
    apiClient.setToken('a+b', 'no key')
    // No encryption has been plugged in yet, so a key yields an empty text rather than a readable
    // token. The encryption set below stays in the module for the tests that follow.
    expect(apiClient.getToken()).toBe('')

    apiClient.encryptLinksWith((key, text) => `${key}(${text})`)
    apiClient.setToken('a+b', 'key')
    expect(apiClient.getToken()).toBe('key(a%2Bb)')
    // The encrypted form is kept after its first use, so a new token must discard it; otherwise
    // links would still carry `key(a+b)`.
    apiClient.setToken('c', 'key')
    expect(apiClient.getToken()).toBe('key(c)')
    expect(sessionStore.get('tokenEncrypted')).toBe('key(c)')
  })

  // The second row names another host only in its query: the path is still relative and goes to
  // the bank. The third is absolute, but shares the bank's origin, which is what decides about the
  // headers.
  it.each([
    ['https://elsewhere/v1/news', 'https://elsewhere/v1/news', false],
    ['v1/redirect?to=https://elsewhere/', `${apiClient.getPath()}v1/redirect?to=https://elsewhere/`, true],
    [`${location.origin}/api/v1/news`, `${location.origin}/api/v1/news`, true],
  ])('goes to the bank alone: %s', async (path, address, toBank) => {
    await apiClient.get(path, { alwaysResolve: true })
    const request = sent.at(-1)
    expect(request?.url).toBe(address)
    expect(request?.headers.has('authToken')).toBe(toBank)
    expect(request?.headers.has('deviceId')).toBe(toBank)
  })
})

describe('the answers kept under their tags', () => {
  const read = () => apiClient.get('v1/configs', { cache: true, alwaysResolve: true, sessionOnly: false })

  it('serve when the server has nothing new', async () => {
    const first = await read()
    // A body that the server never sent proves that the second answer comes from the storage.
    localStore.set('cacheData:v1/configs', { kept: true })
    await expect(read()).resolves.toEqual({ response: { kept: true }, lastModified: first.lastModified })
    expect(first.lastModified).toBeTypeOf('number')
    expect(sentTo('configs').map(({ headers }) => headers.get('If-None-Match'))).toEqual([
      '',
      expect.stringMatching('"'),
    ])
  })

  it('belong to one customer', async () => {
    localStore.set('userId', 42)
    await read()
    expect(localStore.keyExists('cacheId:userId:42:v1/configs')).toBe(true)
  })

  it('are asked for in full when the storage lost or refused the body', async () => {
    await read()
    localStore.remove('cacheData:v1/configs')
    await expect(read()).resolves.toMatchObject({ response: expect.anything() })

    // With the storage full, the caller still gets the fresh body, but its tag must not be kept: a
    // later "not modified" would have no body to go with it.
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError')
    })
    sandbox.faults.add({ path: 'configs', status: 200, body: '{"fresh":true}', times: 1 })
    await expect(read()).resolves.toMatchObject({ response: { fresh: true } })
    expect(localStore.keyExists('cacheId:v1/configs')).toBe(false)
  })
})

describe('a 401', () => {
  beforeEach(() => {
    userActions.authorizeSuccess()
    sandbox.faults.add({ path: '/v1/', status: 401 })
    // A token set by hand spares `openSession` a token request, which the fault on `/v1/` would
    // refuse as well.
    apiClient.setToken('signed-in')
  })

  it('signs the customer out, and shows one alert', async () => {
    // The first 401 signs the customer out; the second then finds `userIsAuthorized` null and does
    // nothing, hence one alert.
    await Promise.allSettled([apiClient.get('v1/accounts'), apiClient.get('v1/cards')])
    expect(getState().app).toMatchObject({ userIsAuthorized: null, userLoggedOut: true })
    expect(showAlert).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ text: localizeText('user/endSessionDescription') }),
    )
  })

  it('closes a session that is refused again after a restart', async () => {
    const closeSession = vi.spyOn(apiClient, 'closeSession')
    // Needs a token of its own: `signed-in` was refused in the test before and is still
    // remembered, so it would be closed at once. The two calls below count as one refusal, since
    // the second comes after the sign-out.
    apiClient.setToken('half-alive')
    await Promise.allSettled([apiClient.get('v1/accounts'), apiClient.get('v1/cards')])
    expect(apiClient.getToken(false)).toBe('half-alive')

    userActions.authorizeSuccess()
    await apiClient.get('v1/accounts', { alwaysResolve: true })
    expect(apiClient.checkToken()).toBe(false)
    expect(closeSession).toHaveBeenCalledExactlyOnceWith('half-alive')
    closeSession.mockRestore()
  })

  it.each(['v1/services/touchUserSession', 'v1/auth/logout', 'v1/users/photo'])(
    'is left to the caller of %s',
    async path => {
      await expect(apiClient.get(path)).rejects.toMatchObject({ status: 401 })
      expect(getState().app.userIsAuthorized).toBe(true)
    },
  )

  it('reaches the caller that waits for changes as the answer itself', async () => {
    const changes = apiClient.post('v1/omni/onchangeList', { alwaysResolve: true })
    // The `headers` tell the bare answer from an `HttpError`, which has a status but no headers of
    // its own. This path rejects even with `alwaysResolve`.
    await expect(changes).rejects.toMatchObject({ status: 401, headers: expect.anything() })
  })
})

describe('a call', () => {
  it('fails when the answer is no JSON', async () => {
    // A page from a network's login may come with status 200, so the status alone doesn't make an
    // answer valid.
    sandbox.faults.add({ path: 'configs', status: 200, body: '<html>Войдите в сеть</html>' })
    await expect(apiClient.get('v1/configs')).rejects.toBeInstanceOf(HttpError)
    await expect(apiClient.get('v1/configs', { alwaysResolve: true })).resolves.toHaveProperty('error')
  })

  it("fails with the server's own messages", async () => {
    sandbox.faults.add({ path: 'news', status: 500, body: '{"messages":["Нет связи с банком"]}' })
    await expect(apiClient.get('v1/news')).rejects.toMatchObject({ status: 500, messages: ['Нет связи с банком'] })
  })

  it('fails when the answer takes too long', async () => {
    sandbox.faults.add({ path: 'news', lost: true })
    await expect(apiClient.get('v1/news', { timeout: 20 })).rejects.toMatchObject({ type: 'timeout' })
  })

  it('fails after 15 s during the start, with one alert for all calls', async () => {
    await apiClient.get('v1/configs')
    // Makes the calls below begin with a token request, whose failure is what raises the alert.
    // The alert's promise never settles, so it counts as open when the second call fails.
    apiClient.clearToken()
    plugTestPorts({ showAlert: showAlert.mockReturnValue(new Promise(() => {})), isStarting: () => true })
    sandbox.faults.add({ path: 'v1', lost: true })
    vi.useFakeTimers()
    for (const path of ['v1/configs', 'v1/news']) {
      const failed = expect(apiClient.get(path)).rejects.toMatchObject({ type: 'timeout' })
      await vi.advanceTimersByTimeAsync(15_000)
      await failed
    }
    vi.useRealTimers()
    expect(showAlert).toHaveBeenCalledOnce()
  })
})

it('opens a stream of events with the headers of a call', async () => {
  const stream = 'id: 7\nevent: omni\ndata: {"dataMap":{}}\n\n'
  // The parameters are declared, though unused, so that `lastCall` is typed as a pair and can be
  // taken apart below.
  const answer = vi.fn((_address: string, _init: RequestInit) =>
    Promise.resolve(new Response(stream, { headers: { 'Content-Type': 'text/event-stream' } })),
  )
  await apiClient.get('v1/configs')
  vi.stubGlobal('fetch', answer)
  const source = await apiClient.createEventSource('events', { data: { ids: ['b', 'a'] }, lastEventId: '6' })
  const event = await new Promise<MessageEvent>(resolve => source.addEventListener('omni', resolve))
  // Without this the source would connect again once the stream has ended.
  source.close()
  expect(event.data).toBe('{"dataMap":{}}')
  const [address, init] = answer.mock.lastCall ?? []
  expect(String(address)).toMatch(/\/api\/events\?ids=b&ids=a$/)
  expect(init?.headers).toMatchObject({ 'Last-Event-ID': '6', authToken: apiClient.getToken(false) })
})
