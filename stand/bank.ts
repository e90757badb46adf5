import { generateKeyPairSync, type KeyObject, randomBytes } from 'node:crypto'

/** One anonymous or signed-in session, found by its token. */
export interface Session {
  readonly token: string
  readonly keys: { readonly publicKey: KeyObject; readonly privateKey: KeyObject }
  customerId?: string
}

export interface Customer {
  readonly id: string
  readonly login: string
  readonly firstName: string
  readonly lastName: string
  readonly middleName: string
}

/** All that the stand knows. Every subject keeps its own records in it. */
export interface Bank {
  readonly sessions: Map<string, Session>
  readonly customers: readonly Customer[]
  /** The moment from which the demo data is counted back. */
  readonly startedAt: Date
}

let keys: Session['keys'] | undefined

export function createBank(now = new Date()): Bank {
  return {
    sessions: new Map(),
    startedAt: now,
    customers: [
      { id: '1001', login: 'anna', firstName: 'Анна', middleName: 'Сергеевна', lastName: 'Смирнова' },
      { id: '1002', login: 'pavel', firstName: 'Павел', middleName: 'Ильич', lastName: 'Орлов' },
    ],
  }
}

export function openSession(bank: Bank, customerId?: string): Session {
  keys ??= generateKeyPairSync('rsa', { modulusLength: 2048 })
  const session: Session = { token: randomBytes(24).toString('base64url'), keys, customerId }
  bank.sessions.set(session.token, session)
  return session
}

export const publicKeyText = ({ keys }: Session) => keys.publicKey.export({ type: 'spki', format: 'pem' }).toString()
