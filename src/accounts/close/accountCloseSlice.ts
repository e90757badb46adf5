import { createReducer } from '@/core/store/createReducer'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'

export interface AccountCloseState {
  readonly commission: TransferCommission
  readonly isLoaded: boolean
}

export const accountCloseActionTypes = {
  FETCH_COMMISSION_SUCCESS: 'ACCOUNT_CLOSE.FETCH_COMMISSION_SUCCESS',
  SET_IS_LOADED: 'ACCOUNT_CLOSE.SET_IS_LOADED',
  CLOSE_ACCOUNT_SUCCESS: 'ACCOUNT_CLOSE.CLOSE_ACCOUNT_SUCCESS',
} as const

const initial: AccountCloseState = { commission: {}, isLoaded: false }

export const accountCloseReducer = createReducer(initial, accountCloseActionTypes, {
  FETCH_COMMISSION_SUCCESS: (state, list: readonly TransferCommission[]) => ({
    ...state,
    commission: firstCommission(list),
  }),
  SET_IS_LOADED: (state, isLoaded: boolean) => ({ ...state, isLoaded }),
  CLOSE_ACCOUNT_SUCCESS: () => initial,
})
