import { declareSlice } from '@/core/store/slice'

/** How the customer has filtered the catalogue. */
export interface ServiceChoices {
  readonly regionId: string
  /** Only providers that can be paid automatically. */
  readonly autoPayment: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly services: ServiceChoices
  }
}

export const servicesActions = declareSlice(
  'services',
  'SERVICES.',
  {
    regionChange: (state, regionId: string) => ({ ...state, regionId }),
    autoPaymentChange: (state, autoPayment: boolean) => ({ ...state, autoPayment }),
  },
  { regionChange: 'SERVICES.REGION_SELECT', autoPaymentChange: 'SERVICES.AUTO_PAYMENT_SELECT' },
)
