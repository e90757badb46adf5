/*
 * Shows the operations of one product with their filter, for customers who have the history
 * service. `useProductOperations` reads and pages the rows, and the search then works on the rows
 * already read, without a request. The result gets its date marks and goes to the list together
 * with the ids whose money counts as the product's own. Page size, offset and search text come
 * from the store, so a change made in the filter bar comes back here as a new render.
 */
import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { useData } from '@/ui/data/useData'
import { ListComponent } from '@/ui/list/ListComponent'
import { periodWords } from '../filter/filterWords'
import { EmptyText, ListEnd } from '../filter/ListEnd'
import { declareListFilter } from '../filter/useListFilter'
import { combineOperations } from '../helpers/operationDates'
import { CustomOperationHistoryItem } from '../items/CustomOperationHistoryItem'
import { useOwnProducts } from '../items/useOwnProducts'
import { createOperationSearch } from '../list/operationSearch'
import { productHistoryActions } from '../state/productHistory'
import { ProductFilterBar } from './ProductFilterBar'
import { selectPageSize } from './useProductFilter'
import { type ProductFilterValues, useProductOperations } from './useProductOperations'
import './productHistory.css'

interface ProductTransactionsProps {
  readonly productId: string
  /**
   * Decides, among other things, whether the filter offers a direction: for a credit it does not.
   */
  readonly productType: EntityType
  readonly emptyText?: TextKey
  /** The page of the product's window to which an operation leads back. */
  readonly modalPrevPage?: string | undefined
}

/**
 * The name is also that of the filter's form, under which its fields can be changed in the store.
 */
const declared = declareListFilter<ProductFilterValues>('ProductTransactions')

function Transactions(props: ProductTransactionsProps) {
  const { productId, emptyText = 'transactions/empty', modalPrevPage } = props
  const mobile = useIsNarrow()
  const pageSize = useSelector(selectPageSize)
  const operations = useProductOperations({ ...props, declared, fetch: productHistoryActions.fetchOperations })
  const { entry, filter, pagedList, turnTo, retry } = operations
  const products = useOwnProducts()
  const categories = useData(dataIds.MCC_CODE)

  // A phone has no search bar here, so the customer could not clear the text.
  const searchText = mobile ? '' : entry.searchText
  // Rebuilt only when the products or categories change, not with each typed letter.
  const search = useMemo(() => createOperationSearch({ products, categories }), [products, categories])
  // Taken apart so that the rows below depend on these two values and not on the identity of
  // `pagedList`.
  const { status, data } = pagedList
  // The first row of each page gets `dateView` 1, whatever it had before: with a page size of 10
  // these are the rows 0, 10 and 20 of the searched list. The marking comes after the search,
  // since the search decides which row begins a page. Marked rows are copies, so the rows in the
  // store stay unchanged. With a page size of 0 the remainder is NaN and no row is marked.
  const rows = useMemo(
    () =>
      combineOperations({ status, data }, search.matcher(searchText)).data.map((row, index) =>
        index % pageSize === 0 ? { ...row, dateView: 1 as const } : row,
      ),
    [status, data, search, searchText, pageSize],
  )
  // Undefined if the id is not among the customer's own products; `relation` then holds that id
  // alone.
  const product = products[productId]
  // What the cards of an account pay is the account's money.
  const relation = useMemo(() => {
    const cards = product?.entityType === entityTypes.ACCOUNT ? product.cards : undefined
    // The product comes first, then its cards: an account with two cards gives three ids, a card
    // or a deposit just its own.
    return [productId, ...(cards ?? []).map(({ id }) => id)]
  }, [productId, product])
  // Tells the empty list whether a search or a direction may have hidden the rows. The period
  // doesn't count here, as it is passed on its own.
  const isNarrowed = searchText !== '' || filter.applied.operationType.length > 0
  const period = periodWords(filter.applied)
  return (
    <div className="ryx-product-history">
      <ProductFilterBar operations={operations} hasSearch={!mobile} />
      {pageSize > 0 && (
        <ListComponent
          items={{ ...pagedList, data: rows }}
          itemComponent={CustomOperationHistoryItem}
          itemProps={{ products, relation, searchText, modalPrevPage }}
          processorType="operations"
          textResource={{
            header: <Text k="transactions/listHeader" />,
            empty: <EmptyText of="operations" period={period} isNarrowed={isNarrowed} usual={emptyText} />,
          }}
          link={!mobile && { href: '/operations', text: <Text k="history/allOperations" /> }}
          pages={{ pageSize, value: entry.offset, onChange: offset => turnTo(offset, pageSize) }}
          onReload={retry}
        />
      )}
      {pageSize > 0 && <ListEnd list={pagedList} period={period} onChange={() => filter.setOpen(true)} />}
    </div>
  )
}

/** The operations of one product, in its window or on its page. */
export function ProductTransactions(props: ProductTransactionsProps) {
  // Undefined until the customer's services are known. As long as it isn't truthy, the inner
  // component is not mounted and its hooks ask the bank for nothing.
  const hasHistory = useSelector(state => selectData(dataIds.USER_SERVICES)(state)?.operationHistoryService)
  // The key gives another product a fresh instance instead of the state of the one before.
  return hasHistory && <Transactions key={props.productId} {...props} />
}
