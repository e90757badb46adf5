/*
 * Renders the side column of the payments menu: links to the section's pages, then templates and
 * favourite providers, then the latest operations. One flag, taken from the kind of payment page
 * that was last open, decides whether the lists are about providers or transfers, and it is passed
 * down to both. The links from useColumnLinks depend on the customer's services and also decide
 * whether a list is shown. Most data is read from the store, while the operations and the invoices
 * are requested from here.
 */
import { useEffect } from 'react'
import { shallowEqual } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import { getTemplateLink } from '@/core/utils/paymentLinks'
import { operationText } from '@/history/descriptions/describeOperation'
import type { ProductsById } from '@/history/descriptions/describeProduct'
import { historyReads } from '@/history/historyReads'
import { OperationHistoryItem } from '@/history/items/OperationHistoryItem'
import { useOwnProducts } from '@/history/items/useOwnProducts'
import { Text } from '@/i18n/localize'
import { DefaultActionIcon } from '@/icons/actions/DefaultActionIcon'
import { HistoryIcon } from '@/icons/actions/HistoryIcon'
import { CalendarIcon } from '@/icons/controls/CalendarIcon'
import { DocumentIcon } from '@/icons/documents/DocumentIcon'
import { PeriodicIcon } from '@/icons/documents/PeriodicIcon'
import type { Drawing } from '@/icons/drawing'
import { ChargeSearchIcon } from '@/icons/payments/ChargeSearchIcon'
import { ChargeSubscriptionIcon } from '@/icons/payments/ChargeSubscriptionIcon'
import { PercentIcon } from '@/icons/products/PercentIcon'
import { rowTile } from '@/icons/tiles/tile'
import { routeSelectors } from '@/navigation/routeSelectors'
import { favouriteServicesSelector } from '@/payments/providers/favouriteServices'
import { ServiceTile } from '@/payments/providers/ServiceTile'
import type { TemplateRecord } from '@/payments/templateRecords'
import { nonServiceTemplatesSelector, serviceTemplatesSelector } from '@/payments/templateSelectors'
import { TemplateTile } from '@/payments/templatesList/TemplateTile'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { useData } from '@/ui/data/useData'
import { type AdditionalLink, MenuRows } from '@/ui/menu/MenuRows'
import { menuPagesOf } from '@/ui/menu/menuPages'
import { MoneySum } from '@/ui/money/MoneySum'
import { invoiceCounters, isForService, useColumnLinks } from './paymentsColumn'

/**
 * Keyed by the link of the page. The keys must equal the links that menuPagesOf yields, or the
 * page falls back to the general picture.
 */
const pictures: Readonly<Partial<Record<string, Drawing>>> = {
  '/taxes': rowTile(PercentIcon),
  '/charges/search': rowTile(ChargeSearchIcon),
  '/charges/link': rowTile(ChargeSubscriptionIcon),
  '/invoices': rowTile(DocumentIcon),
  '/autoPayments': rowTile(PeriodicIcon),
  '/invoices/payedCharges': rowTile(HistoryIcon),
  '/paymentCalendar': rowTile(CalendarIcon),
}
/**
 * Made once at module level, so that it stays the same component between renders.
 */
const AnyPicture = rowTile(DefaultActionIcon)

const shownFavourites = 2
const shownOperations = 3
const dateFormat = 'DD.MM.YYYY — HH:mm'

/**
 * Takes only the routes directly under 'payments'; deeper ones have another parent and are left
 * out.
 */
const selectServicePages = createSelector([routeSelectors.allRoutesSelector], routes =>
  menuPagesOf(routes.filter(({ parent }) => parent?.path === 'payments')),
)

/**
 * Renders nothing when the customer has no right to the full list, as the link is then undefined.
 */
const LinkToAll = ({ link }: { readonly link: AdditionalLink | undefined }) =>
  link && <StyledLink to={link.href}>{link.name}</StyledLink>

function TemplateAsideItem({ item, products }: { readonly item: TemplateRecord; readonly products: ProductsById }) {
  // The template's own currency comes first. The currency of the source account stands in only
  // when that field is undefined.
  const { amount, currencyIsoCode = item.fromCurrencyIsoCode } = item
  return (
    <TemplateTile
      item={item}
      services={useSelector(selectData(dataIds.SERVICES))}
      groups={useSelector(selectData(dataIds.SERVICE_GROUPS))}
      text={getTemplateLink(item) && operationText(item, { productList: products })}
      sum={amount ? <MoneySum amount={amount} currencyIso={currencyIsoCode} withCoins /> : undefined}
    />
  )
}

interface ListProps {
  /**
   * True for providers, false for transfers. It selects the templates, the favourites and the kind
   * of operations.
   */
  readonly isOfServices: boolean
  readonly products: ProductsById
  readonly link: AdditionalLink | undefined
}

/**
 * Lists templates first, then favourites. With a configured count of 3, five templates and four
 * favourites, the providers' column shows 3 + 2 = 5 rows, and the transfers' column at most 3,
 * because favourites are cut to 0 there.
 */
function KeptPayments({ isOfServices, products, link }: ListProps) {
  // Until the bank's settings give a count, no templates are shown.
  const count = useSelector(selectData(dataIds.CONFIGS)).templatesInfo?.templatesListShowedCount ?? 0
  // The condition picks the selector, not the hook, so the number of hook calls stays the same
  // when the kind changes.
  const { data } = useSelector(isOfServices ? serviceTemplatesSelector : nonServiceTemplatesSelector)
  const templates = data.slice(0, count)
  const favourites = useSelector(favouriteServicesSelector).data.slice(0, isOfServices ? shownFavourites : 0)
  const groups = useSelector(selectData(dataIds.SERVICE_GROUPS))
  // A link alone is enough to keep the block. This return must stay below the hooks above, which
  // React needs in the same order on each render.
  if (!link && templates.length + favourites.length === 0) return null
  return (
    <HeaderBlock>
      <ul>
        {templates.map(item => (
          <TemplateAsideItem key={item.id} item={item} products={products} />
        ))}
        {favourites.map(item => (
          <ServiceTile key={item.id} item={item} groups={groups} />
        ))}
      </ul>
      <LinkToAll link={link} />
    </HeaderBlock>
  )
}

/**
 * Shows the first three of the operations in the store and keeps them fresh with two effects: one
 * reads when the kind changes, the other when the history is marked as outdated.
 */
function LastPayments({ isOfServices, products, link }: ListProps) {
  const operations = useSelector(({ history }) => history.operations.listLast.data)
  const shouldUpdate = useSelector(({ history }) => history.operations.shouldUpdate)
  // Runs on mount and whenever the kind changes. The arrow returns the call's result, which React
  // takes as the cleanup, so fetchForLeftMenu must return nothing or a function.
  useEffect(() => historyReads.fetchForLeftMenu(isOfServices, true), [isOfServices])
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new kind is read above
  useEffect(() => {
    // Reads only when the flag turns true, or is already true on mount. With the kind among the
    // dependencies, a change of kind under a raised flag would start two reads.
    if (shouldUpdate) historyReads.fetchForLeftMenu(isOfServices)
  }, [shouldUpdate])
  return (
    <HeaderBlock>
      <ul>
        {operations.slice(0, shownOperations).map(item => (
          <OperationHistoryItem
            key={item.id}
            item={item}
            products={products}
            dateFormat={dateFormat}
            short
            hideNumber
          />
        ))}
      </ul>
      <LinkToAll link={link} />
    </HeaderBlock>
  )
}

/** The pages of the providers' section, and short lists of what can be paid again. */
export function PaymentsAside() {
  const pages = useSelector(selectServicePages)
  const isOfServices = useSelector(isForService)
  // Either link may be missing. Without `operations` LastPayments isn't mounted at all, so its
  // reads never start for a customer who may not see the history.
  const { templates, operations } = useColumnLinks(isOfServices)
  // The selector builds a new object on each call. Comparing by content avoids a render after each
  // store change that leaves the count as it was.
  const counters = useSelector(invoiceCounters, shallowEqual)
  const lists = { isOfServices, products: useOwnProducts() }
  // Requests the invoices that the counter beside '/invoices' counts; the result is read through
  // the store, not here.
  useData(dataIds.INVOICES)
  return (
    <>
      {pages.length > 0 && (
        <HeaderBlock header={<Text k="service/leftMenu/header" />}>
          <MenuRows
            entries={pages.map(page => ({ ...page, icon: pictures[page.link] ?? AnyPicture }))}
            counters={counters}
          />
        </HeaderBlock>
      )}
      <KeptPayments {...lists} link={templates} />
      {operations && <LastPayments {...lists} link={operations} />}
    </>
  )
}
