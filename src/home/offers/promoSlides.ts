import { createActionReducer } from '@/core/store/createReducer'

interface PromoSlide {
  readonly name: string
  readonly icon: string
  readonly title: string
  readonly backgroundColor: string
  readonly link: string
  readonly smallIcon: string
}

/** What the bank advertises to everybody, without the slides that the customer has closed until the sign-out. */
export interface PromoSliderInfo {
  readonly promoSlides: readonly PromoSlide[]
  readonly closedPromoSlides: readonly string[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly promoSliderInfo: PromoSliderInfo
  }
}

export const promoSliderActionTypes = { CLOSE_PROMO_SLIDE: 'PROMO_SLIDER.CLOSE_PROMO_SLIDE' } as const

const slide = { link: '', smallIcon: 'fireIcon' }

const initial: PromoSliderInfo = {
  promoSlides: [
    { ...slide, name: 'deposit', icon: 'newDeposit', title: 'Кредит оформить просто', backgroundColor: 'blue-back' },
    { ...slide, name: 'credit', icon: 'newCredit', title: 'Оформить вклад быстро', backgroundColor: 'green-back' },
    { ...slide, name: 'card', icon: 'newDeposit', title: 'Заказать кредитку бесплатно ', backgroundColor: 'blue-back' },
  ],
  closedPromoSlides: [],
}

export const promoSliderInfoReducer = createActionReducer(initial, {
  [promoSliderActionTypes.CLOSE_PROMO_SLIDE]: (
    state,
    { promoSlides }: { readonly promoSlides: readonly string[] },
  ) => ({ ...state, closedPromoSlides: [...state.closedPromoSlides, ...promoSlides] }),
})
