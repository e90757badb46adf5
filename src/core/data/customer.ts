export interface PasswordPolicy {
  /** False where the current password takes no part. */
  readonly oldPasswordRequired?: boolean
  readonly minPassLength?: number
  readonly maxPassLength?: number
  readonly passGroupCount?: number
  readonly specPassChars?: string
}

/** What the bank says of the signed-in customer. */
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
  readonly userProfileInfo?: PasswordPolicy & {
    /** Minutes. */
    readonly sessionExpirationTime?: number
    readonly sessionExpirationTimeBeforeTimer?: number
    readonly pinAuthOn?: boolean
    readonly touchIdAuthOn?: boolean
    readonly canChangeTwoPhaseAuth?: boolean
    /** Binding the phone's sensor is a document to be signed. */
    readonly signReqAtChangeAuthData?: boolean
    readonly pinCodeLength?: number
    readonly minLoginLength?: number
    readonly maxLoginLength?: number
    /** The body of a character class. */
    readonly loginAllowedChars?: string
  }
  /** The bank wants the login and the password replaced before anything else. */
  readonly mustChangeAuthData?: boolean
  readonly twoPhaseAuth?: boolean
  readonly mobileAccessBlocked?: boolean
  /** The product that the customer wants to see before all others. */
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
  /** The document that lets a foreigner stay. */
  readonly arrivalDoc?: Group<
    'residenceIdDocType' | `residencePassport${'Series' | 'Number' | 'Date' | 'Place' | 'ExpiryDate'}`
  >
  readonly migrationCard?: Group<`migrationCard${'Date' | 'Number' | 'ValidTo'}`>
  /** Where he is registered. */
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
