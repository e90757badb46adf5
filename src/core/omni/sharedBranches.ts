import type { RootState } from '../store/state'
import { getIn, isRecord, setIn } from '../utils/paths'
import type { PathEntry } from './omniActions'
import { nameOf, type OmniState } from './omniConfig'
import { safeJson } from './secrets'
import { sharedPart, withOwnPart } from './sharedForm'

type Configs = OmniState['configs']

export interface Branch {
  readonly entry: PathEntry
  readonly name: string
  /** Where it stands in the tree. */
  readonly place: string
  readonly slice: string
}

function branchOf(group: string, entry: PathEntry): Branch {
  const place = entry.path.replace(/\.\*$/, '')
  return { entry, name: nameOf(group, entry), place, slice: place.replace(/\..*$/s, '') }
}

const known = new WeakMap<Configs, readonly Branch[]>()

export function branchesOf(configs: Configs): readonly Branch[] {
  const branches =
    known.get(configs) ??
    Object.entries(configs).flatMap(([group, { paths }]) => paths.map(entry => branchOf(group, entry)))
  known.set(configs, branches)
  return branches
}

const isForm = ({ slice }: Branch) => slice === 'form'

/** The branch as it may be kept until it is sent. */
export function readBranch(tree: RootState, branch: Branch): unknown {
  const value = getIn(tree, branch.place)
  return isForm(branch) ? sharedPart(value) : value
}

/** What other devices get of a branch that was read, as JSON. Secrets go whatever the filter does. */
export function textOf(configs: Configs, name: string, value: unknown): string | undefined {
  const filter = branchesOf(configs).findLast(branch => branch.name === name)?.entry.filter
  return safeJson(value && filter ? filter(value) : value)
}

/** The tree with a received value in its place; the same tree when that place doesn't exist. */
export function writeBranch(tree: RootState, branch: Branch, received: unknown): RootState {
  const { entry, place, slice } = branch
  const present = getIn(tree, place)
  const isLaidOver = place !== entry.path && isRecord(present) && isRecord(received)
  const value = isLaidOver ? { ...present, ...received } : received
  const next = isForm(branch) ? withOwnPart(value, present) : value
  if (place === slice) return { ...tree, [slice]: next }
  const root = getIn(tree, slice)
  const isThere = isRecord(root) && isRecord(getIn(tree, place.replace(/\.[^.]*$/, '')))
  return isThere ? { ...tree, [slice]: setIn(root, place.slice(slice.length + 1), next) } : tree
}
