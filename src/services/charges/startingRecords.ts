/*
 * Defines the shape of the charges state and its value before anything has been read, with one
 * blank block in the forms for fines and housing and no edited requisites for taxes, which the
 * handlers of requisitesSlice therefore leave unset.
 */
import type { ChargeRecord } from '@/documents/charges/chargeRecords'
import type { UinChargesState } from '@/documents/charges/uinCharges'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import type { FsgChargesState } from './city/cityCharges'
import type { RequisitesSearchState } from './requisites/requisitesSlice'

export interface ChargesState {
  readonly UIN: UinChargesState
  readonly IP: {
    readonly fines: RequisitesSearchState<ChargeRecord>
    readonly taxes: RequisitesSearchState<ChargeRecord>
    readonly housing: RequisitesSearchState<HousingCharge> & { readonly modalCharge: HousingCharge | null }
  }
  readonly FSG: FsgChargesState
}

const idle = { fetching: false, error: false }
/**
 * `initialized` tells a list that was never requested from one that came back empty. For saved
 * requisites it turns true as soon as the reading begins.
 */
const unread = { initialized: false, ...idle }
/**
 * Also spread by `searchRequest`, which returns the list to offset 0 with no filter text unless
 * the place is to be kept.
 */
export const listStart = { searchText: '', pageOffset: 0 }
const notSearched = {
  searchRequisitesResult: { ...unread, items: [], ...listStart },
  requisitesResult: { ...unread, updating: false },
  subscriptionResult: { ...idle, subscribing: false },
}
/** The id of the first house or document in a search form. */
const searchId = '7b29815d-b460-4e74-a6f8-8ea72d1b0b1d'

/** The charges before the first search. */
export const noCharges: ChargesState = {
  UIN: {
    searchRequisitesResult: { ...unread, items: [] },
    searchRequisitesResultII: { ...unread, items: [] },
  },
  IP: {
    housing: {
      ...notSearched,
      tempSearchRequisites: { apartments: [{ searchId, searchValue: {} }] },
      modalCharge: null,
    },
    fines: { ...notSearched, tempSearchRequisites: { docs: [{ searchId }] } },
    taxes: notSearched,
  },
  FSG: { charges: [], chargesResult: { ...unread, ...listStart }, requisites: [], requisitesResult: unread },
}

export const usualSearchSettings = { clientDocValues: [], savedParameters: [], recordsCount: 10, uinLength: [] }
