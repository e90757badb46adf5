/*
 * Picks single rows out of a document's rows by their id and shows them as a summary, in one of
 * two forms. For a shop payment the summary is only the outcome of a subscription, once the
 * request has a status. Otherwise it is the sum, the caller's children and the fee, each part
 * dropping out when its row is absent or switched off.
 */
import type { ReactNode } from 'react'
import { documentSteps } from '@/core/serverValues'
import { mergeModifiers } from '@/core/utils/classNames'
import { type ConfirmationItem, HistoryItemId } from '@/documents/rows'
import { Text } from '@/i18n/localize'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import { CommissionDetailsList } from './CommissionDetailsList'
import './FpsConfirmationResult.css'

const { PROCESSED, DECLINED } = documentSteps

/**
 * A row matches by its own id or by one of its tags; the first match in row order wins.
 */
const findRow = (rows: readonly ConfirmationItem[], id: HistoryItemId) =>
  rows.find(row => row.id === id || row.tags?.includes(id))

/**
 * Decides whether the sum gets the `text` modifier. "-5" and "100" count as numbers, while "from
 * 100" doesn't. A node that isn't a string can't be tested, so it counts as a number.
 */
const startsWithNumber = (value: ReactNode) => typeof value !== 'string' || /^[-−]?\d/.test(value)

interface SubscriptionOutcomeProps {
  readonly row: ConfirmationItem
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse | undefined
}

const subscriptionTexts = {
  declined: 'fps/subscription/confirm/subscribe/failure',
  processed: 'fps/subscription/confirm/subscribe/success',
  inprocess: 'fps/subscription/confirm/subscribe/inprocess',
} as const

type SubscriptionState = keyof typeof subscriptionTexts

/**
 * `hasOwn` keeps inherited names such as "toString" from passing as a state.
 */
const isState = (state: string | undefined): state is SubscriptionState =>
  state !== undefined && Object.hasOwn(subscriptionTexts, state)

/** The outcome of a subscription that was set up with the payment. */
function SubscriptionOutcome({ row, params, response }: SubscriptionOutcomeProps) {
  const { status, subscriptionDocPaymentId, subscriptionStatus, subscriptionUserMessage } = params
  // The subscription's status counts only if it was reported for the document in this answer;
  // otherwise it is treated as not yet known.
  const told = subscriptionDocPaymentId === response?.docId ? subscriptionStatus : undefined
  const known = isState(told) ? told : 'inprocess'
  // A processed payment lifts a pending or unknown subscription to processed, but a reported
  // decline stays. So no report with a processed payment shows success, and "declined" with the
  // same payment still shows failure.
  const state = known === 'inprocess' && status === PROCESSED ? PROCESSED : known
  return (
    <div className={mergeModifiers('ryx-summary__subscription', state)}>
      <p>
        <Text k={subscriptionTexts[state]} />
      </p>
      <p>{row.info}</p>
      {state === DECLINED && subscriptionUserMessage && <p>{subscriptionUserMessage}</p>}
    </div>
  )
}

interface FpsConfirmationResultProps {
  readonly reqs: readonly ConfirmationItem[]
  readonly params: ConfirmationRequest
  readonly response?: ConfirmationResponse | undefined
  /** The fee itself is being confirmed, so that it is shown elsewhere. */
  readonly isCommissionStep?: boolean
  /** A payment to a shop through the Faster Payments System. */
  readonly isC2BOperation?: boolean
  /** The sum is already shown elsewhere. */
  readonly hideAmount?: boolean
  /** Stands between the sum and the fee. */
  readonly children?: ReactNode
}

/** The sum and the fee of a document, above its details. */
export function FpsConfirmationResult({
  reqs,
  params,
  response,
  isCommissionStep = false,
  isC2BOperation = false,
  hideAmount = false,
  children,
}: FpsConfirmationResultProps) {
  if (isC2BOperation) {
    const row = params.status ? findRow(reqs, HistoryItemId.FPS_SUBSCRIPTION) : undefined
    return row?.info ? <SubscriptionOutcome row={row} params={params} response={response} /> : null
  }
  const amount = hideAmount ? undefined : findRow(reqs, HistoryItemId.AMOUNT)
  const withFee = !params.noCommission && !isCommissionStep
  const commission = withFee ? findRow(reqs, HistoryItemId.COMMISSION) : undefined
  // With neither part to show, the children are returned bare, without the summary's wrapper.
  if (!amount && !commission) return children
  return (
    <div className="ryx-summary">
      {amount && (
        <p className="ryx-summary__part">
          <span className="ryx-summary__name">{amount.header}</span>
          <span className={mergeModifiers('ryx-summary__sum', !startsWithNumber(amount.info) && 'text')}>
            {amount.info}
          </span>
        </p>
      )}
      {children}
      {commission && (
        <div className="ryx-summary__part">
          {commission.info}
          <CommissionDetailsList content={findRow(reqs, HistoryItemId.COMMISSION_DETAILS)?.info} />
        </div>
      )}
    </div>
  )
}
