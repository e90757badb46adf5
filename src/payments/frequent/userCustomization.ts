import { createActionReducer } from '@/core/store/createReducer'

export interface UserCustomization {
  /** The quick payment shows its first fields only. */
  readonly foldedFastPayment: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly userCustomization: UserCustomization
  }
}

export const userCustomizationActionTypes = { TOGGLE_FAST_PAYMENT: 'USER_CUSTOMIZATION.TOGGLE_FAST_PAYMENT' } as const

const initial: UserCustomization = { foldedFastPayment: true }

export const userCustomizationReducer = createActionReducer(initial, {
  [userCustomizationActionTypes.TOGGLE_FAST_PAYMENT]: ({ foldedFastPayment }) => ({
    foldedFastPayment: !foldedFastPayment,
  }),
})
