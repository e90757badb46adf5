import type { KeyObject } from 'node:crypto'
import type { Credentials } from './auth/credentials'

/** One anonymous or signed-in session, found by its token. */
export interface Session {
  readonly token: string
  readonly keys: { readonly publicKey: KeyObject; readonly privateKey: KeyObject }
  /** Nobody, once the customer’s session has ended. */
  customerId?: string | undefined
  /** Ends the session of a customer who does nothing for long. */
  idle?: ReturnType<typeof setTimeout>
  /** The login for which the next attempt needs no picture code. */
  captchaPassedFor?: string | undefined
  /** The picture whose code was read right, for a registration or a recovery. */
  passedCaptchaId?: string | undefined
}

export interface Customer {
  readonly id: string
  login: string
  readonly firstName: string
  readonly lastName: string
  readonly middleName: string
  credentials: Credentials
  /** What the bank asks for after the password. */
  signInSteps: readonly ConfirmationStep[]
  /** He is asked how he wants to sign, where others get an SMS. */
  readonly choosesSign?: boolean
  /** A new PIN or biometric secret takes a code. */
  readonly signReqAtChangeAuthData?: boolean
  /** The bank wants his login and password replaced. */
  mustChangeAuthData?: boolean
  /** What he has chosen at his registration; with more than one he is asked each time. */
  signTypes?: readonly SignType[]
  /** He has a login, and is no client yet. */
  isNewcomer?: boolean
  lastSignIn?: Date
}

/** All demo customers have the same password. */
export type DemoCustomer = Omit<Customer, 'credentials' | 'lastSignIn'>

export const fullNameOf = ({ lastName, firstName, middleName }: Customer) =>
  `${lastName} ${firstName} ${middleName}`.trim()

/** "Ольга Петровна В.": what other customers see. */
export const shortNameOf = ({ firstName, middleName, lastName }: Customer) =>
  `${firstName} ${middleName} ${lastName[0]}.`

/** "code" asks for the signature, "login" and "password" for a new one of them, "redirect" leads to a 3-D Secure page. */
export type ConfirmationStep =
  'code' | 'accept' | 'login' | 'password' | 'chooseSign' | 'warning' | 'redirect' | 'sensitive' | 'commission'

export type SignType = 'sms' | 'keyVane' | 'scratchCard' | 'email'

/** What a customer has begun and not yet confirmed. */
export interface Confirmation {
  readonly token: string
  readonly session: Session
  readonly customer: Customer
  /** It was begun by a signed-in customer, and ends with his session. */
  readonly needsSignIn: boolean
  /** Those still to do, one after another. */
  readonly steps: readonly ConfirmationStep[]
  /** Fields of every answer, such as the document's `model`. */
  readonly fields?: object
  /** Does what was asked for, and gives the last answer. */
  readonly complete: () => object
  /** What the step that finished it was answered. */
  readonly lastAnswer?: object
  /** What the step "warning" says. */
  readonly warnings?: readonly string[] | undefined
  readonly signType: SignType
  /** What an SMS code is called in the answers, if not "sms". */
  readonly codeType?: 'fps' | undefined
  /** Six digits, of which the software token makes its key. */
  readonly codeNumber: string
  /** How the customer has answered the 3-D Secure page. */
  readonly isPagePassed?: boolean
  readonly attemptsRemaining: number
  readonly remainingGeneration: number
  readonly codeSentAt: number
}
