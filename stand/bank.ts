import { generateKeyPairSync, privateDecrypt, randomBytes } from 'node:crypto'
import type { ExchangeRate } from '@/i18n/money/conversion'
import type { Confirmation, Customer, Session } from './customer'
import { Documents } from './documents/documents'
import { makeOperations, type StandOperation } from './history/operations'
import { CustomerStore } from './omni/customerStore'
import { firstRates } from './payments/rates'
import { type CustomerProducts, makeProducts, noProducts } from './products/products'
import { Captchas } from './signIn/captchaPictures'
import { credentialsOf, Exchanges } from './signIn/credentials'
import { SignInGuard } from './signIn/signInGuard'

/** All that the stand knows. Every subject keeps its own records in it. */
export interface Bank {
  readonly sessions: Map<string, Session>
  /** How many minutes a customer may do nothing before his session ends. Shorten it to see that happen. */
  sessionMinutes: number
  readonly customers: readonly Customer[]
  readonly exchanges: Exchanges
  readonly signInGuard: SignInGuard
  readonly captchas: Captchas
  readonly confirmations: Map<string, Confirmation>
  readonly documents: Documents
  /** The values that a customer's devices share. */
  storeOf(customerId: string): CustomerStore
  /** By the customer's id, the newest first. */
  readonly operations: Map<string, readonly StandOperation[]>
  productsOf(customerId: string): CustomerProducts
  /** At which the bank exchanges currencies now. Other ones meet transfers that were made out with the old. */
  rates: readonly ExchangeRate[]
  /** The moment from which the demo data is counted back. */
  readonly startedAt: Date
}

let keys: Session['keys'] | undefined

const demoPassword = 'Tarvik2026'

export function createBank(now = new Date()): Bank {
  const stores = new Map<string, CustomerStore>()
  const products = new Map([['1001', makeProducts(now)]])
  return {
    sessions: new Map(),
    sessionMinutes: 15,
    exchanges: new Exchanges(),
    signInGuard: new SignInGuard(),
    captchas: new Captchas(),
    confirmations: new Map(),
    documents: new Documents(),
    storeOf(customerId) {
      const store = stores.get(customerId) ?? new CustomerStore()
      stores.set(customerId, store)
      return store
    },
    operations: new Map([['1001', makeOperations(now, 700)]]),
    productsOf(customerId) {
      const own = products.get(customerId) ?? noProducts()
      products.set(customerId, own)
      return own
    },
    rates: firstRates,
    startedAt: now,
    customers: [
      {
        id: '1001',
        login: 'anna',
        firstName: 'Анна',
        middleName: 'Сергеевна',
        lastName: 'Смирнова',
        credentials: credentialsOf(demoPassword),
        signInSteps: [],
      },
      {
        id: '1002',
        login: 'pavel',
        firstName: 'Павел',
        middleName: 'Ильич',
        lastName: 'Орлов',
        credentials: credentialsOf(demoPassword),
        signInSteps: ['code'],
      },
    ],
  }
}

export function openSession(bank: Bank, customerId?: string): Session {
  keys ??= generateKeyPairSync('rsa', { modulusLength: 2048 })
  const session: Session = { token: randomBytes(24).toString('base64url'), keys, customerId }
  bank.sessions.set(session.token, session)
  return session
}

/** The bank ends a session and tells its clients so. Their token stays good for what anybody may ask. */
export function endSession(bank: Bank, session: Session) {
  const { token, customerId } = session
  clearTimeout(session.idle)
  if (!customerId) return
  session.customerId = undefined
  bank.storeOf(customerId).announce('server:session:close', 'close', token)
}

/** Counts the time in which the customer does nothing from now on. */
export function keepSession(bank: Bank, session: Session) {
  clearTimeout(session.idle)
  session.idle = setTimeout(() => endSession(bank, session), bank.sessionMinutes * 60_000)
  // A program that has closed its bank must be able to end.
  session.idle.unref()
}

export const publicKeyText = ({ keys }: Session) => keys.publicKey.export({ type: 'spki', format: 'pem' }).toString()

/** Reads the session's token from the address of a document, where it stands encrypted. */
export function decryptToken(encrypted: string): string {
  try {
    return keys ? privateDecrypt(keys.privateKey, Buffer.from(encrypted, 'base64')).toString() : ''
  } catch {
    return ''
  }
}
