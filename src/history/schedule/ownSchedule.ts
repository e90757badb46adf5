import { useSelector } from '@/core/store/hooks'
import type { OperationDocument } from '@/documents/operationRecords'
import type { ScheduledDocument } from './paymentCalendar'

/**
 * The periodic payment of a window with all its payments. The document itself may have only those of one month. A
 * schedule that was read for another document is not used.
 */
export function useOwnSchedule({ id = '', ...document }: Partial<OperationDocument>): ScheduledDocument {
  const read = useSelector(({ paymentCalendar }) => paymentCalendar.currentPayment.data)
  return { ...document, ...(read?.id === id && read), id }
}
