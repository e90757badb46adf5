import type { ReactNode } from 'react'
import { documentSum, isChangeOfPlan } from '@/confirmation/code/documentSum'
import type { Confirmation } from '@/confirmation/confirmationSlice'
import { isChargeByFps } from '@/confirmation/document/ChargeConfirmDetails'
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { documentSteps } from '@/core/serverValues'
import { DocType, isMerchantDocType } from '@/documents/documentTypes'
import { type ConfirmationItem, HistoryItemId } from '@/documents/rows'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { isTakenByFps, withFpsStatus } from './fpsStatusRow'

type Decision = 'success' | 'process' | 'reject'

/** "partly" is a success that lacks something. */
export type Outcome = Decision | 'partly'

/** "charge" is a payment to the state through the Faster Payments System, "shop" one to a shop or its subscription. */
export type Subject = 'charge' | 'shop' | 'document'

/** Everything that the parts of the result page show. */
export interface Result {
  /** The `status` in it is the latest known one. */
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse
  readonly outcome: Outcome
  readonly subject: Subject
  readonly heading: ReactNode
  /** The client still waits for the bank's final status. */
  readonly isAwaited: boolean
  /** The document is a payment that was not declined. */
  readonly isPaid: boolean
  /** The row of the sum, which is shown in the head. All other rows are in `details`. */
  readonly sum: readonly ConfirmationItem[]
  readonly details: readonly ConfirmationItem[]
}

const outcomes: Readonly<Record<string, Decision>> = {
  [documentSteps.PROCESSED]: 'success',
  [documentSteps.ACCEPTED]: 'success',
  [documentSteps.INPROGRESS]: 'process',
  [documentSteps.DECLINED]: 'reject',
}

/** A document without a status is still in process if a final status is awaited. Otherwise it has succeeded. */
function outcomeOf(params: ConfirmationRequest, response: ConfirmationResponse): Decision {
  const isToCome = params.waitForFinalStatusUpdate === true
  const status = params.status ?? (isToCome ? undefined : response.status)
  return outcomes[status ?? ''] ?? (isToCome && !status ? 'process' : 'success')
}

/** If no status is awaited, the answer itself may be a refusal. Its text then replaces the page's success text. */
function withRefusal(params: ConfirmationRequest, response: ConfirmationResponse): ConfirmationRequest {
  if (params.status || outcomeOf(params, response) !== 'reject') return params
  const successText = response.messages?.[0] ?? params.successTextFail ?? localize('fps/resultError')
  return { ...params, status: documentSteps.DECLINED, successText }
}

/** A payment that sets up a subscription has its own texts. It has also succeeded once the subscription has. */
function withSubscription(
  params: ConfirmationRequest,
  response: ConfirmationResponse,
  rows: readonly ConfirmationItem[],
): ConfirmationRequest {
  if (!rows.some(({ id, info }) => id === HistoryItemId.FPS_SUBSCRIPTION && info)) return params
  const { subscriptionDocPaymentId, subscriptionStatus, successTextDone, successTextFail } = params
  const isSubscribed = subscriptionDocPaymentId === response.docId && subscriptionStatus === documentSteps.PROCESSED
  const status = params.status ?? (isSubscribed ? documentSteps.PROCESSED : undefined)
  const texts = {
    success: successTextDone ?? localize('fps/resultProcessed'),
    reject: successTextFail ?? localize('fps/resultError'),
    process: localize('fps/resultInprogress'),
  }
  return { ...params, status, successText: texts[outcomes[status ?? ''] ?? 'process'] }
}

function subjectOf({ operationId }: ConfirmationRequest, response: ConfirmationResponse): Subject {
  if (isMerchantDocType(operationId)) return 'shop'
  return operationId === DocType.budget && isChargeByFps(response) ? 'charge' : 'document'
}

function headingOf(params: ConfirmationRequest, response: ConfirmationResponse, rows: readonly ConfirmationItem[]) {
  if (isTakenByFps(rows, params)) return localize('common/requestAccepted')
  return (
    params.getSuccessText?.({ ...response, status: params.status ?? response.status }) ||
    params.successText ||
    response.messages?.[0] ||
    localize('payments/confirmation/paySuccess')
  )
}

const isSum = ({ id }: ConfirmationItem) => id === HistoryItemId.AMOUNT
const isFee = ({ id }: ConfirmationItem) => id === HistoryItemId.COMMISSION || id === HistoryItemId.COMMISSION_DETAILS

/** Among a plan's details its sum is no figure. The result of a new plan has the sum of one payment instead. */
function sumOf({ isPlan }: ConfirmationRequest, { model }: ConfirmationResponse, rows: readonly ConfirmationItem[]) {
  const sums = rows.filter(isSum)
  if (!isPlan) return sums
  if (model && isChangeOfPlan(model)) return []
  const sum = documentSum(model)
  return sum ? sums.map(row => ({ ...row, info: getFormattedAmount(sum.amount, sum.currencyIso) })) : sums
}

export function resultOf(confirmation: Confirmation): Result {
  const { params: given = {}, response = {}, reqs = [], finalStatus, displayStatusLoader } = confirmation
  const known = withRefusal({ ...given, status: given.status ?? finalStatus }, response)
  const params = withSubscription(known, response, reqs)
  const decision = outcomeOf(params, response)
  const outcome = decision === 'success' && params.isIncomplete ? 'partly' : decision
  return {
    // A payment that has failed is no example for others.
    params: outcome === 'reject' ? { ...params, onSaveTemplate: undefined } : params,
    response,
    outcome,
    subject: subjectOf(params, response),
    heading: headingOf(params, response, reqs),
    isAwaited: displayStatusLoader,
    isPaid: params.operationType === 'payment' && !params.isPlan && outcome !== 'reject',
    sum: sumOf(params, response, reqs),
    // For what the bank has refused it has taken nothing.
    details: withFpsStatus(reqs, params).filter(row => !isSum(row) && !(outcome === 'reject' && isFee(row))),
  }
}
