import { HttpError } from '@/core/api/httpError'
import { omniSync } from '@/core/omni/omniSync'
import { localizeText } from '@/i18n/translate'
import type { ConfirmationFailure, ConfirmationRequest, ConfirmationResponse } from '../records'

/** The bank couldn't be reached, and what was to be sent has not left the device. */
export class UnsentError extends Error implements ConfirmationFailure {
  override readonly name = 'UnsentError'
  readonly messages = [localizeText('confirmations/unsent')]
}

const isUnanswered = (failure: unknown) => failure instanceof HttpError && !failure.response

/**
 * Sends what may sign a document. The session or the client may end before the answer, and the next session must not
 * offer a document that the bank has: what it is made from is taken away first, and given back with the answer.
 */
export async function sendToSign(
  send: () => Promise<ConfirmationResponse>,
  { shared }: Pick<ConfirmationRequest, 'shared'> = {},
): Promise<ConfirmationResponse> {
  if (shared) {
    await omniSync.withhold(shared).catch(failure => {
      if (isUnanswered(failure)) throw new UnsentError()
      // Other faults of the shared values are no reason to keep a customer from paying.
    })
  }
  const isOffline = !navigator.onLine
  try {
    return await send()
  } catch (failure) {
    throw isOffline && isUnanswered(failure) ? new UnsentError() : failure
  }
}
