import { useLayoutEffect, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { EntityType } from '@/core/data/entityTypes'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { operationDirectionOptions } from '@/documents/historyFilters'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { useData } from '@/ui/data/useData'
import { ListComponent } from '@/ui/list/ListComponent'
import { ChipFilters } from '../filter/ChipFilters'
import { validateOperationsFilter } from '../filter/operationsFilter'
import { combineOperations } from '../helpers/operationDates'
import { CustomOperationHistoryItem } from '../items/CustomOperationHistoryItem'
import { useOwnProducts } from '../items/useOwnProducts'
import { createOperationSearch } from '../list/operationSearch'
import { productHistoryActions } from '../state/productHistory'
import { PeriodHints } from './PeriodHints'
import { ProductFilterBlock } from './ProductFilterBlock'
import { type ProductFilterValues, selectPageSize, useProductFilter } from './useProductFilter'
import { startingPeriod, useProductOperations, usualPeriod } from './useProductOperations'
import './productHistory.css'

interface ProductTransactionsProps {
  readonly productId: string
  readonly productType: EntityType
  readonly emptyText?: TextKey
  /** The page of the product's window to which an operation leads back. */
  readonly modalPrevPage?: string | undefined
}

const form = declareForm<ProductFilterValues>('ProductTransactions')

function Transactions(props: ProductTransactionsProps) {
  const { productId, emptyText = 'transactions/empty', modalPrevPage } = props
  const mobile = useIsNarrow()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const pageSize = useSelector(selectPageSize)
  const operations = useProductOperations({ ...props, form, fetch: productHistoryActions.fetchOperations })
  const { entry, values, change, pagedList, turnTo, retry } = operations
  const products = useOwnProducts()
  const categories = useData(dataIds.MCC_CODE)
  // A search from an earlier visit is shown, since it hides operations.
  const [isFolded, setFolded] = useState(mobile || !entry.searchText)

  // A phone has no search bar here, so the customer could not clear the text.
  const searchText = mobile ? '' : entry.searchText
  const search = useMemo(() => createOperationSearch({ products, categories }), [products, categories])
  const { status, data } = pagedList
  const rows = useMemo(
    () =>
      combineOperations({ status, data }, search.matcher(searchText)).data.map((row, index) =>
        index % pageSize === 0 ? { ...row, dateView: 1 as const } : row,
      ),
    [status, data, search, searchText, pageSize],
  )
  const relation = useMemo(() => [productId], [productId])

  const filter = mobile ? (
    <ChipFilters
      label="history/title/operationMove"
      options={operationDirectionOptions}
      chosen={values.operationType}
      onChoose={operationType => change({ operationType })}
      onAll={() => change({ ...usualPeriod(configs), operationType: [] })}
      period={values}
    />
  ) : (
    <ProductFilterBlock
      productId={productId}
      operations={operations}
      header="history/operationHistory"
      allOperations="/operations"
    />
  )
  return (
    <div className="ryx-product-history">
      {!isFolded && (
        <BoundForm form={form} formKey={productId} validate={validateOperationsFilter} destroyOnUnmount={false}>
          {filter}
        </BoundForm>
      )}
      <PeriodHints operations={operations} areDatesHidden={mobile || isFolded} />
      {pageSize > 0 && (
        <ListComponent
          items={{ ...pagedList, data: rows }}
          itemComponent={CustomOperationHistoryItem}
          itemProps={{ products, relation, searchText, modalPrevPage }}
          processorType="operations"
          textResource={{ header: <Text k="transactions/listHeader" />, empty: <Text k={emptyText} /> }}
          tarvikFilterHeader={{ type: 'right', onClickHeader: () => setFolded(!isFolded) }}
          pages={{ pageSize, value: entry.offset, onChange: offset => turnTo(offset, pageSize) }}
          onReload={retry}
        />
      )}
    </div>
  )
}

/** The operations of one product, in its window or on its page. The period is kept until the sign-out. */
export function ProductTransactions(props: ProductTransactionsProps) {
  const { productId } = props
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const [values, change] = useProductFilter(form, productId)
  const hasHistory = useSelector(state => selectData(dataIds.USER_SERVICES)(state)?.operationHistoryService)
  const [preparedId, setPreparedId] = useState<string>()
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each opening of a product
  useLayoutEffect(() => {
    change({ operationType: [], ...startingPeriod(values, configs) })
    setPreparedId(productId)
  }, [productId])
  return hasHistory && preparedId === productId ? <Transactions key={productId} {...props} /> : null
}
