import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { dataIds } from '@/core/data/dataIds'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { isEqual } from '@/core/utils/values'
import { historyProductKinds } from '@/documents/historyFilters'
import { BoundForm } from '@/forms/state/BoundForm'
import { useFormValues } from '@/forms/state/formValues'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { usePageData } from '@/ui/data/useData'
import { ListComponent } from '@/ui/list/ListComponent'
import { Page } from '@/ui/page/Page'
import { ChipFilters } from '../filter/ChipFilters'
import { periodUntilToday, validateOperationsFilter } from '../filter/operationsFilter'
import { usePagedHistory } from '../filter/usePagedHistory'
import { historyActions } from '../historyActions'
import { useOwnProducts } from '../items/useOwnProducts'
import { ServiceFilterFields } from './ServiceFilterFields'
import { ServiceOperationItem } from './ServiceOperationItem'
import { serviceFilterForm as form, noServiceFilter, type ServiceFilter, serviceConditions } from './serviceFilter'

interface QuickServiceFiltersProps {
  readonly applied: ServiceFilter
  readonly onApply: (filter: ServiceFilter) => void
}

/**
 * The filter on a phone, where each choice is applied at once. The chips show the applied filter, not the form, which
 * another device may change.
 */
function QuickServiceFilters({ applied, onApply }: QuickServiceFiltersProps) {
  const period = useFormValues(form, ['dateStart', 'dateEnd'])
  const { change, changeAll } = useForm(form)
  const [keptPeriod, keepPeriod] = useState({})
  const choose = (targetType: readonly string[]) => {
    change('targetType', targetType)
    onApply({ ...keptPeriod, targetType })
  }
  const finishPeriod = (isApplied: boolean) => {
    if (!isApplied) return changeAll({ dateStart: null, dateEnd: null, ...keptPeriod })
    keepPeriod(period)
    onApply({ ...period, targetType: applied.targetType })
  }
  return (
    <ChipFilters
      label="history/targetType"
      options={historyProductKinds}
      chosen={applied.targetType ?? []}
      onChoose={choose}
      onAll={() => choose([])}
      period={period}
      appliedPeriod={applied}
      onPeriodDone={finishPeriod}
    />
  )
}

function ServiceHistory({ productId }: { readonly productId: string | null }) {
  const mobile = useIsNarrow()
  const products = useOwnProducts()
  const [isFolded, setFolded] = useState(true)
  const [applied, setApplied] = useState<ServiceFilter>(() => ({
    ...periodUntilToday('lastThreeMonth'),
    product: productId ? [productId] : [],
  }))
  const conditions = serviceConditions(applied)
  const { list, hasMore, readMore, readAnew, retry } = usePagedHistory({
    slot: useSelector(({ history }) => history.serviceHistory.list),
    conditions,
    fetch: request => historyActions.fetchServiceHistory(request, true),
    setOffset: historyActions.setOffset,
  })
  usePageData([dataIds.CONFIGS, dataIds.ALIAS_TYPES])
  useMountEffect(() => void historyActions.applyServicesFilter())

  const show = (filter: ServiceFilter) => {
    setApplied(filter)
    if (isEqual(serviceConditions(filter), conditions, { deep: true })) readAnew()
  }
  const apply = (filter: ServiceFilter) => {
    historyActions.applyServicesFilter()
    show(filter)
  }
  const clear = () => {
    form.reset()
    historyActions.clearFilter('serviceHistory')
    show(noServiceFilter)
  }
  return (
    <Page>
      <BoundForm
        form={form}
        className="ryx-list-filter"
        initialValues={noServiceFilter}
        validate={validateOperationsFilter}
        onSubmit={apply}
      >
        {mobile ? (
          <QuickServiceFilters applied={applied} onApply={apply} />
        ) : (
          !isFolded && <ServiceFilterFields onClear={clear} />
        )}
      </BoundForm>
      <ListComponent
        items={list}
        itemComponent={ServiceOperationItem}
        itemProps={{ products }}
        noStatusProcessor
        processorType="operations"
        textResource={{
          header: !mobile && <Text k="transactions/listHeader" />,
          empty: <Text k="history/operations/emptyText" />,
        }}
        tarvikFilterHeader={{ type: 'left', onClickHeader: () => setFolded(!isFolded) }}
        pages={hasMore ? { onChange: readMore } : {}}
        onReload={retry}
      />
    </Page>
  )
}

/** The customer's requests to the bank. At first it shows three months, for one product if the address names one. */
export function ServiceHistoryPage() {
  const productId = useSearchParams()[0].get('productId')
  return <ServiceHistory key={productId} productId={productId} />
}
