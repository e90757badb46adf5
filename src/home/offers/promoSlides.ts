import { declareSlice } from '@/core/store/slice'

interface PromoSlide {
  readonly name: string
  readonly icon: string
  readonly title: string
  readonly backgroundColor: string
  readonly link: string
  readonly smallIcon: string
}

/** The bank's general advertisements, and the slides that the customer has closed until the sign-out. */
export interface PromoSliderInfo {
  readonly promoSlides: readonly PromoSlide[]
  readonly closedPromoSlides: readonly string[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly promoSliderInfo: PromoSliderInfo
  }
}

/** @public */
export const promoSliderActions = declareSlice('promoSliderInfo', 'PROMO_SLIDER.', {
  closePromoSlide: (state, names: readonly string[]) => ({
    ...state,
    closedPromoSlides: [...state.closedPromoSlides, ...names],
  }),
})
