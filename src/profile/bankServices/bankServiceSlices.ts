/*
 * Declares two store slices: one holds just a commission, the other a bank service whose fields
 * lie flat beside its fetch status and commission. A fetch goes from request to success or
 * failure; the request replaces the whole state, while the two outcomes merge into it.
 */
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { createSlice } from '@/core/store/slice'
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
  readonly [field: string]: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly inquiries: InquiriesState
    readonly bankServiceDetails: BankServiceDetails
  }
}

export const inquiryActions = createSlice('inquiries', 'INQUIRIES.', {
  fetchCommission: { success: (_, commission: Commission) => ({ commission }) },
  resetCommission: () => ({ commission: null }),
})

export const bankServiceActions = createSlice(
  'bankServiceDetails',
  'BANK_SERVICE.',
  {
    fetchBankService: {
      request: () => ({ state: fetchStatuses.FETCHING }),
      // `state` comes last, so a field of that name in the service can't overwrite the fetch
      // status. A commission set since the request stays unless the service brings its own.
      success: (known, service: object) => ({ ...known, ...service, state: fetchStatuses.FETCHED }),
      failure: known => ({ ...known, state: fetchStatuses.FETCH_ERROR }),
    },
    setCommission: (known, commission: Commission) => ({ ...known, commission }),
    // Replaces everything, so the service and its commission are gone afterwards.
    bankServiceRequestSuccess: () => ({ state: fetchStatuses.NOT_FETCHED }),
  },
  { setCommission: 'BANK_SERVICE.SET_BANK_SERVICE_COMISSION' },
)
