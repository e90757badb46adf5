import { combineSlices } from '@/core/store/combineSlices'
import { dispatch } from '@/core/store/store'
import { type RefreshState, refreshControl } from '@/products/refresh/refreshControl'

type ClosedOffer =
  | 'accountOfferIsClosed'
  | 'cardForeignOfferIsClosed'
  | 'cardBankOfferIsClosed'
  | 'depositOfferIsClosed'
  | 'creditOfferIsClosed'

/** The main page's refresh button, and the offers there that the customer has closed until the sign-out. */
export type MainBalance = RefreshState & { readonly [Offer in ClosedOffer]: boolean }

declare module '@/core/store/state' {
  interface RootState {
    readonly mainBalance: MainBalance
  }
}

const refresh = refreshControl('MAIN_BALANCE.')

const closed = (offer: ClosedOffer) => `MAIN_BALANCE.${offer}`
const offerReducer =
  (offer: ClosedOffer) =>
  (state = false, { type }: { readonly type: string }) =>
    state || type === closed(offer)

export const mainBalanceReducer = combineSlices<MainBalance>({
  ...refresh.reducers,
  accountOfferIsClosed: offerReducer('accountOfferIsClosed'),
  cardForeignOfferIsClosed: offerReducer('cardForeignOfferIsClosed'),
  cardBankOfferIsClosed: offerReducer('cardBankOfferIsClosed'),
  depositOfferIsClosed: offerReducer('depositOfferIsClosed'),
  creditOfferIsClosed: offerReducer('creditOfferIsClosed'),
})

const close = (offer: ClosedOffer) => () => {
  dispatch({ type: closed(offer) })
}

export const mainBalanceActions = {
  ...refresh.actions,
  setAccountOfferIsClosed: close('accountOfferIsClosed'),
  setCardForeignOfferIsClosed: close('cardForeignOfferIsClosed'),
  setCardBankOfferIsClosed: close('cardBankOfferIsClosed'),
  setDepositOfferIsClosed: close('depositOfferIsClosed'),
  setCreditOfferIsClosed: close('creditOfferIsClosed'),
}
