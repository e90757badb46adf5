import type { Bank } from '../bank'
import type { Customer, Session } from '../customer'
import { endAllSessions } from '../omni/crossChannel'
import type { Credentials } from './credentials'

/**
 * Somebody who knew the old password may have signed in or set a PIN. So all sessions end, except the one in which the
 * password was changed, and PINs and biometric secrets are removed.
 */
export function setPassword(bank: Bank, customer: Customer, credentials: Credentials, own?: Session) {
  customer.credentials = credentials
  bank.deviceSecrets.dropAllOf(customer)
  endAllSessions(bank, customer.id, own)
}
