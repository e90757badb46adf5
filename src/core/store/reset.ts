import type { Action } from './action'
import type { RootState } from './state'

export const signOutType = 'USER.USER_SIGN_OUT'

let resets = 0

/** Whether a sign-out empties the tree: it does once the session was checked, and once only. */
export const emptiesTree = (state: RootState | undefined, action: Action): boolean =>
  action.type === signOutType && state !== undefined && state.app.userIsAuthorized !== null && !state.app.userLoggedOut

const listeners: (() => void)[] = []

/** For what keeps something of the customer outside the tree. */
export const onReset = (forget: () => void) => void listeners.push(forget)

export const countReset = () => {
  resets += 1
  for (const forget of listeners) forget()
}

/** Returns a test that tells whether the tree is still that of the same customer. */
export function sameCustomer(): () => boolean {
  const begun = resets
  return () => begun === resets
}
