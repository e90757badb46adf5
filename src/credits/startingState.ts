import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshControl'
import type { ContractDataState, CreditRequestState, EarlyRepaymentState } from './requests/creditRequestSlices'

const { notFetched } = fetchStatusWrappers

/** Of pages that are not built yet. */
const pendingOfCredits = {
  schedule: notFetched({ paymentTypeSelected: 'plan', planCurrentPage: 1, factCurrentPage: 1, commonCurrentPage: 1 }),
  repayment: {},
  creditCalc: { diagramList: [] },
}

declare module '@/core/store/state' {
  interface RootState {
    readonly credits: RefreshState &
      Readonly<typeof pendingOfCredits> & {
        readonly earlyRepayment: EarlyRepaymentState
        readonly creditRequest: CreditRequestState
        readonly contractData: ContractDataState
      }
  }
}

export const creditsState: StartingState<'credits'> = {
  credits: {
    ...notRefreshing,
    ...pendingOfCredits,
    earlyRepayment: {},
    creditRequest: { step: 0 },
    contractData: { data: {} },
  },
}
