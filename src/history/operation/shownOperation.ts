import { createSelector } from '@/core/store/createSelector'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import type { OperationDocument } from '@/documents/operationRecords'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { prepareDateString } from '@/i18n/dates/read'
import type { ModalData } from '@/platform/modal/modalSlice'

type Operation = Partial<OperationDocument>

/** The operation for which the window was opened. */
export interface OpenedOperation {
  readonly id?: string | undefined
  /** The date of one payment of a schedule. The payment may have no document of its own yet. */
  readonly date?: string | undefined
  /** A document without an id. */
  readonly item?: Operation | undefined
}

const textOf = (value: unknown) => (typeof value === 'string' && value ? value : undefined)
const isDocument = (value: unknown): value is Operation => typeof value === 'object' && value !== null

export const openedOperation = createSelector(
  [({ modal }: RootState): ModalData => modal.data ?? {}],
  ({ id, date, item }): OpenedOperation => ({
    id: textOf(id),
    date: textOf(date),
    item: isDocument(item) ? item : undefined,
  }),
)

const { fetching, fetched, fetchError } = fetchStatusWrappers
const awaited: Fetched<Operation | null> = fetching(null)
const missing: Fetched<Operation | null> = fetchError(null, undefined)

/** The document that the window shows. A document that was read for another window is not used. */
export const shownOperation = createSelector(
  [
    openedOperation,
    ({ history }: RootState) => history.operations.oneOperation,
    ({ paymentCalendar }: RootState) => paymentCalendar.currentPayment,
    ({ paymentCalendar }: RootState) => paymentCalendar.dates,
  ],
  ({ id, date, item }, read, schedule, dates): Fetched<Operation | null> => {
    if (id && date) {
      const planned = dates[prepareDateString(date).format(DATE_ONLY_FORMAT)]?.[id]
      if (planned) return fetched({ ...planned.document, currentData: planned.currentData })
      return schedule.data && schedule.data.id !== id ? awaited : schedule
    }
    if (item ? read.data !== item : read.id !== id) return awaited
    const { data } = read
    if (!data) return missing
    if (!data.id || !schedule.data) return read
    if (schedule.data.id === data.id) return schedule
    return schedule.data.id === data.periodDocId ? fetched({ ...schedule.data, currentData: data }) : read
  },
)
