import { useLayoutEffect } from 'react'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { dateShift } from '@/core/utils/dates'
import { DocType } from '@/documents/documentTypes'
import type { ServiceOperation } from '@/documents/operationRecords'
import { getDateApi } from '@/i18n/dates/forServer'
import { Text } from '@/i18n/localize'
import { ListComponent } from '@/ui/list/ListComponent'
import { historyActions } from '../historyActions'
import { useOwnProducts } from '../items/useOwnProducts'
import { ServiceOperationItem } from './ServiceOperationItem'

interface RecentServiceHistoryProps {
  readonly targetType: 'ACCOUNT' | 'CREDIT' | 'PAYMENT_CARD'
}

/** What the customer has asked for in the last two weeks, so that he doesn't ask for it again. */
export function RecentServiceHistory({ targetType }: RecentServiceHistoryProps) {
  const list = useSelector(({ history }) => history.serviceHistory.list)
  const products = useOwnProducts()
  // Before the screen is painted: the list may still hold what the history page has read.
  useLayoutEffect(() => {
    const since = { column: 'docDate', op: '>=', value: getDateApi(dateShift('lastWeek')) } as const
    void historyActions.fetchServiceHistory({ filter: { and: [since] } }, true)
  }, [])

  if (list.status !== fetchStatuses.FETCHED) return null
  const isOfKind = ({ docType, targetType: kind }: ServiceOperation) =>
    targetType === 'ACCOUNT'
      ? docType === DocType.accountRequestType || docType === DocType.accountCloseType
      : kind === targetType
  return (
    <ListComponent
      items={list}
      hideOnEmpty
      filter={isOfKind}
      itemComponent={ServiceOperationItem}
      itemProps={{ products }}
      textResource={{ header: <Text k="history/custom/service" />, empty: <Text k="history/custom/service/empty" /> }}
    />
  )
}
