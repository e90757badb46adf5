/*
 * Draws the head of a result: a picture of the outcome, the heading with its notes, and the sum.
 * `ResultHead` takes a finished `Result` and decides only which notes apply, while `Note` drops
 * the empty ones. `SuccessHead` uses the same bar and picture with a fixed text and needs no
 * result.
 */
import type { ReactNode } from 'react'
import { FpsConfirmationResult } from '@/confirmation/document/FpsConfirmationResult'
import { isStatusProcessed } from '@/confirmation/documentStatusHelpers'
import { givenAddress } from '@/core/address'
import { mergeModifiers } from '@/core/utils/classNames'
import { isRecord } from '@/core/utils/paths'
import { getStringValue } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import { Text } from '@/i18n/localize'
import { PartlyPicture } from '@/icons/results/PartlyPicture'
import { ProcessPicture } from '@/icons/results/ProcessPicture'
import { RejectPicture } from '@/icons/results/RejectPicture'
import { SuccessPicture } from '@/icons/results/SuccessPicture'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ConfirmationHeaderBar } from './ConfirmationHeaderBar'
import { creditRequestText } from './creditRequestText'
import type { Result } from './result'

/**
 * Needs a picture for each `Outcome`, "partly" included, since `Picture` looks it up without a
 * fallback.
 */
const pictures = {
  success: SuccessPicture,
  partly: PartlyPicture,
  process: ProcessPicture,
  reject: RejectPicture,
} as const

function Picture({ outcome, isAwaited }: Pick<Result, 'outcome' | 'isAwaited'>) {
  const Drawing = pictures[outcome]
  return (
    <div className={mergeModifiers('ryx-result__picture', isAwaited && 'awaited')}>
      <Drawing />
    </div>
  )
}

/**
 * Lets callers pass `condition && text`: a false or empty value leaves no empty paragraph. An
 * element counts as content even if it renders nothing itself.
 */
const Note = ({ children }: { readonly children: ReactNode }) =>
  children ? <p className="ryx-result__note">{children}</p> : null

/** A link to the terms of the provider that was paid. */
const OfferLink = ({ offer }: { readonly offer: unknown }) =>
  isRecord(offer) && <StyledLink to={givenAddress(getStringValue(offer.url))}>{getStringValue(offer.text)}</StyledLink>

/** The outcome of the document as a picture and a heading, and its sum. */
export function ResultHead({ result }: { readonly result: Result }) {
  // `sum` holds only the rows of the amount, and `details` the others. For a shop the details pass
  // through a second `FpsConfirmationResult`. The title at the end also appears for a refused
  // payment, because `isPaid` is false then.
  const { params, response, outcome, subject, heading, isAwaited, isPaid, sum, details } = result
  // The texts sit in a `status` region, so that screen readers announce a changed heading.
  // `beforeProcessedText` shows only without a status and `afterProcessedText` only with a
  // processed one; a document in progress shows neither.
  return (
    <ConfirmationHeaderBar>
      <Picture outcome={outcome} isAwaited={isAwaited} />
      <div role="status">
        <ModalTitle>{heading}</ModalTitle>
        <Note>{isAwaited && <Text k="confirmations/awaited" />}</Note>
        <Note>{outcome !== 'reject' && creditRequestText(response)}</Note>
        <Note>{params.statusNote}</Note>
        <Note>{!params.status && params.beforeProcessedText}</Note>
        <Note>{isStatusProcessed(params.status) && params.afterProcessedText}</Note>
        {params.operationId === DocType.service && <OfferLink offer={response.model?.offer} />}
      </div>
      <FpsConfirmationResult reqs={sum} params={params} response={response} />
      {subject === 'shop' && (
        <FpsConfirmationResult reqs={details} params={params} response={response} isC2BOperation />
      )}
      <Note>{!isPaid && (params.resultTitle ?? params.title)}</Note>
    </ConfirmationHeaderBar>
  )
}

/** The head of a result that has no details. */
export const SuccessHead = () => (
  <ConfirmationHeaderBar>
    <Picture outcome="success" isAwaited={false} />
    <ModalTitle>
      <Text k="fps/resultProcessed" />
    </ModalTitle>
  </ConfirmationHeaderBar>
)
