import type { Customer } from '../customer'
import { type Credentials, decoyCredentials, verifierOf } from './credentials'

export type SecretKind = 'pin' | 'touchId'

const failuresToBlock = 3

interface DeviceSecret {
  readonly customer: Customer
  readonly credentials: Credentials
  /** Wrong PINs or reported failures of the sensor, in a row. */
  failures: number
}

export const isBlocked = ({ failures }: DeviceSecret) => failures >= failuresToBlock

const keyOf = (kind: SecretKind, deviceId: string) => `${kind}:${deviceId}`

/** What the bank stores for the PIN and the biometric secret of each phone. A phone belongs to one customer. */
export class DeviceSecrets {
  private readonly secrets = new Map<string, DeviceSecret>()

  find = (kind: SecretKind, deviceId: string) => this.secrets.get(keyOf(kind, deviceId))

  /** Identity and salt are the same before and after the set-up: the client computes its verifier from them. */
  credentialsOf = (kind: SecretKind, deviceId: string): Credentials =>
    this.find(kind, deviceId)?.credentials ?? decoyCredentials(keyOf(kind, deviceId))

  set(kind: SecretKind, deviceId: string, customer: Customer, hash: string) {
    const other = kind === 'pin' ? 'touchId' : 'pin'
    if (this.find(other, deviceId)?.customer !== customer) this.remove(other, deviceId)
    const credentials = { ...this.credentialsOf(kind, deviceId), verifier: verifierOf(hash) }
    this.secrets.set(keyOf(kind, deviceId), { customer, credentials, failures: 0 })
  }

  remove(kind: SecretKind, deviceId: string) {
    this.secrets.delete(keyOf(kind, deviceId))
  }

  /** After a successful sign-in neither the PIN nor the sensor is blocked. */
  forgive(deviceId: string) {
    for (const secret of [this.find('pin', deviceId), this.find('touchId', deviceId)]) if (secret) secret.failures = 0
  }

  dropAllOf(customer: Customer) {
    for (const [key, secret] of this.secrets) if (secret.customer === customer) this.secrets.delete(key)
  }
}
