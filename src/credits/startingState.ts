/*
 * Declares the shape of the `credits` branch of the store and the values it starts with. The type
 * is merged into the shared RootState, so selectors elsewhere see the branch without this module
 * being named there.
 */
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import type { ContractDataState } from '@/history/requests/contractDataSlice'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshState'
import type { CreditCalcState } from './calculator/creditCalcSlice'
import type { CreditRequestState } from './requests/creditRequestSlices'
import type { Schedule } from './schedule/scheduleSlice'

declare module '@/core/store/state' {
  interface RootState {
    readonly credits: RefreshState & {
      readonly schedule: Fetched<Schedule>
      /** Always empty, but the customer's devices share this branch. */
      readonly repayment: object
      readonly earlyRepayment: Fee
      readonly creditCalc: CreditCalcState
      readonly creditRequest: CreditRequestState
      readonly contractData: ContractDataState
    }
  }
}

export const creditsState: StartingState<'credits'> = {
  credits: {
    ...notRefreshing,
    schedule: fetchStatusWrappers.notFetched({ planCurrentPage: 1, factCurrentPage: 1 }),
    repayment: {},
    earlyRepayment: { commission: null },
    creditCalc: { diagramList: [] },
    creditRequest: { step: 0 },
    contractData: { data: {} },
  },
}
