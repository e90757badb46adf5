/*
 * Links each operation key to the `type` string of the bank offer that goes with it, and looks
 * that offer up in a list. Key and code can differ, so callers pass the key and `findOffer`
 * translates it: `transferMyselfType` looks for 'transferSelf', and `creditEarlyRepaymentType` for
 * 'creditEarlyRepaymentService'. The first offer with the code wins, and the result is undefined
 * when none has it, as with an empty list.
 */
import { DocType } from '@/documents/documentTypes'

/** The `type` of the bank's offer that belongs to each operation. */
export const offerTypeCodes = {
  accountRequestType: DocType.accountRequestType,
  accountCloseType: DocType.accountCloseType,
  depositRequestType: DocType.depositRequestType,
  depositCloseType: DocType.depositCloseType,
  creditOpenType: DocType.creditOpenType,
  creditEarlyRepaymentType: 'creditEarlyRepaymentService',
  cardActivateType: DocType.cardActivateType,
  cardChangeAccountType: DocType.cardChangeAccountType,
  cardOverdraftType: DocType.cardOverdraftType,
  cardRejectType: DocType.cardRejectType,
  cardChangePinType: DocType.cardChangePinType,
  cardRestrictionsChange: DocType.cardRestrictionsChange,
  cardReissueType: DocType.cardReissueType,
  cardRequestType: DocType.cardRequestType,
  creditCardRequestType: DocType.creditCardRequestType,
  cardAdditionRequestType: DocType.cardAdditionRequestType,
  cardBlockType: DocType.cardBlockType,
  cardUnblockType: DocType.cardUnblockType,
  cardChangeLimitsType: DocType.cardChangeLimitsType,
  cardChangeInformingType: DocType.cardChangeInformingType,
  transferCurrInternalType: 'transferCurrInternal',
  transferCurrExternalType: 'transferCurrExternal',
  transferMyselfType: 'transferSelf',
  transferRubInternalType: 'transferRubInternal',
  transferRubExternalType: 'transferRubExternal',
  transferP2PType: 'transferP2P',
  transferFpsQrType: 'fpsQrTransfer',
  transferMe2MePullDebitType: 'fpsMe2mePullDebit',
  transferMe2MePullCreditType: 'fpsMe2mePullCredit',
  fpsMe2MePullApplication: DocType.fpsMe2MePullApplication,
  fpsServiceApplicationOffer: 'fpsServiceApplicationOffer',
  visaAliasTransferOffer: 'visaAliasTransferOffer',
  bankServicesType: DocType.bankService,
  fatcaType: 'fatca',
  visaDirectServiceType: 'visaAliasOffer',
} as const

/**
 * The lookup needs only `type`, so `findOffer` accepts lists of richer records and returns the
 * caller's own element type. An offer without a `type` may stand in the list: the strict
 * comparison with a code passes over it.
 */
interface Offer {
  readonly type?: string
}

/** The offer that the customer agrees to with an operation; an operation may have none. */
export const findOffer = <Found extends Offer>(
  offers: readonly Found[],
  operation: keyof typeof offerTypeCodes,
): Found | undefined => offers.find(({ type }) => type === offerTypeCodes[operation])
