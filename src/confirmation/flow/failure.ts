import { HttpError } from '@/core/api/httpError'
import { getDescendantProp } from '@/core/utils/values'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import type { ConfirmationFailure, ConfirmationRequest, ConfirmationResponse } from '../records'

const isFailure = (value: unknown): value is ConfirmationFailure => typeof value === 'object' && value !== null

/** The server's words are in it when it has given any. */
export const asFailure = (failure: unknown): ConfirmationFailure => (isFailure(failure) ? failure : {})

/** The server may have got the request and done what it asks for. */
export const isOutcomeUnknown = (failure: unknown): boolean =>
  failure instanceof HttpError && !failure.messages && (failure.status === undefined || failure.status >= 500)

/** What a page is told of a failed request. Who sends a document again must know that it may be the second one. */
export function failureOf({ type }: ConfirmationRequest, failure: unknown): ConfirmationFailure {
  if (type === 'doc' && isOutcomeUnknown(failure)) return { messages: [localizeText('confirmations/outcomeUnknown')] }
  return asFailure(failure)
}

/** Shows the server's words, or those of the page where it has said nothing. */
export function tellFailure(
  { messages }: ConfirmationFailure,
  otherwise = localizeText('popup/defaultErrorDescription'),
) {
  const text = messages?.length ? messages : otherwise
  return popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text })
}

/** The session has ended while a document was on its way: no page is left that could tell what became of it. */
export function tellAfterSession(params: ConfirmationRequest, outcome: ConfirmationResponse | unknown) {
  params.onClose?.()
  if (params.type !== 'doc') return
  const isDone = getDescendantProp('result', outcome) === true && !getDescendantProp('confirm', outcome)
  const known = isDone ? 'confirmations/sentBeforeSessionEnd' : 'confirmations/notSentBeforeSessionEnd'
  const text = localizeText(isOutcomeUnknown(outcome) ? 'confirmations/outcomeUnknown' : known)
  void popupService.showAlert({ title: params.title, text })
}
