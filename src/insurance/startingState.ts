/*
 * Adds the insurance branch to the store's state type and gives its starting value.
 */
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { InsuranceContractRecord } from '@/products/productRecords'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshState'

declare module '@/core/store/state' {
  interface RootState {
    readonly insurance: RefreshState & {
      readonly insuranceContractModal: Fetched<Partial<InsuranceContractRecord>>
    }
  }
}

/**
 * Nothing is refreshing or fetched at first. The modal's record starts empty, which is why its
 * type is Partial.
 */
export const insuranceState: StartingState<'insurance'> = {
  insurance: { ...notRefreshing, insuranceContractModal: fetchStatusWrappers.notFetched({}) },
}
