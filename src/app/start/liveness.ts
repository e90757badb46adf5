import { apiClient } from '@/core/api/apiClient'
import { localStore } from '@/core/storage/localStore'
import { livenessKey } from '@/core/storage/sessionStore'
import { getState } from '@/core/store/store'
import { isNative } from '@/platform/device/platform'

const renewal = 1000
/** How long a mark is valid, in milliseconds. Longer on phones, which stop the timers of a page in the background. */
const lifetime = { wide: 10_000, narrow: 18_000 } as const

let pending: ReturnType<typeof setTimeout> | undefined

/** Clears the session token if the browser was closed a while ago, so that nobody else can continue the session. */
export function dropStaleSession() {
  const mark = !isNative() && localStore.get(livenessKey)
  if (typeof mark === 'number' && Date.now() > mark) apiClient.clearToken()
}

/**
 * Stores once a second that a page of this browser is open. On a phone the session ends with the app, so no mark is
 * needed.
 */
export function keepLivenessMark() {
  clearTimeout(pending)
  if (isNative()) return
  localStore.set(livenessKey, Date.now() + (getState().app.mobile ? lifetime.narrow : lifetime.wide))
  pending = setTimeout(keepLivenessMark, renewal)
}
