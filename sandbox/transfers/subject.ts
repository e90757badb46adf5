/*
 * Gathers what transfers add to the bank into one `Subject`: routes, demo data, rights of
 * products, fields of the user and settings for the client. The rights are computed from each
 * product, and `checkPair` in `ownTransfer.ts` later reads some of them from the product's
 * `actions`. The settings are plain constants, the same for every customer.
 */
import { fullNameOf } from '../customer'
import { whileUsable } from '../products/products'
import type { Subject } from '../subject'
import { budgetListRoutes, unifiedTaxKbk } from './budgetLists'
import { detailsTransferRoutes } from './detailsTransfers'
import { ownTransferRoutes } from './ownTransfer'
import { addTrustedRecipients, innOf, recipientRoutes } from './recipients'
import { transferOfferRoutes } from './transferOffers'

/**
 * A transfer in one currency and one with conversion need separate rights. `checkPair` reads the
 * first from the source if the currencies are equal, and the second if they differ.
 */
const gives = {
  canAccountTransferFrom: true,
  canAccountTransferConvFrom: true,
  canBeWithdrawSrc: true,
}
const takes = { canAccountTransferTo: true, canAccountTransferConvTo: true }

/**
 * Added for rouble products only, by `moneyRights`.
 */
const paysByDetails = {
  canPrivateTransferInBankFrom: true,
  canPrivateTransferOutFrom: true,
  canIndividualTransferInBankFrom: true,
  canIndividualTransferOutFrom: true,
  canLegalTransferInBankFrom: true,
  canLegalTransferOutFrom: true,
  canBudgetTransferFrom: true,
  canFpsC2G: true,
}

/**
 * `whileUsable` takes the rights and returns a function of the product, hence the second call. A
 * rouble account is offered 3 + 2 + 8 = 13 rights, a dollar one 5, since spreading `false` adds
 * nothing.
 */
const moneyRights = (product: { readonly status?: string; readonly currencyIsoCode?: string }) =>
  whileUsable({ ...gives, ...takes, ...(product.currencyIsoCode === 'RUR' && paysByDetails) })(product)

const manualVatTip = 'Укажите ставку и сумму НДС в назначении платежа'

export const transfers: Subject = {
  routes: [ownTransferRoutes, detailsTransferRoutes, recipientRoutes, budgetListRoutes, transferOfferRoutes],
  demo: { anna: addTrustedRecipients },
  productFields: {
    accounts: moneyRights,
    cards: moneyRights,
    // A deposit gets the rights to take money, and only if it can be replenished. It gets none to
    // give money here, so `checkPair` has nothing from this subject that would allow it as a
    // source.
    deposits: deposit => (deposit.replenishment ? whileUsable(takes)(deposit) : {}),
  },
  // The INN comes from the same `innOf` that the route `/v1/users/info/inn` compares with, so the
  // client is shown the value that the bank will confirm. It is `undefined` for customers without
  // one.
  user: customer => ({
    fio: fullNameOf(customer),
    addInfo: { inn: innOf(customer) },
    trustedRecipientEnable: true,
    actions: {
      canCheckZkuPayment: true,
      canAddTrustedRecipients: true,
      canAccountTransfer: true,
      canFriendTransfer: true,
      canForeignCardTransfer: true,
      canPhoneNumberTransfer: true,
      canPrivateTransfer: true,
      canIndividualTransfer: true,
      canLegalTransfer: true,
      canBudgetTransfer: true,
      canCurrencyTransfer: true,
    },
  }),
  configs: {
    commonTransfer: {
      searchRecipientInfoByAccount: true,
      hintInFioRecipientFieldIndividual: 'Введите фамилию, имя и отчество',
      extRubTransferPutVatPrivate: true,
      extRubTransferPutVatIndividual: true,
      extRubTransferPutVatLegal: true,
      extRubTransferRateForCalcVat: [10, 20],
      manualVatIndividual: true,
      manualVatLegal: true,
      tipManualVatIndividual: manualVatTip,
      tipManualVatLegal: manualVatTip,
      balAcc2LevelForCheckUIP: ['40822'],
      currencyControl: { fcyEnabled: true, noteEnabled: true },
      searchZkuOptions: ['account'],
      checkZkuPaymentsText: 'Получатель принимает плату за ЖКУ. Укажите идентификатор из квитанции, если он там есть.',
    },
    budgetTransfer: {
      useAutodetectBudgetPay: true,
      usePhasedFillBudget: true,
      needCheckClientInn: true,
      field104ForUnifiedTaxPay: [unifiedTaxKbk],
      field101ForUnifiedTaxPay: ['01'],
    },
    trustedRecipient: { budgetCheck: true },
    accountTransfer: { fillingAmountWhenReplenishingCreditCard: true },
    p2pTransferConfig: { p2pServiceId: 'Intervale' },
  },
  userServices: ['visaTransfer', 'transferRubExternalOutAccService', 'transferRubExternalOutCardService'],
}
