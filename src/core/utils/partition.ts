type Fields = string | readonly string[]

const fieldText = (item: unknown, name: string): string => String(Reflect.get(Object(item), name) ?? '')

function testedText(item: unknown, fields?: Fields): string {
  if (fields === undefined) return String(item)
  return typeof fields === 'string' ? fieldText(item, fields) : fields.map(name => ` ${fieldText(item, name)}`).join('')
}

/**
 * Splits a list, keeping its order, into the items that pass the test and the others; missing items go to neither.
 * A pattern is tested on the item itself, on its field `test`, or on the fields of a list one after another.
 */
export function partition<Item>(
  list: readonly (Item | null | undefined)[] | null | undefined,
  wanted?: RegExp | ((item: Item, index: number) => unknown) | null,
  { test }: { readonly test?: Fields } = {},
): { readonly in: readonly Item[]; readonly out: readonly Item[] } {
  const passes = (item: Item, index: number) => {
    if (!wanted) return true
    return typeof wanted === 'function' ? wanted(item, index) : testedText(item, test).search(wanted) >= 0
  }
  const parts: { in: Item[]; out: Item[] } = { in: [], out: [] }
  for (const [index, item] of (list ?? []).entries()) {
    if (item !== null && item !== undefined) parts[passes(item, index) ? 'in' : 'out'].push(item)
  }
  return parts
}
