import { createReducer } from '@/core/store/createReducer'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'

export interface DepositCloseState {
  readonly commission: TransferCommission
}

export interface DepositRequestState {
  /** The deposit goes to another product at the end of its term. */
  readonly prolongationSourcesSwitcher: boolean
}

export const depositCloseActionTypes = {
  FETCH_COMMISSION_SUCCESS: 'DEPOSIT_CLOSE.FETCH_COMMISSION_SUCCESS',
  CLOSE_DEPOSIT_SUCCESS: 'DEPOSIT_CLOSE.CLOSE_DEPOSIT_SUCCESS',
} as const

export const depositRequestActionTypes = {
  SET_PROLONGATION_SOURCES_SWITCHER: 'DEPOSIT_REQUEST.SET_PROLONGATION_SOURCES_SWITCHER',
  REQUEST_DEPOSIT_SUCCESS: 'DEPOSIT_REQUEST.REQUEST_DEPOSIT_SUCCESS',
} as const

const noClosing: DepositCloseState = { commission: {} }
const noRequest: DepositRequestState = { prolongationSourcesSwitcher: true }

export const depositCloseReducer = createReducer(noClosing, depositCloseActionTypes, {
  FETCH_COMMISSION_SUCCESS: (_, list: readonly TransferCommission[]) => ({ commission: firstCommission(list) }),
  CLOSE_DEPOSIT_SUCCESS: () => noClosing,
})

export const depositRequestReducer = createReducer(noRequest, depositRequestActionTypes, {
  SET_PROLONGATION_SOURCES_SWITCHER: (state, prolongationSourcesSwitcher: boolean) => ({
    ...state,
    prolongationSourcesSwitcher,
  }),
  REQUEST_DEPOSIT_SUCCESS: () => noRequest,
})
