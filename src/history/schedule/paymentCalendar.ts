import { type ListReply, listOf } from '@/core/store/fetchedStages'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { OperationDocument } from '@/documents/operationRecords'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { getDateValueFromApi, prepareDateString } from '@/i18n/dates/read'

/** One payment of a schedule. Until it is made it has no id. */
export type ScheduledPayment = Partial<
  Pick<OperationDocument, 'id' | 'date' | 'amount' | 'status' | 'actions' | 'iconTag' | 'currentData'>
>

export const isDeletable = ({ status, actions }: ScheduledPayment): boolean =>
  status === 'planned' && actions?.canDelete === true

/** A periodic payment with its past and planned payments. */
export interface ScheduledDocument extends Omit<OperationDocument, 'payments'> {
  readonly payments?: readonly ScheduledPayment[]
}

export interface DatedPayment {
  readonly document: ScheduledDocument
  readonly currentData: ScheduledPayment
}

/** The payments of each day, "DD.MM.YYYY", by the ids of their documents. */
export type PaymentDates = Readonly<Record<string, Readonly<Record<string, DatedPayment>>>>

export interface PaymentCalendar {
  readonly list: Fetched<readonly ScheduledDocument[]>
  readonly dates: PaymentDates
  /** The period that was read last, in milliseconds. */
  readonly start?: number
  readonly end?: number
  readonly currentPayment: Fetched<ScheduledDocument | null>
  /** The chosen day, in seconds. Null for today. */
  readonly currentDate: number | null
  readonly viewType: 'd' | 'w' | 'm'
  readonly filter: readonly string[]
  readonly isLoaderShown: boolean
  readonly hasFetchFailure: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly paymentCalendar: PaymentCalendar
  }
}

/** Adds the payments of documents. Of two payments of a document on one day, the last one in its list is kept. */
function withPayments(dates: PaymentDates, documents: readonly ScheduledDocument[]): PaymentDates {
  const filled: Record<string, Readonly<Record<string, DatedPayment>>> = { ...dates }
  for (const document of documents) {
    for (const currentData of document.payments ?? []) {
      if (!currentData.date) continue
      const day = prepareDateString(currentData.date).format(DATE_ONLY_FORMAT)
      filled[day] = { ...filled[day], [document.id]: { document, currentData } }
    }
  }
  return filled
}

/** Removes the payments of a document, since some may have been moved or deleted. */
const withoutPaymentsOf = (dates: PaymentDates, id: string): PaymentDates =>
  Object.fromEntries(Object.entries(dates).map(([day, { [id]: _, ...others }]) => [day, others]))

export interface ReadPeriod extends ListReply<ScheduledDocument> {
  readonly from: string
  readonly to: string
}

const { fetching, fetched, fetchError } = fetchStatusWrappers

export const paymentCalendarSlice = declareSlice('paymentCalendar', 'PAYMENT_CALENDAR.', {
  fetchPayments: {
    request: state => ({ ...state, list: fetching(state.list.data) }),
    success(state, { from, to, ...reply }: ReadPeriod) {
      const list = listOf(reply)
      if (!list) return { ...state, list: fetchError(state.list.data, reply) }
      return {
        ...state,
        list: fetched(list),
        dates: withPayments({}, list),
        start: getDateValueFromApi(from).valueOf(),
        end: getDateValueFromApi(to).valueOf(),
      }
    },
    failure: (state, error) => ({ ...state, list: fetchError(state.list.data, error) }),
  },
  fetchCurrentPayment: {
    request: state => ({ ...state, currentPayment: fetching(null) }),
    success: (state, document: ScheduledDocument) => ({
      ...state,
      dates: withPayments(withoutPaymentsOf(state.dates, document.id), [document]),
      currentPayment: fetched(document),
    }),
    failure: (state, error) => ({ ...state, currentPayment: fetchError(null, error) }),
  },
  setCurrentDate: (state, currentDate: number | null) => ({ ...state, currentDate }),
  setViewType: (state, viewType: PaymentCalendar['viewType']) => ({ ...state, viewType }),
  setFilter: (state, filter: readonly string[]) => ({ ...state, filter }),
  showCalendarLoader: state => ({ ...state, isLoaderShown: true }),
  hideCalendarLoader: state => ({ ...state, isLoaderShown: false }),
  setHasFetchFailure: (state, hasFetchFailure: boolean) => ({ ...state, hasFetchFailure }),
})
