import type { ReactNode } from 'react'
import { folded, searchWordsOf } from '@/core/utils/search/search'
import type { TextArg } from '@/i18n/translate'
import { localizeServerKey } from '@/i18n/translate'
import type { Option, OptionGroup } from './list/useOptionKeys'

/** The fields that pickers read in every record. The others are named by the `ItemsMap`. */
export interface PickerItem {
  readonly id: string | number
  readonly name?: string | undefined
  readonly number?: string | undefined
  /** False if the item doesn't suit the rest of the form: it is shown paler and can't be picked. */
  readonly valid?: boolean | undefined
  /** The best offer of a group of deposits. */
  readonly itemData?:
    | {
        readonly rate?: string | number
        readonly minAmount?: string | number
        readonly currency?: { readonly isoCode: string }
      }
    | undefined
  /** A list with such items is grouped by letters. */
  readonly catLetter?: string | undefined
  /** Shows the item also in a group of this name, before all letters. */
  readonly _customCategory?: string | undefined
  readonly _customSort?: number | undefined
}

type FieldText = string | number | null | undefined
type FieldSource<Item, Value> = (keyof Item & string) | ((item: Item) => Value)

/** Where the texts of a row come from: a field of the item, or a function of it. */
export interface ItemsMap<Item> {
  readonly title?: FieldSource<Item, FieldText>
  readonly description?: FieldSource<Item, FieldText>
  /** Shown at the right end of the row, such as a product's balance. */
  readonly info?: FieldSource<Item, FieldText>
  /** The text that is searched instead of these three. */
  readonly searched?: FieldSource<Item, FieldText>
  /** A field that holds a key of the dictionary, or a key with its arguments. */
  readonly titleLocResKey?: string
  readonly descriptionLocResKey?: string
  /** A small mark after the title. */
  readonly icon?: (item: Item) => ReactNode
  /** Shown at the start of the row and of the closed field. */
  readonly picture?: (item: Item) => ReactNode
  /** Shown after the title in the closed field instead of the description: the end of a product's number. */
  readonly titleSuffix?: (item: Item) => string | undefined
  /** Shown in the row instead of the description until the list is searched. */
  readonly shortDescription?: (item: Item) => string | undefined
  /** Why the item can't be used as usual, for lists `withStatus`. */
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
  isOff: item.valid === false,
  description: readField(item, map.description, map.descriptionLocResKey),
  info: readField(item, map.info),
  icon: map.icon?.(item),
  titleSuffix: map.titleSuffix?.(item),
})

interface IndexedEntry<Item> {
  readonly entry: PickerEntry<Item>
  /** The texts that are searched, the most important first. */
  readonly texts: readonly string[]
}

/** What a search needs, made once for a list and not at every letter. */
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

/** Finds entries with one of the words, the best matches first; with `everyWord`, those with all of them. */
export function findEntries<Item>(
  { isGrouped, entries }: EntryIndex<Item>,
  searchText: string,
  everyWord = false,
): FoundEntries<Item> {
  const words = searchWordsOf(searchText)
  if (words.length === 0) return { found: entries.map(({ entry }) => entry), others: [] }

  const found: { readonly entry: PickerEntry<Item>; readonly rank: number }[] = []
  const others: PickerEntry<Item>[] = []
  for (const { entry, texts } of entries) {
    let rank = 0
    for (const text of texts) rank = rank * 100 + words.filter(word => text.includes(word)).length
    const isFound = everyWord ? words.every(word => texts.some(text => text.includes(word))) : rank > 0
    if (isFound) found.push({ entry, rank })
    else others.push(entry)
  }
  if (!isGrouped && !everyWord) found.sort((one, other) => other.rank - one.rank)
  return { found: found.map(({ entry }) => entry), others }
}

type Groups<Item> = readonly OptionGroup<PickerEntry<Item>>[]

/** Groups entries by their first letters, after a group of those with a `_customCategory`. */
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
