import { declareSlice } from '@/core/store/slice'

type Fields = Readonly<Record<string, unknown>>

/** What the bank has made of a payment code. */
export interface QrRecognitionResult {
  readonly docType?: string
  /** The document to pay. */
  readonly doc?: Fields
  /** The charges behind it. */
  readonly external?: readonly Fields[]
  /** What the Faster Payments System says of a code of its own. */
  readonly fpsData?: Fields
  readonly [field: string]: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly paymentSingleQr: QrRecognitionResult
    readonly currentService: QrRecognitionResult
  }
}

/** Both branches hold the same, for pages that look for it under either name. */
export const qrPaymentActions = declareSlice(['paymentSingleQr', 'currentService'], 'QR_PAYMENT.', {
  saveData: (_, recognised: QrRecognitionResult) => ({ ...recognised }),
  clearData: () => ({}),
  setCurrentService: (state, currentService: unknown) => ({ ...state, currentService }),
})
