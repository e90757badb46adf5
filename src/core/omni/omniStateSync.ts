import type { Store } from 'redux'
import type { Action } from '../store/action'
import { sameCustomer } from '../store/reset'
import type { RootState } from '../store/state'
import { textOf } from './branches'
import { isShelf, storeClaims } from './claims'
import { omniActions, omniGroups } from './omniActions'
import { omniChannel } from './omniChannel'
import { sendFilterOf } from './omniConfig'
import { safeJson } from './secrets'
import { forgetUnsent, keepUnsent } from './unsent'

const pauseAfterFailure = 5000

function sentText(name: string, text: string, state: RootState): string {
  const filter = sendFilterOf(name)
  if (!filter) return text
  try {
    return safeJson(filter(JSON.parse(text), state)) ?? text
  } catch {
    return text
  }
}

/** In characters. A browser lets no larger request outlive its page. */
const longestKeptAlive = 20_000

/**
 * Sends what the customer has changed: one request at a time, and not more often than the bank wants it, unless the
 * client leaves the screen. He may go on elsewhere then, and a phone may end the client without a word.
 */
export function omniStateSync(store: Store<RootState, Action>) {
  let sending: AbortController | undefined
  let isLeaving = false
  let hasFailed = false
  let nextSend = 0
  let nextTry = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  function pause({ timeout }: RootState['omni']) {
    hasFailed = true
    nextTry = Date.now() + Math.min(timeout, pauseAfterFailure)
  }

  async function send(state: RootState) {
    const { unsent: marks, knownToBank, timeout } = state.omni
    // An older change that is still on its way must not arrive last.
    sending?.abort()
    const own = new AbortController()
    sending = own
    const isSameCustomer = sameCustomer()
    const changed = Object.entries(marks).flatMap(([name, value]) => {
      const text = textOf(value)
      return text === undefined || text === (knownToBank[name] ?? 'null') ? [] : [[name, text] as const]
    })
    const texts = changed.map(([name, text]) => [name, sentText(name, text, state)] as const)
    const length = texts.reduce((sum, [, text]) => sum + text.length, 0)
    try {
      await omniChannel.setList(Object.fromEntries(texts), true, {
        signal: own.signal,
        keepalive: isLeaving && length < longestKeptAlive,
      })
      if (sending === own) sending = undefined
      // What the ended session has left unsent is kept for the next one.
      if (!isSameCustomer()) return
      nextSend = Date.now() + timeout
      store.dispatch(omniActions.sent(marks, Object.fromEntries(changed)))
      const { unsent } = store.getState().omni
      storeClaims(unsent)
      if (Object.keys(unsent).length === 0) forgetUnsent()
    } catch {
      if (sending !== own) return
      // What was not sent stays marked.
      pause(state.omni)
      sending = undefined
      check()
    }
  }

  /** While the line was gone, another device may have changed a draft later. What was entered there comes first. */
  async function hearOthers({ omni }: RootState) {
    const own = new AbortController()
    sending = own
    const isSameCustomer = sameCustomer()
    const names = Object.keys(omni.unsent).filter(name => name.startsWith(omniGroups.COMMON) && !isShelf(name))
    const saved = await omniChannel.getList(names)
    if (sending !== own) return
    sending = undefined
    if (!isSameCustomer()) return
    hasFailed = false
    if (saved) store.dispatch(omniActions.receive(saved))
    else pause(omni)
    check()
  }

  function check() {
    const state = store.getState()
    const { omni, app } = state
    if (!omni.enabled || !app.userIsAuthorized || Object.keys(omni.unsent).length === 0) return
    if (!isLeaving && (sending || (timer && !omni.isUrgent))) return
    clearTimeout(timer)
    timer = undefined
    const wait = isLeaving ? 0 : Math.max(omni.isUrgent ? 0 : nextSend, nextTry) - Date.now()
    if (wait <= 0) {
      void (hasFailed && !isLeaving ? hearOthers(state) : send(state))
      return
    }
    timer = setTimeout(() => {
      timer = undefined
      check()
    }, wait)
  }

  store.subscribe(check)
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState !== 'hidden') return
    isLeaving = true
    store.dispatch(omniActions.hurry())
    isLeaving = false
    if (store.getState().app.userIsAuthorized) keepUnsent()
  })
  return store
}
