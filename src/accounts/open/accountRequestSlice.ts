import { createReducer } from '@/core/store/createReducer'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { dispatch } from '@/core/store/store'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'
import { offerCheckActions } from '@/documents/offer/offerSlice'

export interface AccountRequestState {
  readonly currencyIso?: string | undefined
  /** The fee for opening the chosen account. */
  readonly commission: TransferCommission | null
  readonly commissionStatus?: FetchStatus
}

export const accountRequestActionTypes = {
  SET_CURRENCYISO: 'ACCOUNT_REQUEST.SET_CURRENCYISO',
  FETCH_COMMISSION_REQUEST: 'ACCOUNT_REQUEST.FETCH_COMMISSION_REQUEST',
  FETCH_COMMISSION_SUCCESS: 'ACCOUNT_REQUEST.FETCH_COMMISSION_SUCCESS',
  FETCH_COMMISSION_FAILURE: 'ACCOUNT_REQUEST.FETCH_COMMISSION_FAILURE',
  CLEAR_COMMISSION: 'ACCOUNT_REQUEST.CLEAR_COMMISSION',
  REQUEST_ACCOUNT_SUCCESS: 'ACCOUNT_REQUEST.REQUEST_ACCOUNT_SUCCESS',
} as const

const initial: AccountRequestState = { commission: null }
const { FETCHING, FETCHED, FETCH_ERROR, NOT_FETCHED } = fetchStatuses

export const accountRequestReducer = createReducer(initial, accountRequestActionTypes, {
  SET_CURRENCYISO: (state, currencyIso: string | undefined) => ({ ...state, currencyIso }),
  FETCH_COMMISSION_REQUEST: state => ({ ...state, commission: null, commissionStatus: FETCHING }),
  FETCH_COMMISSION_SUCCESS: (state, list: readonly TransferCommission[] | null) =>
    // The customer has changed his choice while the answer was on its way.
    state.commissionStatus === FETCHING
      ? { ...state, commission: firstCommission(list), commissionStatus: FETCHED }
      : state,
  FETCH_COMMISSION_FAILURE: state =>
    state.commissionStatus === FETCHING ? { ...state, commissionStatus: FETCH_ERROR } : state,
  CLEAR_COMMISSION: state => ({ ...state, commission: null, commissionStatus: NOT_FETCHED }),
  REQUEST_ACCOUNT_SUCCESS: () => initial,
})

const { SET_CURRENCYISO, CLEAR_COMMISSION, REQUEST_ACCOUNT_SUCCESS } = accountRequestActionTypes

export const accountRequestActions = {
  setCurrencyIso: (iso: string | undefined) => dispatch({ type: SET_CURRENCYISO, data: iso }),
  clearCommission: () => dispatch({ type: CLEAR_COMMISSION }),
  fetchCommission: (accountTypeId: string, currCode: string) =>
    dispatch<{ readonly list?: readonly TransferCommission[] }>({
      ryxApiUrl: 'v1/accounts/fees',
      data: { accountTypeId, currCode, operation: 'OPENING' },
      stagePrefix: 'FETCH_COMMISSION_',
      stagesConstants: accountRequestActionTypes,
      preparer: ({ list = [] }) => list,
    }),
  requestAccountSuccess: () => dispatch({ type: REQUEST_ACCOUNT_SUCCESS }),
  clearOffer: offerCheckActions.clearOffer,
  checkOffer: (values: object) => offerCheckActions.checkOffer({ url: 'v1/accounts/offer', data: values }),
}
