import { HttpError, httpStatus } from '@/core/api/httpError'
import { omniSync } from '@/core/omni/omniSync'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import { DoubtfulRefusal, isReadableRefusal, UnsentError } from './failure'
import { signingMark } from './signingMark'
import { isLocked, isVerdict } from './stepOf'

const isUnanswered = (failure: unknown) => failure instanceof HttpError && !failure.response

const isBareRefusal = (answer: ConfirmationResponse) =>
  !(answer.result || answer.confirm || answer.status || answer.userId || answer.needWaitOmni || isLocked(answer))

/**
 * Sends what may sign a document. The session or the client may end before the answer, and the next session must not
 * offer a document that the bank has: what it is made from is taken away first, and given back with the answer.
 */
export async function sendToSign(
  send: () => Promise<ConfirmationResponse>,
  { shared, type, operationType }: ConfirmationRequest = {},
): Promise<ConfirmationResponse> {
  if (shared) {
    await omniSync.withhold(shared).catch(failure => {
      if (isUnanswered(failure)) throw new UnsentError()
      // Other faults of the shared values are no reason to keep a customer from paying.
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

/** The same for a step of the confirmation, whose refusal is no proof that the document is unsigned. */
export async function sendStep(send: () => Promise<ConfirmationResponse>, params: ConfirmationRequest = {}) {
  if (params.type !== 'doc') return sendToSign(send, params)
  const answer = await sendToSign(send, params).catch(failure => {
    if (!(failure instanceof HttpError) || !isReadableRefusal(failure)) throw failure
    // Without a session the bank has done nothing, and the flow says so.
    throw failure.status === httpStatus.UNAUTHORIZED ? failure : new DoubtfulRefusal(failure.messages)
  })
  if (answer && isVerdict(answer) && isBareRefusal(answer)) throw new DoubtfulRefusal(answer.messages)
  return answer
}
