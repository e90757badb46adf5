import { useSelector } from '@/core/store/hooks'
import type { OperationDocument } from '@/documents/operationRecords'
import type { ScheduledDocument } from './paymentCalendar'

/**
 * The periodic payment of a window with all its payments: the document itself may have those of one month only. A
 * schedule that was read for another document is never taken.
 */
export function useOwnSchedule({ id = '', ...document }: Partial<OperationDocument>): ScheduledDocument {
  const read = useSelector(({ paymentCalendar }) => paymentCalendar.currentPayment.data)
  return { ...document, ...(read?.id === id && read), id }
}
