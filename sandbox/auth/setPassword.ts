import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { verifierOf } from './credentials'

/** Whoever knew the old password may have set a PIN with it. */
export function setPassword(bank: Bank, customer: Customer, hash: string) {
  customer.credentials = { ...customer.credentials, verifier: verifierOf(hash) }
  bank.deviceSecrets.dropAllOf(customer)
}
