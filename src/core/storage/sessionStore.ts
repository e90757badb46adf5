import { isRecord } from '../utils/paths'
import { timeout } from '../utils/timing/async'
import { type QueryablePromise, queryablePromise } from '../utils/timing/queryablePromise'
import { safeStorage, type TextStorage } from './webStorage'

/** Holds a remote identification between the provider's redirects. */
export const remoteIdentificationKey = 'remoteIdentification'

/** Holds the id of the customer who is or was signed in in this tab. */
export const customerKey = 'customer'

/** Holds what a payment page would lose by a reload or the end of a session, until its customer signs out. */
export const unfinishedKey = 'unfinished'

/** Holds what the customer has typed and the bank doesn't have yet, until their next start or their own sign-out. */
export const unsentDraftsKey = 'unsentDrafts'

/** Holds the login of a sign-in, which a new version of the client may interrupt by a reload. */
export const interruptedLogin = 'interruptedLogin'

/** Holds the time until which a page of this browser counts as open. Each open page renews it every second. */
export const livenessKey = 'session'

/** The session's token, the bank's key for it, and the token encrypted with that, as links carry it. */
export const tokenKeys = ['token', 'tokenKey', 'tokenEncrypted'] as const
/** What one tab hands over to another. */
const sessionKeys = [...tokenKeys, customerKey] as const
const keptKeys: ReadonlySet<string> = new Set([
  ...sessionKeys,
  remoteIdentificationKey,
  unfinishedKey,
  unsentDraftsKey,
  interruptedLogin,
])
const startWait = 500
/** Browsers run the timers of a hidden page only once a minute, so its mark may be that old. */
const hiddenPause = 60_000
/** Stored for undefined. It is no JSON, so it is read back as undefined. */
const noValue = 'undefined'

/** What the session store needs of a browser tab. */
export interface Tab {
  readonly session: TextStorage
  readonly local: TextStorage
  readonly isReloaded: boolean
  /** No other tab can be open that would hand over its session. */
  readonly isAlone?: boolean
  onStorage(listener: (event: Pick<StorageEvent, 'key' | 'newValue'>) => void): void
}

interface HandOver {
  readonly timestamp: number
  /** The time at which the tab that has asked was opened. */
  readonly asker?: string
  readonly sessionStorage: Readonly<Record<string, unknown>>
}

const isHandOver = (value: unknown): value is HandOver => isRecord(value) && isRecord(value.sessionStorage)

function parse(text: unknown): unknown {
  try {
    return typeof text === 'string' ? JSON.parse(text) : undefined
  } catch {
    return undefined
  }
}

/**
 * The storage of one tab, which holds the session. A new tab starts without a session, unless another open tab
 * hands over its own within `startWait`.
 */
export function createSessionStore({ session, local, isReloaded, isAlone = false, onStorage }: Tab) {
  const mirror = new Map<string, string>()
  const timestamp = Date.now()
  let hasAdjacentTab = false
  let start: QueryablePromise<void> | undefined
  let onLateSession: ((token: unknown, take: () => void) => void) | undefined

  const store = {
    /** Resolves when it is known whether this tab has a session. */
    init(): Promise<void> {
      start ??= queryablePromise(
        (isAlone ? Promise.resolve() : timeout(startWait)).then(() => {
          if (isReloaded || hasAdjacentTab) return
          store.clear()
          for (const key of tokenKeys) store.remove(key)
        }),
      )
      return start
    },

    get(key: string): unknown {
      const text = mirror.get(key) ?? session.read(key)
      if (text === undefined) return undefined
      mirror.set(key, text)
      return parse(text)
    },

    /** Returns false if the browser can't store the value. It is then kept until the page is closed. */
    set(key: string, value: unknown): boolean {
      const text = value === undefined ? noValue : JSON.stringify(value)
      mirror.set(key, text)
      return session.write(key, text)
    },

    remove(key: string): boolean {
      mirror.delete(key)
      return session.remove(key)
    },

    /**
     * Another tab may hand over its session only when this one has begun without. The listener decides whether to take
     * it.
     */
    followLateSession(listener: (token: unknown, take: () => void) => void) {
      onLateSession = listener
    },

    /** Removes everything but `keptKeys`. */
    clear() {
      for (const key of [...mirror.keys(), ...session.keys()]) if (!keptKeys.has(key)) store.remove(key)
    },
  }

  const take = ({ sessionStorage }: HandOver) => {
    store.clear()
    for (const key of sessionKeys) store.set(key, parse(sessionStorage[key]))
  }

  const isStarting = () => !start?.isResolved()
  const hasSession = () => Boolean(store.get('token'))

  /** The storage event carries the value even after its removal, so the token doesn't stay in local storage. */
  function handOver(asker: string) {
    if (!hasSession() || (isStarting() && !isReloaded && !hasAdjacentTab)) return
    const entries = sessionKeys.map(key => [key, mirror.get(key) ?? session.read(key)])
    local.write('sessionStorage', JSON.stringify({ timestamp, asker, sessionStorage: Object.fromEntries(entries) }))
    local.remove('sessionStorage')
  }

  function takeOver(offer: unknown) {
    if (!isHandOver(offer) || offer.timestamp === timestamp) return
    const token = parse(offer.sessionStorage.token)
    if (!token || (isReloaded && hasSession())) return
    if (isStarting()) {
      hasAdjacentTab = true
      take(offer)
    } else if (offer.asker === String(timestamp)) onLateSession?.(token, () => take(offer))
  }

  onStorage(({ key, newValue }) => {
    if (!newValue) return
    if (key === 'getSessionStorage') handOver(newValue)
    if (key === 'sessionStorage') takeOver(parse(newValue))
  })
  local.write('getSessionStorage', String(timestamp))

  return store
}

const navigation = performance.getEntriesByType?.('navigation')[0]

/** Whether the customer or the client has loaded the page anew. */
export const isPageReloaded = navigation !== undefined && 'type' in navigation && navigation.type === 'reload'

const local = safeStorage(() => localStorage)
const openUntil = Number(parse(local.read(livenessKey)) ?? Number.NEGATIVE_INFINITY)

export const sessionStore = createSessionStore({
  session: safeStorage(() => sessionStorage),
  local,
  isReloaded: isPageReloaded,
  isAlone: Date.now() > openUntil + hiddenPause,
  onStorage: listener => addEventListener('storage', listener),
})
