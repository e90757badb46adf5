import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { verifierOf } from './credentials'

/** It also removes PINs and biometric secrets: somebody who knew the old password may have set them. */
export function setPassword(bank: Bank, customer: Customer, hash: string) {
  customer.credentials = { ...customer.credentials, verifier: verifierOf(hash) }
  bank.deviceSecrets.dropAllOf(customer)
}
