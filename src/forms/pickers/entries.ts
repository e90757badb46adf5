import type { ReactNode } from 'react'
import { folded, searchWordsOf } from '@/core/utils/search/search'
import type { TextArg } from '@/i18n/translate'
import { localizeServerKey } from '@/i18n/translate'
import type { Option, OptionGroup } from './list/useOptionKeys'

/** What pickers know of the records that they offer. The rest is read through the `ItemsMap`. */
export interface PickerItem {
  readonly id: string | number
  readonly name?: string | undefined
  readonly number?: string | undefined
  /** False marks what doesn't suit the rest of the form; it can still be picked. */
  readonly valid?: boolean | undefined
  /** The best offer of a group of deposits. */
  readonly itemData?:
    | {
        readonly rate?: string | number
        readonly minAmount?: string | number
        readonly currency?: { readonly isoCode: string }
      }
    | undefined
  /** Banks that carry it are shown by letters. */
  readonly catLetter?: string | undefined
  /** Puts the item into one more group, before all letters. */
  readonly _customCategory?: string | undefined
  readonly _customSort?: number | undefined
}

type FieldText = string | number | null | undefined
type FieldSource<Item, Value> = (keyof Item & string) | ((item: Item) => Value)

/** Where the texts of a row come from: a field of the item, or a function of it. */
export interface ItemsMap<Item> {
  readonly title?: FieldSource<Item, FieldText>
  readonly description?: FieldSource<Item, FieldText>
  /** Stands at the right end; of a product its balance. */
  readonly info?: FieldSource<Item, FieldText>
  /** What a search looks through in place of these three. */
  readonly searched?: FieldSource<Item, FieldText>
  /** A field that holds a key of the dictionary, or a key with its arguments. */
  readonly titleLocResKey?: string
  readonly descriptionLocResKey?: string
  /** A small mark behind the title. */
  readonly icon?: (item: Item) => ReactNode
  /** Stands at the head of the row and of the closed field. */
  readonly picture?: (item: Item) => ReactNode
  /** Follows the title in the closed field, which then has no description: the end of a product's number. */
  readonly titleSuffix?: (item: Item) => string | undefined
  /** Stands in the row in place of the description until the list is searched. */
  readonly shortDescription?: (item: Item) => string | undefined
  /** What speaks against the item, for lists `withStatus`. */
  readonly status?: (item: Item) => ReactNode
}

export interface PickerEntry<Item> extends Option {
  readonly item: Item
  readonly description: string
  readonly info: string
  readonly icon: ReactNode
  readonly titleSuffix: string | undefined
}

export function readField<Item extends object>(
  item: Item,
  source: FieldSource<Item, FieldText> | undefined,
  keyField?: string,
): string {
  if (typeof source === 'function') return String(source(item) ?? '')
  if (source !== undefined && Object.hasOwn(item, source)) return String(item[source] ?? '')
  const key: unknown = keyField && Reflect.get(item, keyField)
  if (!key) return ''
  const [text, ...args]: readonly TextArg[] = Array.isArray(key) ? key : [String(key)]
  return localizeServerKey(String(text), ...args)
}

export const toEntry = <Item extends PickerItem>(item: Item, map: ItemsMap<Item>): PickerEntry<Item> => ({
  id: item.id,
  item,
  title: readField(item, map.title, map.titleLocResKey),
  description: readField(item, map.description, map.descriptionLocResKey),
  info: readField(item, map.info),
  icon: map.icon?.(item),
  titleSuffix: map.titleSuffix?.(item),
})

interface IndexedEntry<Item> {
  readonly entry: PickerEntry<Item>
  /** What a search looks through, the most telling text first. */
  readonly texts: readonly string[]
}

/** All that a search needs, made once for a list and not at every letter. */
export interface EntryIndex<Item> {
  readonly isGrouped: boolean
  readonly entries: readonly IndexedEntry<Item>[]
}

const withoutSpaces = (text: string) => text.replace(/\s/g, '')
const nameOf = <Item extends PickerItem>({ item, title }: PickerEntry<Item>) => item.name ?? title
const lettersOf = (name: string) => name.replace(/[^a-zа-яё\s]/gi, '').trim()

export function indexItems<Item extends PickerItem>(
  items: readonly Item[],
  map: ItemsMap<Item>,
  groupByLetter = false,
): EntryIndex<Item> {
  const entries = items.map(item => {
    const entry = toEntry(item, map)
    const { title, description, info } = entry
    const texts = map.searched
      ? [readField(item, map.searched)]
      : [title, withoutSpaces(description), withoutSpaces(info)]
    return { entry, texts: texts.map(folded) }
  })
  const isGrouped = groupByLetter || items.some(item => Object.hasOwn(item, 'catLetter'))
  if (!isGrouped) return { isGrouped, entries }

  const { compare } = new Intl.Collator('ru')
  const sorted = entries
    .map(indexed => ({ indexed, letters: lettersOf(nameOf(indexed.entry)) }))
    .sort((one, other) => compare(one.letters, other.letters))
  return { isGrouped, entries: sorted.map(({ indexed }) => indexed) }
}

export interface FoundEntries<Item> {
  readonly found: readonly PickerEntry<Item>[]
  readonly others: readonly PickerEntry<Item>[]
}

/** One word found anywhere is enough, unless `everyWord`; what holds more of them, and in the title, comes first. */
export function findEntries<Item>(
  { isGrouped, entries }: EntryIndex<Item>,
  searchText: string,
  everyWord = false,
): FoundEntries<Item> {
  const words = searchWordsOf(searchText)
  if (words.length === 0) return { found: entries.map(({ entry }) => entry), others: [] }

  const found: { readonly entry: PickerEntry<Item>; readonly worth: number }[] = []
  const others: PickerEntry<Item>[] = []
  for (const { entry, texts } of entries) {
    let worth = 0
    for (const text of texts) worth = worth * 100 + words.filter(word => text.includes(word)).length
    const isFound = everyWord ? words.every(word => texts.some(text => text.includes(word))) : worth > 0
    if (isFound) found.push({ entry, worth })
    else others.push(entry)
  }
  if (!isGrouped && !everyWord) found.sort((one, other) => other.worth - one.worth)
  return { found: found.map(({ entry }) => entry), others }
}

type Groups<Item> = readonly OptionGroup<PickerEntry<Item>>[]

/** By first letters, after the items that the caller has put into a group of their own. */
export function groupByLetters<Item extends PickerItem>({ found, others }: FoundEntries<Item>): Groups<Item> {
  const letters = new Map<string, PickerEntry<Item>[]>()
  for (const entry of found) {
    const letter = /[a-zа-яё]/i.exec(nameOf(entry))?.[0].toUpperCase() ?? '#'
    const rows = letters.get(letter)
    if (rows) rows.push(entry)
    else letters.set(letter, [entry])
  }
  const groups = [...letters].map(([name, rows]) => ({ name, rows }))
  const special = others.length > 0 ? [] : found.filter(({ item }) => item._customCategory)
  const name = special.at(-1)?.item._customCategory
  if (!name) return groups
  const rows = special.toSorted(({ item: one }, { item: other }) => (other._customSort ?? 0) - (one._customSort ?? 0))
  return [{ name, rows }, ...groups]
}
