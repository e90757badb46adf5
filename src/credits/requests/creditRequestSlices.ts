import { createSlice } from '@/core/store/slice'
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

const noCommission = () => ({ commission: null })

export const earlyRepaymentActions = createSlice(
  'credits.earlyRepayment',
  'EARLY_REPAYMENT.',
  {
    fetchCommission: {
      request: noCommission,
      success: (_, commission: TransferCommission) => ({ commission }),
      failure: noCommission,
    },
    cleanCommission: () => ({}),
  },
  {
    fetchCommission: [
      'EARLY_REPAYMENT.FETCH_COMMISSION_FETCHED',
      'EARLY_REPAYMENT.FETCH_COMMISSION_SUCCESS',
      'EARLY_REPAYMENT.FETCH_COMMISSION_FAILURE',
    ],
  },
)

export const creditRequestActions = {
  ...createSlice('credits.creditRequest', 'CREDIT_REQUEST.', { setStep: (_, step: number) => ({ step }) }),
  ...createSlice('credits.contractData', 'CREDIT_REQUEST.', {
    setContractData: (_, data: ContractDataState['data']) => ({ data }),
  }),
}
