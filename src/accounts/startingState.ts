/*
 * Defines the accounts' part of the store and the values it starts with. The type is merged into
 * the common RootState, so selectors elsewhere can read it with full typing.
 */
import type { Fetched } from '@/core/store/fetchStatus'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import type { OperationDocument } from '@/documents/operationRecords'
import { notRefreshing } from '@/products/refresh/notRefreshing'
import type { RefreshState } from '@/products/refresh/refreshState'
import type { AccountCloseState } from './close/accountCloseSlice'
import type { AccountRequestState } from './open/accountRequestSlice'

const { notFetched } = fetchStatusWrappers

declare module '@/core/store/state' {
  interface RootState {
    readonly accounts: RefreshState & {
      readonly transactions: Fetched<readonly OperationDocument[]>
      readonly accountClose: AccountCloseState
      readonly accountRequest: AccountRequestState
    }
  }
}

/**
 * A null commission means that no fee is known. The request's slice returns to its accountRequest
 * value after success, so a field added there is also reset.
 */
export const accountsState: StartingState<'accounts'> = {
  accounts: {
    ...notRefreshing,
    transactions: notFetched([]),
    accountClose: { commission: null },
    accountRequest: { commission: null },
  },
}
