import { type ReactNode, useId, useMemo } from 'react'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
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

/** The settings of the list that both pickers have. */
export interface PickerListProps<Item extends PickerItem> {
  readonly itemsMap: ItemsMap<Item>
  readonly groupByLetter?: boolean | undefined
  /** Shows the state of products that can't be used as usual. */
  readonly withStatus?: boolean | undefined
  /** Leaves out the pictures of the rows. */
  readonly hideBankIcon?: boolean | undefined
  /** On a wide page the window is as wide as its longest row: for addresses. */
  readonly fitsWidestItem?: boolean | undefined
  /** Reorders the rows of the list, or of each letter. */
  readonly onAfterSearchItems?: ((rows: readonly PickerEntry<Item>[]) => readonly PickerEntry<Item>[]) | undefined
  /** Called at every change of the search text; for lists that the server searches. */
  readonly onSearch?: ((text: string) => void) | undefined
  /** How the server's search stands. Nothing is missing before it has answered. */
  readonly searchStatus?: FetchStatus | undefined
  /** Called after `onSearch` when the search text has been emptied. */
  readonly onClearSearch?: (() => void) | undefined
}

interface PickerSheetProps<Item extends PickerItem> extends PickerListProps<Item> {
  readonly pickerId: string
  readonly items: readonly Item[]
  readonly title: TextLike
  readonly withSearch: boolean
  readonly placeholderText?: TextKey | undefined
  /** Keeps the rows that a search doesn't find, paler and at the end; a grouped list leaves them out. */
  readonly keepsOthers?: boolean
  /** The list of a select: every word of a search has to match, and what is chosen comes first. */
  readonly isOfSelect?: boolean
  readonly multiple?: boolean
  readonly hideCloseButton?: boolean | undefined
  /** Draws the rows instead of `SearchableListItem`. */
  readonly drawRow?: ((entry: PickerEntry<Item>, searchWords: readonly string[]) => ReactNode) | undefined
  readonly isChosen: (entry: PickerEntry<Item>) => boolean
  readonly onPick: (entry: PickerEntry<Item>) => void
  readonly onClose: () => void
  /** Shown above the list. */
  readonly link?: ReactNode
  /** The buttons below the list. */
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

interface SearchResultProps {
  readonly count: number
  readonly isSearch: boolean
  readonly status: FetchStatus
}

/** How many rows a search has found, for screen readers. It is visible only if there are none. */
function SearchResult({ count, isSearch, status }: SearchResultProps) {
  const hasFailed = status === fetchStatuses.FETCH_ERROR
  const isTold = isSearch && (count > 0 || hasFailed || status === fetchStatuses.FETCHED)
  return (
    <p role="status" className={mergeClasses('ryx-picker__result', (count > 0 || !isTold) && 'ryx-unseen')}>
      {isTold &&
        (count > 0 ? (
          <ItemsCount count={count} />
        ) : (
          <Text k={hasFailed ? 'common/dataFetchError' : 'components/select/notFound'} />
        ))}
    </p>
  )
}

/** Keeps the window's width the same, whichever rows are drawn. */
const WidestItem = ({ titles }: { readonly titles: readonly string[] }) => (
  <div className="ryx-picker__widest" data-titles={titles.join('\n')} />
)

const withFirst = <Entry,>(first: Entry, entries: readonly Entry[]) =>
  entries.includes(first) ? [first, ...entries.filter(entry => entry !== first)] : entries

const rowsInFullScreen = 10
/** The whole name of a bank or of a budget code may be pasted. */
const longestSearch = 160

/** The open list of a picker: a sheet on a phone. On a wide page a short one opens below its field, a long one in a window. */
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
  fitsWidestItem = false,
  keepsOthers = false,
  isOfSelect = false,
  multiple = false,
  hideCloseButton = false,
  drawRow,
  isChosen,
  onPick,
  onClose,
  onAfterSearchItems,
  onSearch,
  searchStatus = fetchStatuses.FETCHED,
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
  // The window keeps its height while a search makes the list shorter.
  const isLong = withSearch && (items.length >= rowsInFullScreen || onSearch !== undefined)
  // Several choices end with a button, and addresses need more room than their field has.
  const isInPlace = !isNarrow && !isLong && !multiple && !fitsWidestItem && items.length < rowsInFullScreen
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
      // A product's whole number is shown only during a search.
      description={(!searchText && itemsMap.shortDescription?.(entry.item)) || entry.description}
      picture={!hideBankIcon && itemsMap.picture?.(entry.item)}
      note={entry.item.itemData ? <Offer {...entry.item.itemData} /> : withStatus && itemsMap.status?.(entry.item)}
      searchWords={searchWords}
      isChosen={isChosen(entry)}
      multiple={multiple}
      isFaded={entry.isOff || faded.has(entry)}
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
      <SearchResult count={found.length} isSearch={searchText !== ''} status={searchStatus} />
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
    // Fields in the window must not get the ids of the field that has opened it.
    <FieldTiesContext value={{}}>
      {isInPlace ? (
        <DropDown onClose={onClose} aria-labelledby={titleId} header={searchBar}>
          {/* Names the list for screen readers only: the field above already shows it. */}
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
