import { getDescendantProp } from '../utils/values'

export const httpStatus = {
  NOT_MODIFIED: 304,
  UNAUTHORIZED: 401,
  FORBIDDEN: 403,
  NOT_FOUND: 404,
  REQUEST_TIMEOUT: 408,
  UPGRADE_REQUIRED: 426,
} as const

/** What a server answered, whatever its status. */
export interface ServerResponse {
  readonly url: string
  readonly status: number
  readonly headers: Headers
  /** Decoded from JSON; undefined for any other answer. */
  readonly body: unknown
  readonly isJson: boolean
}

/** Whether the bank itself has answered, not a gateway or a proxy. */
export const isFromBank = ({ status, isJson }: ServerResponse): boolean =>
  status === httpStatus.UNAUTHORIZED || (isJson && status < 500 && status !== httpStatus.REQUEST_TIMEOUT)

const isText = (value: unknown): value is string => typeof value === 'string'

/** A failed call: no answer, an error status, or an answer that is no JSON. */
export class HttpError extends Error {
  override readonly name = 'HttpError'
  readonly response?: ServerResponse
  readonly status?: number
  /** Set when the answer took too long. */
  readonly type?: 'timeout'

  constructor(message: string, { response, type }: { response?: ServerResponse; type?: 'timeout' } = {}) {
    super(message)
    this.response = response
    this.status = response?.status
    this.type = type
  }

  /** The server's messages for the customer. */
  get messages(): readonly string[] | undefined {
    const messages = getDescendantProp('messages', this.response?.body)
    return Array.isArray(messages) && messages.every(isText) ? messages : undefined
  }
}

/** What a failed step says: an answer that refuses is its own body, and the bank may also refuse with an error's status. */
export const bodyOfRefusal = (failure: unknown): unknown =>
  failure instanceof HttpError ? failure.response?.body : failure
