import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { documentSteps } from '@/core/serverValues'

export type ResultKind = 'success' | 'process' | 'reject'

const kinds: Readonly<Record<string, ResultKind>> = {
  [documentSteps.PROCESSED]: 'success',
  [documentSteps.ACCEPTED]: 'success',
  [documentSteps.INPROGRESS]: 'process',
  [documentSteps.DECLINED]: 'reject',
}

/** What the picture says. A document without a status is on its way only where one is still to come. */
export function resultKind(params: ConfirmationRequest, response: ConfirmationResponse): ResultKind {
  const isAwaited = params.waitForFinalStatusUpdate === true
  const status = params.status ?? (isAwaited ? undefined : response.status)
  return kinds[status ?? ''] ?? (isAwaited && !status ? 'process' : 'success')
}
