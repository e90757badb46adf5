/*
 * Decides which operations the card menu and the search may offer. Most flags join a permission
 * from the card's `actions` with a service switched on for the customer. They are raw results of
 * `&&` and `||`, so test them for truthiness and do not compare them with `false`. Without
 * `limitTypes`, `changeLimits` is undefined, which is why `isAllowed` decides that one by itself.
 */
import { cardHelpers } from '@/products/cardModel'
import type { CardRecord } from '@/products/productRecords'
import type { CardLimitType } from '../limits/limitsSlice'

/** What may be done with a card. A flag is absent if the bank has neither allowed nor forbidden the operation. */
export function allowedMenuItems(
  card: CardRecord,
  services: Readonly<Record<string, boolean | undefined>>,
  limitTypes?: readonly CardLimitType[],
) {
  // The default covers undefined but not null. The overdraft sums are compared with undefined, so
  // a `minSum` of 0 still lets the statement through.
  const { status, actions: can = {}, overdraftParam: overdraft, paymentRequisites } = card
  return {
    block: status === 'ACTIVE' && (can.canBlock || can.canTempBlock) && services.blockCardService,
    unblock: status === 'BLOCKED' && can.canUnblock && services.reBlockCardService,
    activate: can.canActivate && services.cardActivationService,
    reject: can.canNonRenewal && services.refusalToRenewCardService,
    reissuing: can.canReissue && services.reIssuanceCardService,
    requestAdditionalCard: services.openingAdditionalCardService && can.canIssueDebitAdditionalCards,
    requestAdditionalVirtualCard: services.openingAdditionalCardService && can.canIssueVirtualAdditionalCards,
    changeLimits: limitTypes && limitTypes.length > 0 && can.canSetLimits && services.changingCardLimitsService,
    setRestrictions:
      can.canRestrictInternetUse ||
      can.canRestrictWithdraw ||
      can.canRestrictAbroadUse ||
      (Boolean(paymentRequisites?.account) && services.changingCardAccountService && can.canAccountChange),
    overdraftStatement:
      overdraft?.minSum !== undefined &&
      overdraft.maxSum !== undefined &&
      (overdraft.canOverdraft || can.canOverdraft) &&
      services.overdraftCardService,
    changePin: can.canChangePin && services.changingCardPINService,
    changeSmsInformation: cardHelpers.smsInformationIsPossible(card),
  }
}
