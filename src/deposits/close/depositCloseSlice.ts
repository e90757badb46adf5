import { declareSlice } from '@/core/store/slice'
import type { TransferCommission } from '@/documents/documentRecords'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import { depositsState } from '../startingState'

export type CloseType = 'closeDepositServiceEarly' | 'closeDepositServiceSchedule'

export interface DepositCloseValues {
  readonly toProductId: string | null
  readonly closeType: CloseType | null
  readonly offerSwitcher: boolean
}

/** By deposit, and apart for the page and the window. */
export const depositCloseForm = declareSectionedForm<DepositCloseValues>('DepositClosePage', { keeps: 'draft' })

export interface DepositCloseState {
  /** Part of the branch that the bank's other channels share. This client does not ask for a fee. */
  readonly commission: TransferCommission
}

export const depositCloseActions = declareSlice('deposits.depositClose', 'DEPOSIT_CLOSE.', {
  closeDepositSuccess: () => depositsState.deposits.depositClose,
})
