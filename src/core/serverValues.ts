// What only the bank can say of its own server: the questions to ask it before the client first speaks with a real one.
// Beside each value stands what customers meet if it is wrong, the worst first. `srp/srpGroups.ts` belongs to this list:
// with other groups nobody can sign in. The sandbox reads these values too.

/**
 * The keys under which the customer's data store announces what has become of an operation. If wrong: each payment keeps
 * the customer waiting until the time is up, and is then told as still being carried out, even if the bank has declined it.
 */
export const operationKeys = {
  CONTINUE: 'CONTINUE',
  FPS_SUBSCRIPTION_CONTINUE: 'FPS_SUBSCRIPTION_CONTINUE',
  BANK_SERVICE_SUCCESS: 'BANK_SERVICE_SUCCESS',
  BANK_SERVICE_FAILURE: 'BANK_SERVICE_FAILURE',
} as const

/**
 * How a credit is paid back in equal instalments; every other value means falling ones. If wrong: requests for a credit
 * are refused, or ask for the other kind of payment than the customer has chosen.
 */
export const creditPaymentTypes = { ANNUITE: 'ANNUITE', DIFFERENTIATED: 'DIFFERENTIATED' } as const

/**
 * Whether the customer has agreed to transfers through the Faster Payments System. If wrong: whoever has agreed is asked
 * again with each payment, and can't leave the system.
 */
export const Agreement = { Yes: 'Yes', No: 'No', Unknown: 'Unknown' } as const
export type Agreement = (typeof Agreement)[keyof typeof Agreement]

/**
 * Whether a deposit is opened only after a code. If wrong: after a lost answer the customer reads that nothing was sent,
 * and the same button opens a second deposit.
 */
export const isDepositSigned = true

/**
 * The server's statuses of a document. If wrong: a payment that was carried out or declined is told as still being
 * carried out.
 */
export const documentSteps = {
  ACCEPTED: 'accepted',
  INPROGRESS: 'inprogress',
  PROCESSED: 'processed',
  DECLINED: 'declined',
} as const

/**
 * Takes the new password, login, PIN and biometric secret in one request, when the bank wants them replaced. If wrong:
 * whoever has to replace them can't get in.
 */
export const authDataPath = 'v1/users/authData'

/**
 * How the server judges a picture code. Any other word means that it passed or that none is needed. If wrong: a wrong
 * code seems right, and the sign-in, the registration or the recovery after it is refused without a reason.
 */
export const captchaResults = {
  INVALID_CAPTCHA: 'INVALID_CAPTCHA',
  EXPIRED_CAPTCHA: 'EXPIRED_CAPTCHA',
  NEW: 'NEW',
  NEED_CAPTCHA: 'NEED_CAPTCHA',
} as const

/** What a picture code protects. If wrong: no picture is shown, and who needs one can't sign in. */
export const captchaPlacements = {
  AUTHENTICATION: 'AUTHENTICATION',
  PASSWORD_RECOVERY: 'PASSWORD_RECOVERY',
  REGISTRATION: 'REGISTRATION',
} as const

/**
 * The same on every phone. Changing one makes the tokens that phones have stored useless. If wrong: the bank refuses each
 * code of the software token.
 */
export const keyVaneSalts = {
  pin: 'Tq7-vR2m_Kd94XbLw0-ZsHn5Ue_c8JyA3gPo6-FiD1tM_xWkB7rVa2-NhQz',
  /** Appended to `pin` for the codes that a wrong PIN gives. */
  fallback: 'e4_Lp9',
} as const

/**
 * How a credit is repaid before its time. If wrong: early repayments are refused, and offered where the bank forbids them.
 */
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

/**
 * What happens to a deposit at the end of its term. If wrong: the customer isn't asked where the money shall go, and the
 * request is refused.
 */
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

/** What the bank has recognised in a scanned code or a link. If wrong: such a code can't be paid. */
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

/** What the state's registers are searched for. If wrong: no charges are found. */
export const chargeKinds = { PENALTY: 'PENALTY', TAXES: 'TAXES', COMMUNAL: 'COMMUNAL' } as const

/**
 * Says in the configuration that housing charges are searched by the newer format of the state's exchange. If wrong: the
 * older fields are asked for, and the register refuses what is typed.
 */
export const newerHousingFormat = 'SMEV3'

/** The premises that a bill for housing is made out for. If wrong: a search by the house is refused. */
export const residentialTypes = {
  RESIDENTIAL_PREMISE: 'RESIDENTIAL_PREMISE',
  RESIDENTIAL_BLOCK: 'RESIDENTIAL_BLOCK',
  NON_RESIDENTIAL_APARTMENT: 'NON_RESIDENTIAL_APARTMENT',
  NON_RESIDENTIAL_BLOCK: 'NON_RESIDENTIAL_BLOCK',
} as const

/** The documents by which a person's taxes are found. If wrong: that search is refused. */
export const taxpayerDocTypes = { PASSPORT: 'PASSPORT', FOREIGN_CITIZEN: 'FOREIGN_CITIZEN' } as const

/**
 * For which kind of payment a recipient is trusted. If wrong: the payment pages don't offer the trusted recipients, and
 * no new one can be added.
 */
export const trustedDocTypes = {
  transferRubInternal: 'transferRubInternal',
  transferRubExternal: 'transferRubExternal',
  transferCurrInternal: 'transferCurrInternal',
  transferCurrExternal: 'transferCurrExternal',
  transferForeignCard: 'transferForeignCard',
  transferP2P: 'transferP2P',
  transferPhone: 'transferPhone',
  transferFPS: 'transferFPS',
  paymentService: 'paymentService',
} as const

/**
 * Whether the bank has confirmed that the customer trusts a recipient. If wrong: a card that is trusted already is
 * offered to be added again.
 */
export const trustStatuses = { WAITING: 'WAITING', CONFIRMED: 'CONFIRMED', UNKNOWN: 'UNKNOWN' } as const

/** What an entry of `loanPayments` pays back. If wrong: a transfer abroad with a loan's schedule is refused. */
export const loanPaymentTypes = { MAIN_DEBT: 'MAIN_DEBT', PERCENTS: 'PERCENTS' } as const

/** The data by which a Visa card can be found. If wrong: its field takes any text in place of a phone or an e-mail. */
export const visaAliasTypes = { PHONENUMBER: 'PHONENUMBER', EMAIL: 'EMAIL' } as const

/**
 * The services that connect the bank with the state's systems for a remote identification. If wrong: who comes back from
 * the state's portal is not signed in.
 */
export const adapterTypes = {
  TRUSTGATE: 'TRUSTGATE',
  ROSTELECOM: 'ROSTELECOM',
  ROSTELECOM_CLOUD: 'ROSTELECOM_CLOUD',
} as const

/** The states of an application to become a client. If wrong: nobody can go on with theirs. */
export const clientRegistrationStates = {
  UNDEFINED: 'UNDEFINED',
  NOT_STARTED: 'NOT_STARTED',
  STARTED: 'STARTED',
  APPLICATION_SENT: 'APPLICATION_SENT',
  APPLICATION_ERROR: 'APPLICATION_ERROR',
} as const
export type ClientRegistrationState = keyof typeof clientRegistrationStates

/**
 * States of an account in SBPay. It is unlinked from the request on, and no longer listed once that is carried out. If
 * wrong: an account that is linked already is offered to be linked again.
 */
export const fpsPayStates = { LINKED: 'LINKED', UNLINKED: 'UNLINKED' } as const

/**
 * The error code of a charge that the Faster Payments System has declined because of its check code. If wrong: the
 * customer isn't told that the same charge can be paid again.
 */
export const fpsCheckCodeError = 'I15203'

/** The SMS and pushes that the bank has delivered. If wrong: their list can't be read. */
export const notificationsLogPath = 'v1/users/notificationsLog'

/**
 * The type of the document in the answer to a signed credit request. If wrong: its result doesn't say to which phone the
 * bank will send its decision.
 */
export const creditRequestModelType = 'com.ryxsoft.dbo.retail.doc.creditservices.opencredit.OpenCreditDesc'
