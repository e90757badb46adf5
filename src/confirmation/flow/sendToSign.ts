import { apiClient } from '@/core/api/apiClient'
import { HttpError, httpStatus } from '@/core/api/httpError'
import type { SentDraft } from '@/core/omni/omniActions'
import { omniSync } from '@/core/omni/omniSync'
import { ports } from '@/core/ports'
import { sameCustomer } from '@/core/store/reset'
import { withinTime } from '@/core/utils/timing/async'
import { formsBeingSigned } from '@/forms/state/visitForms'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import { DoubtfulRefusal, isReadableRefusal, isUnanswered, SentElsewhereError, UnsentError } from './failure'
import { signingMark } from './signingMark'
import { isLocked, isVerdict } from './stepOf'

const isBareRefusal = (answer: ConfirmationResponse) =>
  !(answer.result || answer.confirm || answer.status || answer.userId || answer.needWaitOmni || isLocked(answer))

/** In milliseconds. */
const longestDownload = 30_000
const longestDoubt = 15_000

const isBankReachable = () =>
  apiClient.get('v1/services/touchUserSession', { timeout: longestDoubt }).then(
    () => true,
    failure => !isUnanswered(failure),
  )

/** Whatever only protects the draft may take a few seconds, and doesn't forbid the payment by itself. */
async function claim(draft: SentDraft) {
  const isOurs = await omniSync.claim(draft, isBankReachable)
  if (isOurs === false) throw new SentElsewhereError()
  if (isOurs === undefined && !(await isBankReachable())) throw new UnsentError()
}

/**
 * Sends a request that may sign a document. The session or the client may end before the answer, and neither the next
 * session nor another device may offer a document that the bank has. So the draft is claimed first, and given back with
 * the answer. Without the window for the code nothing is sent: the customer could not sign it.
 */
export async function sendToSign(
  send: () => Promise<ConfirmationResponse>,
  { form, draft, type, operationType, isQuestion }: ConfirmationRequest = {},
): Promise<ConfirmationResponse> {
  const isSameCustomer = sameCustomer()
  await withinTime(ports.fetchSigningWindow(), longestDownload).catch(() => Promise.reject(new UnsentError()))
  if (draft && !isQuestion) await claim(draft)
  if (!isSameCustomer()) throw new UnsentError()
  if (type === 'doc' && !isQuestion) signingMark().set({ operationType })
  if (form && !isQuestion) formsBeingSigned.add(form.draft)
  const isOffline = !navigator.onLine
  try {
    return await send()
  } catch (failure) {
    throw (isOffline || isQuestion) && isUnanswered(failure) ? new UnsentError() : failure
  } finally {
    if (form) formsBeingSigned.delete(form.draft)
  }
}

/** Sends a step of the confirmation. A refusal of a step doesn't prove that the document is unsigned. */
export async function sendStep(send: () => Promise<ConfirmationResponse>, params: ConfirmationRequest = {}) {
  if (params.type !== 'doc' || params.isQuestion) return sendToSign(send, params)
  const answer = await sendToSign(send, params).catch(failure => {
    if (!(failure instanceof HttpError) || !isReadableRefusal(failure)) throw failure
    // Without a session the bank has done nothing, and the flow says so.
    throw failure.status === httpStatus.UNAUTHORIZED ? failure : new DoubtfulRefusal(failure.messages)
  })
  if (answer && isVerdict(answer) && isBareRefusal(answer)) throw new DoubtfulRefusal(answer.messages)
  return answer
}
