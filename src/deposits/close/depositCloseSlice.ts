import { declareSlice } from '@/core/store/slice'
import type { TransferCommission } from '@/documents/documentRecords'
import { cleared, declareForm } from '@/forms/state/declareForm'
import { depositsState } from '../startingState'

export type CloseType = 'closeDepositServiceEarly' | 'closeDepositServiceSchedule'

export interface DepositCloseValues {
  readonly toProductId: string | null
  readonly closeType: CloseType | null
  readonly offerSwitcher: boolean
}

/** The form holds the values of each deposit under the form's key, until the deposit is closed. */
export const depositCloseForm = declareForm<DepositCloseValues>('DepositClosePage', { keeps: 'draft' })

export interface DepositCloseState {
  /** Part of the branch that the bank's other channels share. This client does not ask for a fee. */
  readonly commission: TransferCommission
}

export const depositCloseActions = declareSlice('deposits.depositClose', 'DEPOSIT_CLOSE.', {
  closeDepositSuccess: (_, _closed: { readonly formKey: string }) => depositsState.deposits.depositClose,
})

depositCloseForm.handleRecord(depositCloseActions.closeDepositSuccess, cleared)
