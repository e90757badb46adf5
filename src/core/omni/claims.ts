import { onReset } from '../store/reset'
import { idSequence } from '../utils/idSequence'
import { isRecord } from '../utils/paths'
import { ID_DIVIDER, omniGroups } from './omniActions'

/** By the ids of drafts, the clients that have sent documents made from them. */
export type Claims = Readonly<Record<string, string>>

const shelfCount = 16
const shelfPrefix = `${omniGroups.COMMON}${ID_DIVIDER}signing.`

/**
 * The names under which the customer's devices keep their claims. A shared value can only be replaced, not added to, so
 * each client writes on a shelf of its own, and no device takes away what another has written.
 */
export const claimShelves: readonly string[] = Array.from(
  { length: shelfCount },
  (_, number) => `${shelfPrefix}${number}`,
)

export const isShelf = (name: string): boolean => name.startsWith(shelfPrefix)

/** Signing in again makes another client: what the last session has left unanswered isn't offered by the next. */
const newClient = () => ({
  name: idSequence.next().slice(0, 12),
  shelf: `${shelfPrefix}${Math.floor(Math.random() * shelfCount)}`,
})
let client = newClient()
onReset(() => {
  client = newClient()
})

export const ownShelf = (): string => client.shelf
export const ownName = (): string => client.name

/** What lies on a shelf, as far as it can be read. */
export const asClaims = (value: unknown): Claims =>
  Object.fromEntries(
    Object.entries(isRecord(value) ? value : {}).flatMap(([id, by]) => (typeof by === 'string' ? [[id, by]] : [])),
  )

/** Whether another client has claimed the draft. */
export const isClaimedElsewhere = (shelves: Readonly<Record<string, unknown>>, id: string): boolean =>
  Object.entries(shelves).some(([name, value]) => {
    const by = isShelf(name) ? asClaims(value)[id] : undefined
    return by !== undefined && by !== client.name
  })
