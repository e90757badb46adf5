import type { ConfirmationResponse } from '@/confirmation/records'
import { createSelector } from '@/core/store/createSelector'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { RootState } from '@/core/store/state'
import type { OperationDocument } from '@/documents/operationRecords'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { prepareDateString } from '@/i18n/dates/read'

type Operation = Partial<OperationDocument>

const { fetched } = fetchStatusWrappers

/** The document of an answer, under the id that the bank has given it. */
export function documentOf({ model = {}, docId }: ConfirmationResponse): Operation {
  const { amount, amountTo, from, to, ...fields } = model
  const document: Operation = fields
  return {
    ...document,
    amount: amount ?? undefined,
    amountTo: amountTo ?? undefined,
    fromId: from ?? document.fromId,
    toId: to ?? document.toId,
    id: docId ?? document.id,
    type: document.type ?? model.docType,
  }
}

/**
 * The signed document, from the answer or from the history, which may have more of its fields. The history may have
 * read another operation since, so it is used only if it has this document or one payment of it.
 */
export const resolveResultOperationData = createSelector(
  [
    ({ confirmation }: RootState) => confirmation.response,
    ({ history }: RootState) => history.operations.oneOperation,
    ({ paymentCalendar }: RootState) => paymentCalendar.currentPayment.data,
    ({ paymentCalendar }: RootState) => paymentCalendar.dates,
  ],
  (response = {}, read, schedule, dates): Fetched<Operation> => {
    const signed = documentOf(response)
    const { data } = read
    const isSigned = signed.id !== undefined && (data?.id === signed.id || data?.periodDocId === signed.id)
    if (signed.date) {
      const planned = dates[prepareDateString(signed.date).format(DATE_ONLY_FORMAT)]?.[signed.id ?? '']
      if (planned) return fetched({ ...planned.document, currentData: planned.currentData })
    }
    if (!data || !isSigned) return fetched(signed)
    if (!signed.date && schedule) {
      if (schedule.id === data.id) return fetched(schedule)
      if (schedule.id === data.periodDocId) return fetched({ ...schedule, currentData: data })
    }
    return { ...read, data }
  },
)
