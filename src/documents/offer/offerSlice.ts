import type { Action } from '@/core/store/action'
import { dispatch } from '@/core/store/store'
import { debounce } from '@/core/utils/timing/debounce'
import type { DocumentOffer } from '../documentRecords'

/** The bank's terms for what the customer is filling in. */
export interface OfferState extends DocumentOffer {
  readonly isFetched: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly offer: OfferState
  }
}

export const offerActionTypes = {
  REQUEST: 'OFFER.REQUEST',
  SUCCESS: 'OFFER.SUCCESS',
  FAILURE: 'OFFER.FAILURE',
  CLEAR_OFFER: 'OFFER.CLEAR_OFFER',
} as const

const initial: OfferState = { isFetched: false }

const isOffer = (data: unknown): data is DocumentOffer => typeof data === 'object' && data !== null

export function offerReducer(state: OfferState = initial, { type, data }: Action): OfferState {
  if (type === offerActionTypes.CLEAR_OFFER) return initial
  if (type !== offerActionTypes.SUCCESS) return state
  return { ...(isOffer(data) && data), isFetched: true }
}

interface OfferCheck {
  /** The offer path of the operation. */
  readonly url: string
  /** What has been filled in so far. */
  readonly data: object
}

export const offerCheckActions = {
  /** Asks for the terms once the customer has paused. */
  checkOffer: debounce((check?: OfferCheck) => {
    if (!check) return
    void dispatch({ ryxApiUrl: check.url, method: 'POST', data: check.data, stagesConstants: offerActionTypes })
  }, 200),
  clearOffer: () => dispatch({ type: offerActionTypes.CLEAR_OFFER }),
}
