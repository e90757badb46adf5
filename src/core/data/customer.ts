/** What the bank says of the signed-in customer. */
export interface Customer {
  readonly login?: string
  readonly firstName?: string
  readonly middleName?: string
  /** The full name. */
  readonly fio?: string
  readonly passport?: {
    readonly personalIdDocType?: string
    readonly passportSeries?: string
    readonly passportNumber?: string
    readonly passportDate?: string
    readonly passportPlace?: string
    readonly issueUnit?: string
  }
  readonly migrationCard?: { readonly migrationCardNumber?: string }
  readonly personalData?: { readonly inn?: string }
  readonly addInfo?: {
    /** Asked of those who have yet to become clients. */
    readonly isClient?: boolean
    /** True for a man. */
    readonly gender?: boolean
    readonly inn?: string
    readonly email?: string
    readonly mobilePhone?: string
    readonly smsPhone?: string
    readonly insuranceNumber?: string
    /** What is wrong with the customer's papers, in the bank's words. */
    readonly invalidIDNotification?: string
  }
  /** What the customer may do at all. */
  readonly actions?: Readonly<Record<string, boolean>>
  readonly userProfileInfo?: {
    /** Minutes. */
    readonly sessionExpirationTime?: number
    readonly sessionExpirationTimeBeforeTimer?: number
    readonly pinAuthOn?: boolean
    readonly touchIdAuthOn?: boolean
    readonly canChangeTwoPhaseAuth?: boolean
  }
  /** The product that the customer wants to see before all others. */
  readonly mainProduct?: { readonly productId: string; readonly entityType: string }
  /** The card of session keys. */
  readonly scratchCard?: { readonly cardNumber?: string; readonly activeUntil?: string; readonly keysLeft?: number }
  readonly keyVaneAvailable?: boolean
}

declare module './dataSlice' {
  interface DataRecords {
    readonly USER: Customer
    /** The services that the bank has switched on for the customer. */
    readonly USER_SERVICES: Readonly<Record<string, boolean>>
  }
}
