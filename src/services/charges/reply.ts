import { asFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'

export type Reply = Pick<ConfirmationResponse, 'result' | 'messages'>

/** A failed request reads as a refusal. Anything but `result` false means that the bank has done it. */
export const replyTo = (request: Promise<Reply | undefined>): Promise<Reply> =>
  request.then(
    reply => reply ?? {},
    error => ({ result: false, messages: asFailure(error).messages }),
  )
