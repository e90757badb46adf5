import { apiClient } from '@/core/api/apiClient'
import { bodyOfRefusal, HttpError, httpStatus } from '@/core/api/httpError'
import type { SentDraft } from '@/core/omni/omniActions'
import { omniSync } from '@/core/omni/omniSync'
import { ports } from '@/core/ports'
import { onReset, sameCustomer } from '@/core/store/reset'
import { isRecord } from '@/core/utils/paths'
import { withinTime } from '@/core/utils/timing/async'
import { formsBeingSigned } from '@/forms/state/visitForms'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'
import {
  DoubtfulRefusal,
  isBankSilent,
  isReadableRefusal,
  isUnanswered,
  SentElsewhereError,
  UnsentError,
} from './failure'
import { signingMark } from './signingMark'
import { isLocked, isVerdict } from './stepOf'

const isBareRefusal = (answer: ConfirmationResponse) =>
  !(answer.result || answer.confirm || answer.status || answer.userId || answer.needWaitOmni || isLocked(answer))

/** In milliseconds. */
const longestDownload = 30_000
const longestDoubt = 15_000
const promptAnswer = 10_000

const isBankReachable = () =>
  apiClient.get('v1/services/touchUserSession', { timeout: longestDoubt }).then(
    () => true,
    failure => !isUnanswered(failure),
  )

/** A lock is told by the same answer whatever its status is. */
export function answerOfLock(failure: unknown): ConfirmationResponse {
  const answer = failure instanceof HttpError && bodyOfRefusal(failure)
  if (isRecord(answer) && isLocked(answer)) return answer
  throw failure
}

/** The bank has not answered the last request that may sign. */
let isBankAwaited = false
onReset(() => {
  isBankAwaited = false
})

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
  const claimed = isSameCustomer() && !isQuestion && draft
  if (claimed) await claim(claimed)
  if (!isSameCustomer()) throw new UnsentError()
  if (claimed) omniSync.sealClaim()
  if (type === 'doc' && !isQuestion) signingMark().set({ operationType })
  if (form && !isQuestion) formsBeingSigned.add(form.draft)
  const isOffline = !navigator.onLine
  try {
    const answer = await send().catch(answerOfLock)
    isBankAwaited = false
    return answer
  } catch (failure) {
    if (!isQuestion) isBankAwaited = isBankSilent(failure)
    throw (isOffline || isQuestion) && isUnanswered(failure) ? new UnsentError() : failure
  } finally {
    if (form) formsBeingSigned.delete(form.draft)
  }
}

/**
 * A browser repeats by itself a request whose connection was reset. Returns a function that tells whether that may have
 * happened since: the line was gone, the answer was late, or the customer had to press the button again.
 */
function watchForRepetition() {
  const isSentAgain = isBankAwaited
  const start = performance.now()
  let wasOffline = !navigator.onLine
  const noteLoss = () => {
    wasOffline = true
  }
  addEventListener('offline', noteLoss)
  return () => {
    removeEventListener('offline', noteLoss)
    return isSentAgain || wasOffline || performance.now() - start > promptAnswer
  }
}

/**
 * Sends a step of the confirmation. If it may have reached the bank twice, a refusal doesn't prove that the document is
 * unsigned: it may answer the repetition of a step that has signed it.
 */
export async function sendStep(send: () => Promise<ConfirmationResponse>, params: ConfirmationRequest = {}) {
  if (params.type !== 'doc' || params.isQuestion) return sendToSign(send, params)
  let mayBeRepeated = () => false
  const sendWatched = () => {
    mayBeRepeated = watchForRepetition()
    return send()
  }
  const answer = await sendToSign(sendWatched, params).catch(failure => {
    const isRefusal = failure instanceof HttpError && isReadableRefusal(failure)
    // Without a session the bank has done nothing, and the flow says so.
    if (!mayBeRepeated() || !isRefusal || failure.status === httpStatus.UNAUTHORIZED) throw failure
    throw new DoubtfulRefusal(failure.messages)
  })
  if (mayBeRepeated() && answer && isVerdict(answer) && isBareRefusal(answer))
    throw new DoubtfulRefusal(answer.messages)
  return answer
}
