import { createReducer } from '@/core/store/createReducer'
import type { TransferCommission } from '@/documents/documentRecords'

export interface EarlyRepaymentState {
  /** Null while it is being asked for or can't be had. */
  readonly commission?: TransferCommission | null
}

export interface CreditRequestState {
  readonly step: number
}

export interface ContractDataState {
  readonly data: Readonly<Record<string, unknown>>
}

export const earlyRepaymentConstants = {
  FETCH_COMMISSION_FETCHED: 'EARLY_REPAYMENT.FETCH_COMMISSION_FETCHED',
  FETCH_COMMISSION_SUCCESS: 'EARLY_REPAYMENT.FETCH_COMMISSION_SUCCESS',
  FETCH_COMMISSION_FAILURE: 'EARLY_REPAYMENT.FETCH_COMMISSION_FAILURE',
  CLEAN_COMMISSION: 'EARLY_REPAYMENT.CLEAN_COMMISSION',
} as const

export const creditRequestActionTypes = {
  SET_STEP: 'CREDIT_REQUEST.SET_STEP',
  SET_CONTRACT_DATA: 'CREDIT_REQUEST.SET_CONTRACT_DATA',
} as const

const noRepayment: EarlyRepaymentState = {}
const firstStep: CreditRequestState = { step: 0 }
const noContract: ContractDataState = { data: {} }
const noCommission = () => ({ commission: null })

export const earlyRepaymentReducer = createReducer(noRepayment, earlyRepaymentConstants, {
  /** Sent when the request starts. */
  FETCH_COMMISSION_FETCHED: noCommission,
  FETCH_COMMISSION_SUCCESS: (_, commission: TransferCommission) => ({ commission }),
  FETCH_COMMISSION_FAILURE: noCommission,
  CLEAN_COMMISSION: () => noRepayment,
})

export const creditRequestReducer = createReducer(firstStep, creditRequestActionTypes, {
  SET_STEP: (_, step: number) => ({ step }),
})

export const contractDataReducer = createReducer(noContract, creditRequestActionTypes, {
  SET_CONTRACT_DATA: (_, data: ContractDataState['data']) => ({ data }),
})
