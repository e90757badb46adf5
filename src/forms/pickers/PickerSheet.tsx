import { type ReactNode, useId, useMemo } from 'react'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { mergeClasses } from '@/core/utils/classNames'
import { searchWordsOf } from '@/core/utils/search/search'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text, type TextLike, useTranslator } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { strEnd } from '@/i18n/plural'
import { useShownTexts } from '@/i18n/shownTexts'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { pickerActions } from '@/ui/picker/pickerSlice'
import { DropDown } from '@/ui/popup/DropDown'
import { SearchBar } from '../fields/SearchBar'
import { FieldTiesContext } from '../frame/fieldTies'
import { findEntries, groupByLetters, type ItemsMap, indexItems, type PickerEntry, type PickerItem } from './entries'
import { OptionList } from './list/OptionList'
import { SearchableListItem } from './list/SearchableListItem'
import { useOptionKeys } from './list/useOptionKeys'
import './PickerSheet.css'

/** What both pickers tell their list. */
export interface PickerListProps<Item extends PickerItem> {
  readonly itemsMap: ItemsMap<Item>
  readonly groupByLetter?: boolean | undefined
  /** Shows the state of products that can't be used as usual. */
  readonly withStatus?: boolean | undefined
  /** The rows go without their pictures. */
  readonly hideBankIcon?: boolean | undefined
  /** A row leads with its balance, and the name stands under it. */
  readonly titleUnderBalance?: boolean | undefined
  /** On a wide page the window grows with its longest row: for addresses. */
  readonly fitsWidestItem?: boolean | undefined
  /** Puts the rows of the list, or those of each letter, into another order. */
  readonly onAfterSearchItems?: ((rows: readonly PickerEntry<Item>[]) => readonly PickerEntry<Item>[]) | undefined
  /** Told of every change of the search text; for lists that the server searches. */
  readonly onSearch?: ((text: string) => void) | undefined
  /** Told besides when that text has been emptied. */
  readonly onClearSearch?: (() => void) | undefined
}

interface PickerSheetProps<Item extends PickerItem> extends PickerListProps<Item> {
  readonly pickerId: string
  readonly items: readonly Item[]
  readonly title: TextLike
  readonly withSearch: boolean
  readonly placeholderText?: TextKey | undefined
  /** Keeps what wasn't searched for in the list, paler and behind the rest, unless that is grouped. */
  readonly keepsOthers?: boolean
  /** The list of a select: every word of a search has to match, and what is chosen comes first. */
  readonly isOfSelect?: boolean
  /** Opens below the field on a wide page, not over the page. */
  readonly inPlace?: boolean
  readonly multiple?: boolean
  readonly hideCloseButton?: boolean | undefined
  /** Draws a row in place of the usual one. */
  readonly drawRow?: ((entry: PickerEntry<Item>, searchWords: readonly string[]) => ReactNode) | undefined
  readonly isChosen: (entry: PickerEntry<Item>) => boolean
  readonly onPick: (entry: PickerEntry<Item>) => void
  readonly onClose: () => void
  /** Stands above the list. */
  readonly link?: ReactNode
  /** The buttons below it. */
  readonly children?: ReactNode
}

/** The best offer in a group of deposits. */
function Offer({ rate, minAmount, currency }: NonNullable<PickerItem['itemData']>) {
  const translate = useTranslator()
  const sum = getFormattedAmount(minAmount, { currencyIso: currency?.isoCode ?? 'RUR', softScale: true })
  return [
    rate && translate('deposits/offer/percent', decimalText(rate)),
    minAmount && translate('components/select/minAmount', sum),
  ]
    .filter(Boolean)
    .join(', ')
}

const itemsForms = [
  'components/select/items/one',
  'components/select/items/three',
  'components/select/items/five',
] as const

/** "5 значений для выбора" */
export const ItemsCount = ({ count }: { readonly count: number }) => (
  <Text k="components/select/items/values" args={[count, strEnd(count, itemsForms)]} />
)

/** How much a search has found: screen readers say it, and nobody overlooks that it was nothing. */
const SearchResult = ({ count, isSearch }: { readonly count: number; readonly isSearch: boolean }) => (
  <p role="status" className={mergeClasses('ryx-picker__result', (count > 0 || !isSearch) && 'ryx-unseen')}>
    {isSearch && (count === 0 ? <Text k="components/select/notFound" /> : <ItemsCount count={count} />)}
  </p>
)

/** Holds the window's width, whichever rows a search or the scrolling has left in it. */
const WidestItem = ({ titles }: { readonly titles: readonly string[] }) => (
  <div className="ryx-picker__widest" data-titles={titles.join('\n')} />
)

const withFirst = <Entry,>(first: Entry, entries: readonly Entry[]) =>
  entries.includes(first) ? [first, ...entries.filter(entry => entry !== first)] : entries

const fullScreen = 10
/** The whole name of a bank or of a budget code may be pasted. */
const longestSearch = 160

/** The open list of a picker: a sheet on a phone, a window on a wide page. */
export function PickerSheet<Item extends PickerItem>({
  pickerId,
  items,
  itemsMap,
  title,
  withSearch,
  placeholderText,
  groupByLetter,
  withStatus = false,
  hideBankIcon = false,
  titleUnderBalance = false,
  fitsWidestItem = false,
  keepsOthers = false,
  isOfSelect = false,
  inPlace = false,
  multiple = false,
  hideCloseButton = false,
  drawRow,
  isChosen,
  onPick,
  onClose,
  onAfterSearchItems,
  onSearch,
  onClearSearch,
  link,
  children,
}: PickerSheetProps<Item>) {
  const isNarrow = useIsNarrow()
  const searchText = useSelector(({ picker }) => (withSearch && picker[pickerId]?.searchText) || '')
  const texts = useShownTexts()
  const titleId = useId()

  // biome-ignore lint/correctness/useExhaustiveDependencies: the items may hold texts of the dictionary
  const index = useMemo(() => indexItems(items, itemsMap, groupByLetter), [items, itemsMap, groupByLetter, texts])
  const chosen = isOfSelect ? index.entries.find(({ entry }) => isChosen(entry))?.entry : undefined
  const { found, others, groups } = useMemo(() => {
    const all = findEntries(index, searchText, isOfSelect)
    const result = chosen ? { found: withFirst(chosen, all.found), others: withFirst(chosen, all.others) } : all
    const groups = index.isGrouped ? groupByLetters(result) : [{ rows: result.found }]
    const arranged = onAfterSearchItems
      ? groups.map(group => ({ ...group, rows: onAfterSearchItems(group.rows) }))
      : groups
    return { ...result, groups: keepsOthers && !index.isGrouped ? [...arranged, { rows: result.others }] : arranged }
  }, [index, searchText, onAfterSearchItems, keepsOthers, isOfSelect, chosen])

  const keys = useOptionKeys({ groups, isChosen, onPick, searchText: withSearch ? searchText : undefined })
  // Its height stays while a search makes the list shorter.
  const isLong = withSearch && (items.length >= fullScreen || onSearch !== undefined)
  const search = (text: string) => {
    pickerActions.setSearchText(pickerId, text)
    onSearch?.(text)
    if (!text) onClearSearch?.()
  }

  const searchWords = searchWordsOf(searchText)
  const faded = new Set(others)
  const draw = (entry: PickerEntry<Item>) => (
    <SearchableListItem
      {...entry}
      // The whole number of a product matters only to those who look for it.
      description={(!searchText && itemsMap.shortDescription?.(entry.item)) || entry.description}
      picture={!hideBankIcon && itemsMap.picture?.(entry.item)}
      note={entry.item.itemData ? <Offer {...entry.item.itemData} /> : withStatus && itemsMap.status?.(entry.item)}
      searchWords={searchWords}
      isChosen={isChosen(entry)}
      multiple={multiple}
      titleUnderBalance={titleUnderBalance}
      isFaded={entry.item.valid === false || faded.has(entry)}
    />
  )
  const heading = <span id={titleId}>{localize.textPropsPrepare(title)}</span>
  const searchBar = withSearch && (
    <SearchBar
      id={keys.searchId}
      value={searchText}
      placeholderText={placeholderText}
      autoFocus={!isNarrow}
      list={keys.search}
      longestText={isOfSelect ? undefined : longestSearch}
      onChange={search}
      onKeyDown={keys.onKeyDown}
    />
  )
  const header = () => (
    <div className="ryx-picker__header">
      <ModalTitle>{heading}</ModalTitle>
      {searchBar}
    </div>
  )
  const content = (
    <>
      {link}
      {fitsWidestItem && <WidestItem titles={index.entries.map(({ entry }) => entry.title)} />}
      <SearchResult count={found.length} isSearch={searchText !== ''} />
      <OptionList
        keys={keys}
        groups={groups}
        aria-labelledby={titleId}
        isChosen={isChosen}
        draw={drawRow ? entry => drawRow(entry, searchWords) : draw}
        multiple={multiple}
        autoFocus={isNarrow || !withSearch}
      />
      {children}
    </>
  )
  return (
    // A field in the window is no part of the one that has opened it.
    <FieldTiesContext value={{}}>
      {inPlace && !isNarrow ? (
        <DropDown onClose={onClose} aria-labelledby={titleId} header={searchBar}>
          {/* The field itself says it to the eye. */}
          <span hidden>{heading}</span>
          {content}
        </DropDown>
      ) : (
        <ModalContainer
          isOpen
          onRequestClose={onClose}
          toY={isLong ? 30 : undefined}
          classModifiers={['picker', isLong && 'long', fitsWidestItem && 'fitted']}
          modalHeader={header}
          hiddenCloseButton={hideCloseButton}
        >
          {content}
        </ModalContainer>
      )}
    </FieldTiesContext>
  )
}
