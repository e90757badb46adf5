import { createActionReducer } from '@/core/store/createReducer'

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

export const qrPaymentActionTypes = {
  SAVE_DATA: 'QR_PAYMENT.SAVE_DATA',
  CLEAR_DATA: 'QR_PAYMENT.CLEAR_DATA',
  SET_CURRENT_SERVICE: 'QR_PAYMENT.SET_CURRENT_SERVICE',
} as const
const types = qrPaymentActionTypes

const empty: QrRecognitionResult = {}

/** Both branches hold the same, for pages that look for it under either name. */
export const qrPaymentReducer = createActionReducer(empty, {
  [types.SAVE_DATA]: (_: QrRecognitionResult, { data }: { readonly data: QrRecognitionResult }) => ({ ...data }),
  [types.CLEAR_DATA]: () => empty,
  [types.SET_CURRENT_SERVICE]: (
    state: QrRecognitionResult,
    { currentService }: { readonly currentService: unknown },
  ) => ({ ...state, currentService }),
})
