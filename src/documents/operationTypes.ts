import { getTemplateLink } from '@/core/utils/paymentLinks'
import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import { getAutoPaymentType } from './autoPaymentTypes'
import type { OperationDocument } from './operationRecords'
import { distinctType, paymentTypeKeys } from './paymentTypeKeys'

const transferTypes = [
  'ACCOUNT',
  'BROKERTRANSFER',
  'FRIEND',
  'BUDGET',
  'LEGAL',
  'PRIVATE',
  'INDIVIDUAL',
  'FOREIGN',
  'PHONE',
  'CURRENCY',
  'WU',
  'EARLYPAYMENT',
  'CREDITPAYMENT',
  'CARD2ACCOUNT',
  'FPS',
  'FPS_QR',
  'FPS_CUSTOM_URL',
  'FPS_INCOMING',
  'FPS_INCOMING_B2C',
  'FPS_WITHDRAW',
  'withdrawFPSType',
  'EXTERNAL',
  'FPS_ME2MEPULL_DEBIT',
  'FPS_ME2MEPULL_CREDIT',
  'VISA',
]

/** Called transfers in the lists, although nobody made them as such: payments by a code or a card, and returns. */
const otherTransfers = ['FPS_QR', 'FPS_CUSTOM_URL', 'FPS_WITHDRAW', 'withdrawFPSType', 'EXTERNAL']

export const isTransfer = (type = ''): boolean => transferTypes.includes(type) && !otherTransfers.includes(type)

type Keys = Readonly<Record<string, TextKey>>

/** The texts of the types of operations, in the order in which a filter offers them. */
const operationTypeKeys = {
  transfer: Object.fromEntries(transferTypes.map((type): [string, TextKey] => [type, 'history/transfer'])),
  pay: { SERVICE: 'history/type/service' },
  payment: paymentTypeKeys,
  service: {
    openAccountService: 'history/type/openAccountService',
    closeAccountService: 'history/type/closeAccountService',
    openDepositService: 'history/type/openDepositService',
    closeDepositService: 'history/type/closeDepositService',
    closeDepositServiceEarly: 'history/type/early',
    closeDepositServiceSchedule: 'history/type/schedule',
    openCreditService: 'history/type/openCreditService',
    fa01Service: 'history/type/fa01Service',
    fpsLinkService: 'history/type/fpsLinkService',
    fpsLinkDeleteService: 'history/type/fpsLinkDeleteService',
    cardActivationService: 'history/type/cardActivationService',
    changingCardAccountService: 'history/type/changingCardAccountService',
    overdraftCardService: 'history/type/overdraftCardService',
    refusalToRenewCardService: 'history/type/refusalToRenewCardService',
    changingCardPINService: 'history/type/changingCardPINService',
    changingCardRestrictionsService: 'history/type/changingCardRestrictionsService',
    reIssuanceCardService: 'history/type/reIssuanceCardService',
    openMainCardService: 'history/type/openMainCardService',
    openingAdditionalCardService: 'history/type/openingAdditionalCardService',
    openCreditCardService: 'history/type/openCreditCardService',
    blockCardService: 'history/type/blockCardService',
    reBlockCardService: 'history/type/reBlockCardService',
    changingCardLimitsService: 'history/type/changingCardLimitsService',
    createScratchKeyService: 'history/type/createScratchKeyService',
    personalDataService: 'history/type/personalDataService',
    changeTwoPhaseAuthService: 'user/twoPhaseAuthorization/header',
    informationCardService: 'history/type/informationCardService',
    requestInquiryService: 'history/type/requestInquiryService',
    bankService: 'user/bankServices',
    fpsServiceApplication: 'history/type/fpsConnect',
    fpsMe2MePullApplication: 'history/type/fpsMe2MePullApplication',
    fpsSubscriptionApplicationChange: 'history/type/fpsSubscriptionApplicationChange',
    fpsSubscriptionApplicationLink: 'history/type/fpsSubscriptionApplicationLink',
    fpsSubscriptionApplicationUnlink: 'history/type/fpsSubscriptionApplicationUnlink',
    fpsUnlinkSBPay: 'fps/disconnectFPSPay/application/title',
    visaAliasManagementService: 'history/type/visaAliasManagementService',
    creditContractConfirmation: 'credits/open/signingLoanAgreement',
    dboApplication: 'history/type/dboApplication',
    withdrawService: 'withdraw/withdrawStatement',
    writeMail: 'history/type/writeMail',
    trustedRecipient: 'trustedRecipients/action/header',
  },
} as const satisfies Readonly<Record<string, Keys>>

const { alias } = localizeText
const typeTexts = {
  transfer: alias(operationTypeKeys.transfer),
  pay: alias(operationTypeKeys.pay),
  payment: alias(operationTypeKeys.payment),
  service: alias(operationTypeKeys.service),
}

type Type = string | undefined
type Operation = Partial<OperationDocument>

/** Types that the bank lists under another name than the client signs them. A filter offers each of them once. */
const listedAs = new Map<Type, string>([
  ['fpsAccountApiE', 'FPS_ACCOUNT'],
  ['SET_FPS_ACCOUNT_API_E', 'FPS_ACCOUNT'],
  ['SET_FPS_ACCOUNT', 'fpsLinkService'],
  ['FPS_SUBSCRIPTION', 'fpsSubscriptionApplicationLink'],
])

function namedType(type: Type, operation: Operation): Type {
  const named = distinctType(type, operation)
  return listedAs.get(named) ?? named
}

/** Whether a filter by these types holds the operation. The bank knows some of them only by other fields. */
export const isOfTypes = (operation: Operation, types: readonly string[]): boolean =>
  types.length === 0 || types.includes(namedType(operation.type, operation) ?? '')

/** The name of a type of operation. */
export function getTypeName(type: Type, operation: Operation = {}): string {
  const named = namedType(type, operation)
  return typeTexts.payment(named) || typeTexts.service(named) || localizeText('history/type/undefined')
}

/** The name of a broader kind of operation: every transfer is a "Перевод". */
export function getCategoryName(type: Type, { byLink }: Operation = {}): string {
  if (type === 'FPS_QR') return typeTexts.payment(byLink ? 'FPS_CUSTOM_URL' : type)
  return typeTexts.transfer(type) || typeTexts.pay(type) || getTypeName(type)
}

export function getOperationType(operation: Operation): string {
  const { autoPaymentRequestType, autoPayment, type, docType } = operation
  if (!autoPaymentRequestType && !autoPayment) return getTypeName(type || docType, operation)
  return getAutoPaymentType(autoPaymentRequestType || autoPayment?.autoPaymentRequestType)
}

/** The permission that a type of payment needs. Nobody has the permission "false". */
const ruleMap = new Map([
  ['FPS_ACCOUNT', 'canFpsFA01'],
  ['ACCOUNT', 'canAccountTransfer'],
  ['FRIEND', 'canFriendTransfer'],
  ['BUDGET', 'canBudgetTransfer'],
  ['LEGAL', 'canLegalTransfer'],
  ['PRIVATE', 'canPrivateTransfer'],
  ['INDIVIDUAL', 'canIndividualTransfer'],
  ['FOREIGN', 'canForeignCardTransfer'],
  ['PHONE', 'canPhoneNumberTransfer'],
  ['CURRENCY', 'canCurrencyTransfer'],
  ['withdrawFPSType', 'false'],
  ['WU', 'false'],
])

/** The types of one group with their texts, without those that the customer has no permission for. */
export function getTypeList(
  group: keyof typeof typeTexts,
  permissions?: Readonly<Record<string, unknown>>,
  keep: readonly string[] = [],
): Readonly<Record<string, string>> {
  const textOf = typeTexts[group]
  const isOffered = (type: string) => {
    const permission = ruleMap.get(type)
    return !permissions || !permission || keep.includes(type) || Boolean(permissions[permission])
  }
  return Object.fromEntries(textOf.list.filter(isOffered).map(type => [type, textOf(type)]))
}

/** A payment to the budget names one charge by its UIN, which is "0" if there is none. */
const hasUin = ({ docType, type, uip = '' }: Operation) => (docType || type) === 'BUDGET' && /[^0]/.test(uip)

/** Whether the operation pays a fine, a tax, a bill or an invoice, which nobody pays twice. */
export function paysCharge(operation: Operation): boolean {
  const { chargeId, isInvoice, isUtilityBill, status } = operation
  return Boolean(chargeId || isInvoice || isUtilityBill || hasUin(operation)) && status !== 'declined'
}

/**
 * Whether a payment page could begin with a template made from this operation. Returning a transfer and paying a shop's
 * invoice happen only once, so they make no template.
 */
export function templateCreateAvailable({ docType, type, serviceId, incomingDocId, isInvoice }: Operation): boolean {
  const kind = docType || type
  const isOnce = incomingDocId || (isInvoice && kind === 'SERVICE')
  return !isOnce && getTemplateLink({ type: kind, serviceId }) !== undefined
}
