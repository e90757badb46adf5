import { asFailure } from '@/confirmation/flow/failure'
import type { ConfirmationFailure } from '@/confirmation/records'

export interface PlainReply extends Pick<ConfirmationFailure, 'messages'> {
  readonly result?: boolean
}

/** The outcome of a request that needs no signature. A refusal counts as a failure. `words` is the bank's message. */
export async function outcomeOf(request: Promise<PlainReply | undefined>) {
  const reply = await request.catch((error: unknown) => ({ ...asFailure(error), result: false }))
  return { isDone: reply?.result !== false, words: reply?.messages?.length ? reply.messages : undefined }
}
