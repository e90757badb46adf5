import { declareSlice } from '@/core/store/slice'

export interface PredefinedValues {
  readonly phoneNumber: string
  /** The id of the product that pays, where one was chosen. */
  readonly source?: string | undefined
}

/** Stores a number for the transfer within the bank, whose page fills it in once when it opens. */
export const { setPredefinedFormValues } = declareSlice('payments.paymentPhone', 'PAYMENT_PHONE.', {
  setPredefinedFormValues: (record, predefinedValues: PredefinedValues) => ({ ...record, predefinedValues }),
})
