import { isRecord } from '../utils/paths'
import { HttpError, type ServerResponse } from './httpError'

interface Exchange extends RequestInit {
  /** Milliseconds. */
  readonly timeout?: number
}

/**
 * The bank sends an absent field as null or leaves it out. The client's code only meets the second, and no null among
 * the records of a list.
 */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value))
    return (value.some(isRecord) ? value.filter(item => item !== null) : value).map(withoutNulls)
  if (!isRecord(value)) return value
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, field]) => (field === null ? [] : [[name, withoutNulls(field)]])),
  )
}

function decode(text: string): Pick<ServerResponse, 'body' | 'isJson'> {
  if (text === '') return { body: null, isJson: true }
  try {
    const body: unknown = JSON.parse(text)
    return { body: text.includes('null') ? withoutNulls(body) : body, isJson: true }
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
