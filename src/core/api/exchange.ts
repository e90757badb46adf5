import { HttpError, type ServerResponse } from './httpError'
import { parseAnswer } from './parseAnswer'

interface Exchange extends RequestInit {
  /** Milliseconds. */
  readonly timeout?: number
}

function decode(text: string): Pick<ServerResponse, 'body' | 'isJson'> {
  if (text === '') return { body: null, isJson: true }
  try {
    return { body: parseAnswer(text), isJson: true }
  } catch {
    return { body: undefined, isJson: false }
  }
}

/** Sends one request. It fails only when no answer comes. */
export async function exchange(url: string, { timeout, signal, ...request }: Exchange): Promise<ServerResponse> {
  const abort = new AbortController()
  const timer = timeout ? setTimeout(() => abort.abort(), timeout) : undefined
  signal?.addEventListener('abort', () => abort.abort())
  try {
    // The browser's own cache would answer one customer with what another has asked for.
    const answer = await fetch(url, { ...request, cache: 'no-store', signal: abort.signal })
    return { url, status: answer.status, headers: answer.headers, ...decode(await answer.text()) }
  } catch (error) {
    if (abort.signal.aborted) {
      throw new HttpError(`Запрос к серверу выполняется больше ${timeout}ms`, { type: 'timeout' })
    }
    throw new HttpError(error instanceof Error ? error.message : 'No connection')
  } finally {
    clearTimeout(timer)
  }
}
