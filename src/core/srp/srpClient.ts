import { sha1 } from '@noble/hashes/legacy.js'
import { concatBytes } from '@noble/hashes/utils.js'
import { bytesToNumber, numberToBytes, power } from '../crypto/numbers'
import type { srpGroups } from './srpGroups'
import { toUtf8 } from './textBytes'

type SrpGroup = (typeof srpGroups)[keyof typeof srpGroups]

/** The server's values for one exchange. */
export interface Challenge {
  readonly salt: Uint8Array
  readonly serverValue: Uint8Array
}

const generator = 2n

function randomSecret(): bigint {
  const bytes = crypto.getRandomValues(new Uint8Array(32))
  return bytesToNumber(bytes) | (1n << 255n)
}

/** Adds leading zeros. A longer value stays as it is. */
const pad = (value: Uint8Array, size: number): Uint8Array =>
  concatBytes(new Uint8Array(Math.max(0, size - value.length)), value)

const digest = (...parts: readonly Uint8Array[]): Uint8Array => sha1(concatBytes(...parts))

/** One side of an SRP-6 exchange: proves that the customer knows a secret which never leaves the device. */
export class SrpClient {
  private readonly clientValue: Uint8Array

  constructor(
    private readonly group: SrpGroup,
    private readonly challenge: Challenge,
    private readonly secret = randomSecret(),
  ) {
    this.clientValue = numberToBytes(power(generator, secret, group.modulus))
  }

  /** This side's public value. */
  getAbytes(): Uint8Array {
    return this.clientValue
  }

  /** The proof of a password. */
  makeAuthorizationData(userHash: string, password: string): Uint8Array {
    const { modulus, size } = this.group
    const { identity, scramble } = this.checkedFactors(userHash, password)
    const multiplier = bytesToNumber(digest(numberToBytes(modulus, size), numberToBytes(generator, size)))
    const verifier = power(generator, identity, modulus)
    const base = (bytesToNumber(this.challenge.serverValue) + multiplier * (modulus - verifier)) % modulus
    return digest(numberToBytes(power(base, this.secret + identity * scramble, modulus)))
  }

  /** The value that the server stores for a new password. */
  makeAuthorizationDataX(userHash: string, password: string): Uint8Array {
    const { identity } = this.checkedFactors(userHash, password)
    return numberToBytes(power(generator, identity, this.group.modulus))
  }

  private checkedFactors(userHash: string, password: string) {
    const { salt, serverValue } = this.challenge
    const { modulus, size } = this.group
    const identity = bytesToNumber(digest(salt, digest(toUtf8(`${userHash}:${password}`))))
    const scramble = bytesToNumber(digest(pad(this.clientValue, size), pad(serverValue, size)))
    if (bytesToNumber(serverValue) % modulus === 0n || scramble === 0n) throw new Error('Bad SRP server data')
    return { identity, scramble }
  }
}
