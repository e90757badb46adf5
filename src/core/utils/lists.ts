import { getDescendantProp } from './values'

type Key = string | number | null | undefined
type ById<Item> = Readonly<Record<string, Item>>

function keyed<Item>(keyOf: (item: Item) => Key, lists: readonly (readonly Item[] | null | undefined)[]): ById<Item> {
  const items = lists.flatMap(list => list ?? [])
  return Object.fromEntries(items.flatMap(item => (keyOf(item) ? [[keyOf(item), item]] : [])))
}

/** All items of the lists by their `id`. Items without one are left out. Of two with the same id the later is taken. */
export const listById = <Item extends { readonly id?: Key }>(
  ...lists: readonly (readonly Item[] | null | undefined)[]
): ById<Item> => keyed(({ id }) => id, lists)

/** @public */
export const listByNumber = <Item extends { readonly number?: Key }>(
  ...lists: readonly (readonly Item[] | null | undefined)[]
): ById<Item> => keyed(({ number }) => number, lists)

/** The first item for each value at the path. */
export function getUniqueValuesFromArray<Item>(list: readonly Item[], keyPath?: string): readonly Item[] {
  if (!keyPath) return [...new Set(list)]
  const first = new Map<string, Item>()
  for (const item of list) {
    const key = String(getDescendantProp(keyPath, item))
    if (!first.has(key)) first.set(key, item)
  }
  return [...first.values()]
}

/** Compares two records by one field: capitals before small letters, Latin before Russian. */
export const caseSensitiveComparator =
  <Name extends string>(name: Name) =>
  (first: { readonly [Field in Name]?: Key }, second: { readonly [Field in Name]?: Key }): number => {
    const one = first[name] ?? ''
    const other = second[name] ?? ''
    if (one === other) return 0
    return one < other ? -1 : 1
  }

const subsetsOf = <Item>(list: readonly Item[]): readonly (readonly Item[])[] =>
  list.flatMap((item, index) => [[item], ...subsetsOf(list.slice(index + 1)).map(rest => [item, ...rest])])

/**
 * Every choice of one item or more, each in the list's order. A list of fewer than two items is returned as it is.
 * @public
 */
export const getAllCombinations = <Item>(list: readonly Item[]) => (list.length < 2 ? list : subsetsOf(list))

/** Gives `value` for the first `times` calls and `other` from then on. @public */
export function insertOnce<Value, Other>(value: Value, other: Other, times = 1): () => Value | Other {
  let calls = 0
  return () => (calls++ < times ? value : other)
}

/** Orders texts by the codes of their characters, whatever the language. */
export const compareTexts = (one = '', other = ''): number => Number(one > other) - Number(one < other)
