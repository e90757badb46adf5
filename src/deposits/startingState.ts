/*
 * Declares the deposits' part of the store and gives its starting values. The declaration extends
 * RootState from here, so the core does not have to know about deposits.
 */
import type { Fetched } from '@/core/store/fetchStatus'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { OperationDocument } from '@/documents/operationRecords'
import type { DepositRecord } from '@/products/productRecords'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshState'
import type { DepositCalcState } from './calc/depositCalcSlice'
import type { DepositCloseState } from './close/depositCloseSlice'
import type { DepositRequestState } from './open/depositRequestSlice'

/**
 * Wraps an empty value as not yet fetched, which lets a reader tell it from an empty answer.
 */
const { notFetched } = fetchStatusWrappers

declare module '@/core/store/state' {
  interface RootState {
    readonly deposits: RefreshState & {
      readonly depositCalc: DepositCalcState
      readonly transactions: Fetched<readonly OperationDocument[]>
      readonly depositModal: Fetched<Partial<DepositRecord>>
      readonly depositClose: DepositCloseState
      readonly depositRequest: DepositRequestState
    }
  }
}

/**
 * The switch starts as true, so in CUSTOM_MODE no product for the end of the term is asked for
 * until it is turned off.
 */
export const depositsState: StartingState<'deposits'> = {
  deposits: {
    ...notRefreshing,
    depositCalc: { compareTypes: [] },
    transactions: notFetched([]),
    depositModal: notFetched({}),
    depositClose: { commission: {} },
    depositRequest: { prolongationSourcesSwitcher: true },
  },
}
