import { createSlice } from '@/core/store/slice'

/** Which part of the catalogue the customer looks at. */
export interface ServiceChoices {
  readonly regionId: string
  /** Only what can be paid by itself. */
  readonly autoPayment: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly services: ServiceChoices
  }
}

export const serviceChoiceActions = createSlice('services', 'SERVICES.', {
  regionSelect: (state, regionId: string) => ({ ...state, regionId }),
  autoPaymentSelect: (state, autoPayment: boolean) => ({ ...state, autoPayment }),
})
