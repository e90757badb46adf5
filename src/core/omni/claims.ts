import { localStore } from '../storage/localStore'
import { tabCustomer } from '../storage/tabCustomer'
import { onReset } from '../store/reset'
import { idSequence } from '../utils/idSequence'
import { isRecord } from '../utils/paths'
import { ID_DIVIDER, omniGroups } from './omniActions'

/** By the ids of drafts, the clients that have sent documents made from them. */
export type Claims = Readonly<Record<string, string>>
type Shelves = Readonly<Record<string, unknown>>

const shelfPrefix = `${omniGroups.COMMON}${ID_DIVIDER}signing.`

/**
 * The names under which the customer's devices keep their claims. A shared value can only be replaced, not added to, so
 * each client writes on a shelf of its own, and no device takes away what another has written.
 */
export const claimShelves: readonly string[] = Array.from({ length: 16 }, (_, number) => `${shelfPrefix}${number}`)

export const isShelf = (name: string): boolean => name.startsWith(shelfPrefix)
export const onlyShelves = (values: Shelves): Shelves =>
  Object.fromEntries(Object.entries(values).filter(([name]) => isShelf(name)))

/** Stands among the claims of a shelf, and says since when which client writes there. */
const label = '@'

const anyOf = (shelves: readonly string[]) => shelves[Math.floor(Math.random() * shelves.length)] ?? `${shelfPrefix}0`

/** Signing in again makes another client: what the last session has left unanswered isn't offered by the next. */
const newClient = () => ({ name: idSequence.next().slice(0, 12), shelf: anyOf(claimShelves) })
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

/**
 * Takes a shelf that nobody has used for long: sessions are short, so its last client has gone. Returns false if this
 * client has one already. Two that have chosen the same one at the same moment part again.
 */
export function chooseShelf(shelves: Shelves): boolean {
  const labelOf = (name: string) => asClaims(shelves[name])[label] ?? ''
  if (labelOf(client.shelf).endsWith(client.name)) return false
  const oldest = claimShelves.toSorted((one, other) => labelOf(one).localeCompare(labelOf(other)))
  client = { ...client, shelf: anyOf(oldest.slice(0, oldest.length / 2)) }
  return true
}

/** A claim on a draft that lies long in the past is no use to anybody. */
const longestMemory = 20

/** What this client writes on its shelf. */
export function labelled(claims: Claims): Claims {
  const entries = Object.entries(claims).filter(([id]) => id !== label)
  return {
    ...Object.fromEntries(entries.slice(-longestMemory)),
    [label]: `${new Date().toISOString()} ${client.name}`,
  }
}

/** Whether another client has claimed the draft. */
export const isClaimedElsewhere = (shelves: Shelves, id: string): boolean =>
  Object.entries(shelves).some(([name, value]) => {
    const by = isShelf(name) ? asClaims(value)[id] : undefined
    return by !== undefined && by !== client.name
  })

const storedKey = 'unsentClaims'

const toStore = (shelves: Shelves) => ({ customer: tabCustomer.get(), shelves })

function fromStore(stored: unknown): Shelves {
  if (!isRecord(stored) || stored.customer !== tabCustomer.get() || !isRecord(stored.shelves)) return {}
  return Object.fromEntries(Object.entries(stored.shelves).map(([name, shelf]) => [name, asClaims(shelf)]))
}

let beforeClaim: ReturnType<typeof toStore> | undefined

/**
 * Called before a claim, with all that are known. The session may end before a request has left. Nobody can have signed
 * the draft then, so the next session puts the shelf back, whether the bank has heard of the claim or not. Only this page
 * knows what it has sent, so this is stored nowhere.
 */
export function beginClaim(shelves: Shelves) {
  beforeClaim = toStore({ [client.shelf]: shelves[client.shelf] ?? {} })
}

/** The request leaves, so that the claim stays whatever happens, or the draft is released. */
export function endClaim() {
  beforeClaim = undefined
}

export function takeIdleClaim(): Shelves {
  const shelf = fromStore(beforeClaim)
  endClaim()
  return shelf
}

/** Claims that the bank hasn't got yet outlive the page: the next start brings them there. */
export function storeClaims(unsent: Shelves) {
  const shelves = onlyShelves(unsent)
  if (Object.keys(shelves).length === 0) localStore.remove(storedKey)
  else localStore.set(storedKey, toStore(shelves))
}

/** The shelves that the last start of this device has left unsent. */
export const storedClaims = (): Shelves => fromStore(localStore.get(storedKey))
