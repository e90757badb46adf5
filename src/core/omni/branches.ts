import type { RootState } from '../store/state'
import { getIn } from '../utils/paths'
import { isEqual } from '../utils/values'
import { readDrafts, writeAt } from './drafts'
import type { PathEntry } from './omniActions'
import { nameOf, sharedEntries } from './omniConfig'
import { safeJson } from './secrets'
import { sharedPaths } from './sharedPaths'

/** A branch of the tree that the customer's devices share. */
export interface Branch {
  readonly entry: PathEntry
  readonly name: string
  /** Its path in the tree. */
  readonly place: string
  readonly slice: string
}

function branchOf(group: string, entry: PathEntry): Branch {
  const place = entry.path.replace(/\.\*$/, '')
  return { entry, name: nameOf(group, entry), place, slice: place.replace(/\..*$/s, '') }
}

let known: { readonly paths: readonly PathEntry[]; readonly branches: readonly Branch[] } | undefined

export function allBranches(): readonly Branch[] {
  if (known?.paths !== sharedPaths()) {
    known = { paths: sharedPaths(), branches: sharedEntries().map(([group, entry]) => branchOf(group, entry)) }
  }
  return known.branches
}

/** What other devices may know of a branch. Secrets go whatever its filter does. */
export function readBranch(tree: RootState, branch: Branch): unknown {
  const { filter, isDraft } = branch.entry
  const value = isDraft ? readDrafts(tree, branch) : getIn(tree, branch.place)
  return value && filter ? filter(value) : value
}

export const textOf = (value: unknown): string | undefined => safeJson(value)

/** Writing a branch redraws its page and clears the touched marks of a form, so it is skipped if nothing would change. */
export const isShown = (tree: RootState, branch: Branch, value: unknown): boolean =>
  isEqual(JSON.parse(textOf(readBranch(tree, branch)) ?? 'null'), value, { deep: true })

export const writeBranch = (tree: RootState, { place }: Branch, value: unknown): RootState => {
  const isThere = getIn(tree, place) !== undefined
  return isThere ? writeAt(tree, place, value) : tree
}
