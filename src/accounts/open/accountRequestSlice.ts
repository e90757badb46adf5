/*
 * Declares the form and the store state of the request to open an account. The common fee handlers
 * look after the fee, and the slice adds the currency code and the return to the starting state.
 */
import { declareSlice } from '@/core/store/slice'
import { type Fee, feeHandlers } from '@/documents/commission/fee'
import { declareForm } from '@/forms/state/declareForm'
import { accountsState } from '../startingState'

export interface AccountRequestValues {
  readonly accountTypeId: string
  /**
   * Null when the account type has been cleared.
   */
  readonly currencyId: string | null
  /** The product that pays the fee. */
  readonly commissionProductId: string
  readonly agreementContract: boolean
  /**
   * Taken out by cleanRequestValues before the values are sent.
   */
  readonly offerSwitcher: boolean
}

/** Keeps its values when the customer leaves the page. */
export const accountRequestForm = declareForm<AccountRequestValues>('AccountRequestPage', { keeps: 'draft' })

export interface AccountRequestState extends Fee {
  /**
   * Kept next to the fee because feeProductsSelector reads it from the store.
   */
  readonly currencyIso?: string | undefined
}

export const accountRequestActions = declareSlice(
  'accounts.accountRequest',
  'ACCOUNT_REQUEST.',
  {
    ...feeHandlers<AccountRequestState>(),
    setCurrencyIso: (state, currencyIso: string | undefined) => ({ ...state, currencyIso }),
    requestAccountSuccess: () => accountsState.accounts.accountRequest,
  },
  { setCurrencyIso: 'ACCOUNT_REQUEST.SET_CURRENCYISO' },
)
