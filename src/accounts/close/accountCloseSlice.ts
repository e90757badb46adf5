/*
 * Declares the values of the closing form, kept by section, and the slice with the closing fee,
 * which is one state for whichever account is being closed.
 */
import { declareSlice } from '@/core/store/slice'
import { type Fee, feeHandlers } from '@/documents/commission/fee'
import { declareSectionedForm } from '@/forms/state/declareSectionedForm'
import type { RestOption } from '../accountRules'
import { accountsState } from '../startingState'

export interface AccountCloseValues {
  readonly restTransferOptions: RestOption
  readonly toProductId: string
  readonly commissionProductId: string
  readonly offerSwitcher: boolean
}

/** By account, and apart for the page and the window. */
export const accountCloseForm = declareSectionedForm<AccountCloseValues>('AccountClosePage', { keeps: 'draft' })

export type AccountCloseState = Fee

export const accountCloseActions = declareSlice('accounts.accountClose', 'ACCOUNT_CLOSE.', {
  ...feeHandlers<AccountCloseState>(),
  // Back to the starting state, so that the next closing doesn't begin with this account's fee.
  closeAccountSuccess: () => accountsState.accounts.accountClose,
})
