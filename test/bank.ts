import { createSandbox, type Sandbox } from '@sandbox/createSandbox'
import { vi } from 'vitest'

/** Answers the client's requests by a new sandbox, without a network. */
export function serveSandbox(sandbox: Sandbox = createSandbox()): Sandbox {
  const origin = globalThis.location?.origin ?? 'http://localhost'
  vi.stubGlobal('fetch', async (input: RequestInfo | URL, init?: RequestInit) => {
    if (init?.signal?.aborted) throw init.signal.reason
    const answer = sandbox.app.request(new Request(input instanceof Request ? input : new URL(input, origin), init))
    return Promise.race([answer, aborted(init?.signal)])
  })
  return sandbox
}

const aborted = (signal: AbortSignal | null | undefined): Promise<never> =>
  new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))
