import { apiClient } from '@/core/api/apiClient'
import { localStore } from '@/core/storage/localStore'
import { getState } from '@/core/store/store'
import { isNative } from '@/platform/device/platform'

const markKey = 'session'
const renewal = 1000
/** Phones stop the timers of a page that is not in front. */
const lifetime = { wide: 10_000, narrow: 18_000 } as const

let pending: ReturnType<typeof setTimeout> | undefined

/** A browser that was closed a while ago must not open somebody's session again. */
export function dropStaleSession() {
  const mark = !isNative() && localStore.get(markKey)
  if (typeof mark === 'number' && Date.now() > mark) apiClient.clearToken()
}

/** Marks, once a second, that a page of this browser is open. A phone ends the session with the app itself. */
export function keepLivenessMark() {
  clearTimeout(pending)
  if (isNative()) return
  localStore.set(markKey, Date.now() + (getState().app.mobile ? lifetime.narrow : lifetime.wide))
  pending = setTimeout(keepLivenessMark, renewal)
}
