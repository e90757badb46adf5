/*
 * Keeps the commission for closing a deposit and the switch for its end of term. Success of either
 * operation puts the starting state back, so the next one begins without old values.
 */
import { createSlice } from '@/core/store/slice'
import { firstCommission } from '@/documents/commission/firstCommission'
import type { TransferCommission } from '@/documents/documentRecords'
import { depositsState } from '../startingState'

export interface DepositCloseState {
  readonly commission: TransferCommission
}

export interface DepositRequestState {
  /** The deposit goes to another product at the end of its term. */
  readonly prolongationSourcesSwitcher: boolean
}

const { depositClose, depositRequest } = depositsState.deposits

/**
 * The bank answers with a list, of which one commission is kept.
 */
export const depositCloseActions = createSlice('deposits.depositClose', 'DEPOSIT_CLOSE.', {
  fetchCommission: { success: (_, list: readonly TransferCommission[]) => ({ commission: firstCommission(list) }) },
  closeDepositSuccess: () => depositClose,
})

export const depositRequestActions = createSlice('deposits.depositRequest', 'DEPOSIT_REQUEST.', {
  // Stores the switch that openingSelector reads as goesOn.
  setProlongationSourcesSwitcher: (state, prolongationSourcesSwitcher: boolean) => ({
    ...state,
    prolongationSourcesSwitcher,
  }),
  requestDepositSuccess: () => depositRequest,
})
