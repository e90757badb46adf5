import { useLayoutEffect, useMemo, useState } from 'react'
import type { FilterCondition } from '@/core/api/searchRequest'
import type { Configs } from '@/core/data/configs'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { operationDirectionOptions } from '@/documents/historyFilters'
import { SearchBar } from '@/forms/fields/SearchBar'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { useData } from '@/ui/data/useData'
import { ListComponent } from '@/ui/list/ListComponent'
import { ChipFilters } from '../filter/ChipFilters'
import { anyOf, is, withinPeriod } from '../filter/conditions'
import {
  isPeriodAllowed,
  isPeriodValid,
  offeredPeriods,
  periodUntilToday,
  validateOperationsFilter,
} from '../filter/operationsFilter'
import { PeriodFields } from '../filter/PeriodFields'
import { usePagedHistory } from '../filter/usePagedHistory'
import { combineOperations } from '../helpers/operationDates'
import { CustomOperationHistoryItem } from '../items/CustomOperationHistoryItem'
import { useOwnProducts } from '../items/useOwnProducts'
import { createOperationSearch } from '../list/operationSearch'
import { productHistoryActions } from '../state/productHistory'
import { type ProductFilterValues, selectPageSize, useProductFilter } from './useProductFilter'
import './productHistory.css'

interface ProductTransactionsProps {
  readonly productId: string
  readonly productType: EntityType
  readonly emptyText?: TextKey
  /** The page of the product's window to which an operation leads back. */
  readonly modalPrevPage?: string | undefined
}

const form = declareForm<ProductFilterValues>('ProductTransactions')
const unread = { list: fetchStatusWrappers.notFetched([]), offset: 0, searchText: '', onTimeout: false }

/** A month, unless the bank answers only for less. */
function usualPeriod(configs: Configs) {
  const month = periodUntilToday('thisMonth')
  return isPeriodAllowed(month, configs) ? month : periodUntilToday('thisWeek')
}

function ofProduct({ productId, productType }: ProductTransactionsProps, { operationType }: ProductFilterValues) {
  if (productType === entityTypes.CREDIT) return [is('creditId', productId)]
  const columns = operationType.length === 1 ? [operationType[0] === 'plus' ? 'toId' : 'fromId'] : ['toId', 'fromId']
  return anyOf(columns.map(column => is(column, productId)))
}

function Transactions(props: ProductTransactionsProps) {
  const { productId, emptyText = 'transactions/empty', modalPrevPage } = props
  const mobile = useIsNarrow()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const pageSize = useSelector(selectPageSize)
  const entry = useSelector(({ productHistory }) => productHistory.operations[productId] ?? unread)
  const products = useOwnProducts()
  const categories = useData(dataIds.MCC_CODE)
  // A search that was left here earlier must not hide operations unseen.
  const [isFolded, setFolded] = useState(mobile || !entry.searchText)
  const [values, change] = useProductFilter(form, productId)

  const { operationHistory } = configs
  const isAllowed = isPeriodAllowed(values, configs) && (!operationHistory?.enabled || values.dateStart !== null)
  const isValid = isPeriodValid(values)
  const conditions: readonly FilterCondition[] = [
    ...withinPeriod('date', values),
    ...ofProduct(props, values),
    ...(operationHistory?.enabled ? [] : [is('filterWithoutExternal', true)]),
  ]
  const { pagedList, turnTo, retry } = usePagedHistory({
    slot: entry.list,
    conditions: isAllowed && isValid ? conditions : undefined,
    fetch: request => productHistoryActions.fetchOperations(request, productId),
    setOffset: offset => productHistoryActions.setOperationsOffset(offset, productId),
  })

  // A phone has no search bar in which it could be taken back.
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
    <HeaderBlock
      plain
      header={<Text k="history/operationHistory" />}
      link={{ href: '/operations', text: <Text k="history/allOperations" /> }}
    >
      <div className="ryx-list-filter">
        <SearchBar
          value={searchText}
          placeholderText="history/search"
          onChange={text => productHistoryActions.searchOperations(text, productId)}
        />
        <PeriodFields
          period={values}
          presets={offeredPeriods(configs)}
          onPick={period => period.dateStart && change(period)}
        />
      </div>
    </HeaderBlock>
  )
  return (
    <div className="ryx-product-history">
      {!isFolded && (
        <BoundForm form={form} formKey={productId} validate={validateOperationsFilter} destroyOnUnmount={false}>
          {filter}
        </BoundForm>
      )}
      {!isAllowed && (
        <p className="ryx-list-filter__hint" role="alert">
          <Text k="history/hint/maxPeriod" args={[operationHistory?.maxPeriod ?? 0]} />
        </p>
      )}
      {/* Where the field that says so is out of sight. */}
      {!isValid && (mobile || isFolded) && (
        <p className="ryx-list-filter__hint" role="alert">
          <Text k="history/dateEndValidation" />
        </p>
      )}
      {entry.onTimeout && operationHistory?.errorMsg && (
        <p className="ryx-list-filter__hint" role="status">
          {operationHistory.errorMsg}
        </p>
      )}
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

/** The operations of one product, in its window or on its page. Its period is kept until the sign-out. */
export function ProductTransactions(props: ProductTransactionsProps) {
  const { productId } = props
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const [values, change] = useProductFilter(form, productId)
  const hasHistory = useSelector(state => selectData(dataIds.USER_SERVICES)(state)?.operationHistoryService)
  const [preparedId, setPreparedId] = useState<string>()
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each opening of a product
  useLayoutEffect(() => {
    // With a period that can't be asked for, the list would never begin.
    const isUsable = (values.dateStart || values.dateEnd) && isPeriodValid(values) && isPeriodAllowed(values, configs)
    change({ operationType: [], ...(!isUsable && usualPeriod(configs)) })
    setPreparedId(productId)
  }, [productId])
  return hasHistory && preparedId === productId ? <Transactions key={productId} {...props} /> : null
}
