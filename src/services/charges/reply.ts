import { asFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'

export type Reply = Pick<ConfirmationResponse, 'result' | 'messages'>

/** A failed request becomes a refusal. Any reply without `result: false` is a success. */
export const replyTo = (request: Promise<Reply | undefined>): Promise<Reply> =>
  request.then(
    reply => reply ?? {},
    error => ({ result: false, messages: asFailure(error).messages }),
  )
