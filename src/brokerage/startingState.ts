/*
 * Sets the state from which the brokerage parts of the store begin, and adds their types to the
 * store's own interfaces. The replenish slice takes its empty record from here.
 */
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { Fee } from '@/documents/commission/fee'
import type { OperationDocument } from '@/documents/operationRecords'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshState'

interface BrokerageList extends RefreshState {
  readonly transactions: Fetched<readonly OperationDocument[]>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly brokerageAccounts: BrokerageList
    readonly brokerageStock: BrokerageList
  }
  interface PaymentRecords {
    readonly brokerageReplenish: Fee
  }
}

/**
 * Both branches start from this same object, so it must be replaced on a change and not altered in
 * place.
 */
const list = { ...notRefreshing, transactions: fetchStatusWrappers.notFetched([]) }
const own: StartingState<'brokerageAccounts' | 'brokerageStock'> = { brokerageAccounts: list, brokerageStock: list }

export const brokerageState = { ...own, payments: { brokerageReplenish: { commission: null } } }
