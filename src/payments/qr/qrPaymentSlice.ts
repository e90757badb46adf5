import { createSlice } from '@/core/store/slice'

/** What the bank has made of a payment code: the document to pay, and the bills behind it. */
export interface QrRecognitionResult {
  readonly doc?: Readonly<Record<string, unknown>>
  readonly external?: readonly Readonly<Record<string, unknown>>[]
  readonly [field: string]: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly paymentSingleQr: QrRecognitionResult
    readonly currentService: QrRecognitionResult
  }
}

/** Both branches hold the same, for pages that look for it under either name. */
export const qrPaymentActions = createSlice(['paymentSingleQr', 'currentService'], 'QR_PAYMENT.', {
  saveData: (_, recognised: QrRecognitionResult) => ({ ...recognised }),
  clearData: () => ({}),
  setCurrentService: (state, currentService: unknown) => ({ ...state, currentService }),
})
