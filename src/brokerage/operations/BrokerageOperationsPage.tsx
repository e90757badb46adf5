/*
 * Shows the history of operations across all brokerage accounts, or a short text if the customer
 * lacks the history service. The list itself is the shared `OperationsList`; here it gets its
 * filter, its request and its store actions for `brokerageHistory`.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { DocType } from '@/documents/documentTypes'
import type { OperationsFilterValues } from '@/history/filter/operationsFilter'
import { declareListFilter } from '@/history/filter/useListFilter'
import { OperationsList } from '@/history/list/OperationsList'
import { historyMarks } from '@/history/state/historySlice'
import { Text, useTranslator } from '@/i18n/localize'
import { InfoText } from '@/ui/loader/InfoText'
import { brokerageOperationsActions } from './brokerageOperationsActions'

/**
 * Declared once for the module, so the list gets the same filter object on every render.
 */
const filter = declareListFilter<OperationsFilterValues>('BrokerageOperationsPage')

/** The operations of all brokerage accounts. */
export function BrokerageOperationsPage() {
  // Called before the early return below, because a hook may not be skipped between renders.
  const translate = useTranslator()
  // Without this service nothing is requested, and the list would wait forever.
  if (!useSelector(selectData(dataIds.USER_SERVICES)).brokerServiceHistory) {
    return (
      <InfoText>
        <Text k="brokerage/emptyText" />
      </InfoText>
    )
  }
  // The type filter offers one kind of operation, the top-up. The two `hide` flags switch off
  // parts of the shared filter that this page doesn't use.
  return (
    <OperationsList
      declared={filter}
      pageType="brokerageHistory"
      title={translate('brokerage/brokerOperHistory')}
      operationListHeaderText="brokerage/listHeader"
      types={[{ id: DocType.transferBrokerageReplenish, name: translate('brokerage/operationType') }]}
      onFetchOperations={brokerageOperationsActions.fetchOperations}
      onApplyOperationsFilter={historyMarks.applyBrokerageOperationsFilter}
      hidePeriodicity
      hideIsChangingPayments
    />
  )
}
