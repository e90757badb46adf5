/*
 * Shows the log of delivered notifications with a filter by period. The applied period drives
 * everything: an effect turns it into request conditions and fetches, the store receives the list
 * and its status, and the page draws them in pages. The same period in words appears in the
 * filter, in the text for an empty list and at the list's end, where a button can open the filter
 * again.
 */
import { useLayoutEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { periodWords } from '@/history/filter/filterWords'
import { EmptyText, ListEnd } from '@/history/filter/ListEnd'
import { ListFilter } from '@/history/filter/ListFilter'
import { noPeriod, type Period } from '@/history/filter/operationsFilter'
import { PeriodSection } from '@/history/filter/PeriodSection'
import { declareListFilter, useListFilter } from '@/history/filter/useListFilter'
import { checkLogPeriod, logConditions } from '@/history/filter/wholeDays'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { PagedList } from '../lists/PagedList'
import { logRows } from './logRows'
import { fetchNotificationsLog } from './notificationsLog'

const declared = declareListFilter<Period>('UserNotificationLogFilterForm')

/**
 * Used when the configuration gives no page size or gives zero.
 */
const usualPageSize = 10

/**
 * Shared by the effect and the reload button, so a retry asks for the same period as the failed
 * request.
 */
const read = (period: Period) => void fetchNotificationsLog(logConditions(period))

/** The SMS and pushes that the bank has delivered. */
export function NotificationsLogPage() {
  const { list, status } = useSelector(({ userNotificationsLog }) => userNotificationsLog)
  const { notificationLog } = useSelector(selectData(dataIds.CONFIGS))
  // The filter starts without a period, so the first request is not limited to certain days.
  const filter = useListFilter(declared, { start: noPeriod })
  const { form, applied } = filter
  const period = periodWords(applied)
  // Fetches on mount and after each change of the applied period. Edits in the open form do not
  // cause a request until they are applied.
  useLayoutEffect(() => read(applied), [applied])
  return (
    <Page>
      <ListFilter filter={filter} words={[period]} validate={checkLogPeriod}>
        <PeriodSection form={form} />
      </ListFilter>
      <HeaderBlock>
        <FetchStatusView state={{ status }} onReload={() => read(applied)}>
          <PagedList
            entries={logRows(list)}
            row={row => row}
            pageSize={notificationLog?.pageSize || usualPageSize}
            emptyText={<EmptyText of="entries" period={period} usual="user/notifications/empty" />}
          />
        </FetchStatusView>
      </HeaderBlock>
      <ListEnd list={{ status, data: list }} period={period} onChange={() => filter.setOpen(true)} />
    </Page>
  )
}
