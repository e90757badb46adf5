/*
 * Supplies the starting values of three parts of the store: no account, card, deposit or credit
 * offer is closed yet, the personal offer index is 0, and three promo slides are listed with none
 * closed.
 */
import type { StartingState } from '@/core/store/state'
import { notRefreshing } from '@/products/refresh/notRefreshing'

/**
 * Spread first into each slide, so a field that a slide names itself would win.
 */
const slide = { link: '', smallIcon: 'fireIcon' }

export const homeState: StartingState<'mainBalance' | 'personalOffer' | 'promoSliderInfo'> = {
  mainBalance: {
    ...notRefreshing,
    accountOfferIsClosed: false,
    cardForeignOfferIsClosed: false,
    cardBankOfferIsClosed: false,
    depositOfferIsClosed: false,
    creditOfferIsClosed: false,
  },
  personalOffer: { index: 0 },
  promoSliderInfo: {
    promoSlides: [
      { ...slide, name: 'deposit', icon: 'newDeposit', title: 'Кредит оформить просто', backgroundColor: 'blue-back' },
      { ...slide, name: 'credit', icon: 'newCredit', title: 'Оформить вклад быстро', backgroundColor: 'green-back' },
      {
        ...slide,
        name: 'card',
        icon: 'newDeposit',
        title: 'Заказать кредитку бесплатно ',
        backgroundColor: 'blue-back',
      },
    ],
    closedPromoSlides: [],
  },
}
