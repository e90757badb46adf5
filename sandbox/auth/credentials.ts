import { createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import * as v from 'valibot'
import { bytesToNumber, numberToBytes, power } from '@/core/crypto/numbers'
import { srpGroups } from '@/core/srp/srpGroups'
import { optionalText } from '../body'

const { modulus, size } = srpGroups.large
const digest = (...parts: readonly Uint8Array[]): Uint8Array =>
  parts.reduce((hash, part) => hash.update(part), createHash('sha1')).digest()
const multiplier = bytesToNumber(digest(numberToBytes(modulus, size), numberToBytes(2n, size)))

/** What the bank stores instead of a password. */
export interface Credentials {
  /** The name that the password was set under; the login may change. */
  readonly identity: string
  readonly salt: Uint8Array
  readonly verifier: bigint
}

/** Computes what is stored for a password, as a client does when it sets one. */
export function credentialsOf(password: string): Credentials {
  const identity = randomBytes(12).toString('hex')
  const salt = randomBytes(16)
  const secret = bytesToNumber(digest(salt, digest(Buffer.from(`${identity}:${password}`))))
  return { identity, salt, verifier: power(2n, secret, modulus) }
}

/** What a client sends for a new password, PIN or biometric secret. */
export const verifierText = v.pipe(v.string(), v.nonEmpty(), v.base64())
export const verifierOf = (text: string): bigint => bytesToNumber(Buffer.from(text, 'base64'))

/** The customer's credentials with another password, for which a client has sent the verifier. */
export const withPassword = ({ credentials }: { readonly credentials: Credentials }, text: string): Credentials => ({
  ...credentials,
  verifier: verifierOf(text),
})

const decoyKey = randomBytes(32)

/** Made-up credentials for an unknown login: always the same, so that it can't be told from a known one. */
export function decoyCredentials(login: string): Credentials {
  const part = (name: string) => createHmac('sha256', decoyKey).update(`${name}:${login}`).digest()
  return {
    identity: part('identity').toString('hex', 0, 12),
    salt: part('salt').subarray(0, 16),
    verifier: power(2n, bytesToNumber(part('secret')), modulus),
  }
}

/** The bank's side of one password exchange. */
interface Exchange {
  readonly login: string
  readonly credentials: Credentials
  readonly serverValue: Uint8Array
  readonly secret: bigint
  readonly begunAt: number
}

/** How long a sign-in may take between its two requests. */
const exchangeLife = 5 * 60_000

/** What a request carries to prove a password. */
export const proofRequest = v.object({
  preLoginId: optionalText,
  authData: v.optional(v.object({ passwordDataExt: optionalText, extPasswordDataExt: optionalText })),
})
export type ProofRequest = v.InferOutput<typeof proofRequest>

/** True for a proof that was made with the right password and with the bank's value of this exchange. */
function isProven({ credentials, serverValue, secret }: Exchange, value: Uint8Array, proof: Uint8Array): boolean {
  const clientValue = bytesToNumber(value)
  if (clientValue % modulus === 0n || value.length > size) return false
  const scramble = bytesToNumber(digest(numberToBytes(clientValue, size), serverValue))
  const shared = power((clientValue * power(credentials.verifier, scramble, modulus)) % modulus, secret, modulus)
  const expected = digest(numberToBytes(shared))
  return proof.length === expected.length && timingSafeEqual(proof, expected)
}

/** The password exchanges that have begun. Each can be finished once, within a few minutes. */
export class Exchanges {
  private readonly open = new Map<string, Exchange>()

  begin(login: string, credentials: Credentials) {
    const secret = bytesToNumber(randomBytes(32))
    const value = (multiplier * credentials.verifier + power(2n, secret, modulus)) % modulus
    const serverValue = numberToBytes(value, size)
    const id = randomBytes(12).toString('hex')
    const begunAt = Date.now()
    // The oldest come first.
    for (const [old, one] of this.open) {
      if (one.begunAt + exchangeLife > begunAt) break
      this.open.delete(old)
    }
    this.open.set(id, { login, credentials, serverValue, secret, begunAt })
    return { id, serverValue }
  }

  /** Returns the login of the exchange, and its credentials if the request proves their password. */
  finish({ preLoginId = '', authData }: ProofRequest): { readonly login: string; readonly proven?: Credentials } {
    const exchange = this.open.get(preLoginId)
    this.open.delete(preLoginId)
    if (!exchange) return { login: '' }
    const value = Buffer.from(authData?.extPasswordDataExt ?? '', 'base64')
    const proof = Buffer.from(authData?.passwordDataExt ?? '', 'base64')
    const { login, credentials } = exchange
    return isProven(exchange, value, proof) ? { login, proven: credentials } : { login }
  }
}
