import { documentSteps } from '@/core/serverValues'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'

/** What the dialog shows for an answer: a step of the server by its name, or the result. */
export function stepOf(params?: ConfirmationRequest, response?: ConfirmationResponse): string | undefined {
  const isDone = Boolean(response?.docId) || response?.result === true
  // The answer after a 3-D Secure page may name a step although the document is signed.
  if (response?.confirm && !(params?.intervale && isDone)) return response.confirm.confirmType
  return isDone ? 'success' : undefined
}

export const isLocked = ({ userLocked, keyVaneInfo, scratchCardInfo }: ConfirmationResponse): boolean =>
  Boolean(userLocked || keyVaneInfo?.keyVaneLock || scratchCardInfo?.scratchCardLock)

/**
 * Whether an answer accepts, refuses or names a next step. An empty one, or one of some other server, does none of it.
 */
export function isVerdict(answer: ConfirmationResponse): boolean {
  const { result, confirm, userId, needWaitOmni, status, messages } = answer
  return result !== undefined || Boolean(confirm || userId || needWaitOmni || status || messages) || isLocked(answer)
}

const { ACCEPTED, INPROGRESS, PROCESSED, DECLINED } = documentSteps
const notDeclinedSteps: readonly (string | undefined)[] = [ACCEPTED, INPROGRESS, PROCESSED]

/** Whether the answer neither continues the confirmation nor says clearly that the document has failed. */
export function leavesOpen(params: ConfirmationRequest, answer: ConfirmationResponse): boolean {
  if (answer.result || answer.confirm || answer.userId || isLocked(answer)) return false
  const status = params.status ?? answer.status
  if (status === DECLINED) return false
  if (answer.needWaitOmni || notDeclinedSteps.includes(status)) return true
  return answer.result !== false && !answer.messages?.length
}
