/*
 * Keeps two store records, the commission of a certificate and the details of a bank service, with
 * the actions that change them. A service moves from not fetched to fetching and then to fetched
 * or failed. Its own fields lie flat beside that state, so they share one set of names.
 */
import { createActionReducer } from '@/core/store/createReducer'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import type { TransferCommission } from '@/documents/documentRecords'

type Commission = TransferCommission | null

/** What a certificate costs. */
export interface InquiriesState {
  readonly commission: Commission
}

/** The bank's service that the customer asks for, its fields beside the state of its fetch. */
export interface BankServiceDetails {
  readonly state: FetchStatus
  readonly commission?: Commission
  /**
   * Fields of the fetched service have no known types here, so a reader has to check them before
   * use.
   */
  readonly [field: string]: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly inquiries: InquiriesState
    readonly bankServiceDetails: BankServiceDetails
  }
}

export const inquiryActionTypes = {
  FETCH_COMMISSION_SUCCESS: 'INQUIRIES.FETCH_COMMISSION_SUCCESS',
  RESET_COMMISSION: 'INQUIRIES.RESET_COMMISSION',
} as const

const noCommission: InquiriesState = { commission: null }

export const inquiriesPageReducer = createActionReducer(noCommission, {
  [inquiryActionTypes.FETCH_COMMISSION_SUCCESS]: (_, { commission }: InquiriesState) => ({ commission }),
  [inquiryActionTypes.RESET_COMMISSION]: () => noCommission,
})

export const bankServiceActionTypes = {
  FETCH_BANK_SERVICE_REQUEST: 'BANK_SERVICE.FETCH_BANK_SERVICE_REQUEST',
  FETCH_BANK_SERVICE_SUCCESS: 'BANK_SERVICE.FETCH_BANK_SERVICE_SUCCESS',
  FETCH_BANK_SERVICE_FAILURE: 'BANK_SERVICE.FETCH_BANK_SERVICE_FAILURE',
  SET_BANK_SERVICE_COMISSION: 'BANK_SERVICE.SET_BANK_SERVICE_COMISSION',
  BANK_SERVICE_REQUEST_SUCCESS: 'BANK_SERVICE.BANK_SERVICE_REQUEST_SUCCESS',
} as const

const types = bankServiceActionTypes
const noService: BankServiceDetails = { state: fetchStatuses.NOT_FETCHED }

export const bankServiceDetailsReducer = createActionReducer(noService, {
  // The former record isn't spread here, so one service's fields can't mix with those of the next.
  [types.FETCH_BANK_SERVICE_REQUEST]: () => ({ state: fetchStatuses.FETCHING }),
  // The state comes last, so a field of that name in the data can't replace the fetch status.
  // Missing data adds nothing.
  [types.FETCH_BANK_SERVICE_SUCCESS]: (known, { data }: { readonly data?: object }) => ({
    ...known,
    ...data,
    state: fetchStatuses.FETCHED,
  }),
  [types.FETCH_BANK_SERVICE_FAILURE]: known => ({ ...known, state: fetchStatuses.FETCH_ERROR }),
  // Leaves the state as it is. A commission set during the fetch survives its success, unless the
  // data brings its own.
  [types.SET_BANK_SERVICE_COMISSION]: (known, { commission }: { readonly commission: Commission }) => ({
    ...known,
    commission,
  }),
  [types.BANK_SERVICE_REQUEST_SUCCESS]: () => noService,
})
