import { declareSlice } from '@/core/store/slice'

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

export const servicesActions = declareSlice(
  'services',
  'SERVICES.',
  {
    regionChange: (state, regionId: string) => ({ ...state, regionId }),
    autoPaymentChange: (state, autoPayment: boolean) => ({ ...state, autoPayment }),
  },
  { regionChange: 'SERVICES.REGION_SELECT', autoPaymentChange: 'SERVICES.AUTO_PAYMENT_SELECT' },
)
