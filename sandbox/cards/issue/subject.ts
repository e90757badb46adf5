/*
 * Gathers the ways of getting a card into one subject: its routes, the rights it adds to cards and
 * accounts, and the settings of the forms. The rights computed here are the ones that ordering,
 * reissue and the wallets check before they accept a request.
 */
import { isUsable } from '../../products/products'
import type { Subject } from '../../subject'
import type { Card } from '../serveCardRequest'
import { creditCardFiles, orderRoutes } from './orders'
import { reissueRoutes } from './reissue'
import { walletRoutes } from './wallets'

/**
 * The rights follow from the card's present state, so they change as soon as its status does.
 */
function rightsOf({ status, isMain = false, isVirtual, isDebet = false, number = '' }: Card): Partial<Card> {
  // A lost card is blocked first and then replaced.
  if (status === 'BLOCKED') return { actions: { canReissue: true } }
  // A card that is not yet activated gets no rights from here.
  if (status !== 'ACTIVE') return {}
  // Only a main plastic card can have additional ones, and virtual additional cards also require
  // it to be debit.
  const takesAdditional = isMain && !isVirtual
  // Numbers starting with 4 or 5 can go into the phone wallets. A card without a number cannot.
  const goesIntoWallets = /^[45]/.test(number)
  return {
    actions: {
      canReissue: true,
      canCardOpenFrom: isDebet,
      canIssueDebitAdditionalCards: takesAdditional,
      canIssueVirtualAdditionalCards: takesAdditional && isDebet,
      canAddToSamsungPay: goesIntoWallets,
      canAddToGooglePay: goesIntoWallets,
      canAddToApplePay: goesIntoWallets,
    },
  }
}

/**
 * Credit cards use the same fields, so the list is shared by both settings below.
 */
const newCardFields = ['cardProductId', 'paymentSystemTypeId', 'cardTypeId', 'cardCurrencyIsoCode']

/** The ways to get a card: an order, a reissue, a wallet on the phone. */
export const newCards: Subject = {
  routes: [orderRoutes, reissueRoutes, walletRoutes],
  files: [creditCardFiles],
  userServices: ['reIssuanceCardService'],
  productFields: {
    cards: rightsOf,
    // A usable account can both hold a new card and pay for it. `accountOf` and `payerOf` in the
    // ordering code look for these two flags.
    accounts: account =>
      isUsable(account) ? { accountType: { allowAttachCard: true }, actions: { canCardOpenFrom: true } } : {},
  },
  configs: {
    cardInfo: {
      newCardFields,
      newCardInformationEnabled: true,
      creditCard: { newCardFields, newCardInformationEnabled: true },
      newCardEditAvailable: true,
      newCardBlockPassQuestionEnabled: true,
      specTypes: ['salary'],
      allowedImageTypes: ['JPEG', 'PNG'],
      codeword: {
        required: true,
        regex: '[А-ЯЁA-Z]',
        forceCase: 'UPPER',
        maxLength: 20,
        mask: true,
        secureMode: true,
      },
      reissue: {
        conditionText: 'Новая карта будет готова через 5 рабочих дней',
        digitalParameters: {
          name: 'Цифровая карта',
          description: 'Без пластика, готова сразу',
          showDeliveryWay: false,
          showHint: false,
        },
        standartParameters: { name: 'Пластиковая карта', description: 'В отделении, курьером или почтой' },
      },
    },
  },
}
