import { apiClient } from '@/core/api/apiClient'
import { sessionStore } from '@/core/storage/sessionStore'
import { getState } from '@/core/store/store'

let hasTyped = false

/**
 * A busy tab hands over its session only when the new one shows the sign-in page already. The client then starts anew
 * with it, unless the customer has begun to type.
 */
export function takeLateSession(start: () => Promise<void>) {
  addEventListener('beforeinput', () => {
    hasTyped = true
  })
  sessionStore.followLateSession(async (token, take) => {
    if (typeof token !== 'string' || !(await apiClient.isSignedIn(token))) return
    if (hasTyped || getState().app.userIsAuthorized) return
    take()
    void start()
  })
}
