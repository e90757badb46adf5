import { omniChannel } from '@/core/omni/omniChannel'
import { operationKeys } from '@/core/serverValues'

/** "unknown": the time has run out, or nobody waits any more. */
export type DocumentOutcome = 'ready' | 'failed' | 'unknown'

const { BANK_SERVICE_SUCCESS, BANK_SERVICE_FAILURE } = operationKeys

/** Waits for the bank's word on the document that it draws up for a request, for so many milliseconds at most. */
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
    // A word that has come already is told at once.
    const listen = (key: string, outcome: DocumentOutcome) =>
      isOver || omniChannel.subscribe(key, id => String(id) === String(docId) && end(outcome))

    signal?.addEventListener('abort', giveUp)
    listen(BANK_SERVICE_SUCCESS, 'ready')
    listen(BANK_SERVICE_FAILURE, 'failed')
    if (signal?.aborted) giveUp()
  })
