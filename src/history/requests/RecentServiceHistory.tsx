/*
 * Lists recent service requests that concern one kind of product. It reads them into the service
 * history of the store when mounted and again when new documents are announced, then filters them
 * by kind while rendering. Nothing is shown during the first read, and an empty result stays
 * hidden, but a failure remains visible so that it can be retried.
 */
import { useLayoutEffect, useState } from 'react'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { fetchStatuses, fetchStatusWrappers } from '@/core/store/fetchStatus'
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

function read() {
  const since = { column: 'docDate', op: '>=', value: getDateApi(dateShift('lastWeek')) } as const
  return historyActions.fetchServiceHistory({ filter: { and: [since] } }, true)
}

interface RecentServiceHistoryProps {
  readonly targetType: 'ACCOUNT' | 'CREDIT' | 'PAYMENT_CARD'
}

/** The customer's requests of the last two weeks, so that they don't ask for the same thing twice. */
export function RecentServiceHistory({ targetType }: RecentServiceHistoryProps) {
  const list = useSelector(({ history }) => history.serviceHistory.list)
  const products = useOwnProducts()
  // Becomes true after the first read and stays so, which lets later reads keep the list on
  // screen.
  const [isKnown, setKnown] = useState(false)
  // In a layout effect, since otherwise the list of the history page would flash.
  useLayoutEffect(() => void read().then(() => setKnown(true)), [])
  useNewDocuments(() => void read())

  const hasFailed = list.status === fetchStatuses.FETCH_ERROR
  // Covers any status besides success and failure, including a list that has not been requested
  // yet.
  const isBeingRead = !hasFailed && list.status !== fetchStatuses.FETCHED
  if (isBeingRead && !isKnown) return null
  // Account requests are recognised by their document type, the other kinds by the target stored
  // in the request. With CREDIT, for example, a request passes if its own targetType is CREDIT.
  const isOfKind = ({ docType, targetType: kind }: ServiceOperation) =>
    targetType === 'ACCOUNT'
      ? docType === DocType.accountRequestType || docType === DocType.accountCloseType
      : kind === targetType
  // During a repeated read the existing rows are wrapped as fetched, so they stay in place and no
  // loading state replaces them.
  return (
    <ListComponent
      items={isBeingRead ? fetchStatusWrappers.fetched(list.data) : list}
      hideOnEmpty={!hasFailed}
      onReload={() => void read()}
      filter={isOfKind}
      itemComponent={ServiceOperationItem}
      itemProps={{ products }}
      textResource={{ header: <Text k="history/custom/service" />, empty: <Text k="history/custom/service/empty" /> }}
    />
  )
}
