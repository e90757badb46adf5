import { sessionStore, unsentDraftsKey } from '../storage/sessionStore'
import { tabCustomer } from '../storage/tabCustomer'
import { getState } from '../store/store'
import { isRecord } from '../utils/paths'
import { toKey } from './keys'
import { omniGroups } from './omniActions'
import type { OmniState } from './omniConfig'
import { safeJson } from './secrets'
import { type SentTexts, sentTexts } from './sentTexts'

interface Unsent extends Pick<OmniState, 'unsent' | 'knownToBank'> {
  readonly sent: SentTexts
}

interface Kept extends Unsent {
  readonly customer: unknown
}

const isKept = (value: unknown): value is Kept =>
  isRecord(value) && isRecord(value.unsent) && isRecord(value.knownToBank) && isRecord(value.sent)

/**
 * The session ends by itself, or the page may be loaded anew, before the bank has all that the customer typed: the next
 * start in this tab goes on with it.
 */
export function keepUnsent() {
  const { app, omni } = getState()
  // The bank may tell of the session's end once more when the tree is empty already.
  if (app.userLoggedOut) return
  const { unsent, knownToBank } = omni
  const changes = Object.entries(unsent).flatMap(([name, value]) => {
    const text = name.startsWith(omniGroups.COMMON) ? safeJson(value) : undefined
    return text === undefined || text === knownToBank[name] ? [] : [[name, JSON.parse(text)] as const]
  })
  if (changes.length === 0) return forgetUnsent()
  const names = changes.map(([name]) => name)
  const known = Object.entries(knownToBank).filter(([name]) => names.includes(name))
  const kept: Kept = {
    customer: tabCustomer.get(),
    unsent: Object.fromEntries(changes),
    knownToBank: Object.fromEntries(known),
    sent: sentTexts.of(names.map(toKey)),
  }
  sessionStore.set(unsentDraftsKey, kept)
}

export const forgetUnsent = () => void sessionStore.remove(unsentDraftsKey)

export function takeUnsent(): Unsent {
  const kept = sessionStore.get(unsentDraftsKey)
  forgetUnsent()
  return isKept(kept) && kept.customer === tabCustomer.get() ? kept : { unsent: {}, knownToBank: {}, sent: {} }
}
