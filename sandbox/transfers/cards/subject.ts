/*
 * Joins the card, alias and currency transfers into one subject of the sandbox: their routes,
 * printed files, partner page, demo data and settings. It also decides which transfer rights each
 * account and card carries. The payment routes read those rights from the `actions` of the source,
 * so a right left out here turns into a refusal there.
 */
import { masked } from '../../payments/cardNumbers'
import { isUsable, type Product } from '../../products/products'
import type { Subject } from '../../subject'
import { currencyTransferRoutes } from '../currency/currencyTransfer'
import { bankSearchRoutes } from '../currency/foreignBanks'
import { bankCardRoutes } from './bankCardTransfer'
import { cardToAccountRoutes, gatewayPage } from './cardToAccount'
import { cardToCardRoutes } from './cardToCard'
import { addDemoTransfers } from './demoTransfers'
import { hasNumber, olgasCard, ownBin } from './knownCards'
import { printedTerms } from './providerTerms'
import { visaDirectRoutes } from './visaDirect'

const paysFees = { canCurInTransferCommission: true, canCurTransferCommission: true }
/**
 * The Visa route asks for `canVisaTransferFrom` and the currency route for the two rights of
 * `inCurrency`, so a rouble product can't start a currency transfer, nor a dollar one a Visa
 * transfer.
 */
const inRoubles = { ...paysFees, canForeignTransferFrom: true, canVisaTransferFrom: true, canVisaDebit: true }
const inCurrency = { ...paysFees, canCurTransferInBankFrom: true, canCurTransferOutFrom: true }

function accountFields(account: Product<'accounts'>) {
  if (!isUsable(account)) return {}
  return { actions: account.currencyIsoCode === 'RUR' ? { ...inRoubles, canBest2PayCard2AccountTo: true } : inCurrency }
}

/**
 * Cards of other banks are handled first, so they get their rights without the `isUsable` test. A
 * virtual card may receive from another card but not send, and the bank's own cards in other
 * currencies get no card-to-card rights.
 */
function cardFields(card: Product<'cards'>) {
  const betweenCards = { canP2PFrom: !card.isVirtual, canP2PTo: true }
  if (card.isForeignBank) return { hasNumber: hasNumber(card.id), actions: betweenCards }
  if (!isUsable(card)) return {}
  if (card.currencyIsoCode !== 'RUR') return { actions: inCurrency }
  return {
    hasNumber: hasNumber(card.id),
    actions: { ...inRoubles, ...betweenCards, canCreateVisaAlias: true },
  }
}

/** Transfers to cards, to aliases and in foreign currency. */
export const cardTransfers: Subject = {
  routes: [
    bankCardRoutes,
    cardToCardRoutes,
    cardToAccountRoutes,
    visaDirectRoutes,
    currencyTransferRoutes,
    bankSearchRoutes,
  ],
  files: [printedTerms],
  partners: [gatewayPage],
  products: {
    // The number is stored masked because `findHolder` masks the number it is given and compares
    // the results. The whole one starts with `ownBin`.
    olga: () => ({
      cards: [
        {
          id: 'card-9001',
          number: masked(olgasCard),
          systemName: 'МИР для переводов',
          status: 'ACTIVE',
          cardType: { cardTypeName: 'МИР', paymentSystemTypeName: 'МИР' },
          isDebet: true,
          isMain: true,
          balance: '0.00',
          currencyIsoCode: 'RUR',
        },
      ],
    }),
  },
  demo: { anna: addDemoTransfers },
  productFields: { accounts: accountFields, cards: cardFields },
  configs: {
    p2pTransferConfig: {
      intervaleVersion: '4',
      p2pTransferBinCards: ownBin,
      p2pTransferFrameURL: '/api/partners/page',
      p2pTransferAvailableNoAuth: true,
    },
    foreignCardTransfer: { paymentPurposeEnable: true },
    visaInfo: {
      showReceiverMessage: true,
      serviceText: 'Привяжите алиас к карте, и переводы Visa будут приходить на нее без номера карты.',
    },
    curTransferConfig: {
      commissionTypeMyAccRT04: true,
      commissionTypeMyAccRT05: true,
      commissionTypeForeignAccRT04: true,
      commissionTypeForeignAccRT05: true,
    },
  },
  userServices: ['transferCurrExternalOutAccService', 'transferCurrExternalOutCardService', 'Best2PayCard2Account'],
}
