export interface PasswordPolicy {
  /** False if a new password is set without the current one. */
  readonly oldPasswordRequired?: boolean
  readonly minPassLength?: number
  readonly maxPassLength?: number
  readonly passGroupCount?: number
  readonly specPassChars?: string
}

/** The bank's record of the signed-in customer. */
export interface Customer {
  readonly login?: string
  readonly lastName?: string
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
    /** False for somebody who has signed in without being a client of the bank yet. */
    readonly isClient?: boolean
    /** True for a man. */
    readonly gender?: boolean
    readonly inn?: string
    readonly email?: string
    readonly mobilePhone?: string
    readonly smsPhone?: string
    readonly insuranceNumber?: string
    /** The bank's message about an invalid identity document. */
    readonly invalidIDNotification?: string
  }
  /** The actions that the bank allows the customer. */
  readonly actions?: Readonly<Record<string, boolean>>
  readonly userProfileInfo?: PasswordPolicy & {
    /** Minutes. */
    readonly sessionExpirationTime?: number
    readonly sessionExpirationTimeBeforeTimer?: number
    readonly pinAuthOn?: boolean
    readonly touchIdAuthOn?: boolean
    readonly canChangeTwoPhaseAuth?: boolean
    /** Switching on the sign-in by fingerprint or face has to be signed as a document. */
    readonly signReqAtChangeAuthData?: boolean
    readonly pinCodeLength?: number
    readonly minLoginLength?: number
    readonly maxLoginLength?: number
    /** The inside of a character class, such as "a-z0-9". */
    readonly loginAllowedChars?: string
  }
  /** The bank wants the login and the password replaced before anything else. */
  readonly mustChangeAuthData?: boolean
  readonly twoPhaseAuth?: boolean
  readonly mobileAccessBlocked?: boolean
  /** The product that the customer chose to see first. */
  readonly mainProduct?: { readonly productId: string; readonly entityType: string }
  /** The card of session keys. */
  readonly scratchCard?: { readonly cardNumber?: string; readonly activeUntil?: string; readonly keysLeft?: number }
  readonly keyVaneAvailable?: boolean
}

type Group<Name extends string> = { readonly [Field in Name]?: string }

type CustomerAddress = Group<
  | 'country'
  | 'subject'
  | 'zip'
  | 'city'
  | 'placeType'
  | 'place'
  | 'street'
  | 'house'
  | 'building'
  | 'flat'
  | 'fullAddress'
>

/** The customer's personal data. The bank may hide parts of a value behind "*". */
export interface UserInfo {
  readonly personalData?: Group<'nameShort' | 'nameFull' | 'nameInt' | 'inn'>
  readonly birthPlaceDate?: Group<'birthDate' | 'birthPlace' | 'citizenship'>
  readonly passport?: Group<
    'personalIdDocType' | `passport${'Series' | 'Number' | 'Date' | 'Place' | 'ExpiryDate'}` | 'issueUnit'
  >
  /** The document that allows a foreigner to stay in the country. */
  readonly arrivalDoc?: Group<
    'residenceIdDocType' | `residencePassport${'Series' | 'Number' | 'Date' | 'Place' | 'ExpiryDate'}`
  >
  readonly migrationCard?: Group<`migrationCard${'Date' | 'Number' | 'ValidTo'}`>
  /** The address of registration. */
  readonly address?: CustomerAddress
  readonly livingAddress?: CustomerAddress
  readonly contacts?: Group<'phone' | 'mobilePhone' | 'workPhone' | 'SMSPhone' | 'fax' | 'email'>
  readonly addInfo?: Group<'insuranceNumber'>
}

declare module './dataSlice' {
  interface DataRecords {
    readonly USER_INFO: UserInfo
    readonly USER: Customer
    /** The services that the bank has switched on for the customer. */
    readonly USER_SERVICES: Readonly<Record<string, boolean>>
  }
}
