/** What the bank's server and this client have to agree on. The sandbox reads it too. */

const modulus = (digits: string): bigint => BigInt(`0x${digits.replace(/\s/g, '')}`)

/** Safe primes whose multiplicative group 2 generates, and the bytes to which a value of the group is filled up. */
export const srpGroups = {
  short: {
    size: 33,
    modulus: modulus('01170AF745C947F2929B4E42E72E10ED96ECD93F8DAAD7DC53CBFD4C0A3D5636FB'),
  },
  large: {
    size: 256,
    modulus: modulus(`
    AC6BDB41324A9A9BF166DE5E1389582FAF72B6651987EE07FC3192943DB56050
    A37329CBB4A099ED8193E0757767A13DD52312AB4B03310DCD7F48A9DA04FD50
    E8083969EDB767B0CF6095179A163AB3661A05FBD5FAAAE82918A9962F0B93B8
    55F97993EC975EEAA80D740ADBF4FF747359D041D5C33EA71D281E446B14773B
    CA97B43A23FB801676BD207A436C6481F1D2B9078717461A5B9D32E688F87748
    544523B524B0D57D5EA77A2775D2ECFA032CFBDBF52FB3786160279004E57AE6
    AF874E7303CE53299CCC041C7BC308D82A5698F3A8D0C38271AE35F8E9DBFBB6
    94B5C803D89F7AE435DE236D525F54759B65E372FCD68EF20FA7111F9E4AFF73
    `),
  },
} as const

/** What a picture code protects. */
export const captchaPlacements = {
  AUTHENTICATION: 'AUTHENTICATION',
  PASSWORD_RECOVERY: 'PASSWORD_RECOVERY',
  REGISTRATION: 'REGISTRATION',
} as const

/** How the server judges a picture code. Any other word means that it passed or that none is needed. */
export const captchaResults = {
  INVALID_CAPTCHA: 'INVALID_CAPTCHA',
  EXPIRED_CAPTCHA: 'EXPIRED_CAPTCHA',
  NEW: 'NEW',
  NEED_CAPTCHA: 'NEED_CAPTCHA',
} as const

/** Under these names the customer's data store announces what became of an operation. */
export const operationKeys = {
  CONTINUE: 'CONTINUE',
  FPS_SUBSCRIPTION_CONTINUE: 'FPS_SUBSCRIPTION_CONTINUE',
  BANK_SERVICE_SUCCESS: 'BANK_SERVICE_SUCCESS',
  BANK_SERVICE_FAILURE: 'BANK_SERVICE_FAILURE',
} as const

/** What has become of a document, in the server's words. */
export const documentSteps = {
  ACCEPTED: 'accepted',
  INPROGRESS: 'inprogress',
  PROCESSED: 'processed',
  DECLINED: 'declined',
} as const

/** What becomes of a deposit at the end of its term. */
export const prolongationModes = {
  PROLONGATION: 'PROLONGATION',
  /** The money goes back to where it came from. */
  SAMEAS_ACCOUNT_FROM: 'SAMEAS_ACCOUNT_FROM',
  SELECT_ACCOUNT: 'SELECT_ACCOUNT',
  /** The customer chooses between a prolongation and a product. */
  CUSTOM_MODE: 'CUSTOM_MODE',
  /** Of a group: each offer says it. The same word stands among a group's ways of paying interest. */
  BY_DEPOSIT_TYPE: 'BY_DEPOSIT_TYPE',
} as const

/** How a credit is repaid before its time. */
export const earlyRepayment = {
  /** Of the whole debt, not of a part of it. */
  FULL: 'FULL',
  /** What becomes less: the time, not the payments. */
  REDUCETIME: 'REDUCETIME',
  /** The new schedule is handed out at the bank, not sent by e-mail. */
  GET_IN_BANK: 'GET_IN_BANK',
  PARTLY: 'PARTLY',
  REDUCEPAYMENT: 'REDUCEPAYMENT',
  GET_IN_MAIL: 'GET_IN_MAIL',
  /** The customer chooses what pays, or it is the credit's repayment account. */
  CHOICE: 'CHOICE',
  ACCOUNT: 'ACCOUNT',
  FORBIDDEN: 'FORBIDDEN',
} as const

/** By what a Visa card can be found. */
export const visaAliasTypes = { PHONENUMBER: 'PHONENUMBER', EMAIL: 'EMAIL' } as const

/** How a credit is paid back in equal instalments; every other word means falling ones. */
export const creditPaymentTypes = { ANNUITE: 'ANNUITE', DIFFERENTIATED: 'DIFFERENTIATED' } as const

/** What the answer to a signed credit request calls it. */
export const creditRequestModelType = 'com.ryxsoft.dbo.retail.doc.creditservices.opencredit.OpenCreditDesc'

/** The same on every phone: a stored token is of no use after one of them has changed. */
export const keyVaneSalts = {
  pin: 'Tq7-vR2m_Kd94XbLw0-ZsHn5Ue_c8JyA3gPo6-FiD1tM_xWkB7rVa2-NhQz',
  /** Follows the first in the salt of the codes that a wrong PIN gives. */
  fallback: 'e4_Lp9',
} as const

/** Where the new password, login, PIN and biometric secret go together, when the bank wants them replaced. */
export const authDataPath = 'v1/users/authData'

/** Whether the customer has agreed to transfers through the Faster Payments System. */
export const Agreement = { Yes: 'Yes', No: 'No', Unknown: 'Unknown' } as const
export type Agreement = (typeof Agreement)[keyof typeof Agreement]

/** What the bank has recognised in a scanned code or a link. */
export const qrDocTypes = {
  /** A charge of the state's register. */
  CHARGE: 'CHARGE',
  /** Bills for housing and utilities. */
  UCHARGE: 'UCHARGE',
  SERVICE: 'SERVICE',
  BUDGET: 'BUDGET',
  LEGAL: 'LEGAL',
  INDIVIDUAL: 'INDIVIDUAL',
  FPS_QR: 'FPS_QR',
  FPS_AGREEMENT: 'FPS_AGREEMENT',
  FPS_ME2ME_PULL: 'FPS_ME2ME_PULL',
  FPS_SUBSCRIPTION: 'FPS_SUBSCRIPTION',
} as const

/** What the state's registers are searched for. */
export const chargeKinds = { PENALTY: 'PENALTY', TAXES: 'TAXES', COMMUNAL: 'COMMUNAL' } as const

/** The premises that a bill for housing is made out for. */
export const residentialTypes = {
  RESIDENTIAL_PREMISE: 'RESIDENTIAL_PREMISE',
  RESIDENTIAL_BLOCK: 'RESIDENTIAL_BLOCK',
  NON_RESIDENTIAL_APARTMENT: 'NON_RESIDENTIAL_APARTMENT',
  NON_RESIDENTIAL_BLOCK: 'NON_RESIDENTIAL_BLOCK',
} as const

/** The documents by which a person's taxes are found. */
export const taxpayerDocTypes = { PASSPORT: 'PASSPORT', FOREIGN_CITIZEN: 'FOREIGN_CITIZEN' } as const

/** The Faster Payments System has declined a charge for its check code. */
export const fpsCheckCodeError = 'I15203'

/** Of an account in SBPay. It is unlinked from the request on, and gone once that has been carried out. */
export const fpsPayStates = { LINKED: 'LINKED', UNLINKED: 'UNLINKED' } as const

/** Who stands between the bank and the state's systems in a remote identification. */
export const adapterTypes = {
  TRUSTGATE: 'TRUSTGATE',
  ROSTELECOM: 'ROSTELECOM',
  ROSTELECOM_CLOUD: 'ROSTELECOM_CLOUD',
} as const

/** How far somebody has got in becoming a client. */
export const clientRegistrationStates = {
  UNDEFINED: 'UNDEFINED',
  NOT_STARTED: 'NOT_STARTED',
  STARTED: 'STARTED',
  APPLICATION_SENT: 'APPLICATION_SENT',
  APPLICATION_ERROR: 'APPLICATION_ERROR',
} as const
export type ClientRegistrationState = keyof typeof clientRegistrationStates

/** The SMS and pushes that the bank has delivered. */
export const notificationsLogPath = 'v1/users/notificationsLog'
