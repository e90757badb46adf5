import type { ReactNode } from 'react'
import { HttpError, httpStatus, isFromBank } from '@/core/api/httpError'
import { isRecord } from '@/core/utils/paths'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import type { ConfirmationFailure, ConfirmationRequest, ConfirmationResponse } from '../records'

interface Kind {
  readonly operationType?: unknown
}

const isFailure = (value: unknown): value is ConfirmationFailure => typeof value === 'object' && value !== null

/** Contains the server's messages, if it has sent any. */
export const asFailure = (failure: unknown): ConfirmationFailure => (isFailure(failure) ? failure : {})

/** A refusal that may be the answer to the repetition of a step which has signed the document. */
export class DoubtfulRefusal extends Error implements ConfirmationFailure {
  override readonly name = 'DoubtfulRefusal'

  constructor(readonly messages: ConfirmationFailure['messages']) {
    super()
  }
}

/** The bank couldn't be reached, and what was to be sent has not left the device. */
export class UnsentError extends Error implements ConfirmationFailure {
  override readonly name = 'UnsentError'
  readonly messages = [localizeText('confirmations/unsent')]
}

/** Another device of the customer has sent the same document. Nothing was sent from here. */
export class SentElsewhereError extends Error implements ConfirmationFailure {
  override readonly name = 'SentElsewhereError'
  readonly messages = [localizeText('confirmations/sentElsewhere')]
}

/** Nobody has answered, neither the bank nor what stands before it. */
export const isUnanswered = (failure: unknown): boolean => failure instanceof HttpError && !failure.response

/** The bank itself has not answered, whatever a gateway before it may have said, or was not even asked. */
export const isBankSilent = (failure: unknown): boolean =>
  failure instanceof UnsentError ||
  (failure instanceof HttpError && !(failure.response && isFromBank(failure.response)))

/** The server has read the request and refuses it in its own format. */
export function isReadableRefusal({ response }: HttpError): boolean {
  if (!response?.isJson) return false
  const { status, body } = response
  if (status === httpStatus.UNAUTHORIZED) return true
  return isRecord(body) && status >= 400 && status < 500 && status !== httpStatus.REQUEST_TIMEOUT
}

/** The server may have carried out the request. That is also so if our own code has failed on the answer. */
export function isOutcomeUnknown(failure: unknown): boolean {
  if (failure instanceof HttpError) return !isReadableRefusal(failure)
  return failure instanceof Error && !(failure instanceof UnsentError || failure instanceof SentElsewhereError)
}

const places = new Map<unknown, TextKey>([
  ['payment', 'confirmations/placeOfOperations'],
  ['setting', 'confirmations/placeOfSettings'],
  ['credentials', 'confirmations/placeOfCredentials'],
])

/** The page that lists such a document once the bank has it. */
const placeOf = ({ operationType }: Kind) => localizeText(places.get(operationType) ?? 'confirmations/placeOfRequests')

export const outcomeUnknownText = (kind: Kind) => localizeText('confirmations/outcomeUnknown', placeOf(kind))

/**
 * What a page is told about a failed request. The messages warn that a document sent again may be carried out twice.
 */
export function failureOf(params: ConfirmationRequest, failure: unknown): ConfirmationFailure {
  if (params.type !== 'doc' || params.isQuestion || !isOutcomeUnknown(failure)) return asFailure(failure)
  const banksWords = asFailure(failure).messages ?? []
  const warning =
    failure instanceof DoubtfulRefusal
      ? localizeText('confirmations/lookBeforeSending', placeOf(params))
      : outcomeUnknownText(params)
  return { messages: [...banksWords, warning], isOutcomeUnknown: true }
}

interface PageWords {
  readonly title?: ReactNode
  /** Shown if the server has refused without messages. */
  readonly otherwise?: string | undefined
}

/**
 * Shows the server's messages, that the bank is silent, or the page's text. Resolves when the customer has closed it.
 */
export function tellFailure(failure: ConfirmationFailure, { title, otherwise }: PageWords = {}) {
  const { messages, isOutcomeUnknown } = failure
  const ownWords = isBankSilent(failure) ? localizeText('common/bankSilent') : otherwise
  const text = messages?.length ? messages : (ownWords ?? localizeText('popup/defaultErrorDescription'))
  return isOutcomeUnknown
    ? popupService.showAlert({ title: title ?? localize('popup/warning'), text })
    : popupService.showAlert({ iconType: 'error', title: title ?? localize('popup/error'), text })
}

/** For a request that may be sent again as it is: what was typed for it stays. */
export const tellSilence = () => tellFailure({ messages: [localizeText('common/bankSilent')] })

interface Outcome {
  readonly answer?: ConfirmationResponse
  readonly failure?: unknown
}

/** Shows the outcome of a document whose session ended before the answer: its page can no longer do so. */
export function tellAfterSession(params: ConfirmationRequest, { answer, failure }: Outcome) {
  params.onClose?.()
  if (params.type !== 'doc') return
  const isSigned = answer?.result === true && !answer.confirm
  const known = isSigned
    ? localizeText('confirmations/sentBeforeSessionEnd', placeOf(params))
    : localizeText('confirmations/notSentBeforeSessionEnd')
  void popupService.showAlert({
    title: params.title,
    text: isOutcomeUnknown(failure) ? outcomeUnknownText(params) : known,
  })
}
