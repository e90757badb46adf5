import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { lastOperationsSelectors } from '@/history/lastOperationsSelectors'
import { AnalyticsLinkBlock } from './AnalyticsLinkBlock'
import { LastOperationsBlock } from './LastOperationsBlock'
import { PlannedPaymentsBlock } from './PlannedPaymentsBlock'
import { selectCalendarPayments } from './plannedPayments'

const refresh = () => void fetchData([{ id: dataIds.OPERATIONS, forced: true }])

/** What has happened and what comes next, as far as the bank has switched it on. A phone has a page for the past. */
export function HomeOperations() {
  const mobile = useIsNarrow()
  const services = useSelector(selectData(dataIds.USER_SERVICES))
  const operations = useSelector(lastOperationsSelectors.lastOperations)
  const payments = useSelector(selectCalendarPayments)
  return (
    <>
      {!mobile && services.operationHistoryService && <LastOperationsBlock operations={operations} refresh={refresh} />}
      {!mobile && services.operationAnalyticsService && <AnalyticsLinkBlock operations={operations} />}
      {services.calendarService && payments.data.length > 0 && <PlannedPaymentsBlock payments={payments} />}
    </>
  )
}
