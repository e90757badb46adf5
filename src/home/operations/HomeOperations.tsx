/*
 * Decides which operation blocks the main page gets, by the customer's services and the width of
 * the screen. The operations and payments come from the store, while usePlannedPayments starts the
 * reading of the payments and returns the function with which their block reads them again.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { lastOperationsSelectors } from '@/history/lastOperationsSelectors'
import { AnalyticsLinkBlock } from './AnalyticsLinkBlock'
import { LastOperationsBlock } from './LastOperationsBlock'
import { PlannedPaymentsBlock } from './PlannedPaymentsBlock'
import { selectCalendarPayments } from './plannedPayments'
import { usePlannedPayments } from './usePlannedPayments'

const refresh = () => void fetchData([{ id: dataIds.OPERATIONS, forced: true }])

/**
 * The last operations and the next payments, if the bank has switched them on. On a phone the last operations have a
 * page of their own.
 */
export function HomeOperations() {
  const mobile = useIsNarrow()
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const operations = useSelector(lastOperationsSelectors.lastOperations)
  const payments = useSelector(selectCalendarPayments)
  const readPayments = usePlannedPayments()
  // An empty list hides the block, but a failed fetch keeps it, because the block is where the
  // customer can ask for the payments again.
  const hasPayments = payments.data.length > 0 || payments.status === fetchStatuses.FETCH_ERROR
  return (
    <>
      {!mobile && services.operationHistoryService && <LastOperationsBlock operations={operations} refresh={refresh} />}
      {!mobile && services.operationAnalyticsService && <AnalyticsLinkBlock operations={operations} />}
      {services.calendarService && hasPayments && <PlannedPaymentsBlock payments={payments} onReload={readPayments} />}
    </>
  )
}
