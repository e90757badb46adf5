/*
 * Ties each kind of document to the renderer that knows its rows, and is the way in for code that
 * has a document but not its renderer. The three functions below work alike: they settle on a
 * kind, look it up in `historyItemRenderers` and ask the renderer found for rows, for the data to
 * fetch or for requisites. An unknown kind doesn't throw: it yields an empty list, or undefined
 * for the data to fetch. Some kinds share a renderer, as a main and an additional card do, so a
 * change to one renderer can alter several documents.
 */
import type { DataProviderConfig } from '../dataProviders'
import type { DocumentFields } from '../documentRecords'
import { DocType } from '../documentTypes'
import type { HistoryItem } from '../rows'
import { accountCloseRequestRenderer, accountOpenRequestRenderer } from './accountRequests'
import { bankServiceRenderer } from './bankServiceRequest'
import { cardOpenRequestRenderer, creditCardOpenRequestRenderer } from './cardOpening'
import {
  cardAccountChangeRenderer,
  cardActivationRenderer,
  cardBlockRenderer,
  cardLimitsChangeRenderer,
  cardOverdraftRenderer,
  cardPinChangeRenderer,
  cardReissueRenderer,
  cardRenewalRefusalRenderer,
  cardRestrictionDetails,
  cardSmsInformingRenderer,
  cardUnblockRenderer,
} from './cardRequests'
import { creditOpenRequestRenderer, loanAgreementRenderer } from './creditRequests'
import { depositCloseRequestRenderer, depositOpenRequestRenderer } from './depositRequests'
import type { DetailItem, HistoryItemRenderer, ProviderData } from './documentRenderer'
import {
  fpsLinkDeleteRenderer,
  fpsLinkServiceRenderer,
  fpsPayUnlinkRenderer,
  fpsReceivingAccountRenderer,
  fpsServiceApplicationRenderer,
  fpsSubscriptionChangeRenderer,
  fpsSubscriptionLinkRenderer,
} from './fps/fpsApplications'
import { fpsIncomingB2cRenderer, fpsIncomingRenderer, fpsReimbursementRenderer } from './fps/fpsIncoming'
import { fpsQrPaymentRenderer, fpsTransferRenderer } from './fps/fpsPayments'
import { me2mePullApplicationRenderer, me2mePullCreditRenderer, me2mePullDebitRenderer } from './fps/fpsPulls'
import { fpsWithdrawDocumentRenderer, fpsWithdrawRequestRenderer } from './fps/fpsRefusals'
import { inquiryRequestRenderer } from './inquiryRequest'
import { writeMailRenderer } from './letterToBank'
import { budgetPaymentRenderer } from './payments/budgetPayment'
import { creditPaymentRenderer, earlyRepaymentRenderer } from './payments/creditPayments'
import { currencyTransferRenderer } from './payments/currencyTransfer'
import { externalOperationRenderer } from './payments/externalOperation'
import { brokerageTransferRenderer, cardToAccountRenderer } from './payments/replenishments'
import {
  individualTransferRenderer,
  legalTransferRenderer,
  privateTransferRenderer,
} from './payments/requisiteTransfers'
import { servicePaymentRenderer } from './payments/servicePayment'
import {
  cardTransferRenderer,
  foreignCardTransferRenderer,
  ownTransferRenderer,
  phoneTransferRenderer,
} from './payments/transfers'
import { visaTransferRenderer } from './payments/visaTransfer'
import { wuTransferRenderer } from './payments/wuTransfer'
import { personalDataRequestRenderer, twoPhaseAuthChangeRenderer, visaAliasRequestRenderer } from './profileRequests'
import { withdrawRequestRenderer } from './recallRequest'
import { dboApplicationRenderer } from './registrationRequest'
import { sessionKeysRequestRenderer } from './sessionKeysRequest'

/** The renderer of each kind of documents. A kind without a renderer has no rows. */
export const historyItemRenderers: ReadonlyMap<string | undefined, HistoryItemRenderer> = new Map<
  string | undefined,
  HistoryItemRenderer
>([
  [DocType.accountRequestType, accountOpenRequestRenderer],
  [DocType.accountCloseType, accountCloseRequestRenderer],
  [DocType.cardRequestType, cardOpenRequestRenderer],
  [DocType.cardAdditionRequestType, cardOpenRequestRenderer],
  [DocType.creditCardRequestType, creditCardOpenRequestRenderer],
  [DocType.cardChangePinType, cardPinChangeRenderer],
  [DocType.cardRejectType, cardRenewalRefusalRenderer],
  [DocType.cardActivateType, cardActivationRenderer],
  [DocType.cardChangeAccountType, cardAccountChangeRenderer],
  [DocType.cardOverdraftType, cardOverdraftRenderer],
  [DocType.cardReissueType, cardReissueRenderer],
  [DocType.cardBlockType, cardBlockRenderer],
  [DocType.cardUnblockType, cardUnblockRenderer],
  [DocType.cardChangeLimitsType, cardLimitsChangeRenderer],
  [DocType.cardChangeInformingType, cardSmsInformingRenderer],
  [DocType.cardRestrictionsChange, cardRestrictionDetails],
  [DocType.depositRequestType, depositOpenRequestRenderer],
  [DocType.depositCloseType, depositCloseRequestRenderer],
  [DocType.dboApplication, dboApplicationRenderer],
  [DocType.withdrawType, withdrawRequestRenderer],
  [DocType.bankService, bankServiceRenderer],
  [DocType.creditOpenType, creditOpenRequestRenderer],
  [DocType.loanAgreementType, loanAgreementRenderer],
  [DocType.requestInquiryType, inquiryRequestRenderer],
  [DocType.createSessionKeysType, sessionKeysRequestRenderer],
  [DocType.changeTwoPhaseAuthType, twoPhaseAuthChangeRenderer],
  [DocType.userInfoType, personalDataRequestRenderer],
  [DocType.visaAliasManagementService, visaAliasRequestRenderer],
  [DocType.writeMailType, writeMailRenderer],
  [DocType.private, privateTransferRenderer],
  [DocType.individual, individualTransferRenderer],
  [DocType.legal, legalTransferRenderer],
  [DocType.budget, budgetPaymentRenderer],
  [DocType.account, ownTransferRenderer],
  [DocType.friend, cardTransferRenderer],
  [DocType.foreign, foreignCardTransferRenderer],
  [DocType.phone, phoneTransferRenderer],
  [DocType.currency, currencyTransferRenderer],
  [DocType.card2Account, cardToAccountRenderer],
  [DocType.transferBrokerageReplenish, brokerageTransferRenderer],
  [DocType.external, externalOperationRenderer],
  [DocType.service, servicePaymentRenderer],
  [DocType.earlyPayment, earlyRepaymentRenderer],
  [DocType.creditPayment, creditPaymentRenderer],
  [DocType.visa, visaTransferRenderer],
  [DocType.FPS, fpsTransferRenderer],
  [DocType.FpsQr, fpsQrPaymentRenderer],
  [DocType.FPSIncoming, fpsIncomingRenderer],
  [DocType.FPSIncomingB2C, fpsIncomingB2cRenderer],
  [DocType.REIMB, fpsReimbursementRenderer],
  [DocType.withdrawFPSType, fpsWithdrawRequestRenderer],
  [DocType.FPSwithdrawDocument, fpsWithdrawDocumentRenderer],
  [DocType.Me2MePullDebit, me2mePullDebitRenderer],
  [DocType.Me2MePullCredit, me2mePullCreditRenderer],
  [DocType.fpsMe2MePullApplication, me2mePullApplicationRenderer],
  [DocType.fpsPayUnlink, fpsPayUnlinkRenderer],
  [DocType.fpsAccountApiE, fpsReceivingAccountRenderer],
  [DocType.setFpsAccountApiE, fpsReceivingAccountRenderer],
  [DocType.fpsLinkService, fpsLinkServiceRenderer],
  [DocType.setFpsAccount, fpsLinkServiceRenderer],
  [DocType.fpsLinkDeleteService, fpsLinkDeleteRenderer],
  [DocType.fpsServiceApplication, fpsServiceApplicationRenderer],
  [DocType.FPSSubscriptionApplicationLink, fpsSubscriptionLinkRenderer],
  [DocType.FPSSubscriptionApplicationChange, fpsSubscriptionChangeRenderer],
  [DocType.FPSSubscriptionApplicationUnlink, fpsSubscriptionChangeRenderer],
  [DocType.wu, wuTransferRenderer],
])

/** The rows of a document, for its window, its confirmation and its result. */
export const getHistoryItems = (
  item: DetailItem<DocumentFields>,
  isConfirm?: boolean,
  providerData?: ProviderData,
): readonly HistoryItem[] =>
  historyItemRenderers.get(item.data.docType || item.data.type)?.getHistoryItems(item, isConfirm, providerData) ?? []

/**
 * The two names under which a record may carry its kind. The lookups above and below try `docType`
 * first and `type` after it, and they join them with `||`, so an empty string is passed over just
 * like a missing value. A record with `docType: ''` and `type: 'openAccountService'` is therefore
 * found under the latter.
 */
interface Typed {
  /**
   * Wins over `type` when both are filled. The written-out `undefined` lets a caller hand the
   * property on without a value, even under compiler settings that tell an absent property from an
   * undefined one.
   */
  readonly docType?: string | undefined
  /**
   * Used when `docType` is empty or absent. If both are, the map is asked for `undefined`, which
   * has no entry, so the result is the empty one and not an error.
   */
  readonly type?: string | undefined
}

/** A document, an item that holds one, or the properties of a view. */
interface DocumentSource extends Typed {
  /**
   * Filled when the source is an item that wraps its document. `getDataProviderConfig` turns to
   * `data.type` only after both names on the source itself have turned out empty, so a kind given
   * outside overrides the one inside.
   */
  readonly data?: Typed
  /**
   * The last place to look, for view properties that carry a whole operation. Each step down is
   * optional: with neither an operation nor data in it, the kind stays undefined and nothing has
   * to be fetched.
   */
  readonly operation?: { readonly data?: Typed }
}

/** What has to be fetched before a document can be shown. */
export const getDataProviderConfig = ({
  docType,
  type,
  data,
  operation,
}: DocumentSource): DataProviderConfig | undefined =>
  historyItemRenderers.get(docType || type || data?.type || operation?.data?.type)?.dataProviderConfig

/**
 * The caller names the kind here, and the `docType` or `type` in the model is not consulted, so a
 * model without either still works. `getRequisites` is an optional part of a renderer: a kind that
 * is missing from the map and a kind whose renderer lacks the method both give an empty list.
 */
export const getRequisites = (docType: string, model: DocumentFields): readonly HistoryItem[] =>
  historyItemRenderers.get(docType)?.getRequisites?.(model) ?? []
