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

/** Each deposit has its own values in it, under the form's key, until it is closed. */
export const depositCloseForm = declareForm<DepositCloseValues>('DepositClosePage')

export interface DepositCloseState {
  /** Shared with the bank's other channels; this client asks for none. */
  readonly commission: TransferCommission
}

export const depositCloseActions = declareSlice('deposits.depositClose', 'DEPOSIT_CLOSE.', {
  closeDepositSuccess: (_, _closed: { readonly formKey: string }) => depositsState.deposits.depositClose,
})

depositCloseForm.handleRecord(depositCloseActions.closeDepositSuccess, cleared)
