import { generateKeyPairSync, privateDecrypt, randomBytes } from 'node:crypto'
import type { ExchangeRate } from '@/i18n/money/conversion'
import { Captchas } from './auth/captchaPictures'
import { credentialsOf, Exchanges } from './auth/credentials'
import { DeviceSecrets } from './auth/deviceSecrets'
import { SignInGuard } from './auth/signInGuard'
import { configsOf, userServicesOf } from './configs'
import type { Confirmation, Customer, Session } from './customer'
import { Documents } from './documents/documents'
import type { SandboxOperation } from './history/operations'
import { type Manner, terse } from './manner'
import { CustomerStore } from './omni/customerStore'
import { firstRates } from './payments/rates'
import { type CustomerProducts, joinProducts } from './products/products'
import type { SandboxConfigs, Subject } from './subject'

/** What all subjects of a sandbox share. A subject keeps its own records with `perCustomer`. */
export interface Bank {
  readonly subjects: readonly Subject[]
  /** Change them to see the client under other settings. */
  readonly configs: SandboxConfigs
  readonly userServices: Record<string, boolean>
  /** Returns an id, made of digits, that no record of this sandbox has. */
  newId(): string
  readonly sessions: Map<string, Session>
  /** A session ends when the customer does nothing for this many minutes. Shorten it to see that happen. */
  sessionMinutes: number
  /** The demo customers, and everybody who has registered since. */
  readonly customers: Customer[]
  readonly exchanges: Exchanges
  readonly deviceSecrets: DeviceSecrets
  readonly signInGuard: SignInGuard
  readonly captchas: Captchas
  readonly confirmations: Map<string, Confirmation>
  readonly documents: Documents
  /** The values that a customer's devices share. */
  storeOf(customerId: string): CustomerStore
  /** By the customer's id, the newest first. Only the ledger writes here. */
  readonly operations: Map<string, readonly SandboxOperation[]>
  productsOf(customerId: string): CustomerProducts
  /** The current exchange rates. Change them to see what happens to a transfer that was filled in at the old ones. */
  rates: readonly ExchangeRate[]
  /** The moment from which the demo data is counted back. */
  readonly startedAt: Date
}

let keys: Session['keys'] | undefined

/** All demo customers have the same password. Its verifier takes long to compute, so they share that too. */
const demoCredentials = credentialsOf('Tarvik2026')

/** Stops the start on contradictory demo data, which would otherwise show later as missing records. */
function checkDemo(subjects: readonly Subject[], customers: readonly Customer[]) {
  const names = customers.flatMap(({ id, login }) => [id, login])
  const twice = names.find((name, index) => names.indexOf(name) !== index)
  if (twice) throw new Error(`Two demo customers are called "${twice}"`)
  const logins = subjects.flatMap(({ products, demo }) => Object.keys({ ...products, ...demo }))
  const unknown = logins.find(login => !customers.some(customer => customer.login === login))
  if (unknown) throw new Error(`No demo customer has the login "${unknown}"`)
}

export function createBank(subjects: readonly Subject[], now: Date, manner: Manner): Bank {
  const customers = subjects
    .flatMap(subject => subject.customers ?? [])
    .map(customer => ({ ...customer, credentials: demoCredentials }))
  checkDemo(subjects, customers)
  const stores = new Map<string, CustomerStore>()
  const products = new Map(
    customers.map(({ id, login }) => [id, joinProducts(subjects.map(one => one.products?.[login]?.(now) ?? {}))]),
  )
  let lastId = 1_000_000
  const bank: Bank = {
    subjects,
    configs: configsOf(subjects),
    userServices: userServicesOf(subjects),
    newId: () => String(++lastId),
    customers,
    sessions: new Map(),
    sessionMinutes: 15,
    exchanges: new Exchanges(),
    deviceSecrets: new DeviceSecrets(),
    signInGuard: new SignInGuard(),
    captchas: new Captchas(),
    confirmations: new Map(),
    documents: new Documents(),
    storeOf(customerId) {
      const store = stores.get(customerId) ?? new CustomerStore(manner === 'terse' ? terse : undefined)
      stores.set(customerId, store)
      return store
    },
    operations: new Map(),
    productsOf(customerId) {
      const own = products.get(customerId) ?? joinProducts([])
      products.set(customerId, own)
      return own
    },
    rates: firstRates,
    startedAt: now,
  }
  for (const { demo } of subjects) for (const customer of customers) demo?.[customer.login]?.(bank, customer)
  return bank
}

export function openSession(bank: Bank, customerId?: string): Session {
  keys ??= generateKeyPairSync('rsa', { modulusLength: 2048 })
  const session: Session = { token: randomBytes(24).toString('base64url'), keys, customerId }
  bank.sessions.set(session.token, session)
  if (!customerId) keepSession(bank, session)
  return session
}

/**
 * Signs the customer out and tells the session's clients. Its token stays valid for the public paths until it has been
 * idle once more: a session without a customer ends whole.
 */
export function endSession(bank: Bank, session: Session) {
  const { token, customerId } = session
  clearTimeout(session.idle)
  if (!customerId) {
    bank.sessions.delete(token)
    return
  }
  session.customerId = undefined
  keepSession(bank, session)
  bank.storeOf(customerId).announce('server:session:close', 'close', token)
}

/** Restarts the timer that ends an idle session. */
export function keepSession(bank: Bank, session: Session) {
  clearTimeout(session.idle)
  session.idle = setTimeout(() => endSession(bank, session), bank.sessionMinutes * 60_000)
  // The timer alone must not keep the process running.
  session.idle.unref()
}

export const publicKeyText = ({ keys }: Session) => keys.publicKey.export({ type: 'spki', format: 'pem' }).toString()

/** Reads the session's token from the address of a document, where it is encrypted. */
export function decryptToken(encrypted: string): string {
  try {
    return keys ? privateDecrypt(keys.privateKey, Buffer.from(encrypted, 'base64')).toString() : ''
  } catch {
    return ''
  }
}
