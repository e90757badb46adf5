import { omniChannel } from '@/core/omni/omniChannel'
import { operationKeys } from '@/core/serverValues'

/** "unknown": the time is over, or the page has been left. */
export type DocumentOutcome = 'ready' | 'failed' | 'unknown'

const { BANK_SERVICE_SUCCESS, BANK_SERVICE_FAILURE } = operationKeys

/**
 * Waits until the bank reports that the document of a request is ready or has failed, for at most `timeout`
 * milliseconds.
 */
export const waitForDocument = (docId: string | undefined, timeout: number, signal?: AbortSignal) =>
  new Promise<DocumentOutcome>(resolve => {
    const giveUp = () => end('unknown')
    const timer = setTimeout(giveUp, timeout)
    let isOver = false
    function end(outcome: DocumentOutcome) {
      isOver = true
      clearTimeout(timer)
      signal?.removeEventListener('abort', giveUp)
      omniChannel.unsubscribe(BANK_SERVICE_SUCCESS)
      omniChannel.unsubscribe(BANK_SERVICE_FAILURE)
      resolve(outcome)
    }
    // A message that has already arrived is delivered at once, so the outcome may be known before the second
    // subscription.
    const listen = (key: string, outcome: DocumentOutcome) =>
      isOver || omniChannel.subscribe(key, id => String(id) === String(docId) && end(outcome))

    signal?.addEventListener('abort', giveUp)
    listen(BANK_SERVICE_SUCCESS, 'ready')
    listen(BANK_SERVICE_FAILURE, 'failed')
    if (signal?.aborted) giveUp()
  })
