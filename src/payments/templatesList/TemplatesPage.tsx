/*
 * Renders the page of saved templates, in one of two modes taken from the route. The store's
 * favourites and templates are merged into one list by `listedPayments`, which `List` filters by
 * the search text and cuts into pages. The text, the offset and the count of matches live in
 * `Templates`: typing changes the filter, `List` reports how many entries passed, and `SelectPage`
 * uses that count to move the offset.
 */
import { useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { filterRegExps } from '@/core/utils/search/search'
import { SearchBar } from '@/forms/fields/SearchBar'
import { Text, useTranslator } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import { useData } from '@/ui/data/useData'
import { List, type ListEntry } from '@/ui/list/List'
import { SelectPage } from '@/ui/list/SelectPage'
import { Page } from '@/ui/page/Page'
import { favouriteServicesSelector } from '../providers/favouriteServices'
import { ServiceTile } from '../providers/ServiceTile'
import type { NamedRecord, ServiceRecord } from '../providers/serviceRecords'
import { nonServiceTemplatesSelector, templatesSlotSelector } from '../templateSelectors'
import { type ListedPayment, listedPayments } from './listedPayments'
import { TemplateTile } from './TemplateTile'
import './templatesPage.css'

/**
 * Adds this page's settings to the shared `Configs` type by declaration merging. Each level is
 * optional, so readers have to cope with a missing value.
 */
declare module '@/core/data/configs' {
  interface Configs {
    readonly templatesInfo?: {
      /** The number of templates on one page of a list. */
      readonly templatesShowedCount?: number
      /** The number of templates in the payments menu. */
      readonly templatesListShowedCount?: number
    }
  }
}

const texts = {
  services: {
    title: 'templates/header/services',
    search: 'templates/searchLabel/services',
    empty: 'templates/list/empty/services',
  },
  transfers: {
    title: 'templates/header/transfers',
    search: 'templates/searchLabel/transfers',
    empty: 'templates/list/empty/payments',
  },
} as const

/**
 * One constant array, because a new `[]` on each render would change the identity of the list's
 * input.
 */
const none: readonly never[] = []

interface TileProps {
  readonly services: readonly ServiceRecord[]
  readonly groups: readonly NamedRecord[]
  readonly searchWords: readonly string[]
}

/**
 * Chooses the tile by `kind`, which also narrows the type of `record`. Only `TemplateTile` is
 * given `services`, as it has to look up the service of its template.
 */
const Tile = ({ item: { kind, record }, services, ...shared }: ListEntry<ListedPayment> & TileProps) =>
  kind === 'service' ? (
    <ServiceTile item={record} {...shared} />
  ) : (
    <TemplateTile item={record} services={services} {...shared} />
  )

function Templates({ mode }: { readonly mode: keyof typeof texts }) {
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  // While this is undefined, the list gets no limit and the page selector isn't shown. The same
  // goes for the selector when the size is 0.
  const pageSize = useSelector(selectData(dataIds.CONFIGS))?.templatesInfo?.templatesShowedCount
  const services = useSelector(selectData(dataIds.SERVICES))
  const groups = useData(dataIds.SERVICE_GROUPS)
  const favourites = useSelector(favouriteServicesSelector)
  // The mode picks the selector, not whether the hook is called, so the order of hooks stays the
  // same. The services view takes the whole templates slot, the other one leaves out templates for
  // services.
  const templates = useSelector(mode === 'services' ? templatesSlotSelector : nonServiceTemplatesSelector)
  const [text, setText] = useState('')
  const [offset, setOffset] = useState(0)
  const [count, setCount] = useState(0)

  // Favourites are added in the services view only; transfers pass the empty list.
  const items = useMemo(
    () => listedPayments(mode === 'services' ? favourites.data : none, templates.data),
    [mode, favourites.data, templates.data],
  )
  // Memoized so that the tiles' common props keep their identity until an input changes. The text
  // " rent  mom " gives ['rent', 'mom']: `filter(Boolean)` drops the empty pieces that the outer
  // spaces leave.
  const shared = useMemo(
    () => ({ services, groups, searchWords: text.split(/\s+/).filter(Boolean) }),
    [services, groups, text],
  )
  const { search } = useMemo(() => filterRegExps(text), [text])
  return (
    <Page title={translate(texts[mode].title)}>
      <div className="ryx-templates__head">
        <SearchBar
          value={text}
          placeholderText={isNarrow ? undefined : texts[mode].search}
          onChange={value => {
            setText(value)
            // A new text starts at the first page. With ten rows a page, an offset of 10 would lie
            // beyond a result of three rows.
            setOffset(0)
          }}
        />
        <StyledLink to="/services">
          <Text k="services/return" />
        </StyledLink>
      </div>
      <HeaderBlock>
        <RequireData types={[dataIds.SERVICES, dataIds.TEMPLATES]}>
          <List
            items={items}
            item={Tile}
            itemProps={shared}
            keyProperty={({ kind, record }) => `${kind} ${record.id}`}
            filter={search}
            test="name"
            limit={pageSize}
            offset={offset}
            emptyMessage={<Text k={search ? 'templates/list/notFound' : texts[mode].empty} />}
            onChange={passed => {
              // The page selector has to count the entries that passed the filter, not all of
              // `items`.
              setCount(passed)
              setOffset(0)
            }}
          />
          {pageSize && <SelectPage value={offset} count={count} pageSize={pageSize} onChange={setOffset} />}
        </RequireData>
      </HeaderBlock>
    </Page>
  )
}

/** The customer's templates. The view "services" lists the favourite services too. */
export function TemplatesPage() {
  // Any value other than "services" shows the transfers. The `key` below remounts `Templates` when
  // the mode changes, so the search text and offset of one view don't carry over to the other.
  const mode = useParams().operationsType === 'services' ? 'services' : 'transfers'
  return <Templates key={mode} mode={mode} />
}
