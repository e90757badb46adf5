import { isRecord } from '../utils/paths'
import { getDescendantProp } from '../utils/values'
import { type Claims, claimShelves } from './claims'
import type { Draft, DraftContent } from './drafts'
import { ID_DIVIDER, omniGroups, type PathEntry } from './omniActions'
import { sharedPaths, watchedPaths } from './sharedPaths'

export interface OmniState {
  /** Changes are sent. */
  readonly enabled: boolean
  /** Which happenings count as a moment to look for changes. */
  readonly events: readonly string[]
  readonly useServerSentEvents: boolean
  /** The least time between two sends, in milliseconds. */
  readonly timeout: number
  /** The next send doesn't wait for that time. */
  readonly isUrgent: boolean
  /** By name, the values that have changed since the bank got them. */
  readonly unsent: Readonly<Record<string, unknown>>
  /** By name, what the bank has, as far as this device knows, in JSON. */
  readonly knownToBank: Readonly<Record<string, string>>
  /** By path, then by product: "" where a form has one draft. */
  readonly drafts: Readonly<Record<string, Readonly<Record<string, Draft>>>>
  /** By shelf: the drafts that the customer's devices are signing or have signed. */
  readonly claims: Readonly<Record<string, Claims>>
  /** The ids of the drafts whose documents this device is sending right now. */
  readonly signing: readonly string[]
  /** By the place of a form: how often it was emptied because it may have become a document. Its open page starts anew. */
  readonly emptied: Readonly<Record<string, number>>
  /** By path: the customer's own drafts while their forms show something else. */
  readonly aside: Readonly<Record<string, DraftContent>>
}

declare module '../store/state' {
  interface RootState {
    readonly omni: OmniState
  }
}

const fieldsOf =
  (...names: readonly string[]) =>
  (value: unknown) =>
    isRecord(value) ? Object.fromEntries(names.map(name => [name, value[name]])) : value

/** A window that the customer can't close belongs to the session that has opened it. */
const lastWindow = (modal: unknown) =>
  getDescendantProp('params.stays', modal)
    ? { isOpen: false }
    : fieldsOf('isOpen', 'data', 'params', 'page', 'pageParams')(modal)

const router: readonly PathEntry[] = [
  { path: 'routing.location', id: 'route', filter: fieldsOf('pathname', 'hash', 'search', 'state') },
  { path: 'modal', id: 'modal', filter: lastWindow },
]

export const nameOf = (group: string, { path, id = path }: Pick<PathEntry, 'path' | 'id'>): string =>
  group + ID_DIVIDER + id

/** The names of all shared forms and branches, and of the claims on their drafts. */
export const commonIds = (): readonly string[] => [
  ...claimShelves,
  ...watchedPaths().map(path => nameOf(omniGroups.COMMON, { path })),
]

/** Pages name a form alike, whether the bank knows it by a key of its own kind or not. */
export const sharedEntry = (path: string): PathEntry =>
  sharedPaths().find(entry => entry.path === path || entry.path === `${path}.*`) ?? { path }

export const sharedEntries = (): readonly (readonly [string, PathEntry])[] => [
  ...sharedPaths().map(entry => [omniGroups.COMMON, entry] as const),
  ...router.map(entry => [omniGroups.ROUTER, entry] as const),
]

const patternOf = (path: string): RegExp => {
  const literal = path.replace(/[$()+.[\\\]^{|}]/g, '\\$&')
  return new RegExp(`^${literal.replaceAll('*', '.*').replaceAll('?', '.')}$`, 'i')
}

/** How the value of that name is changed before it is sent. */
export function sendFilterOf(name: string): PathEntry['sendFilter'] {
  const [group, id = ''] = name.split(ID_DIVIDER)
  if (group !== omniGroups.COMMON) return undefined
  return sharedPaths().find(({ path, sendFilter }) => sendFilter && patternOf(path).test(id))?.sendFilter
}
