import type { Fetched } from '@/core/store/fetchStatus'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { OperationDocument } from '@/documents/operationRecords'
import type { InsuranceContractRecord } from '@/products/insurance/insuranceHelpers'
import type { DepositRecord } from '@/products/productRecords'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshControl'
import type { DepositCloseState, DepositRequestState } from './requests/depositRequestSlices'

const { notFetched } = fetchStatusWrappers

/** Of pages that are not built yet. */
const pendingOfDeposits = { depositCalc: { compareTypes: [] } }

declare module '@/core/store/state' {
  interface RootState {
    readonly deposits: RefreshState &
      Readonly<typeof pendingOfDeposits> & {
        readonly transactions: Fetched<readonly OperationDocument[]>
        readonly depositModal: Fetched<Partial<DepositRecord>>
        readonly depositClose: DepositCloseState
        readonly depositRequest: DepositRequestState
      }
    readonly brokerageAccounts: RefreshState & {
      readonly transactions: Fetched<readonly OperationDocument[]>
    }
    readonly brokerageStock: RefreshState & {
      readonly transactions: Fetched<readonly OperationDocument[]>
    }
    readonly insurance: RefreshState & {
      readonly insuranceContractModal: Fetched<Partial<InsuranceContractRecord>>
    }
  }
}

export const depositsState: StartingState<'deposits' | 'brokerageAccounts' | 'brokerageStock' | 'insurance'> = {
  deposits: {
    ...notRefreshing,
    ...pendingOfDeposits,
    transactions: notFetched([]),
    depositModal: notFetched({}),
    depositClose: { commission: {} },
    depositRequest: { prolongationSourcesSwitcher: true },
  },
  brokerageAccounts: { ...notRefreshing, transactions: notFetched([]) },
  brokerageStock: { ...notRefreshing, transactions: notFetched([]) },
  insurance: { ...notRefreshing, insuranceContractModal: notFetched({}) },
}
