import type { Store } from 'redux'
import type { Action } from '../store/action'
import type { RootState } from '../store/state'
import { textOf } from './branches'
import { storeClaims } from './claims'
import { omniActions } from './omniActions'
import { omniChannel } from './omniChannel'
import { sendFilterOf } from './omniConfig'
import { safeJson } from './secrets'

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

/**
 * Sends what the customer has changed: one request at a time, and not more often than the bank wants it, unless the
 * client leaves the screen. He may go on elsewhere then, and a phone may end the client without a word.
 */
export function omniStateSync(store: Store<RootState, Action>) {
  let isSending = false
  let nextSend = 0
  let nextTry = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  async function send(state: RootState) {
    const { unsent: marks, knownToBank, timeout } = state.omni
    const changed = Object.entries(marks).flatMap(([name, value]) => {
      const text = textOf(value)
      return text === undefined || text === (knownToBank[name] ?? 'null') ? [] : [[name, text] as const]
    })
    isSending = true
    try {
      await omniChannel.setList(
        Object.fromEntries(changed.map(([name, text]) => [name, sentText(name, text, state)])),
        true,
      )
      nextSend = Date.now() + timeout
      isSending = false
      store.dispatch(omniActions.sent(marks, Object.fromEntries(changed)))
      storeClaims(store.getState().omni.unsent)
    } catch {
      // What was not sent stays marked.
      nextTry = Date.now() + Math.min(timeout, pauseAfterFailure)
      isSending = false
      check()
    }
  }

  function check() {
    const state = store.getState()
    const { omni, app } = state
    if (isSending || (timer && !omni.isUrgent) || !omni.enabled || !app.userIsAuthorized) return
    if (Object.keys(omni.unsent).length === 0) return
    clearTimeout(timer)
    timer = undefined
    const wait = Math.max(omni.isUrgent ? 0 : nextSend, nextTry) - Date.now()
    if (wait <= 0) {
      void send(state)
      return
    }
    timer = setTimeout(() => {
      timer = undefined
      check()
    }, wait)
  }

  store.subscribe(check)
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') store.dispatch(omniActions.hurry())
  })
  return store
}
