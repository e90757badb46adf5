import { localStore } from '../storage/localStore'
import { sessionStore } from '../storage/sessionStore'
import { httpStatus, type ServerResponse } from './httpError'

interface CachedAnswer {
  readonly body: unknown
  readonly lastModified?: number
}

/** The last answer to one GET, kept under the server's tag for it. */
interface AnswerCache {
  /** Empty when nothing usable is kept. */
  readonly tag: string
  /** The answer for a server's response: the kept one if the server says that nothing has changed. */
  accept(response: ServerResponse): CachedAnswer
}

/** The server's own time of an answer, in milliseconds. */
export function lastModifiedOf({ headers }: ServerResponse): number | undefined {
  const time = Date.parse(headers.get('last-modified') ?? '')
  return Number.isNaN(time) ? undefined : time
}

function keyOf(path: string, data: object | undefined): string {
  try {
    return data ? `${path}?${JSON.stringify(data)}` : path
  } catch {
    throw new Error('api: incorrect url params')
  }
}

export function answerCache(path: string, data: object | undefined, sessionOnly = true): AnswerCache {
  const store = sessionOnly ? sessionStore : localStore
  const userId = store.get('userId')
  const key = (userId ? `userId:${userId}:` : '') + keyOf(path, data)
  const tag = store.get(`cacheId:${key}`)
  // Read before the request goes out: a sign-out may clear the storage before the answer arrives.
  const body = tag ? store.get(`cacheData:${key}`) : undefined
  const time = store.get(`cacheTime:${key}`)

  return {
    tag: typeof tag === 'string' && body !== undefined ? tag : '',
    accept(response) {
      const lastModified = lastModifiedOf(response)
      // The answer may arrive after its customer has signed out.
      const isKept = store.get('userId') === userId
      if (lastModified !== undefined && isKept) store.set(`cacheTime:${key}`, lastModified)
      if (response.status === httpStatus.NOT_MODIFIED) {
        return { body, lastModified: lastModified ?? (typeof time === 'number' ? time : undefined) }
      }
      if (!isKept) return { body: response.body, lastModified }
      const newTag = response.headers.get('etag')
      if (store.set(`cacheData:${key}`, response.body) && newTag) store.set(`cacheId:${key}`, newTag)
      else store.remove(`cacheId:${key}`)
      return { body: response.body, lastModified }
    },
  }
}
