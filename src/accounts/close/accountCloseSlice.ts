import { createSlice } from '@/core/store/slice'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'
import { accountsState } from '../startingState'

export interface AccountCloseState {
  readonly commission: TransferCommission
  readonly isLoaded: boolean
}

export const accountCloseActions = createSlice('accounts.accountClose', 'ACCOUNT_CLOSE.', {
  fetchCommission: {
    success: (state, list: readonly TransferCommission[]) => ({ ...state, commission: firstCommission(list) }),
  },
  setIsLoaded: (state, isLoaded: boolean) => ({ ...state, isLoaded }),
  closeAccountSuccess: () => accountsState.accounts.accountClose,
})
