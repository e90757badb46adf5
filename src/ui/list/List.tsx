import { Children, type FunctionComponent, type ReactNode, useEffect, useEffectEvent, useMemo } from 'react'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { partition } from '@/core/utils/partition'
import { getDescendantProp } from '@/core/utils/values'
import { InfoText } from '../loader/InfoText'
import { Loader } from '../loader/Loader'
import { useEntries } from './useEntries'

type Key = string | number

/** What a list gives to each of its entries. */
export interface ListEntry<Item> {
  readonly item: Item
  /** The place among the entries on screen. */
  readonly index: number
  /** The place among all entries, those before the offset included. */
  readonly realIndex: number
  /** The place among the items that passed the filter. */
  readonly originalIndex: number
  readonly className?: string | undefined
}

interface ListItemProps<Item> {
  readonly item?: Item
  readonly className?: string | undefined
  readonly classModifiers?: Modifier<never>
  readonly onClick?: (item: Item | undefined) => void
  /** The item itself as text when absent. */
  readonly children?: ReactNode
}

/** The default entry of a list. */
export function ListItem<Item>({ item, className = '', classModifiers, onClick, children }: ListItemProps<Item>) {
  const content = children ?? String(item)
  return (
    <li className={mergeModifiers(className, classModifiers) || undefined}>
      {onClick ? (
        <button type="button" onClick={() => onClick(item)}>
          {content}
        </button>
      ) : (
        content
      )}
    </li>
  )
}

interface ListProps<Item, Shared> {
  readonly items: readonly Item[] | undefined
  /** Draws one entry, its `<li>` included. */
  readonly item?: FunctionComponent<ListEntry<Item> & NoInfer<Shared>>
  /** Further properties for every entry; `itemClassActive` marks the current one. */
  readonly itemProps?: Shared & { readonly className?: string; readonly itemClassActive?: string }
  /** The field with the key of an item, or a function that returns the key. By default the key is the index. */
  readonly keyProperty?: string | ((item: Item, originalIndex: number) => Key)
  readonly excludeKeys?: Key | readonly Key[]
  readonly currentItem?: Key | null | undefined
  /** Converts each item before it is filtered and drawn. */
  readonly prepare?: ((item: Item, index: number) => Item | null | undefined) | undefined
  /** A pattern is tested on the item, or on its fields that `test` names. */
  readonly filter?: RegExp | ((item: Item, index: number) => unknown) | null | undefined
  readonly test?: string | readonly string[]
  /** Names the content of `items` if the array is a new one each time: with the same hash it isn't filtered again. */
  readonly itemsHash?: unknown
  readonly limit?: number | string | undefined
  readonly offset?: number | string | undefined
  readonly showLoader?: boolean
  /** Replaces the usual loader of `showLoader`. */
  readonly loader?: ReactNode
  readonly emptyMessage?: ReactNode
  readonly className?: string
  /** Called with the number of items that pass the filter. */
  readonly onChange?: (count: number) => void
  /** Entries that are always there. The items are shown in place of the text "%ITEMS%", or after them. */
  readonly children?: ReactNode
}

const place = '%ITEMS%'

const wholeNumber = (value: number | string | undefined, otherwise: number): number => {
  const number = Number.parseInt(String(value), 10)
  return Number.isNaN(number) ? otherwise : number
}

/** The items that pass a filter, or some of them, each drawn by the same component. */
export function List<Item, Shared extends object = object>({
  items,
  item: component = ListItem,
  itemProps,
  keyProperty,
  excludeKeys = [],
  currentItem,
  prepare,
  filter,
  test,
  itemsHash,
  limit,
  offset,
  showLoader = false,
  loader = <Loader />,
  emptyMessage,
  className,
  onChange,
  children,
}: ListProps<Item, Shared>) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: `itemsHash` names the content of `items`
  const passed = useMemo(
    () => partition(items, filter, { test, prepare }).in,
    [itemsHash ?? items, items?.length, filter, prepare, String(test)],
  )
  const draw = useEntries<ListEntry<Item>, Shared>(component, itemProps)
  const tellCount = useEffectEvent((count: number) => onChange?.(count))
  useEffect(() => tellCount(passed.length), [passed.length])

  if (showLoader) return loader
  if (passed.length === 0) return emptyMessage ? <InfoText>{emptyMessage}</InfoText> : null

  const keyOf = (item: Item, index: number): string => {
    if (typeof keyProperty === 'function') return String(keyProperty(item, index))
    return String(keyProperty === undefined ? index : getDescendantProp(keyProperty, item))
  }
  const excluded = new Set([excludeKeys].flat().map(String))
  const first = wholeNumber(offset, 0)
  const entries = passed
    .map((item, originalIndex) => ({ item, originalIndex, key: keyOf(item, originalIndex) }))
    .slice(first)
    .filter(({ key }) => !excluded.has(key))
    .slice(0, wholeNumber(limit, passed.length))
    .map(({ item, originalIndex, key }, index) => {
      const isCurrent = currentItem !== undefined && currentItem !== null && String(currentItem) === key
      const classes = mergeClasses(itemProps?.className, isCurrent && itemProps?.itemClassActive)
      return draw(key, { item, index, realIndex: first + index, originalIndex, className: classes || undefined })
    })

  const fixed = Children.toArray(children)
  const at = fixed.includes(place) ? fixed.indexOf(place) : fixed.length
  return (
    <ul className={className}>
      {fixed.slice(0, at)}
      {entries}
      {fixed.slice(at + 1)}
    </ul>
  )
}
