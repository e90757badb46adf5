/** Values that the bank's server and this client have to agree on. The sandbox reads them too. */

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

/** The keys under which the customer's data store announces what has become of an operation. */
export const operationKeys = {
  CONTINUE: 'CONTINUE',
  FPS_SUBSCRIPTION_CONTINUE: 'FPS_SUBSCRIPTION_CONTINUE',
  BANK_SERVICE_SUCCESS: 'BANK_SERVICE_SUCCESS',
  BANK_SERVICE_FAILURE: 'BANK_SERVICE_FAILURE',
} as const

/** The server's statuses of a document. */
export const documentSteps = {
  ACCEPTED: 'accepted',
  INPROGRESS: 'inprogress',
  PROCESSED: 'processed',
  DECLINED: 'declined',
} as const

/** What happens to a deposit at the end of its term. */
export const prolongationModes = {
  PROLONGATION: 'PROLONGATION',
  /** The money goes back to where it came from. */
  SAMEAS_ACCOUNT_FROM: 'SAMEAS_ACCOUNT_FROM',
  SELECT_ACCOUNT: 'SELECT_ACCOUNT',
  /** The customer chooses between a prolongation and a product. */
  CUSTOM_MODE: 'CUSTOM_MODE',
  /** Only for a group: each offer in it has its own mode. The same word is one of a group's ways to pay interest. */
  BY_DEPOSIT_TYPE: 'BY_DEPOSIT_TYPE',
} as const

/** How a credit is repaid before its time. */
export const earlyRepayment = {
  /** The whole debt is repaid. */
  FULL: 'FULL',
  /** The term becomes shorter, and the payments stay. */
  REDUCETIME: 'REDUCETIME',
  /** The new schedule is handed out at the bank, not sent by e-mail. */
  GET_IN_BANK: 'GET_IN_BANK',
  PARTLY: 'PARTLY',
  REDUCEPAYMENT: 'REDUCEPAYMENT',
  GET_IN_MAIL: 'GET_IN_MAIL',
  /** The customer chooses the source of the money. With ACCOUNT it is the credit's repayment account. */
  CHOICE: 'CHOICE',
  ACCOUNT: 'ACCOUNT',
  FORBIDDEN: 'FORBIDDEN',
} as const

/** The data by which a Visa card can be found. */
export const visaAliasTypes = { PHONENUMBER: 'PHONENUMBER', EMAIL: 'EMAIL' } as const

/** How a credit is paid back in equal instalments; every other value means falling ones. */
export const creditPaymentTypes = { ANNUITE: 'ANNUITE', DIFFERENTIATED: 'DIFFERENTIATED' } as const

/** The type of the document in the answer to a signed credit request. */
export const creditRequestModelType = 'com.ryxsoft.dbo.retail.doc.creditservices.opencredit.OpenCreditDesc'

/** The same on every phone. Changing one makes the tokens that phones have stored useless. */
export const keyVaneSalts = {
  pin: 'Tq7-vR2m_Kd94XbLw0-ZsHn5Ue_c8JyA3gPo6-FiD1tM_xWkB7rVa2-NhQz',
  /** Appended to `pin` for the codes that a wrong PIN gives. */
  fallback: 'e4_Lp9',
} as const

/** Takes the new password, login, PIN and biometric secret in one request, when the bank wants them replaced. */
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

/** The error code of a charge that the Faster Payments System has declined because of its check code. */
export const fpsCheckCodeError = 'I15203'

/** States of an account in SBPay. It is unlinked from the request on, and no longer listed once that is carried out. */
export const fpsPayStates = { LINKED: 'LINKED', UNLINKED: 'UNLINKED' } as const

/** The services that connect the bank with the state's systems for a remote identification. */
export const adapterTypes = {
  TRUSTGATE: 'TRUSTGATE',
  ROSTELECOM: 'ROSTELECOM',
  ROSTELECOM_CLOUD: 'ROSTELECOM_CLOUD',
} as const

/** The states of an application to become a client. */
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
