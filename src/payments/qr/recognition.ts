import { isRecord } from '@/core/utils/paths'
import type { QrRecognitionResult } from './qrPaymentSlice'

/** Why the Faster Payments System has refused a code. */
interface FpsFailure {
  readonly messages?: readonly string[]
  /** The code may be tried again, by sending `qrPayload`. */
  readonly retry?: boolean
  readonly qrPayload?: unknown
  readonly redirectUrl?: string
}

/** The bank's answer to a code. `external` is a list of charges, or the answer of the Faster Payments System. */
export interface RecognitionAnswer extends Pick<QrRecognitionResult, 'docType' | 'doc'> {
  readonly result?: boolean
  readonly messages?: readonly string[]
  readonly external?: unknown
}

export const recognised = ({ docType, doc, external }: RecognitionAnswer): QrRecognitionResult => ({
  docType,
  doc,
  ...(Array.isArray(external) ? { external } : isRecord(external) && { fpsData: external }),
})

export const fpsFailureOf = (answer: RecognitionAnswer): FpsFailure => recognised(answer).fpsData ?? {}

/** A linear barcode is sent with its format, any other code as its text. */
export const prepareScannedCode = (text: string, format?: string): unknown =>
  format === 'CODE_128' ? { params: { code: text }, metadata: { format } } : text
