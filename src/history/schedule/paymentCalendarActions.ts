import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type ListReply, needList } from '@/core/store/fetchedStages'
import { getState } from '@/core/store/store'
import type { PeriodicChange } from '@/documents/documentRecords'
import { getTypeName } from '@/documents/operationTypes'
import { dayjs } from '@/i18n/dates/dayjs'
import type { Day, ServerDate } from '@/i18n/dates/days'
import { getDateApi } from '@/i18n/dates/forServer'
import { type DateInput, prepareDateString, removeZuluForServer } from '@/i18n/dates/read'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import type { WindowPage } from '@/platform/modal/windows'
import { historyActions } from '../historyActions'
import { openedOperation } from '../operation/shownOperation'
import { paymentCalendarSlice, type ScheduledDocument } from './paymentCalendar'

const { fetchPayments, fetchCurrentPayment, ...view } = paymentCalendarSlice

/** The first and the last moment of the weeks that contain a month, in the server's format. */
export function monthWeeksOf(day: DateInput) {
  const month = dayjs(day)
  return {
    from: getDateApi(month.startOf('month').startOf('week')),
    to: getDateApi(month.endOf('month').endOf('week')),
  }
}

const refetchMonth = (day: DateInput) => {
  const { from, to } = monthWeeksOf(day)
  // The list shows its own error.
  return paymentCalendarActions.fetchPayments(from, to).catch(() => undefined)
}

/** "Аренда (Перевод физическому лицу)" */
function nameOf({ type, paymentName }: ScheduledDocument): string {
  const typeName = getTypeName(type)
  return paymentName ? `${paymentName} (${typeName})` : typeName
}

interface ScheduleChange {
  readonly document: ScheduledDocument
  readonly body: PeriodicChange
  readonly titleKey: 'history/changeConfirm' | 'history/deleteConfirm'
  readonly successKey: 'history/changeSuccess' | 'history/deleteSuccess'
  readonly errorKey: 'history/changeError' | 'history/deleteError'
  /** The page of the window that opens if the customer cancels. */
  readonly page: WindowPage
  readonly refetch: () => Promise<unknown>
}

/** The day on which a change leaves the payment of this day. */
const dayAfter = ({ movedDates }: PeriodicChange, day: string | undefined): string | undefined =>
  movedDates?.find(({ date }) => removeZuluForServer(date) === (day && removeZuluForServer(day)))?.newDate ?? day

/** Signs and sends the change. Returns true and does nothing if another document is being signed. */
function sendChange({ document, body, titleKey, successKey, errorKey, page, refetch }: ScheduleChange) {
  if (getState().confirmation.operationInProgress) return true
  const { pageParams } = getState().modal
  const { date } = openedOperation(getState())
  return sendDocument({
    operationId: document.type,
    operationType: 'payment',
    title: localize(titleKey, nameOf(document)),
    resultTitle: nameOf(document),
    noCommission: true,
    isPlan: true,
    staysOnPage: true,
    successText: localize(successKey),
    successTextDone: localize(successKey),
    errorText: localizeText(errorKey),
    form: null,
    build: () => body,
    send: data => apiClient.put<ConfirmationResponse>(path`v1/schedules/${document.id}`, { data }),
    async onSuccess() {
      await refetch()
      historyActions.openOperationModalDetails({ id: document.id, date: dayAfter(body, date) })
    },
    onClose: () => modalActions.setPage(page, pageParams),
  })
}

/** The schedule of periodic payments: what was paid and what is planned. */
export const paymentCalendarActions = {
  /** Reads the payments of a period. Both ends are in the server's format. Rejects if they can't be read. */
  async fetchPayments(from: string, to: string): Promise<ListReply<ScheduledDocument> | undefined> {
    if (selectData(dataIds.USER_SERVICES)(getState())?.calendarService !== true) return undefined
    const reply = await fetchPayments<ListReply<ScheduledDocument>>({
      url: path`v1/schedules/${from}/${to}`,
      preparer: reply => ({ list: needList(reply), from, to }),
    })
    if (!reply) throw new Error('The schedule could not be read')
    return reply
  },

  fetchCurrentPayment: (id: string) =>
    fetchCurrentPayment({
      url: path`v1/schedules/${id}`,
    }),

  changePayment: (body: PeriodicChange, document: ScheduledDocument) =>
    sendChange({
      document,
      body,
      titleKey: 'history/changeConfirm',
      successKey: 'history/changeSuccess',
      errorKey: 'history/changeError',
      page: 'changePayments',
      refetch() {
        // A page that shows operations reads them again, since only it knows its period and filter.
        historyActions.setShouldUpdate()
        return refetchMonth(document.date && prepareDateString(document.date))
      },
    }),

  /** Deletes the payments of the given dates, or else the payment that the window shows. */
  deleteOperation(document: ScheduledDocument, day?: Day | '', dates?: readonly ServerDate[]) {
    const deleted = dates ?? [document.currentData?.date ?? []].flat()
    return sendChange({
      document,
      body: { deleteDates: deleted.map(removeZuluForServer) },
      titleKey: 'history/deleteConfirm',
      successKey: 'history/deleteSuccess',
      errorKey: 'history/deleteError',
      page: 'details',
      refetch: async () => day && refetchMonth(day),
    })
  },

  ...view,
}
