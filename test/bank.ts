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

/** Changes the bank's answers to one path, and their status, before the client gets them. */
export function changeAnswers(path: string, change: (answer: Record<string, object>) => object, status = 200) {
  const online = fetch
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    const answer = await online(address, init)
    if (!address.endsWith(path) || answer.status !== 200) return answer
    return new Response(JSON.stringify(change(await answer.json())), { status })
  })
}

const aborted = (signal: AbortSignal | null | undefined): Promise<never> =>
  new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))
