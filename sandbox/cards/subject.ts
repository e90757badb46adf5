/*
 * Assembles everything about cards into one Subject: routes, files, demo products, computed fields
 * and settings. The rights and some balances are not stored but derived from the card's state by
 * the two functions here. Operations therefore change only plain fields such as the status, and
 * the rights follow. serveCardRequest reads the resulting actions to decide whether an operation
 * may go ahead.
 */
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import type { Subject } from '../subject'
import { blockingRoutes } from './blocking'
import { cardFactRoutes, printedCards } from './cardFacts'
import { annasCards, cvv2Requests } from './demoCards'
import { foreignCardRoutes } from './foreignCards'
import { limitRoutes } from './limits'
import { managementRoutes } from './management'
import { overdraftRoutes } from './overdraft'
import type { Card } from './serveCardRequest'
import { smsInformationRoutes } from './smsInformation'

/**
 * Derives the rights from the card's status. A BLOCKED card, for instance, gets canUnblock and
 * canShowPaymentRequisites, while all the rights that rest on isActive are false.
 */
function rightsOf({ status, isForeignBank, isVirtual, overdraftParam }: Card): Partial<Card> {
  // A card of another bank gets no rights from here, because an empty object adds nothing when it
  // is spread.
  if (isForeignBank) return {}
  const isActive = status === 'ACTIVE'
  // A card with isVirtual undefined counts as plastic, which is why canCheckCVV2 below compares
  // with true explicitly.
  const isActivePlastic = isActive && !isVirtual
  // The card that has an overdraft says so itself.
  const canOverdraft = isActive && overdraftParam !== undefined && overdraftParam.canOverdraft !== false
  // The overdraft flag is reported twice, in overdraftParam and in the actions, from one computed
  // value. An active card whose overdraftParam has no flag gets true; once an overdraft request
  // has stored false, it stays false. A card without overdraftParam gets no such key, and its
  // right is false.
  return {
    isCardInformation: true,
    ...(overdraftParam && { overdraftParam: { canOverdraft } }),
    actions: {
      canShowPaymentRequisites: true,
      canActivate: status === 'GOT_BY_CARDHOLDER',
      canUnblock: status === 'BLOCKED',
      canBlock: isActive,
      canTempBlock: isActive,
      canSetLimits: isActive,
      canAccountChange: isActive,
      canCardInformation: isActive,
      canRestrictInternetUse: isActive,
      canRestrictAbroadUse: isActive,
      canRestrictWithdraw: isActivePlastic,
      canChangePin: isActivePlastic,
      canNonRenewal: isActivePlastic,
      canCheckCVV2: isActive && isVirtual === true,
      canOverdraft,
    },
  }
}

/** A card that has moved to an account shows the account's money. */
function balanceOnAccount({ balance, accountId }: Card, customer: Customer, bank: Bank): Partial<Card> {
  // The account is sought among this customer's own; if accountId matches none, the card is left
  // without a balance.
  const account = bank.productsOf(customer.id).accounts.find(({ id }) => id === accountId)
  // Only an undefined balance is filled in, so a card with its own balance of zero keeps it.
  return balance === undefined && account ? { balance: account.rest } : {}
}

/**
 * Only anna starts with demo cards.
 */
export const cards: Subject = {
  routes: [
    cardFactRoutes,
    blockingRoutes,
    managementRoutes,
    limitRoutes,
    overdraftRoutes,
    smsInformationRoutes,
    foreignCardRoutes,
  ],
  files: [printedCards],
  products: { anna: annasCards },
  productFields: {
    // The two parts set different keys, so their order here doesn't matter. A function that starts
    // to return a key of the other would make it matter.
    cards: (card, customer, bank) => ({ ...rightsOf(card), ...balanceOnAccount(card, customer, bank) }),
  },
  // Opening a card is a right of the user, since there is no card yet to carry it. Unlike the
  // rights from rightsOf, these two are constant.
  user: () => ({ actions: { canOpenDebitCard: true, canOpenVirtualCard: true } }),
  configs: {
    cardInfo: {
      forceUpdateProduct: true,
      transferTypeForWithdrawalFromCard: 'ACCOUNT',
      receiveCVV2Limit: { enabled: true, limit: cvv2Requests },
      cardLimitExternalSource: true,
      canResetLimits: true,
      blockHint: {
        temporary: { ru: 'По окончании периода карта разблокируется сама' },
        permanent: { ru: 'Карта не будет работать, пока вы ее не разблокируете' },
      },
      cardsOverdraftAcceptTerms: true,
      cardsOverdraftAcceptPersonal: true,
      cardsOverdraftAttachments: true,
      cardsOverdraftAttachmentsSettings: { fileExtensions: ['pdf', 'jpg', 'png'], count: 3 },
      infoUpdateMode: 1,
      infoPhoneCount: 2,
      infoEmailCount: 2,
      availableTypesInfo: ['sms', 'email'],
    },
    tarvikbankConfig: {
      overCardRequestInfo:
        '<p>Овердрафт позволяет тратить больше, чем есть на карте. Долг гасится из <b>ближайшего поступления</b>.</p>',
      smsInfoList: 'ADD,REMOVE,UPDATE',
      smsInfoBaseTypeCard: 'DEBET_MIR,DEBET_VISA,CREDIT_VISA',
      smsInfoFullTypeCard: 'DEBET_MIR,DEBET_VISA,CREDIT_VISA,DEBET_MASTERCARD',
      smsInfoRemoveTypeCard: 'DEBET_MIR,DEBET_VISA,CREDIT_VISA,DEBET_MASTERCARD',
      smsInfoBaseText: 'Сообщения о покупках от 1 000 ₽',
      smsInfoFullText: 'Сообщения обо всех операциях',
      smsInfoRemoveText: 'Без сообщений вы можете не заметить чужую операцию по карте',
      smsInfoBaseAddText: 'О небольших покупках сообщений не будет',
    },
  },
  userServices: [
    'cards',
    'openMainCardService',
    'openingAdditionalCardService',
    'openCreditCardService',
    'CardDeatailDesc',
    'CardPaymentInfoDesc',
    'cardAliasService',
    'blockCardService',
    'reBlockCardService',
    'cardActivationService',
    'refusalToRenewCardService',
    'changingCardLimitsService',
    'changingCardAccountService',
    'changingCardPINService',
    'overdraftCardService',
    'cardsForeignBankAvailable',
    'cardsWay4Available',
  ],
}
