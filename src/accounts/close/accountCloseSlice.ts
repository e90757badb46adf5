import { declareSlice } from '@/core/store/slice'
import { type Fee, feeHandlers } from '@/documents/commission/fee'
import { cleared, declareForm } from '@/forms/state/declareForm'
import type { RestOption } from '../accountRules'
import { accountsState } from '../startingState'

export interface AccountCloseValues {
  readonly restTransferOptions: RestOption
  readonly toProductId: string
  readonly commissionProductId: string
  readonly offerSwitcher: boolean
}

/** The form holds the values of each account under the form's key, until the account is closed. */
export const accountCloseForm = declareForm<AccountCloseValues>('AccountClosePage', { keeps: 'draft' })

export type AccountCloseState = Fee

export const accountCloseActions = declareSlice('accounts.accountClose', 'ACCOUNT_CLOSE.', {
  ...feeHandlers<AccountCloseState>(),
  closeAccountSuccess: (_, _closed: { readonly formKey: string }) => accountsState.accounts.accountClose,
})

accountCloseForm.handleRecord(accountCloseActions.closeAccountSuccess, cleared)
