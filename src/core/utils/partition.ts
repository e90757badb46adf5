type Fields = string | readonly string[]

const fieldText = (item: unknown, name: string): string => String(Reflect.get(Object(item), name) ?? '')

function testedText(item: unknown, fields?: Fields): string {
  if (fields === undefined) return String(item)
  return typeof fields === 'string' ? fieldText(item, fields) : fields.map(name => ` ${fieldText(item, name)}`).join('')
}

type Side = 'in' | 'out'
type Indexes = Readonly<Record<string, number>>

interface PartitionOptions<Item> {
  readonly test?: Fields | undefined
  /** Replaces each item before it is tested and listed. Missing results are left out. */
  readonly prepare?: ((item: Item, index: number) => Item | null | undefined) | undefined
  /** Identifies each item: the name of a field, or a function. */
  readonly key?: string | ((item: Item) => string | number)
}

interface Parts<Item> extends Readonly<Record<Side, readonly Item[]>> {
  /** With a `key`: the side of each item, and its place there. */
  readonly map?: Readonly<Record<string, Side>>
  readonly inIndexes?: Indexes
  readonly outIndexes?: Indexes
}

/**
 * Splits a list, keeping its order, into the items that pass the test and the others. Missing items are left out.
 * A pattern is tested on the item itself, or on the text of the fields that `test` names.
 */
export function partition<Item>(
  list: readonly (Item | null | undefined)[] | null | undefined,
  wanted?: RegExp | ((item: Item, index: number) => unknown) | null,
  { test, prepare, key }: PartitionOptions<Item> = {},
): Parts<Item> {
  const passes = (item: Item, index: number) => {
    if (!wanted) return true
    return typeof wanted === 'function' ? wanted(item, index) : testedText(item, test).search(wanted) >= 0
  }
  const parts: Record<Side, Item[]> = { in: [], out: [] }
  for (const [index, given] of (list ?? []).entries()) {
    const item = prepare && given !== null && given !== undefined ? prepare(given, index) : given
    if (item !== null && item !== undefined) parts[passes(item, index) ? 'in' : 'out'].push(item)
  }
  if (!key) return parts

  const byKey = <Value>(side: Side, valueAt: (index: number) => Value): Record<string, Value> =>
    Object.fromEntries(
      parts[side].map((item, index) => [typeof key === 'function' ? key(item) : fieldText(item, key), valueAt(index)]),
    )
  return {
    ...parts,
    map: { ...byKey<Side>('in', () => 'in'), ...byKey<Side>('out', () => 'out') },
    inIndexes: byKey('in', index => index),
    outIndexes: byKey('out', index => index),
  }
}
