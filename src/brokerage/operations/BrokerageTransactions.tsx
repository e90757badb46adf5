import { useEffectEvent, useLayoutEffect, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { listById } from '@/core/utils/lists'
import { operationDirectionOptions } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { validateOperationsFilter } from '@/history/filter/operationsFilter'
import { OperationHistoryItem } from '@/history/items/OperationHistoryItem'
import { useOwnProducts } from '@/history/items/useOwnProducts'
import { createOperationSearch } from '@/history/list/operationSearch'
import { PeriodHints } from '@/history/product/PeriodHints'
import { ProductFilterBlock } from '@/history/product/ProductFilterBlock'
import { type ProductFilterValues, selectPageSize, useProductFilter } from '@/history/product/useProductFilter'
import { startingPeriod, useProductOperations } from '@/history/product/useProductOperations'
import { Text } from '@/i18n/localize'
import type { ProductProps } from '@/productPages/productKinds'
import type { BrokerageAccountRecord } from '@/products/productRecords'
import { openerOf } from '@/products/windowOpener'
import { ListComponent } from '@/ui/list/ListComponent'
import { brokerageOperationsActions } from './brokerageOperationsActions'
import '@/history/product/productHistory.css'
import '../brokerage.css'

type AccountProps = ProductProps<BrokerageAccountRecord>

const form = declareForm<ProductFilterValues>('BrokerageTransactions')
const byKey = { titleLocResKey: 'name' } as const

function Transactions({ product: { id: productId, entityType: productType } }: AccountProps) {
  const pageSize = useSelector(selectPageSize)
  const fetch = brokerageOperationsActions.fetchAccountOperations
  const operations = useProductOperations({ productId, productType, form, fetch })
  const { entry, pagedList, turnTo, retry } = operations
  const { searchText } = entry

  const others = useOwnProducts()
  const accounts = useSelector(selectData(dataIds.BROKERAGEACCOUNTS))
  const products = useMemo(() => ({ ...others, ...listById(accounts) }), [others, accounts])
  const search = useMemo(() => createOperationSearch({ products }), [products])
  const relation = useMemo(() => [productId], [productId])

  return (
    <div className="ryx-product-history">
      <BoundForm form={form} formKey={productId} validate={validateOperationsFilter} destroyOnUnmount={false}>
        <ProductFilterBlock
          productId={productId}
          operations={operations}
          className="ryx-brokerage-filter"
          header="brokerage/brokerOperHistory"
          allOperations="/broker/operations"
        >
          <LinkPicker
            name={form.fields.operationType}
            items={operationDirectionOptions}
            itemsMap={byKey}
            multipleSelect
          />
        </ProductFilterBlock>
      </BoundForm>
      <PeriodHints operations={operations} />
      {pageSize > 0 && (
        <ListComponent
          items={pagedList}
          itemComponent={OperationHistoryItem}
          itemProps={{ products, relation, searchText, showIndex: true }}
          filter={search.matcher(searchText)}
          processorType="operations"
          textResource={{ header: <Text k="brokerage/listHeader" />, empty: <Text k="brokerage/noOperations" /> }}
          pages={{ pageSize, value: entry.offset, onChange: offset => turnTo(offset, pageSize) }}
          onReload={retry}
        />
      )}
    </div>
  )
}

/**
 * The operations of one account. The chosen directions are kept; the period is kept only while an operation is open.
 */
export function BrokerageTransactions({ product }: AccountProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const [values, change] = useProductFilter(form, product.id)
  const [isPrepared, setPrepared] = useState(false)
  const open = useEffectEvent(() => {
    change(startingPeriod(values, configs))
    setPrepared(true)
  })
  const leave = useEffectEvent(() => {
    if (!openerOf(getState().modal.data)) change({ dateStart: null, dateEnd: null })
  })
  useLayoutEffect(() => {
    open()
    return () => leave()
  }, [])
  return isPrepared && <Transactions product={product} />
}
