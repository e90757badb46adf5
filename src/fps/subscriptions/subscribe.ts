/*
 * Takes a scanned shop code from the search for an existing subscription to a new one, a changed
 * one or a cancellation. The requests draw their data from `staticValues`, so each describes the
 * shop in the same way. The code object also serves as the identity of the attempt: after a wait,
 * it is compared with the one in the store before the page is moved or the scan is cleared, so a
 * late answer can't disturb a newer scan.
 */
import { tellFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import type { Texts } from '@/documents/documentRecords'
import { declareForm } from '@/forms/state/declareForm'
import { fetchConsent } from '@/payments/fpsConsent/fpsAgreement'
import { type QrRecognitionResult, qrPaymentActions } from '@/payments/qr/qrPaymentSlice'
import { returnToTSP } from '@/payments/qr/returnToTSP'
import { whileLoading } from '@/platform/loader/whileLoading'
import { navigation } from '@/platform/navigation'
import { fpsSubscriptionActions } from './fpsSubscriptionActions'
import {
  type FpsSubscriptionRecord,
  type SubscriptionTerms,
  type SubscriptionValues,
  termsOf,
} from './subscriptionRecords'

type Code = SubscriptionTerms &
  Texts<'qrCode' | 'qrType' | 'bankRecipientId' | 'crc' | 'toLegalId' | 'recipientName' | 'redirectUrl'>

/** The values of the application that come from the shop's code, and the address that leads back to the shop. */
export function staticValues(code: QrRecognitionResult) {
  // Either half of a scan may be absent, and the empty object then makes its fields undefined. The
  // bank and `crc` come from `doc` first: with an empty `doc.crc` and 'A1' in `fpsData.crc`, the
  // result has 'A1'.
  const doc: Code = code.doc ?? {}
  const external: Code = code.fpsData ?? {}
  // `recipientName` is put in as `toTspName` after the spread, so it wins over a `toTspName` in
  // the scan. `termsOf` then lets only its own fields through.
  return {
    ...termsOf({ ...external, toTspName: external.recipientName }),
    applicationDocType: 'LINK',
    qrId: doc.qrCode,
    qrType: doc.qrType,
    toBankId: doc.bankRecipientId || external.bankRecipientId,
    crc: doc.crc || external.crc,
    toLegalId: external.toLegalId,
    redirectUrl: external.redirectUrl,
  } as const
}

/** False if another code has been scanned meanwhile, or the session has ended. */
const isCurrent = (code: QrRecognitionResult) => getState().paymentSingleQr === code

export interface Existing {
  readonly subscription: FpsSubscriptionRecord
  readonly messages: ConfirmationResponse['messages']
}

/** The subscription that the customer already has for the same service. */
export async function findExisting(code: QrRecognitionResult): Promise<Existing | undefined> {
  const { toLegalId, toTspName, subscriptionPurpose, subscriptionServiceId } = staticValues(code)
  const { result, messages } = await apiClient.post<ConfirmationResponse>('v1/fps/subscription/isExist', {
    data: { toLegalId, toTspName, subscriptionPurpose, subscriptionServiceId },
  })
  // Without a positive answer the search isn't made, and the messages are dropped.
  if (!result) return undefined
  const and = [{ column: 'toLegalId', op: '=', value: toLegalId }]
  // A code without a service id is searched by the shop's `toLegalId` alone.
  if (subscriptionServiceId) and.push({ column: 'subscriptionServiceId', op: '=', value: subscriptionServiceId })
  const { list } = await apiClient.post<{ readonly list?: readonly FpsSubscriptionRecord[] }>(
    'v1/fps/subscriptions/search',
    { data: { filter: { and } } },
  )
  // The messages belong to the first answer and the record to the second. An empty list gives
  // undefined, even after a positive first answer.
  return list?.[0] && { subscription: list[0], messages }
}

/** Tells the shop that there will be no subscription. Returns whether the bank has accepted that. */
async function sendCancellation(code: QrRecognitionResult): Promise<boolean> {
  const data = staticValues(code)
  try {
    const request = apiClient.post<ConfirmationResponse>('v1/fps/subscription/application/cancel', { data })
    // Only an explicit `true` counts as accepted. A thrown error is reported below if the code is
    // still current; another answer just gives false.
    return (await whileLoading(request)).result === true
  } catch {
    if (isCurrent(code)) void tellFailure({})
    return false
  }
}

/**
 * Codes whose cancellation is under way or accepted. The keys are held weakly, so entries need no
 * clearing when a scan is dropped.
 */
const cancelled = new WeakSet<QrRecognitionResult>()

export async function cancelSubscribing(code: QrRecognitionResult): Promise<void> {
  if (!isCurrent(code) || cancelled.has(code)) return
  // Marked before the wait, so that a second call during the request returns at once.
  cancelled.add(code)
  const isTaken = await sendCancellation(code)
  // A cancellation that wasn't accepted can be tried again.
  if (!isTaken) cancelled.delete(code)
  if (!isTaken || !isCurrent(code)) return
  await returnToTSP(staticValues(code).redirectUrl)
  if (isCurrent(code)) qrPaymentActions.clearData()
}

/** Opens the existing subscription to be changed, instead of making a second one. */
export async function changeExisting(code: QrRecognitionResult, { id }: FpsSubscriptionRecord): Promise<void> {
  await sendCancellation(code)
  if (!isCurrent(code)) return
  navigation.move('/main')
  // Leaving a page closes its open window, so this one opens after the move.
  setTimeout(() => fpsSubscriptionActions.openSubscriptionManagementModal(id, { hideUnsubscribeButton: true }))
}

export const subscribeForm = declareForm<SubscriptionValues>('FPSSubscribeForm')

export function subscribe(code: QrRecognitionResult, values: Partial<SubscriptionValues>) {
  // The address is an option of the confirmation and stays out of the document.
  const { redirectUrl, ...decided } = staticValues(code)
  const { productId, subscriptionName, limitAmount, fpsAgreement } = values
  // An empty limit becomes undefined, which means no limit, while '700' goes through as it is.
  return fpsSubscriptionActions.confirmationRequest(
    { ...decided, productId, subscriptionName, limitAmount: limitAmount || undefined, fpsAgreement },
    {
      form: subscribeForm,
      redirectUrl,
      onSuccess() {
        if (fpsAgreement) void fetchConsent()
        if (isCurrent(code)) qrPaymentActions.clearData()
      },
      // Closing without an answer, or with a falsy `confirm`, sends no cancellation.
      onClose: answer => answer?.confirm && cancelSubscribing(code),
    },
  )
}
