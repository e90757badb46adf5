import { declareSlice } from '@/core/store/slice'

type Fields = Readonly<Record<string, unknown>>

/** The bank's answer to a payment code. */
export interface QrRecognitionResult {
  readonly docType?: string
  /** The document to pay. */
  readonly doc?: Fields
  /** The charges that the code names. */
  readonly external?: readonly Fields[]
  /** The answer of the Faster Payments System, if the code is one of its own. */
  readonly fpsData?: Fields
  readonly [field: string]: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly paymentSingleQr: QrRecognitionResult
    readonly currentService: QrRecognitionResult
  }
}

/** Both branches hold the same record, since some pages read it under the one name and some under the other. */
export const qrPaymentActions = declareSlice(['paymentSingleQr', 'currentService'], 'QR_PAYMENT.', {
  saveData: (_, recognised: QrRecognitionResult) => ({ ...recognised }),
  clearData: () => ({}),
  setCurrentService: (state, currentService: unknown) => ({ ...state, currentService }),
})
