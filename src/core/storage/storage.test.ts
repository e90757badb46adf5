/*
 * Tests the stores of a tab and of the device. For the session, a small model of a browser joins
 * several tabs through one local storage, so that a tab's question, the answer of another tab and
 * the end of the start period can be played through on fake timers. The remaining tests cover how
 * values are read, cleared and kept where storage is forbidden.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { localStore } from './localStore'
import { createSessionStore, customerKey, remoteIdentificationKey, type Tab } from './sessionStore'
import { safeStorage, type TextStorage } from './webStorage'

type Listener = Parameters<Tab['onStorage']>[0]

/** A browser whose tabs have session storage of their own and share local storage, with its events to other tabs. */
function createBrowser() {
  const common = new Map<string, string>()
  const tabs: Listener[] = []
  // Keeps each text written to local storage, because a handed-over session is removed again at
  // once and couldn't be found there later.
  const changes: string[] = []

  /** A busy tab hears of others only after `delay`. */
  function openTab({ isReloaded = false, isAlone = false, session = memory(new Map()), delay = 0 } = {}) {
    const ownListeners: Listener[] = []
    const notifyOtherTabs = (key: string, newValue: string | null) => {
      // A browser sends no storage event to the page that made the change, so the tab's own
      // listeners are left out.
      for (const listener of tabs) if (!ownListeners.includes(listener)) listener({ key, newValue })
    }
    const kept = memory(common)
    const local: TextStorage = {
      ...kept,
      write(key, text) {
        changes.push(text)
        kept.write(key, text)
        notifyOtherTabs(key, text)
        return true
      },
      remove(key) {
        if (common.has(key)) notifyOtherTabs(key, null)
        return kept.remove(key)
      },
    }
    const onStorage = (listener: Listener) => {
      // The delayed wrapper, not the listener itself, goes into both lists. Otherwise the tab
      // wouldn't recognise it as its own and would hear its own changes.
      const heard: Listener = delay ? event => setTimeout(() => listener(event), delay) : listener
      ownListeners.push(heard)
      tabs.push(heard)
    }
    // The clock stands still under fake timers, and a tab is known by the time at which it was
    // opened. Two tabs with the same time would ignore each other's offers.
    vi.setSystemTime(Date.now() + 1)
    // Creating the store already asks the other tabs for a session. Without a delay, their answers
    // arrive before this call returns.
    return createSessionStore({ session, local, isReloaded, isAlone, onStorage })
  }
  return { openTab, common, changes }
}

const memory = (entries: Map<string, string>): TextStorage => ({
  read: key => entries.get(key),
  write: (key, text) => Boolean(entries.set(key, text)),
  // Reports success for a missing key too, where Map.delete alone would return false.
  remove: key => entries.delete(key) || true,
  keys: () => [...entries.keys()],
})

/**
 * Values are stored as JSON, since the session store parses what it reads.
 */
const stored = (values: Record<string, unknown>) =>
  memory(new Map(Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)])))

describe('the session of a tab', () => {
  beforeEach(() => {
    vi.useFakeTimers()
  })
  afterEach(() => {
    vi.useRealTimers()
  })

  // The second call of init must give the same promise, not begin another wait. The 500
  // milliseconds are the time that a new tab waits for an offer.
  const start = async (tab: ReturnType<typeof createSessionStore>) => {
    const ready = tab.init()
    expect(tab.init()).toBe(ready)
    await vi.advanceTimersByTimeAsync(500)
    await ready
  }

  it.each([
    ['a fresh tab has none', false, undefined],
    ['a reloaded tab keeps its own', true, 'old'],
  ])('%s', async (_, isReloaded, expected) => {
    const tab = createBrowser().openTab({ isReloaded, session: stored({ token: 'old', tokenEncrypted: 'x' }) })
    await start(tab)
    expect(tab.get('token')).toBe(expected)
  })

  it('is not waited for when no other tab can be open', async () => {
    const tab = createBrowser().openTab({ isAlone: true, session: stored({ token: 'old' }) })
    // No timer is moved on here, so a wait for other tabs would never end. The old token is still
    // dropped, because the tab wasn't reloaded.
    await tab.init()
    expect(tab.get('token')).toBeUndefined()
  })

  it('is handed to a fresh tab and to no other, and leaves no trace', async () => {
    const { openTab, common, changes } = createBrowser()
    const signedIn = openTab()
    const other = openTab()
    await Promise.all([start(signedIn), start(other)])
    signedIn.set('token', 'signed-in')
    signedIn.set('tokenEncrypted', 'encrypted')
    signedIn.set(customerKey, '1001')
    signedIn.set('cacheData:v1/accounts', 'private')

    // The offer arrives while this tab is starting. It clears the stale cache entry and replaces
    // the stale token, and the end of the start period then leaves the new session alone.
    const fresh = openTab({ session: stored({ token: 'stale', 'cacheId:v1/accounts': 'stale' }) })
    await start(fresh)
    expect(fresh.get('token')).toBe('signed-in')
    expect([fresh.get('tokenEncrypted'), fresh.get(customerKey)]).toEqual(['encrypted', '1001'])
    expect(fresh.get('cacheId:v1/accounts')).toBeUndefined()
    expect(other.get('token')).toBeUndefined()
    // Only the question stays behind, and it holds nothing but a time.
    expect([...common.keys()]).toEqual(['getSessionStorage'])
    expect(changes.join()).not.toContain('private')
  })

  it('stays with a reloaded tab, and with one whose start is over', async () => {
    const { openTab } = createBrowser()
    const first = openTab({ isReloaded: true, session: stored({ token: 'first' }) })
    const reloaded = openTab({ isReloaded: true, session: stored({ token: 'reloaded' }) })
    await Promise.all([start(first), start(reloaded)])
    // The third tab's question makes both signed-in tabs answer, and each answer reaches the other
    // one as well. Both must ignore it, because a reloaded tab with a session keeps its own.
    await start(openTab())
    expect([first.get('token'), reloaded.get('token')]).toEqual(['first', 'reloaded'])
  })

  it('that comes late is offered only to the tab that has asked', async () => {
    const { openTab } = createBrowser()
    const signedOut = openTab()
    await start(signedOut)
    // Hears the question 900 milliseconds late, when the start period of 500 is already over for
    // the tab that asks.
    const busy = openTab({ isReloaded: true, session: stored({ token: 'signed-in' }), delay: 900 })
    await start(busy)
    const fresh = openTab()
    const offers: string[] = []
    for (const [name, tab] of Object.entries({ signedOut, fresh })) {
      tab.followLateSession((token, take) => {
        offers.push(`${name}: ${token}`)
        take()
      })
    }
    await start(fresh)
    expect([fresh.get('token'), offers]).toEqual([undefined, []])
    // The answer comes 900 milliseconds after the question, so 400 into this step. It carries the
    // opening time of the tab that asked, and the signed-out tab finds that this isn't its own.
    await vi.advanceTimersByTimeAsync(1000)
    expect([fresh.get('token'), signedOut.get('token'), offers]).toEqual(['signed-in', undefined, ['fresh: signed-in']])
  })

  it('is not offered by a tab that is about to lose it', async () => {
    const { openTab } = createBrowser()
    // The first tab wasn't reloaded, so its token goes when its start ends. If it answered the
    // second tab's question before that, the stale session would live on there.
    const tabs = [openTab({ session: stored({ token: 'stale' }) }), openTab()]
    await Promise.all(tabs.map(start))
    expect(tabs.map(tab => tab.get('token'))).toEqual([undefined, undefined])
  })
})

describe('session values', () => {
  const openTab = (session: TextStorage) => createBrowser().openTab({ session })

  it('are cleared, except those of the session itself', () => {
    const tab = openTab(memory(new Map()))
    const kept = ['token', 'tokenEncrypted', remoteIdentificationKey]
    for (const key of [...kept, 'cacheId:v1/configs']) tab.set(key, 1)
    tab.clear()
    // The method is passed without its object, which works because the store's methods don't use
    // `this`.
    expect([...kept, 'cacheId:v1/configs'].map(tab.get)).toEqual([1, 1, 1, undefined])
  })

  it('live as long as the page where storage is forbidden', () => {
    const tab = openTab(
      safeStorage(() => {
        throw new DOMException('forbidden', 'SecurityError')
      }),
    )
    // False tells that the browser stored nothing. The value is still found afterwards, in the
    // copy that the store keeps in memory.
    expect(tab.set('token', 'x')).toBe(false)
    expect(tab.get('token')).toBe('x')
  })

  it('are undefined when they are broken or missing', () => {
    const tab = openTab(memory(new Map([['token', '{broken']])))
    // Stored as the text "undefined", which fails to parse as JSON and so is read back as
    // undefined.
    tab.set('none', undefined)
    expect([tab.get('token'), tab.get('none'), tab.get('absent')]).toEqual([undefined, undefined, undefined])
  })
})

describe('the local store', () => {
  it('gives back values and raw texts', () => {
    localStore.set('userId', { id: 1 })
    // The raw text isn't JSON, so reading it fails to parse and returns the text itself.
    localStore.set('customUrlScheme', 'bank://pay?id=1', true)
    expect(localStore.get('userId')).toEqual({ id: 1 })
    expect(localStore.get('customUrlScheme')).toBe('bank://pay?id=1')
    expect(localStore.get('absent')).toBeUndefined()
  })

  it('forgets a customer and keeps the device', () => {
    for (const key of ['cacheData:userId:42:v1/users', 'isAskedToGetSmsByPush', 'deviceId', 'locale']) {
      localStore.set(key, key)
    }
    localStore.clear()
    expect(Object.keys(localStorage).sort()).toEqual(['deviceId', 'locale'])
  })

  it('never fails where storage is forbidden', () => {
    vi.stubGlobal('localStorage', undefined)
    expect([localStore.set('a', 1), localStore.remove('a'), localStore.get('a')]).toEqual([false, false, undefined])
    // Has no expectation of its own: the test fails if this call throws.
    localStore.clear()
    vi.unstubAllGlobals()
  })
})
