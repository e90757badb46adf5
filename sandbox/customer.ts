import type { KeyObject } from 'node:crypto'
import type { Credentials } from './auth/credentials'

/** One anonymous or signed-in session, found by its token. */
export interface Session {
  readonly token: string
  readonly keys: { readonly publicKey: KeyObject; readonly privateKey: KeyObject }
  /** Undefined before the sign-in and after the end of the customer's session. */
  customerId?: string | undefined
  /** The phone's app uses the session, not a browser. */
  isOfApp?: boolean
  /** The timer that ends the session of an idle customer. */
  idle?: ReturnType<typeof setTimeout>
  /** The login for which the next attempt needs no picture code. */
  captchaPassedFor?: string | undefined
  /** The picture whose code was entered correctly, for a registration or a recovery. */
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
  /** They are asked how they want to sign. Other customers get an SMS. */
  readonly choosesSign?: boolean
  /** A new PIN or biometric secret has to be confirmed by a code. */
  readonly signReqAtChangeAuthData?: boolean
  /** They have to choose a new login and password. */
  mustChangeAuthData?: boolean
  /** Chosen at the registration. With more than one, the customer is asked each time. */
  signTypes?: readonly SignType[]
  /** They have a login, but are not a client of the bank yet. */
  isNewcomer?: boolean
  lastSignIn?: Date
  /** The address that they have set. It may be empty. */
  email?: string
}

/** All demo customers have the same password. */
export type DemoCustomer = Omit<Customer, 'credentials' | 'lastSignIn'>

export const fullNameOf = ({ lastName, firstName, middleName }: Customer) =>
  `${lastName} ${firstName} ${middleName}`.trim()

/** "Ольга Петровна В.": what other customers see. */
export const shortNameOf = ({ firstName, middleName, lastName }: Customer) =>
  `${firstName} ${middleName} ${lastName[0]}.`

/** "code" asks for the signature, "login" and "password" for new ones, "redirect" leads to a 3-D Secure page. */
export type ConfirmationStep =
  'code' | 'accept' | 'login' | 'password' | 'chooseSign' | 'warning' | 'redirect' | 'sensitive' | 'commission'

export type SignType = 'sms' | 'keyVane' | 'scratchCard' | 'email'

/** What a customer has begun and not yet confirmed. */
export interface Confirmation {
  readonly token: string
  readonly session: Session
  readonly customer: Customer
  /** It was begun by a signed-in customer and ends with their session. */
  readonly needsSignIn: boolean
  /** The steps that are left, in their order. */
  readonly steps: readonly ConfirmationStep[]
  /** Added to every answer, such as the document's `model`. */
  readonly fields?: object
  /** Carries out what was confirmed and returns the last answer. */
  readonly complete: () => object
  /** The answer to the last step, for a repeated request. */
  readonly lastAnswer?: object
  /** As it was before the step that has just been passed, until the next one begins. */
  readonly before?: Confirmation | undefined
  /** What the step "warning" says. */
  readonly warnings?: readonly string[] | undefined
  readonly signType: SignType
  /** What an SMS code is called in the answers, if not "sms". */
  readonly codeType?: 'fps' | undefined
  /** After three wrong codes another one can be sent, as at a sign-in. Otherwise they lock a customer's login. */
  readonly locksCodeOnly?: boolean
  /** Six digits, from which the software token computes its key. */
  readonly codeNumber: string
  /** Whether the customer has confirmed the payment on the 3-D Secure page. Undefined before they have answered. */
  readonly isPagePassed?: boolean
  readonly attemptsRemaining: number
  readonly remainingGeneration: number
  readonly codeSentAt: number
}
