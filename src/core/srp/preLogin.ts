import { apiClient } from '../api/apiClient'
import { base64ToBytes } from '../crypto/base64'
import type { Challenge } from './srpClient'

export const loginTypes = { LOGIN_TYPE_PASSWORD: 0, LOGIN_TYPE_PIN: 1, LOGIN_TYPE_TOUCH: 2 } as const
export type LoginType = (typeof loginTypes)[keyof typeof loginTypes]

export interface PreLoginResult extends Challenge {
  readonly preLoginId: string
  /** The name that the proofs are made for. */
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

/** No sign-in may wait longer for one answer of the server. */
export const longestAnswer = 30_000

const toText = (base64: string): string => new TextDecoder().decode(base64ToBytes(base64))

/** Opens one exchange. Its values serve one proof or one new password, never two. */
export async function preLogin(
  credentials: { readonly username: string } | { readonly deviceId: string },
  type: LoginType = loginTypes.LOGIN_TYPE_PASSWORD,
): Promise<PreLoginResult> {
  const login = 'username' in credentials ? credentials.username : credentials.deviceId
  const answer = await apiClient.post<Answer>('v1/auth/preLogin', { data: { login, type }, timeout: longestAnswer })
  return {
    salt: base64ToBytes(answer.salt),
    serverValue: base64ToBytes(answer.bBytes),
    preLoginId: toText(answer.preLoginId),
    userHash: toText(answer.login),
    clientSalt: base64ToBytes(answer.clientSalt),
  }
}
