import { type ComponentType, type FunctionComponent, type ReactNode, useState } from 'react'
import type { MomentInput } from '@/i18n/dates/read'
import { Text } from '@/i18n/localize'
import { useKeptFolding } from '../blocks/folderToggleInfo'
import type { HeaderBlockProps } from '../blocks/HeaderBlock'
import { type FilterHeader, type Folding, HeaderBlock, type HeaderLink } from '../blocks/HeaderBlock'
import { InfoText } from '../loader/InfoText'
import type { SkeletonKind } from '../status/DataSkeleton'
import { type FetchState, FetchStatusView } from '../status/FetchStatusView'
import { InfiniteRows } from './InfiniteRows'
import { LongList } from './LongList'
import { PagedRows } from './PagedRows'
import type { SelectPageProps } from './SelectPage'
import { useEntries } from './useEntries'

export interface TextResource {
  readonly header?: ReactNode
  readonly timeStamp?: MomentInput
  readonly empty?: ReactNode
  readonly error?: ReactNode
  readonly timeout?: ReactNode
}

export interface ItemProps<Item> {
  readonly item: Item
  /** Its place in the data. */
  readonly index: number
}

interface ListComponentProps<Item, Shared> {
  /** A slot of shared data, or any list as `{ data }`. */
  readonly items?:
    | (FetchState & { readonly data?: readonly Item[] | Readonly<Record<string, Item>> | null })
    | undefined
  /** Draws one entry, its `<li>` included. */
  readonly itemComponent: FunctionComponent<ItemProps<Item> & NoInfer<Shared>>
  /** Further properties for every entry. A new `searchText` in them leads back to the first page. */
  readonly itemProps?: Shared
  readonly filter?: ((item: Item, itemProps: Shared | undefined) => unknown) | undefined
  readonly textResource?: TextResource
  readonly link?: HeaderLink
  readonly tarvikFilterHeader?: FilterHeader
  readonly className?: string
  readonly headerClassModifiers?: HeaderBlockProps['classModifiers']
  readonly hideOnEmpty?: boolean
  /** The customer can fold the block; with `custom` it stays folded until the sign-out. */
  readonly folding?: boolean
  readonly folded?: boolean
  readonly custom?: boolean
  readonly processorType?: SkeletonKind
  readonly pages?: Omit<SelectPageProps, 'count' | 'pageSize'> & { readonly pageSize?: number }
  /** No pages: all entries are in one list, and `pages.onChange` is called for more at its end. */
  readonly noStatusProcessor?: boolean
  /** Draws the entries, given as `data`, in place of the usual list. */
  readonly customListWrapper?: ComponentType<{ readonly data: ReactNode }>
  /** Fetches again after a failure. */
  readonly onReload?: () => void
}

const isList = <Item,>(data: readonly Item[] | Readonly<Record<string, Item>>): data is readonly Item[] =>
  Array.isArray(data)

function useFolding(header: ReactNode, isFoldable: boolean, isKept: boolean, startsFolded: boolean) {
  const kept = useKeptFolding(header)
  const [state, fold] = useState(startsFolded)
  const own: Folding = { state, onToggle: () => fold(!state) }
  if (isKept) return kept
  return isFoldable ? own : undefined
}

/** A block with one list from the server. Also shows that the list is loading, empty or could not be fetched. */
export function ListComponent<Item, Shared extends object = object>({
  items = {},
  itemComponent,
  itemProps,
  filter,
  textResource = {},
  link,
  tarvikFilterHeader,
  className,
  headerClassModifiers,
  hideOnEmpty = false,
  folding = false,
  folded = false,
  custom = false,
  processorType,
  pages = {},
  noStatusProcessor = false,
  customListWrapper: Wrapper,
  onReload,
}: ListComponentProps<Item, Shared>) {
  const { header, timeStamp, empty } = textResource
  const drawEntry = useEntries<ItemProps<Item>, Shared>(itemComponent, itemProps)
  const blockFolding = useFolding(header, folding, custom, folded)

  const data = items.data ?? []
  const entries = isList(data) ? data : Object.values(data)
  if (hideOnEmpty && entries.length === 0) return null
  const rows = entries
    .map((item, index) => ({ item, index }))
    .filter(({ item }) => item && (!filter || filter(item, itemProps)))

  const draw = (row: ItemProps<Item>) => drawEntry(row.index, row)
  const drawRows = (shown: readonly ItemProps<Item>[]) =>
    Wrapper ? <Wrapper data={shown.map(draw)} /> : <LongList className={className} rows={shown} draw={draw} />
  const emptyText = <InfoText classModifiers="operations">{empty ?? <Text k="common/listEmpty" />}</InfoText>

  const status = { state: items, processorType, textResource, onReload }
  const searchText = itemProps && 'searchText' in itemProps ? itemProps.searchText : undefined
  return (
    <HeaderBlock
      header={header}
      timeStamp={timeStamp}
      link={link}
      tarvikFilterHeader={tarvikFilterHeader}
      folding={blockFolding}
      classModifiers={headerClassModifiers}
    >
      {noStatusProcessor && entries.length > 0 ? (
        <InfiniteRows fetched={entries.length} status={items.status} onMore={pages.onChange}>
          {rows.length > 0 ? drawRows(rows) : emptyText}
        </InfiniteRows>
      ) : (
        <FetchStatusView {...status}>
          <PagedRows {...pages} rows={rows} draw={drawRows} empty={emptyText} searchText={searchText} />
        </FetchStatusView>
      )}
    </HeaderBlock>
  )
}
