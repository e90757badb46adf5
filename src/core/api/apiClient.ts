import type { EventSource } from 'eventsource'
import { localizeText } from '@/i18n/translate'
import { ports } from '../ports'
import { userActions } from '../session/appSlice'
import { isSignedOutElsewhere } from '../session/otherTabs'
import { showSessionEnd } from '../session/sessionEnd'
import { sessionStore, tokenKeys } from '../storage/sessionStore'
import type { RequestMethod, RequestOptions } from '../store/action'
import { getState } from '../store/store'
import { type QueryablePromise, queryablePromise } from '../utils/timing/queryablePromise'
import { getDescendantProp } from '../utils/values'
import { answerCache, lastModifiedOf } from './answerCache'
import { appVersionGate } from './appVersionGate'
import { exchange } from './exchange'
import { HttpError, httpStatus, isFromBank, type ServerResponse } from './httpError'
import { withData, withQuery } from './path'
import { getApiPath } from './serverSelection'
import { serverUnavailableText } from './serverUnavailable'

interface CallOptions extends RequestOptions {
  /** The call resolves with a `CallResult` and never rejects. */
  readonly alwaysResolve?: boolean
}

interface CallResult<Body = unknown> {
  readonly error?: unknown
  readonly response?: Body
  /** The server's own time of the data, in milliseconds. */
  readonly lastModified?: number
}

const startTimeout = 15_000
/** How long the customer looks at a loader before they learn that the bank doesn't answer, in milliseconds. */
const longestRead = 30_000
/** A connection may break without an error. The request ends then: it must not reach the bank once the customer gave up. */
const longestWrite = 120_000
/** A 401 from these doesn't sign the customer out: the caller handles it. */
const pathsHandling401 = /\/touchUserSession|\/onchangeList|\/logout|\/photo/

const addressOf = (path: string): string => (/^https?:\/\//i.test(path) ? path : getApiPath() + path)

/** Only the bank's own server may learn the session token and the device. */
const isBank = (address: string): boolean =>
  new URL(address, document.baseURI).origin === new URL(getApiPath(), document.baseURI).origin

function currentToken(): string {
  const token = sessionStore.get('token')
  return typeof token === 'string' ? token : ''
}

const bankHeaders = (): Record<string, string> => ({
  authToken: currentToken(),
  deviceId: ports.getDeviceId(),
  deviceType: ports.getDeviceType(),
  'UI-Version': appVersionGate.productNameVer,
})

let isAlertOpen = false

/** Shows one alert, however many requests fail while it is open. */
function tellUnavailable() {
  if (isAlertOpen) return
  isAlertOpen = true
  const onClosed = () => {
    isAlertOpen = false
  }
  const title = localizeText('common/serverNotAvailableHeader')
  ports.showAlert({ iconType: 'error', title, text: serverUnavailableText() }).then(onClosed, onClosed)
}

async function requestToken(): Promise<void> {
  try {
    const response = await exchange(addressOf('v1/auth/tokens'), {
      method: 'POST',
      headers: { 'UI-Version': appVersionGate.productNameVer },
      timeout: startTimeout,
    })
    await appVersionGate.checkAcceptable(response)
    const token = getDescendantProp('authToken', response.body)
    if (response.status >= 400 || typeof token !== 'string' || !token)
      throw new HttpError('No session token', { response })
    // A sign-in, or another tab, may have brought a customer's session meanwhile.
    if (!currentToken()) keepToken(token, getDescendantProp('authKey', response.body))
  } catch (error) {
    tellUnavailable()
    throw error
  }
}

/** Encrypts a text with the bank's key. It comes with the code for customers. */
let encrypt: ((key: string, text: string) => string | null) | undefined

/** The token is encrypted for the first link that carries it: the sign-in page has none. */
function keepToken(token: string, key: unknown) {
  sessionStore.set('token', token)
  sessionStore.remove('tokenEncrypted')
  if (typeof key === 'string' && key) sessionStore.set('tokenKey', key)
  else sessionStore.remove('tokenKey')
}

function linkToken(): string {
  const known = sessionStore.get('tokenEncrypted')
  if (typeof known === 'string') return known
  const key = sessionStore.get('tokenKey')
  if (typeof key !== 'string') return currentToken()
  const encrypted = encrypt?.(key, currentToken())
  // With a key that can't be used, links carry nothing: nobody may read the token in an address.
  if (!encrypted) return ''
  sessionStore.set('tokenEncrypted', encrypted)
  return encrypted
}

let tokenRequest: QueryablePromise<void> | undefined

/** Waits until there is a session token; all callers share one request for it. */
async function openSession(): Promise<void> {
  await sessionStore.init()
  if (currentToken()) return
  if (!tokenRequest || tokenRequest.isResolved()) tokenRequest = queryablePromise(requestToken())
  await tokenRequest
}

let refusedToken: string | undefined

/**
 * After a refusal the client restarts, and continues the session if the bank still accepts it. A session that is
 * refused a second time is closed: otherwise one path that always refuses would restart the client without end.
 */
function closeIfRefusedBefore(token: string) {
  if (token === refusedToken) {
    void apiClient.closeSession(token)
    apiClient.clearToken()
  }
  refusedToken = token
}

/** Signs the customer out, or drops the token, if the server refused the one that the request was sent with. */
function handleRefusal({ status, url, body }: ServerResponse, sentToken: string, wasRead: boolean) {
  if (sentToken !== currentToken()) return
  if (status === httpStatus.UNAUTHORIZED && !pathsHandling401.test(url) && getState().app.userIsAuthorized) {
    ports.keepDrafts()
    closeIfRefusedBefore(sentToken)
    userActions.userSignOut()
    showSessionEnd(isSignedOutElsewhere())
  } else if (status === httpStatus.FORBIDDEN && (wasRead || !getDescendantProp('userLocked', body))) {
    // Whoever signs reads of a lock, and signs out with the token. Without it, the session would seem to have expired.
    apiClient.clearToken()
  }
}

function bodyOf(data: object | undefined): Pick<RequestInit, 'body' | 'headers'> {
  if (!data) return {}
  if (data instanceof FormData) return { body: data }
  return { body: JSON.stringify(data), headers: { 'Content-Type': 'application/json' } }
}

/** A list with conditions is asked for by POST. Anything else that is posted may change something, and is waited for. */
const isRead = (method: RequestMethod, path: string) => method === 'get' || path.endsWith('/search')

function longestWait(method: RequestMethod, path: string, data: object | undefined): number | undefined {
  if (ports.isStarting()) return startTimeout
  if (isRead(method, path)) return longestRead
  // A slow line takes its time for a file.
  return data instanceof FormData ? undefined : longestWrite
}

async function send(method: RequestMethod, path: string, options: CallOptions): Promise<CallResult> {
  const { data, sessionOnly, timeout = longestWait(method, path, data), signal, keepalive } = options
  const address = addressOf(path)
  const toBank = isBank(address)
  if (toBank) await openSession()
  const cache = method === 'get' && options.cache ? answerCache(path, data, sessionOnly) : undefined
  const { body, headers } = method === 'get' ? {} : bodyOf(data)
  const ask = () =>
    exchange(method === 'get' && data ? withData(address, { ...data }) : address, {
      method: method.toUpperCase(),
      headers: { ...headers, ...(toBank && bankHeaders()), ...(cache && { 'If-None-Match': cache.tag }) },
      body,
      timeout,
      signal,
      keepalive,
    })

  let sentToken = currentToken()
  let response = await ask()
  if (toBank && response.status === httpStatus.FORBIDDEN && !getState().app.userIsAuthorized) {
    // The bank ends a session without a customer by itself, and has not carried out the request.
    if (sentToken === currentToken()) apiClient.clearToken()
    await openSession()
    sentToken = currentToken()
    response = await ask()
  }
  await appVersionGate.checkAcceptable(response)

  if (response.status >= 400 || !response.isJson) {
    if (toBank) handleRefusal(response, sentToken, isRead(method, path))
    throw new HttpError(`The server answered ${response.status}`, { response })
  }
  const answer = cache?.accept(response) ?? { body: response.body, lastModified: lastModifiedOf(response) }
  return { response: answer.body, lastModified: answer.lastModified }
}

function call(method: RequestMethod) {
  function request<Body = unknown>(
    path: string,
    options: CallOptions & { readonly alwaysResolve: true },
  ): Promise<CallResult<Body>>
  function request<Body = unknown>(path: string, options?: RequestOptions): Promise<Body>
  async function request(path: string, options: CallOptions = {}): Promise<unknown> {
    try {
      const result = await send(method, path, options)
      return options.alwaysResolve ? result : result.response
    } catch (error) {
      // The caller that waits for changes reads the refused answer itself.
      if (path.includes('/onchangeList')) throw (error instanceof HttpError && error.response) || error
      if (options.alwaysResolve) return { error }
      throw error
    }
  }
  return request
}

/** Calls to the bank's server. */
export const apiClient = {
  get: call('get'),
  post: call('post'),
  put: call('put'),
  delete: call('delete'),

  /** Blocks the page until the answer has arrived, for a caller that can't await it. */
  async postSync(path: string, { data }: { readonly data: object }): Promise<unknown> {
    const address = addressOf(path)
    const request = new XMLHttpRequest()
    request.open('POST', address, false)
    request.setRequestHeader('Content-type', 'application/json; charset=utf-8')
    const headers = isBank(address) ? bankHeaders() : {}
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    request.send(JSON.stringify(data))
    if (request.status !== 200) throw new HttpError(`${request.status} ${request.statusText}`)
    return JSON.parse(request.responseText)
  },

  /** Opens a stream of the server's events. */
  async createEventSource(
    path: string,
    { data = {}, lastEventId }: { readonly data?: object; readonly lastEventId?: string } = {},
  ): Promise<EventSource> {
    const [{ EventSource }] = await Promise.all([import('eventsource'), openSession()])
    return new EventSource(withQuery(addressOf(path), { ...data }), {
      // Also called for each reconnection, whose `init.headers` name the last event received.
      fetch: (address, init) =>
        fetch(address, {
          ...init,
          headers: { ...(lastEventId && { 'Last-Event-ID': lastEventId }), ...bankHeaders(), ...init.headers },
        }),
    })
  },

  /** Whether a customer is signed in to a session, which need not be the current one. Undefined if the bank is silent. */
  isSignedIn: (token: string): Promise<boolean | undefined> =>
    exchange(addressOf('v1/services/touchUserSession'), {
      headers: { ...bankHeaders(), authToken: token },
      timeout: startTimeout,
    }).then(
      answer => (isFromBank(answer) ? getDescendantProp('result', answer.body) === true : undefined),
      () => undefined,
    ),

  /** Asks the bank to end a session, which need not be the current one. Resolves to whether the bank has answered. */
  closeSession: (token: string): Promise<boolean> =>
    exchange(addressOf('v1/auth/logout'), {
      method: 'POST',
      headers: { ...bankHeaders(), authToken: token },
      timeout: startTimeout,
    }).then(isFromBank, () => false),

  getPath: getApiPath,

  /** The session's token for a link, encrypted if the bank has given a key; with `encoded` false, as it is. */
  getToken: (encoded = true): string => (encoded ? encodeURIComponent(linkToken()) : currentToken()),

  /** Called before any page is drawn that has such links. */
  encryptLinksWith(encryption: NonNullable<typeof encrypt>) {
    encrypt = encryption
  },

  /** Replaces the session, and removes the answers kept for the old one. */
  setToken(token?: string, key?: string) {
    sessionStore.clear()
    if (token) keepToken(token, key)
    else apiClient.clearToken()
  },

  checkToken: (): boolean => currentToken() !== '',

  /** The next call opens an anonymous session. */
  clearToken() {
    for (const key of tokenKeys) sessionStore.remove(key)
  },
}
