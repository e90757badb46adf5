/*
 * Keeps in the store whether the quick payment is folded; the toggle derives the new value from
 * the stored one, so callers pass no value.
 */
import { declareSlice } from '@/core/store/slice'

export interface UserCustomization {
  /** The quick payment shows its first fields only. */
  readonly foldedFastPayment: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly userCustomization: UserCustomization
  }
}

/** @public */
export const userCustomizationActions = declareSlice('userCustomization', 'USER_CUSTOMIZATION.', {
  toggleFastPayment: ({ foldedFastPayment }) => ({ foldedFastPayment: !foldedFastPayment }),
})
