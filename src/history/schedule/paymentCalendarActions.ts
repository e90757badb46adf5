import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import type { PeriodicChange } from '@/documents/documentRecords'
import { getTypeName } from '@/documents/operationTypes'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateApi } from '@/i18n/dates/forServer'
import { type DateInput, prepareDateString, removeZuluForServer } from '@/i18n/dates/read'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import type { WindowPage } from '@/platform/modal/windows'
import { historyActions } from '../historyActions'
import { paymentCalendarSlice, type ScheduledDocument } from './paymentCalendar'

interface ScheduleReply {
  readonly list?: readonly ScheduledDocument[]
}

const { fetchPayments, fetchCurrentPayment, ...view } = paymentCalendarSlice

/** The whole weeks that a month lies in, as the server wants their ends. */
export function monthWeeksOf(day: DateInput) {
  const month = dayjs(day)
  return {
    from: getDateApi(month.startOf('month').startOf('week')),
    to: getDateApi(month.endOf('month').endOf('week')),
  }
}

const refetchMonth = (day: DateInput) => {
  const { from, to } = monthWeeksOf(day)
  // The list itself says when it could not be read.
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
  /** The page of the window to which a customer returns who gives up. */
  readonly page: WindowPage
  readonly refetch: () => Promise<unknown>
}

/** True when another document is on its way: then nothing happens. */
function sendChange({ document, body, titleKey, successKey, errorKey, page, refetch }: ScheduleChange) {
  if (getState().confirmation.operationInProgress) return true
  const { pageParams } = getState().modal
  return sendDocument({
    operationId: document.type,
    operationType: 'payment',
    title: localize(titleKey, nameOf(document)),
    noCommission: true,
    staysOnPage: true,
    successText: localize(successKey),
    errorText: localizeText(errorKey),
    build: () => body,
    send: data => apiClient.put<ConfirmationResponse>(path`v1/schedules/${document.id}`, { data }),
    async onSuccess() {
      await refetch()
      historyActions.openOperationModalDetails({ id: document.id })
    },
    onClose: () => modalActions.setPage(page, pageParams),
  })
}

/** The schedule of periodic payments: what was paid and what is planned. */
export const paymentCalendarActions = {
  /** Reads a period; both ends are written as the server wants them. Rejects when it can't be read. */
  async fetchPayments(from: string, to: string): Promise<ScheduleReply | undefined> {
    if (selectData(dataIds.USER_SERVICES)(getState())?.calendarService !== true) return undefined
    const reply = await fetchPayments<ScheduleReply>({
      url: path`v1/schedules/${from}/${to}`,
      preparer: ({ list }) => ({ list, from, to }),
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
        // Whoever shows the operations reads them anew: he alone knows his period and his filter.
        historyActions.setShouldUpdate()
        return refetchMonth(document.date && prepareDateString(document.date))
      },
    }),

  /** Without dates it is the payment on show that goes. */
  deleteOperation(document: ScheduledDocument, day?: string, dates?: readonly string[]) {
    const deleted = dates ?? [document.currentData?.date ?? '']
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
