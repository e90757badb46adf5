import { safeStorage } from '../storage/webStorage'

const key = 'signedOut'
const attendanceKey = 'customerSeen'
/** How long the end of the session may reach this tab after the customer's sign-out, in milliseconds. */
const longestWay = 60_000

const local = safeStorage(() => localStorage)
const listeners: (() => void)[] = []
let signedOutAt = Number.NEGATIVE_INFINITY

addEventListener('storage', event => {
  if (event.key !== key || !event.newValue) return
  signedOutAt = Date.now()
  for (const listener of listeners) listener()
})

/** Calls back whenever the customer signs out in another tab. */
export const onSignOutElsewhere = (listener: () => void) => void listeners.push(listener)

/** Tabs share a session. The others learn that the customer has ended it, and not the bank. */
export const tellOtherTabs = () => void local.write(key, String(Date.now()))

/** The time of the last sign-out in any tab, as a text. */
export const lastSignOut = (): string | undefined => local.read(key)

/** The customer is at work in this tab. */
export const markAttendance = () => void local.write(attendanceKey, String(Date.now()))

export const forgetAttendance = () => void local.remove(attendanceKey)

/** When the customer was last at work in any tab, in milliseconds. */
export const lastAttendance = (): number => Number(local.read(attendanceKey)) || 0

/** Whether the customer has just signed out in another tab. */
export const isSignedOutElsewhere = (): boolean => Date.now() - signedOutAt < longestWay
