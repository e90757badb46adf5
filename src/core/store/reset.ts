import type { Action } from './action'
import type { RootState } from './state'

export const signOutType = 'USER.USER_SIGN_OUT'

let resets = 0

/** Whether the action is a sign-out that empties the tree: only the first one after the session was checked does. */
export const emptiesTree = (state: RootState | undefined, action: Action): boolean =>
  action.type === signOutType && state !== undefined && state.app.userIsAuthorized !== null && !state.app.userLoggedOut

const listeners: (() => void)[] = []

/** Calls back at every sign-out, to clear customer data that is kept outside the tree. */
export const onReset = (forget: () => void) => void listeners.push(forget)

export const countReset = () => {
  resets += 1
  for (const forget of listeners) forget()
}

/** Returns a test that is true until the customer signs out. */
export function sameCustomer(): () => boolean {
  const resetsBefore = resets
  return () => resets === resetsBefore
}
