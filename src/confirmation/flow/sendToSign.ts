import { HttpError, httpStatus } from '@/core/api/httpError'
import { omniSync } from '@/core/omni/omniSync'
import { ports } from '@/core/ports'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import { DoubtfulRefusal, isReadableRefusal, SentElsewhereError, UnsentError } from './failure'
import { signingMark } from './signingMark'
import { isLocked, isVerdict } from './stepOf'

const isUnanswered = (failure: unknown) => failure instanceof HttpError && !failure.response

const isBareRefusal = (answer: ConfirmationResponse) =>
  !(answer.result || answer.confirm || answer.status || answer.userId || answer.needWaitOmni || isLocked(answer))

/**
 * Sends a request that may sign a document. The session or the client may end before the answer, and the next
 * session must not offer a document that the bank has. So the draft is withheld first, and given back with
 * the answer. Without the window for the code nothing is sent: the customer could not sign it.
 */
export async function sendToSign(
  send: () => Promise<ConfirmationResponse>,
  { draft, type, operationType }: ConfirmationRequest = {},
): Promise<ConfirmationResponse> {
  await ports.fetchSigningWindow().catch(() => Promise.reject(new UnsentError()))
  if (draft) {
    await omniSync.withhold(draft).catch(failure => {
      if (isUnanswered(failure)) throw new UnsentError()
      // If only the draft can't be withheld, the customer can still pay.
    })
  }
  if (type === 'doc') signingMark().set({ operationType })
  const isOffline = !navigator.onLine
  try {
    return await send()
  } catch (failure) {
    throw isOffline && isUnanswered(failure) ? new UnsentError() : failure
  }
}

/** Sends a step of the confirmation. A refusal of a step doesn't prove that the document is unsigned. */
export async function sendStep(send: () => Promise<ConfirmationResponse>, params: ConfirmationRequest = {}) {
  if (params.type !== 'doc') return sendToSign(send, params)
  if (params.draft && (await omniSync.isSentElsewhere(params.draft))) throw new SentElsewhereError()
  const answer = await sendToSign(send, params).catch(failure => {
    if (!(failure instanceof HttpError) || !isReadableRefusal(failure)) throw failure
    // Without a session the bank has done nothing, and the flow says so.
    throw failure.status === httpStatus.UNAUTHORIZED ? failure : new DoubtfulRefusal(failure.messages)
  })
  if (answer && isVerdict(answer) && isBareRefusal(answer)) throw new DoubtfulRefusal(answer.messages)
  return answer
}
