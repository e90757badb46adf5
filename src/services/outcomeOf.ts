import { asFailure } from '@/confirmation/flow/failure'
import type { ConfirmationFailure } from '@/confirmation/records'

export interface PlainReply extends Pick<ConfirmationFailure, 'messages'> {
  readonly result?: boolean
}

/** What became of a request that needs no signature. A refusal counts as a failure, and may have the bank's words. */
export async function outcomeOf(request: Promise<PlainReply | undefined>) {
  const reply = await request.catch((error: unknown) => ({ ...asFailure(error), result: false }))
  return { isDone: reply?.result !== false, words: reply?.messages?.length ? reply.messages : undefined }
}
