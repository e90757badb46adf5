/*
 * Joins the filter of the service history to its paged list. The product id from the address seeds
 * the filter, the applied filter becomes search conditions, and `usePagedHistory` reads pages for
 * them into the list in the store. The same applied filter also gives the words for an empty list
 * and for the end of the list, from where the filter can be opened again.
 */
import { dataIds } from '@/core/data/dataIds'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { Text } from '@/i18n/localize'
import { useQuery } from '@/platform/routerAdapter'
import { usePageData } from '@/ui/data/useData'
import { ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'
import { periodWords } from '../filter/filterWords'
import { EmptyText, ListEnd } from '../filter/ListEnd'
import { noPeriod, periodUntilToday } from '../filter/operationsFilter'
import { useListFilter } from '../filter/useListFilter'
import { usePagedHistory } from '../filter/usePagedHistory'
import { historyActions } from '../historyActions'
import { useOwnProducts } from '../items/useOwnProducts'
import { ServiceFilterBar } from './ServiceFilterBar'
import { ServiceOperationItem } from './ServiceOperationItem'
import { noServiceFilter, serviceConditions, serviceFilter } from './serviceFilter'

function ServiceHistory({ productId }: { readonly productId: string | null }) {
  const mobile = useIsNarrow()
  const products = useOwnProducts()
  // Starting and clearing differ: the page starts with three months and the product of the
  // address, while clearing goes to `noServiceFilter` and brings neither of them back. Without a
  // product id the list of products starts empty.
  const filter = useListFilter(serviceFilter, {
    start: {
      ...noServiceFilter,
      ...periodUntilToday('lastThreeMonth'),
      product: productId ? [productId] : [],
    },
    cleared: noServiceFilter,
    place: productId ?? '',
  })
  // The slot comes from the store through a selector, so rows that the fetch puts there come back
  // into this hook and the page renders again.
  const { list, hasMore, readMore, retry } = usePagedHistory({
    slot: useSelector(({ history }) => history.serviceHistory.list),
    conditions: serviceConditions(filter.applied),
    fetch: request => historyActions.fetchServiceHistory(request, true),
    setOffset: historyActions.setOffset,
  })
  usePageData([dataIds.CONFIGS, dataIds.ALIAS_TYPES])
  useMountEffect(() => void historyActions.applyServicesFilter())

  const period = periodWords(filter.applied)
  // Tells whether anything besides the period narrows the list. Spreading `noPeriod` last blanks
  // the dates: three months alone leave 0 conditions and give false, and a chosen product adds one
  // and gives true.
  const isNarrowed = serviceConditions({ ...filter.applied, ...noPeriod }).length > 0
  return (
    <Page>
      <ServiceFilterBar filter={filter} />
      <ListComponent
        items={list}
        itemComponent={ServiceOperationItem}
        itemProps={{ products }}
        noStatusProcessor
        processorType="operations"
        textResource={{
          header: !mobile && <Text k="transactions/listHeader" />,
          empty: (
            <EmptyText of="requests" period={period} isNarrowed={isNarrowed} usual="history/operations/emptyText" />
          ),
        }}
        pages={hasMore ? { onChange: readMore } : {}}
        onReload={retry}
      />
      {!hasMore && <ListEnd list={list} period={period} onChange={() => filter.setOpen(true)} />}
    </Page>
  )
}

/** The customer's requests to the bank. At first it shows three months, for one product if the address names one. */
export function ServiceHistoryPage() {
  // The id is also the key of ServiceHistory, so an address with another product mounts it anew
  // and its filter starts from that product.
  const productId = useQuery().get('productId')
  return <ServiceHistory key={productId} productId={productId} />
}
