import { DocType } from '@/documents/documentTypes'

const {
  accountRequestType,
  accountCloseType,
  depositRequestType,
  depositCloseType,
  creditOpenType,
  cardActivateType,
  cardChangeAccountType,
  cardOverdraftType,
  cardRejectType,
  cardChangePinType,
  cardRestrictionsChange,
  cardReissueType,
  cardRequestType,
  creditCardRequestType,
  cardAdditionRequestType,
  cardBlockType,
  cardUnblockType,
  cardChangeLimitsType,
  cardChangeInformingType,
  bankService,
} = DocType

/** Which of the bank's offers belongs to an operation, by the `type` of the offer. */
export const offerTypeCodes = {
  accountRequestType,
  accountCloseType,
  depositRequestType,
  depositCloseType,
  creditOpenType,
  creditEarlyRepaymentType: 'creditEarlyRepaymentService',
  cardActivateType,
  cardChangeAccountType,
  cardOverdraftType,
  cardRejectType,
  cardChangePinType,
  cardRestrictionsChange,
  cardReissueType,
  cardRequestType,
  creditCardRequestType,
  cardAdditionRequestType,
  cardBlockType,
  cardUnblockType,
  cardChangeLimitsType,
  cardChangeInformingType,
  transferCurrInternalType: 'transferCurrInternal',
  transferCurrExternalType: 'transferCurrExternal',
  transferMyselfType: 'transferSelf',
  transferRubInternalType: 'transferRubInternal',
  transferRubExternalType: 'transferRubExternal',
  transferP2PType: 'transferP2P',
  transferFpsQrType: 'fpsQrTransfer',
  transferMe2MePullDebitType: 'fpsMe2mePullDebit',
  transferMe2MePullCreditType: 'fpsMe2mePullCredit',
  fpsServiceApplicationOffer: 'fpsServiceApplicationOffer',
  visaAliasTransferOffer: 'visaAliasTransferOffer',
  bankServicesType: bankService,
  fatcaType: 'fatca',
  visaDirectServiceType: 'visaAliasOffer',
} as const

interface Offer {
  readonly type?: string
}

/** The offer that the customer agrees to with an operation; an operation may have none. */
export const findOffer = <Found extends Offer>(
  offers: readonly Found[],
  operation: keyof typeof offerTypeCodes,
): Found | undefined => offers.find(({ type }) => type === offerTypeCodes[operation])
