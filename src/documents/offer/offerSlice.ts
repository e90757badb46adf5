import { apiClient } from '@/core/api/apiClient'
import { quietRequest } from '@/core/api/quietRequest'
import { declareSlice } from '@/core/store/slice'
import type { DocumentOffer } from '../documentRecords'
import { documentsState } from '../startingState'

/** The bank's terms for what the customer is filling in. */
export interface OfferState extends DocumentOffer {
  readonly isFetched: boolean
  /** The request has failed, and no terms are known. */
  readonly hasFailed?: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly offer: OfferState
  }
}

export const offerActions = declareSlice(
  'offer',
  'OFFER.',
  {
    check: {
      request: state => (state.hasFailed ? documentsState.offer : state),
      success: (_, offer: DocumentOffer | null) => ({ ...offer, isFetched: true }),
      failure: state => (state.isFetched ? state : { ...state, hasFailed: true }),
    },
    clearOffer: () => documentsState.offer,
  },
  { check: ['OFFER.REQUEST', 'OFFER.SUCCESS', 'OFFER.FAILURE'] },
)

export interface OfferCheck {
  /** The offer path of the operation. */
  readonly url: string
  /** What has been filled in so far. */
  readonly data: object
}

/**
 * Asks for the terms once the customer has stopped typing. After a failure the known terms stay. To be passed to
 * `useQuestion`.
 */
export const offerAsker = quietRequest({
  wait: 200,
  send({ url, data }: OfferCheck) {
    offerActions.check.request()
    return apiClient.post<DocumentOffer | null>(url, { data })
  },
  take: offer => (offer === undefined ? offerActions.check.failure(undefined) : offerActions.check.success(offer)),
})

let lastForm = 0

export const offerCheckActions = {
  checkOffer: (check?: OfferCheck) => (check ? offerAsker.ask(check) : offerAsker.cancel()),

  /** Clears the terms for a form that opens, and when it closes, unless the next one has opened by then. */
  openForm() {
    lastForm += 1
    const own = lastForm
    offerCheckActions.clearOffer()
    return () => {
      if (own === lastForm) offerCheckActions.clearOffer()
    }
  },

  clearOffer() {
    offerAsker.cancel()
    offerActions.clearOffer()
  },
}
