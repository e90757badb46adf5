/**
 * Reads and changes nested values by text paths such as "items[0].name", without altering the tree
 * it is given. Paths are split into keys once and cached; `getIn` walks down those keys, while
 * `setIn` recurses to the last key and copies containers on the way back. Branches off the path
 * stay the same objects, so callers can compare by identity.
 */
type Key = string | number

const parsed = new Map<string, readonly Key[]>()

/** The keys of "items[0].name": a number leads into a list, a text into a record. */
function keysOf(path: string): readonly Key[] {
  let keys = parsed.get(path)
  if (!keys) {
    keys = Array.from(path.matchAll(/\[(\d+)\]|[^.[\]]+/g), ([key, index]) =>
      index === undefined ? key : Number(index),
    )
    parsed.set(path, keys)
  }
  return keys
}

export const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const childOf = (node: unknown, key: Key): unknown => {
  if (typeof key === 'number') return Array.isArray(node) ? node[key] : undefined
  // Only own keys count, so a path like "toString" doesn't reach the prototype.
  return isRecord(node) && Object.hasOwn(node, key) ? node[key] : undefined
}

export function getIn(tree: unknown, path: string): unknown {
  let node = tree
  for (const key of keysOf(path)) {
    if (node === undefined) return undefined
    node = childOf(node, key)
  }
  return node
}

function withChild(node: unknown, key: Key, value: unknown): unknown {
  if (typeof key === 'number') {
    const list: unknown[] = Array.isArray(node) ? [...node] : []
    // Fills the gap so the list has no holes: key 2 in an empty list gives two undefined entries,
    // then the value.
    while (list.length < key) list.push(undefined)
    list[key] = value
    return list
  }
  const record = isRecord(node) ? node : {}
  if (value !== undefined) return { ...record, [key]: value }
  const { [key]: _, ...others } = record
  return others
}

function setAt(node: unknown, keys: readonly Key[], depth: number, value: unknown): unknown {
  const key = keys[depth]
  if (key === undefined) return value
  const child = childOf(node, key)
  const next = setAt(child, keys, depth + 1, value)
  // An unchanged child returns the same node, and this carries up to the root.
  return next === child ? node : withChild(node, key, next)
}

/** A copy with another value at the path, or the same tree if it has that value. Undefined removes a record's key. */
export function setIn(tree: Readonly<Record<string, unknown>>, path: string, value: unknown) {
  const next = setAt(tree, keysOf(path), 0, value)
  // An empty path yields `value` itself, which replaces the tree only if it is a record.
  return isRecord(next) ? next : tree
}

/** A tree with the given values at their paths. */
export function treeOf(
  leaves: readonly (readonly [path: string, value: unknown])[],
): Readonly<Record<string, unknown>> {
  const isNested = ([path]: readonly [string, unknown]) => keysOf(path).length > 1
  // Single-key leaves go in first, so "a.b" is added to a record given for "a" whatever their
  // order in the list.
  const tree = Object.fromEntries(leaves.filter(leaf => !isNested(leaf)))
  return leaves.filter(isNested).reduce((grown, [path, value]) => setIn(grown, path, value), tree)
}

export const joinPath = (section: string | undefined, name: string): string => (section ? `${section}.${name}` : name)
