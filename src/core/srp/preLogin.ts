import { apiClient } from '../api/apiClient'
import { base64ToBytes } from '../crypto/base64'
import type { Challenge } from './srpClient'

export const loginTypes = { LOGIN_TYPE_PASSWORD: 0, LOGIN_TYPE_PIN: 1, LOGIN_TYPE_TOUCH: 2 } as const
export type LoginType = (typeof loginTypes)[keyof typeof loginTypes]

export interface PreLoginResult extends Challenge {
  readonly preLoginId: string
  /** Goes into the proofs in place of the login. */
  readonly userHash: string
  readonly clientSalt: Uint8Array
}

interface Answer {
  readonly salt: string
  readonly bBytes: string
  readonly preLoginId: string
  readonly login: string
  readonly clientSalt: string
}

/** How long a sign-in waits for one answer of the server, in milliseconds. */
export const longestAnswer = 30_000

let begun: { readonly login: string; readonly answer: Promise<Answer> } | undefined

const ask = (login: string, type: LoginType) =>
  apiClient.post<Answer>('v1/auth/preLogin', { data: { login, type }, timeout: longestAnswer })

/** Asks the bank ahead, for the sign-in by password that follows. Returns what drops an answer that nobody took. */
export function beginPreLogin(login: string): () => void {
  if (begun?.login !== login) {
    begun = { login, answer: ask(login, loginTypes.LOGIN_TYPE_PASSWORD) }
    begun.answer.catch(() => undefined)
  }
  return () => {
    begun = undefined
  }
}

function takeBegun(login: string, type: LoginType) {
  const known = begun
  begun = undefined
  return known?.login === login && type === loginTypes.LOGIN_TYPE_PASSWORD ? known.answer : undefined
}

const toText = (base64: string): string => new TextDecoder().decode(base64ToBytes(base64))

/** Starts one exchange. Its values may be used for one proof or one new password only. */
export async function preLogin(
  credentials: { readonly username: string } | { readonly deviceId: string },
  type: LoginType = loginTypes.LOGIN_TYPE_PASSWORD,
): Promise<PreLoginResult> {
  const login = 'username' in credentials ? credentials.username : credentials.deviceId
  const answer = await (takeBegun(login, type) ?? ask(login, type))
  return {
    salt: base64ToBytes(answer.salt),
    serverValue: base64ToBytes(answer.bBytes),
    preLoginId: toText(answer.preLoginId),
    userHash: toText(answer.login),
    clientSalt: base64ToBytes(answer.clientSalt),
  }
}
