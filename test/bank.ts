import { createStand, type Stand } from '@stand/createStand'
import { vi } from 'vitest'

/** Answers the client's requests by a new stand, without a network. */
export function serveStand(stand: Stand = createStand()): Stand {
  const origin = globalThis.location?.origin ?? 'http://localhost'
  vi.stubGlobal('fetch', async (input: RequestInfo | URL, init?: RequestInit) => {
    const answer = stand.app.request(new Request(input instanceof Request ? input : new URL(input, origin), init))
    return Promise.race([answer, aborted(init?.signal)])
  })
  return stand
}

const aborted = (signal: AbortSignal | null | undefined): Promise<never> =>
  new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))
