/** The server's names for the kinds of documents. They are also the `operationId` of a confirmation. */
export const DocType = {
  accountRequestType: 'openAccountService',
  accountCloseType: 'closeAccountService',
  depositRequestType: 'openDepositService',
  depositCloseType: 'closeDepositService',
  cardActivateType: 'cardActivationService',
  cardChangeAccountType: 'changingCardAccountService',
  cardOverdraftType: 'overdraftCardService',
  cardRejectType: 'refusalToRenewCardService',
  cardChangePinType: 'changingCardPINService',
  cardRestrictionsChange: 'changingCardRestrictionsService',
  cardReissueType: 'reIssuanceCardService',
  cardRequestType: 'openMainCardService',
  creditCardRequestType: 'openCreditCardService',
  cardAdditionRequestType: 'openingAdditionalCardService',
  requestInquiryType: 'requestInquiryService',
  cardBlockType: 'blockCardService',
  cardUnblockType: 'reBlockCardService',
  cardChangeLimitsType: 'changingCardLimitsService',
  cardChangeInformingType: 'informationCardService',
  creditOpenType: 'openCreditService',
  loanAgreementType: 'creditContractConfirmation',
  fpsLinkService: 'fpsLinkService',
  fpsLinkDeleteService: 'fpsLinkDeleteService',
  fpsAccountApiE: 'fpsAccountApiE',
  fpsServiceApplication: 'fpsServiceApplication',
  fpsMe2MePullApplication: 'fpsMe2MePullApplication',
  FPSSubscriptionApplicationChange: 'fpsSubscriptionApplicationChange',
  FPSSubscriptionApplicationLink: 'fpsSubscriptionApplicationLink',
  FPSSubscriptionApplicationUnlink: 'fpsSubscriptionApplicationUnlink',
  dboApplication: 'dboApplication',
  createSessionKeysType: 'createScratchKeyService',
  service: 'SERVICE',
  bankService: 'bankService',
  account: 'ACCOUNT',
  friend: 'FRIEND',
  budget: 'BUDGET',
  legal: 'LEGAL',
  private: 'PRIVATE',
  individual: 'INDIVIDUAL',
  foreign: 'FOREIGN',
  phone: 'PHONE',
  currency: 'CURRENCY',
  wu: 'WU',
  earlyPayment: 'EARLYPAYMENT',
  creditPayment: 'CREDITPAYMENT',
  FPS: 'FPS',
  FpsQr: 'FPS_QR',
  FPSIncoming: 'FPS_INCOMING',
  FPSIncomingB2C: 'FPS_INCOMING_B2C',
  Me2MePullDebit: 'FPS_ME2MEPULL_DEBIT',
  Me2MePullCredit: 'FPS_ME2MEPULL_CREDIT',
  REIMB: 'REIMB',
  setFpsAccount: 'SET_FPS_ACCOUNT',
  setFpsAccountApiE: 'SET_FPS_ACCOUNT_API_E',
  external: 'EXTERNAL',
  fpsPayUnlink: 'fpsUnlinkSBPay',
  FPSSubscription: 'FPS_SUBSCRIPTION',
  changeTwoPhaseAuthType: 'changeTwoPhaseAuthService',
  userInfoType: 'personalDataService',
  withdrawType: 'withdrawService',
  withdrawFPSType: 'withdrawFPSType',
  FPSwithdrawDocument: 'FPS_WITHDRAW',
  writeMailType: 'writeMail',
  trustedRecipient: 'trustedRecipient',
  card2Account: 'CARD2ACCOUNT',
  transferBrokerageReplenish: 'BROKERTRANSFER',
  visaAliasManagementService: 'visaAliasManagementService',
  visa: 'VISA',
} as const
/**
 * The union of the values above, not of the keys: 'FPS_QR' belongs to it, `FpsQr` does not. It
 * rests on `as const`, without which each value would widen to `string` and the union would accept
 * anything. Type and object may share a name because TypeScript keeps types and values apart, so
 * one import can serve for both. Key and value often differ, as in `userInfoType` with
 * 'personalDataService', so compare a server's type with `DocType.userInfoType` and not with the
 * key's spelling.
 */
export type DocType = (typeof DocType)[keyof typeof DocType]

/** Payments beside which lists show the sign of the Faster Payments System. */
export const fpsPaymentDocTypes: readonly string[] = [
  DocType.FPS,
  DocType.REIMB,
  DocType.FPSIncoming,
  DocType.FPSIncomingB2C,
  DocType.FPSwithdrawDocument,
  DocType.FpsQr,
  DocType.Me2MePullDebit,
  DocType.Me2MePullCredit,
]

/** Documents whose details begin with the logo of the Faster Payments System. */
export const fpsLogoDocTypes: readonly string[] = [
  DocType.FPS,
  DocType.fpsLinkService,
  DocType.fpsLinkDeleteService,
  DocType.fpsAccountApiE,
  DocType.fpsServiceApplication,
  DocType.fpsMe2MePullApplication,
  DocType.FPSSubscriptionApplicationChange,
  DocType.FPSSubscriptionApplicationLink,
  DocType.FPSSubscriptionApplicationUnlink,
  DocType.FPSIncoming,
  DocType.FPSIncomingB2C,
  DocType.FpsQr,
  DocType.FPSwithdrawDocument,
  DocType.Me2MePullDebit,
  DocType.Me2MePullCredit,
  DocType.fpsPayUnlink,
  DocType.budget,
  DocType.REIMB,
]

/**
 * Kept apart from the logo list above, because neither contains the other. 'SET_FPS_ACCOUNT' is
 * only here, while `budget`, `REIMB`, `FPSwithdrawDocument`, `fpsServiceApplication` and
 * `fpsMe2MePullApplication` are only there. A budget payment therefore gets the logo, yet
 * `isFpsDocType` answers false for it. A new type has to be weighed for each list separately. The
 * element type admits `undefined` so that a document without a type can be looked up directly,
 * which gives false.
 */
const fpsDocTypes: ReadonlySet<string | undefined> = new Set([
  DocType.fpsLinkService,
  DocType.fpsLinkDeleteService,
  DocType.fpsAccountApiE,
  DocType.setFpsAccount,
  DocType.FPSIncoming,
  DocType.FPSIncomingB2C,
  DocType.FpsQr,
  DocType.FPS,
  DocType.Me2MePullDebit,
  DocType.Me2MePullCredit,
  DocType.fpsPayUnlink,
  DocType.FPSSubscriptionApplicationChange,
  DocType.FPSSubscriptionApplicationLink,
  DocType.FPSSubscriptionApplicationUnlink,
])

/**
 * These four are also in `fpsDocTypes`, so whatever passes `isMerchantDocType` passes
 * `isFpsDocType` too. Code that treats the two differently has to ask about the merchant first, or
 * its branch is never reached. The reverse doesn't hold: 'FPS' passes only the wider check.
 */
const merchantDocTypes: ReadonlySet<string | undefined> = new Set([
  DocType.FpsQr,
  DocType.FPSSubscriptionApplicationChange,
  DocType.FPSSubscriptionApplicationLink,
  DocType.FPSSubscriptionApplicationUnlink,
])

/** A payment to a shop, or a subscription with one. */
export const isMerchantDocType = (type: string | undefined): boolean => merchantDocTypes.has(type)

/** Whether a document, its confirmation and its result are shown by the rules of the Faster Payments System. */
export const isFpsDocType = (type: string | undefined): boolean => fpsDocTypes.has(type)

/**
 * Compares whole values and minds the case: 'VISA' and 'visaAliasManagementService' pass, 'visa'
 * and `undefined` don't. `extraRows.logoVisa` uses the answer as the `check` of its row.
 */
export const isVisaDocType = (type: string | undefined): boolean =>
  type === DocType.visaAliasManagementService || type === DocType.visa
