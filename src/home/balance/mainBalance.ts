/*
 * Declares the main page's slice of the store and the actions that change it. The refresh actions
 * and the closing of offers work on the same state, so each closing has to keep the other fields.
 */
import { declareSlice } from '@/core/store/slice'
import { type RefreshState, refreshControl } from '@/products/refresh/refreshState'

type ClosedOffer =
  | 'accountOfferIsClosed'
  | 'cardForeignOfferIsClosed'
  | 'cardBankOfferIsClosed'
  | 'depositOfferIsClosed'
  | 'creditOfferIsClosed'

/** The state of the main page's refresh button, and the offers that the customer has closed until the sign-out. */
export type MainBalance = RefreshState & { readonly [Offer in ClosedOffer]: boolean }

declare module '@/core/store/state' {
  interface RootState {
    readonly mainBalance: MainBalance
  }
}

/**
 * Makes the action for one offer, such as MAIN_BALANCE.creditOfferIsClosed. The offer's name
 * serves both as the field and as the end of the action type. It only ever sets true, so closing
 * twice changes nothing.
 */
const close = (offer: ClosedOffer) =>
  declareSlice('mainBalance', '', { close: state => ({ ...state, [offer]: true }) }, { close: `MAIN_BALANCE.${offer}` })
    .close

export const mainBalanceActions = {
  ...refreshControl('MAIN_BALANCE.', 'mainBalance'),
  setAccountOfferIsClosed: close('accountOfferIsClosed'),
  setCardForeignOfferIsClosed: close('cardForeignOfferIsClosed'),
  setCardBankOfferIsClosed: close('cardBankOfferIsClosed'),
  setDepositOfferIsClosed: close('depositOfferIsClosed'),
  setCreditOfferIsClosed: close('creditOfferIsClosed'),
}
