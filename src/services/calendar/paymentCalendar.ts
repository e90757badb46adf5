/*
 * Holds the state of the payment calendar and the reducer that changes it. The reply for a period
 * replaces the list and rebuilds `dates`, the index by day that is derived from it, while the
 * reply for a single document is merged into the present index. The day, the view, the filter and
 * the flags of the page are set by plain actions and do not depend on the reads. Times come in two
 * units: the limits of the period are milliseconds, the day on show is seconds.
 */
import { createReducer } from '@/core/store/createReducer'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { OperationDocument } from '@/documents/operationRecords'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { getDateValueFromApi, prepareDateString } from '@/i18n/dates/read'

/** One payment of a schedule. Until it is made it has no id. */
export type ScheduledPayment = Partial<
  Pick<OperationDocument, 'id' | 'date' | 'amount' | 'status' | 'actions' | 'iconTag' | 'currentData'>
>

/** A periodic payment with those that it has made and will make. */
export interface ScheduledDocument extends Omit<OperationDocument, 'payments'> {
  /**
   * Missing for a document without a schedule, which then adds nothing to `dates`.
   */
  readonly payments?: readonly ScheduledPayment[]
}

/**
 * Keeps a payment together with its schedule, as the payment alone lacks fields such as the type.
 */
export interface DatedPayment {
  readonly document: ScheduledDocument
  readonly currentData: ScheduledPayment
}

/** The payments of each day, "DD.MM.YYYY", by the ids of their documents. */
export type PaymentDates = Readonly<Record<string, Readonly<Record<string, DatedPayment>>>>

export interface PaymentCalendar {
  /**
   * Keeps its former data during a new read and after a failed one.
   */
  readonly list: Fetched<readonly ScheduledDocument[]>
  readonly dates: PaymentDates
  /** The period that was read last, in milliseconds. */
  readonly start?: number
  /**
   * Like `start`, undefined until a period has been read with success.
   */
  readonly end?: number
  readonly currentPayment: Fetched<ScheduledDocument | null>
  /** The day on show, in seconds. */
  readonly currentDate: number
  readonly viewType: 'd' | 'w' | 'm'
  /**
   * The ids of the chosen filter entries; empty for no filter.
   */
  readonly filter: readonly string[]
  readonly isFilterOpen: boolean
  /**
   * Set by its own actions and not by the status of `list`, so one wait can cover several reads.
   */
  readonly isLoaderShown: boolean
  readonly hasFetchFailure: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly paymentCalendar: PaymentCalendar
  }
}

/**
 * The keys name the handlers of the reducer below, so a new action needs an entry in both places.
 */
export const paymentCalendarActionTypes = {
  FETCH_PAYMENTS_REQUEST: 'PAYMENT_CALENDAR.FETCH_PAYMENTS_REQUEST',
  FETCH_PAYMENTS_SUCCESS: 'PAYMENT_CALENDAR.FETCH_PAYMENTS_SUCCESS',
  FETCH_PAYMENTS_FAILURE: 'PAYMENT_CALENDAR.FETCH_PAYMENTS_FAILURE',
  FETCH_CURRENT_PAYMENT_REQUEST: 'PAYMENT_CALENDAR.FETCH_CURRENT_PAYMENT_REQUEST',
  FETCH_CURRENT_PAYMENT_SUCCESS: 'PAYMENT_CALENDAR.FETCH_CURRENT_PAYMENT_SUCCESS',
  FETCH_CURRENT_PAYMENT_FAILURE: 'PAYMENT_CALENDAR.FETCH_CURRENT_PAYMENT_FAILURE',
  SET_IS_FILTER_OPEN: 'PAYMENT_CALENDAR.SET_IS_FILTER_OPEN',
  SET_CURRENT_DATE: 'PAYMENT_CALENDAR.SET_CURRENT_DATE',
  SET_VIEW_TYPE: 'PAYMENT_CALENDAR.SET_VIEW_TYPE',
  SET_FILTER: 'PAYMENT_CALENDAR.SET_FILTER',
  SHOW_CALENDAR_LOADER: 'PAYMENT_CALENDAR.SHOW_CALENDAR_LOADER',
  HIDE_CALENDAR_LOADER: 'PAYMENT_CALENDAR.HIDE_CALENDAR_LOADER',
  SET_HAS_FETCH_FAILURE: 'PAYMENT_CALENDAR.SET_HAS_FETCH_FAILURE',
} as const

/** A document with two payments on one day keeps the later one of its list. */
function withPayments(dates: PaymentDates, documents: readonly ScheduledDocument[]): PaymentDates {
  // Copied because the `dates` passed in may be the present state, which must not change. The
  // inner records are replaced below for the same reason.
  const filled: Record<string, Readonly<Record<string, DatedPayment>>> = { ...dates }
  for (const document of documents) {
    for (const currentData of document.payments ?? []) {
      // Without a date there is no day to put the payment under.
      if (!currentData.date) continue
      // A payment of 2030-06-30T23:30:00 goes under "30.06.2030".
      const day = prepareDateString(currentData.date).format(DATE_ONLY_FORMAT)
      // The payments of other documents on that day are kept. For the first payment of a day
      // `filled[day]` is undefined, and spreading that adds nothing.
      filled[day] = { ...filled[day], [document.id]: { document, currentData } }
    }
  }
  return filled
}

export interface ReadPeriod {
  /**
   * A reply without a list is taken as an empty one.
   */
  readonly list?: readonly ScheduledDocument[]
  readonly from: string
  readonly to: string
}

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers

/**
 * `currentDate` is the moment at which this module was loaded, rounded down to whole seconds.
 * `start` and `end` are left out, as no period has been read.
 */
const initial: PaymentCalendar = {
  list: notFetched([]),
  dates: {},
  currentPayment: notFetched(null),
  currentDate: Math.floor(Date.now() / 1000),
  viewType: 'm',
  filter: [],
  isFilterOpen: false,
  isLoaderShown: false,
  hasFetchFailure: false,
}

export const paymentCalendarReducer = createReducer(initial, paymentCalendarActionTypes, {
  FETCH_PAYMENTS_REQUEST: state => ({ ...state, list: fetching(state.list.data) }),
  // The index starts from an empty one, so days of the former period disappear, and with them what
  // a single document had added. List, index and limits change in one step and always describe the
  // same period.
  FETCH_PAYMENTS_SUCCESS: (state, { list = [], from, to }: ReadPeriod) => ({
    ...state,
    list: fetched(list),
    dates: withPayments({}, list),
    start: getDateValueFromApi(from).valueOf(),
    end: getDateValueFromApi(to).valueOf(),
  }),
  // The index and the limits stay as they are, so they still match the list that is kept.
  FETCH_PAYMENTS_FAILURE: (state, error: unknown) => ({ ...state, list: fetchError(state.list.data, error) }),

  // Unlike the list, the former document is dropped at once, so it cannot be taken for the one now
  // requested.
  FETCH_CURRENT_PAYMENT_REQUEST: state => ({ ...state, currentPayment: fetching(null) }),
  // Starts from the present index: the document's payments are added or replaced on their days,
  // and everything else stays.
  FETCH_CURRENT_PAYMENT_SUCCESS: (state, document: ScheduledDocument) => ({
    ...state,
    dates: withPayments(state.dates, [document]),
    currentPayment: fetched(document),
  }),
  // Only `currentPayment` records the error; the days already indexed are untouched.
  FETCH_CURRENT_PAYMENT_FAILURE: (state, error: unknown) => ({ ...state, currentPayment: fetchError(null, error) }),

  SET_IS_FILTER_OPEN: (state, isFilterOpen: boolean) => ({ ...state, isFilterOpen }),
  SET_CURRENT_DATE: (state, currentDate: number) => ({ ...state, currentDate }),
  SET_VIEW_TYPE: (state, viewType: PaymentCalendar['viewType']) => ({ ...state, viewType }),
  SET_FILTER: (state, filter: readonly string[]) => ({ ...state, filter }),
  SHOW_CALENDAR_LOADER: state => ({ ...state, isLoaderShown: true }),
  HIDE_CALENDAR_LOADER: state => ({ ...state, isLoaderShown: false }),
  SET_HAS_FETCH_FAILURE: (state, hasFetchFailure: boolean) => ({ ...state, hasFetchFailure }),
})
