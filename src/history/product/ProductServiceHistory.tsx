/*
 * Lists the customer's requests about one product, page by page, with a filter by period. The rows
 * and the offset live in the store under the product's id, while `usePagedHistory` turns the
 * filter into search conditions and reads through the callbacks given to it. Choosing another
 * period changes the conditions, and the words above, in and below the list follow the applied
 * period. The exported component gives each product an instance of its own.
 */
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { ListComponent } from '@/ui/list/ListComponent'
import { is, withinPeriod } from '../filter/conditions'
import { periodWords } from '../filter/filterWords'
import { EmptyText, ListEnd } from '../filter/ListEnd'
import { ListFilter } from '../filter/ListFilter'
import { noPeriod, type Period, validatePeriod } from '../filter/operationsFilter'
import { PeriodSection } from '../filter/PeriodSection'
import { declareListFilter } from '../filter/useListFilter'
import { usePagedHistory } from '../filter/usePagedHistory'
import { useOwnProducts } from '../items/useOwnProducts'
import { ServiceOperationItem } from '../requests/ServiceOperationItem'
import { productHistoryActions } from '../state/productHistory'
import { selectPageSize, useProductFilter } from './useProductFilter'
import './productHistory.css'

interface ProductServiceHistoryProps {
  readonly id: string
  readonly emptyText?: TextKey
}

/**
 * Declared once for the module, so all instances refer to the same filter by this name.
 */
const declared = declareListFilter<Period>('ProductServiceHistory')
/**
 * One shared object for products that have no entry yet. A new object on each run of the selector
 * would look like a change of state every time.
 */
const unread = { list: fetchStatusWrappers.notFetched([]), offset: 0 }

/**
 * Has to be mounted anew for another product, which the key in the exported component ensures.
 */
function Requests({ id, emptyText = 'transactions/empty' }: ProductServiceHistoryProps) {
  const mobile = useIsNarrow()
  // With a page size of 0 neither the list nor the words at its end are drawn; the filter stays.
  const pageSize = useSelector(selectPageSize)
  const entry = useSelector(({ productHistory }) => productHistory.serviceHistory[id] ?? unread)
  const products = useOwnProducts()
  // The filter starts without a period, so at first the requests are limited by the product alone
  // and no condition on 'docDate' is sent.
  const filter = useProductFilter(declared, id, noPeriod)
  const { pagedList, turnTo, retry } = usePagedHistory({
    slot: entry.list,
    conditions: [is('targetId', id), ...withinPeriod('docDate', filter.applied)],
    // The hook knows nothing of products. This callback and the next one add the id, so that rows
    // and offset are kept under the same key from which `entry` is read.
    fetch: request => productHistoryActions.fetchServiceHistory(request, id),
    setOffset: offset => productHistoryActions.setServiceHistoryOffset(offset, id),
  })
  const period = periodWords(filter.applied)
  return (
    <div className="ryx-product-history">
      <ListFilter filter={filter} words={[period]} validate={validatePeriod}>
        <PeriodSection form={filter.form} />
      </ListFilter>
      {pageSize > 0 && (
        <ListComponent
          items={pagedList}
          itemComponent={ServiceOperationItem}
          itemProps={{ products, showIndex: true, modalPrevPage: 'serviceHistory' }}
          processorType="operations"
          textResource={{
            header: <Text k="history/serviceHistory" />,
            empty: <EmptyText of="requests" period={period} usual={emptyText} />,
          }}
          link={!mobile && { href: '/serviceHistory', text: <Text k="history/allServiceOperations" /> }}
          pages={{ pageSize, value: entry.offset, onChange: offset => turnTo(offset, pageSize) }}
          onReload={retry}
        />
      )}
      {pageSize > 0 && <ListEnd list={pagedList} period={period} onChange={() => filter.setOpen(true)} />}
    </div>
  )
}

/** The customer's requests about one product, as a page of its window. */
export const ProductServiceHistory = (props: ProductServiceHistoryProps) => <Requests key={props.id} {...props} />
