import { useLayoutEffect, useState } from 'react'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListComponent } from '@/ui/list/ListComponent'
import { is, withinPeriod } from '../filter/conditions'
import { isPeriodValid, validateOperationsFilter } from '../filter/operationsFilter'
import { PeriodFields } from '../filter/PeriodFields'
import { usePagedHistory } from '../filter/usePagedHistory'
import { useOwnProducts } from '../items/useOwnProducts'
import { ServiceOperationItem } from '../requests/ServiceOperationItem'
import { productHistoryActions } from '../state/productHistory'
import { type ProductFilterValues, selectPageSize, useProductFilter } from './useProductFilter'
import './productHistory.css'

interface ProductServiceHistoryProps {
  readonly id: string
  readonly emptyText?: TextKey
}

const form = declareForm<ProductFilterValues>('ProductServiceHistory')
const unread = { list: fetchStatusWrappers.notFetched([]), offset: 0 }

function Requests({ id, emptyText = 'transactions/empty' }: ProductServiceHistoryProps) {
  const pageSize = useSelector(selectPageSize)
  const entry = useSelector(({ productHistory }) => productHistory.serviceHistory[id] ?? unread)
  const products = useOwnProducts()
  const [isFolded, setFolded] = useState(true)
  const [period, change] = useProductFilter(form, id)
  const isValid = isPeriodValid(period)
  const { pagedList, turnTo, retry } = usePagedHistory({
    slot: entry.list,
    conditions: isValid ? [is('targetId', id), ...withinPeriod('docDate', period)] : undefined,
    fetch: request => productHistoryActions.fetchServiceHistory(request, id),
    setOffset: offset => productHistoryActions.setServiceHistoryOffset(offset, id),
  })
  // An invalid period from an earlier visit keeps the list from being read, so its fields are shown.
  useLayoutEffect(() => {
    if (!isValid) setFolded(false)
  }, [isValid])

  return (
    <div className="ryx-product-history">
      <HeaderBlock
        plain
        header={<Text k="history/serviceHistory" />}
        link={{ href: '/serviceHistory', text: <Text k="history/allServiceOperations" /> }}
      >
        {!isFolded && (
          <BoundForm
            form={form}
            formKey={id}
            className="ryx-list-filter"
            validate={validateOperationsFilter}
            destroyOnUnmount={false}
          >
            <PeriodFields period={period} onPick={change} />
          </BoundForm>
        )}
      </HeaderBlock>
      {pageSize > 0 && (
        <ListComponent
          items={pagedList}
          itemComponent={ServiceOperationItem}
          itemProps={{ products, showIndex: true, modalPrevPage: 'serviceHistory' }}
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

/** The customer's requests about one product, as a page of its window. */
export const ProductServiceHistory = (props: ProductServiceHistoryProps) => <Requests key={props.id} {...props} />
