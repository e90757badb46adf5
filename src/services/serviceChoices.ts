import { createActionReducer } from '@/core/store/createReducer'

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

export const serviceConstants = {
  REGION_SELECT: 'SERVICES.REGION_SELECT',
  AUTO_PAYMENT_SELECT: 'SERVICES.AUTO_PAYMENT_SELECT',
} as const

const initial: ServiceChoices = { regionId: '', autoPayment: false }

export const servicesReducer = createActionReducer(initial, {
  [serviceConstants.REGION_SELECT]: (state, { regionId }: Pick<ServiceChoices, 'regionId'>) => ({ ...state, regionId }),
  [serviceConstants.AUTO_PAYMENT_SELECT]: (state, { autoPayment }: Pick<ServiceChoices, 'autoPayment'>) => ({
    ...state,
    autoPayment,
  }),
})
