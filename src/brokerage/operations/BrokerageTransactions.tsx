/*
 * Draws the history page inside an account's window. `useProductOperations` holds the filter, the
 * position and the loaded rows, and asks `fetchAccountOperations` for more; the filter bar, the
 * list and its end all work on that one object. Searching is done here over rows already loaded,
 * with the product names known to the customer.
 */
import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { listById } from '@/core/utils/lists'
import { periodWords } from '@/history/filter/filterWords'
import { EmptyText, ListEnd } from '@/history/filter/ListEnd'
import { declareListFilter } from '@/history/filter/useListFilter'
import { OperationHistoryItem } from '@/history/items/OperationHistoryItem'
import { useOwnProducts } from '@/history/items/useOwnProducts'
import { createOperationSearch } from '@/history/list/operationSearch'
import { ProductFilterBar } from '@/history/product/ProductFilterBar'
import { selectPageSize } from '@/history/product/useProductFilter'
import { type ProductFilterValues, useProductOperations } from '@/history/product/useProductOperations'
import { Text } from '@/i18n/localize'
import type { ProductProps } from '@/productPages/productKinds'
import type { BrokerageAccountRecord } from '@/products/productRecords'
import { ListComponent } from '@/ui/list/ListComponent'
import { brokerageOperationsActions } from './brokerageOperationsActions'
import '@/history/product/productHistory.css'

const declared = declareListFilter<ProductFilterValues>('BrokerageTransactions')

/** The operations of one account. */
export function BrokerageTransactions({ product }: ProductProps<BrokerageAccountRecord>) {
  const { id: productId, entityType: productType } = product
  const pageSize = useSelector(selectPageSize)
  // A function of the module rather than a new closure, so its identity doesn't change between
  // renders.
  const fetch = brokerageOperationsActions.fetchAccountOperations
  const operations = useProductOperations({ productId, productType, declared, fetch })
  const { entry, filter, pagedList, turnTo, retry } = operations
  const { searchText } = entry

  const others = useOwnProducts()
  const accounts = useSelector(selectData(dataIds.BROKERAGEACCOUNTS))
  // The brokerage accounts are spread last, so they win if an id occurs in both. The memo keeps
  // the object the same until its sources change, and with it the search built from it below.
  const products = useMemo(() => ({ ...others, ...listById(accounts) }), [others, accounts])
  const search = useMemo(() => createOperationSearch({ products }), [products])
  // Kept in a memo because a new array on each render would look like a changed prop to the rows.
  const relation = useMemo(() => [productId], [productId])
  // A search text or a chosen operation type counts as narrowing, while the period alone does not.
  // It is passed separately, so the empty text can tell a quiet period from a filter that matches
  // nothing.
  const isNarrowed = searchText !== '' || filter.applied.operationType.length > 0
  const period = periodWords(filter.applied)

  // The list waits for a page size above zero, since pages can't be counted with 0 rows each.
  // Turning a page passes the offset together with that size, and the button under the list opens
  // the filter.
  return (
    <div className="ryx-product-history">
      <ProductFilterBar operations={operations} hasSearch />
      {pageSize > 0 && (
        <ListComponent
          items={pagedList}
          itemComponent={OperationHistoryItem}
          itemProps={{ products, relation, searchText, showIndex: true }}
          filter={search.matcher(searchText)}
          processorType="operations"
          textResource={{
            header: <Text k="brokerage/listHeader" />,
            empty: <EmptyText of="operations" period={period} isNarrowed={isNarrowed} usual="brokerage/noOperations" />,
          }}
          link={{ href: '/broker/operations', text: <Text k="history/allOperations" /> }}
          pages={{ pageSize, value: entry.offset, onChange: offset => turnTo(offset, pageSize) }}
          onReload={retry}
        />
      )}
      <ListEnd list={pagedList} period={period} onChange={() => filter.setOpen(true)} />
    </div>
  )
}
