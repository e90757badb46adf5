/*
 * Shows the product whose id is in the modal state, with a layout for wide and one for narrow
 * screens. ProductWindow reads the id, FoundProduct looks for the record in the lists of the given
 * kind, and OpenProduct decides which page to show. The page name is shared through the modal
 * slice: OpenProduct checks it against the offered menu entries and writes a replacement back if
 * it doesn't fit. Whatever differs between kinds of products, such as lists, menu, summary and
 * pages, comes in through `kind`.
 */
import { Suspense, useEffect, useEffectEvent, useState } from 'react'
import { shallowEqual } from 'react-redux'
import { givenAddress } from '@/core/address'
import { entityTypes } from '@/core/data/entityTypes'
import { fetchData } from '@/core/data/fetchData'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { mergeModifiers } from '@/core/utils/classNames'
import { PfmProductModules } from '@/history/finance/PfmProductModules'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { formatUrlWithQuery } from '@/platform/urlHelpers'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import { SelectBlock } from '@/products/switch/SelectBlock'
import { AsideNavigation } from '@/ui/aside/AsideNavigation'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { LinksList } from '@/ui/blocks/LinksList'
import { DataGapNotice } from '@/ui/data/DataGapNotice'
import { usePageData } from '@/ui/data/useData'
import { Loader } from '@/ui/loader/Loader'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { closeProduct } from '../closeProduct'
import { ActionRows } from '../menu/ActionRows'
import { type OfferedEntry, useOffered } from '../menu/productMenu'
import type { ProductProps } from '../productKinds'
import { useLastKnown } from '../useLastKnown'
import { ProductCustomButtons } from './ProductCustomButtons'
import type { LazyProductPage, ProductWindowKind } from './windowKind'
import '../productFacts.css'
import './ProductWindow.css'
import { useStartAtTop } from '@/ui/modal/useStartAtTop'

interface KindProps<Product> {
  readonly kind: ProductWindowKind<Product>
}

function WindowPageView<Product>({ view, product }: ProductProps<Product> & { view: LazyProductPage<Product> }) {
  // Keeps the component of the first render, so another page needs a new mount, which the `key` in
  // OpenProduct provides. `view` must be an object such as `lazy` returns, since `useState` would
  // call a plain function as its initializer.
  const [Page] = useState(view)
  return (
    <Suspense fallback={<Loader />}>
      <Page product={product} />
    </Suspense>
  )
}

function switchTo(id: string) {
  const { modal, routing } = getState()
  // Clearing the page lets OpenProduct choose the first one for the new product, instead of
  // keeping a page of the previous product.
  modalActions.setPage(null)
  modalActions.updateData({ id })
  // The address follows the switch only if the window is marked as addressed. For the id '7' the
  // query then gets the item '7'.
  if (!modal.data?.isAddressed) return
  navigation.pushQuery(givenAddress(routing.location.pathname), formatUrlWithQuery('', { item: id }))
}

/**
 * A credit goes without the report by category.
 */
const financeModules = ({ entityType }: ProductRecord) =>
  entityType === entityTypes.CREDIT
    ? (['goal-for-account'] as const)
    : (['reports-account-category', 'goal-for-account'] as const)

/**
 * Copies the entries without their icons, so the menu's own entries stay unchanged.
 */
const forAside = (entries: readonly OfferedEntry[]) => entries.map(({ icon, ...entry }) => entry)

interface OpenProductProps<Product> extends KindProps<Product>, ProductProps<Product> {
  readonly siblings: readonly Product[]
}

function OpenProduct<Product extends ProductRecord>({ kind, product, siblings }: OpenProductProps<Product>) {
  const { Summary, pages, useMenu, switcherLabel } = kind
  const isNarrow = useIsNarrow()
  const menu = useMenu(product)
  const items = useOffered(menu.items)
  const links = useOffered(menu.links)
  const asked = useSelector(({ modal }) => modal.page)
  const isForced = useSelector(({ modal }) => modal.pageParams.forceRedirect === true)

  // A page that is not offered for the product, or no longer, is replaced by the first one that is.
  const [start = ''] = (asked ?? '').split('/')
  // Only the part before the first slash is checked: 'transactions/5' is judged as 'transactions'.
  // `entryOf` can name another menu entry under which such a page belongs.
  const section = kind.entryOf?.[start] ?? start
  // The page "actions" is the menu itself and no entry of it. It is valid only on a narrow screen,
  // so widening the window while it is open leads to the first page, unless the page is forced.
  const isOffered = section === 'actions' ? isNarrow : [...items, ...links].some(({ ref }) => ref === section)
  // With a switcher this is the first entry that has a `ref`, which may not exist. Without one it
  // is "details", whatever the menu offers.
  const first = switcherLabel ? items.find(({ ref }) => ref)?.ref : 'details'
  // A valid request is kept whole, including what follows the slash. If 'cards' is asked for but
  // not offered, and the first entry is 'details', the page is 'details'. A forced page passes
  // without being offered, and '' remains when there is nothing to show.
  const page = (asked && (isOffered || isForced) ? asked : first) ?? ''
  // The replacement is already rendered, and this stores it for others that read the page from the
  // modal slice. It settles after one write, as `page` and `asked` are then equal.
  useEffect(() => {
    if (page && page !== asked) modalActions.setPage(page)
  }, [page, asked])

  const root = useStartAtTop<HTMLDivElement>(page)

  // A page name can be any string, and `Object.hasOwn` keeps one like 'constructor' from finding
  // an inherited member. An unknown name leaves the place of the page empty.
  const view = Object.hasOwn(pages, page) ? pages[page] : undefined
  const header = localizeText(kind.menuHeader)
  // Entries without a `ref` lead to no page of this window. A narrow window without a switcher has
  // no shortcut buttons, so it lists them below the page.
  const waysOut = items.filter(({ ref }) => !ref)
  return (
    <div ref={root} className={mergeModifiers('ryx-product-window', !switcherLabel && 'one-page')}>
      <ModalTitle className="ryx-unseen">{getProductTitle(product)}</ModalTitle>
      <div className="ryx-product-window__column">
        {isNarrow && switcherLabel && (
          <>
            <SelectBlock
              label={switcherLabel}
              items={siblings}
              value={product.id}
              onChange={switchTo}
              marksOf={kind.switcherMarks}
              hideSearchBar
            />
            <ProductCustomButtons product={product} items={items} page={page} />
          </>
        )}
        {(!isNarrow || page === 'details') && <Summary product={product} />}
        {!isNarrow && (
          <LinksList
            links={items
              .filter(({ movesMoney }) => movesMoney)
              .map(({ name, icon, ref, onClick }) => ({
                name,
                icon,
                onClick,
                active: ref !== undefined && ref === page,
              }))}
          />
        )}
        <AsideNavigation items={forAside(items)} links={forAside(links)} header={header} />
      </div>
      <div className="ryx-product-window__column">
        <DataGapNotice types={kind.data}>
          {page === 'actions' && (
            <HeaderBlock header={header}>
              <ActionRows entries={[...items, ...links]} />
            </HeaderBlock>
          )}
          {view && <WindowPageView key={page} view={view} product={product} />}
          {isNarrow && !switcherLabel && waysOut.length > 0 && (
            <HeaderBlock header={header}>
              <ActionRows entries={waysOut} />
            </HeaderBlock>
          )}
          {page === 'details' && product.cashOffID && (
            <PfmProductModules productId={product.cashOffID} moduleNames={financeModules(product)} />
          )}
        </DataGapNotice>
      </div>
    </div>
  )
}

function FoundProduct<Product extends ProductRecord>({ kind, id }: KindProps<Product> & { readonly id: string }) {
  const slotsOf = (state: RootState) => kind.lists.map(list => list(state))
  const isIt = (product: Product) => product.id === id
  // `slotsOf` builds a new array at each call. `shallowEqual` compares the lists one by one, so
  // other changes in the store cause no render here.
  const slots = useSelector(slotsOf, shallowEqual)
  // The siblings are the one list that holds the product, so with several lists the switcher
  // offers only those next to it.
  const siblings = slots.find(({ data }) => data.some(isIt))?.data
  const product = useLastKnown(siblings?.find(isIt))

  // Reads the store again, since opening the window may have started a refresh after the last render.
  const closeIfGone = useEffectEvent(() => {
    const state = getState()
    // The product counts as gone only when every list is fetched and none has it. A list that is
    // loading or has failed might still hold it, and the window stays open.
    const isGone = slotsOf(state).every(({ status, data }) => status === fetchStatuses.FETCHED && !data.some(isIt))
    // The modal may already show another product by now, which must not be closed.
    if (isGone && state.modal.data?.id === id) closeProduct({})
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: every answer may be the one without the product
  useEffect(() => closeIfGone(), [slots])

  // While only the last known record is left, no list contains it, so the product stands as its
  // own single sibling.
  if (product) return <OpenProduct kind={kind} product={product} siblings={siblings ?? [product]} />
  // Reached only if the product was not found since the mount. One failed list is enough to offer
  // a reload, even if others are still loading.
  const hasFailed = slots.some(({ status }) => status === fetchStatuses.FETCH_ERROR)
  return hasFailed ? <FetchFailure onReload={() => void fetchData(kind.data)} /> : <Loader />
}

/** The window of one product: its summary, its menu and one page. It stays open while its lists are refreshed. */
export function ProductWindow<Product extends ProductRecord>({ kind }: KindProps<Product>) {
  const id = useSelector(({ modal }) => modal.data?.id)
  usePageData(kind.data)
  // The key mounts FoundProduct anew for each id. Without it, `useLastKnown` could go on showing
  // the previous product while the new one is missing from its list. Without a string id nothing
  // is rendered.
  return typeof id === 'string' && <FoundProduct key={id} kind={kind} id={id} />
}
