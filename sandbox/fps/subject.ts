/*
 * Joins everything about the Faster Payments System into one subject that the sandbox can plug in:
 * routes, demo data, extra fields for products and the user, and client settings. The product
 * fields are worked out from the consent and phone links that the routes change, so what a
 * customer sees follows their actions. The rights given here are the ones that the routes check
 * before they move money or link an account.
 */
import type { ProductActions } from '@/products/productRecords'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { isUsable } from '../products/products'
import type { Subject } from '../subject'
import { fpsBankFiles, fpsBankRoutes } from './banks'
import { consentOf, fpsApplicationRoutes, phoneLinksOf } from './consent'
import { fpsTransferRoutes } from './fpsTransfer'
import { phoneBookRoutes } from './numbers'
import { addFpsHistory } from './pastDocuments'
import { phoneLinkRoutes } from './phoneLinks'
import { phoneTransferRoutes } from './phoneTransfer'
import { pullConsentRoutes } from './pullConsent'
import { addPullRequests, pullRoutes, requestLifetime } from './pulls'
import { receivingAccountRoutes } from './receivingAccount'
import { recognitionRoutes } from './recognition'
import { returnRoutes } from './returns'
import { addSbpayLinks, sbpayRoutes } from './sbpay'
import { shopRoutes } from './shops'
import { addSubscriptions, subscriptionRoutes } from './subscriptions'
import { amountLimitSendInn } from './throughFps'

/**
 * The little that accounts, cards and deposits must have in common for fpsFields to work on them.
 */
interface Held {
  readonly id: string
  readonly status?: string
  readonly currencyIsoCode?: string
}

/**
 * Rights to take money in. The pull route asks for canFpsMe2MePullCredit, and the receiving
 * account routes for canFpsLinked and canFpsFA01.
 */
const receiving = { canFpsLinked: true, canFpsFA01: true, canFpsMe2MePullCredit: true, canLinkToPhone: true }
/**
 * Rights to pay. A wallet needs canFpsMe2MePullDebit to answer a request from another bank, and
 * canFpsTransferFrom to be linked to the payment app.
 */
const paying = { canFpsTransferFrom: true, canFpsMe2MePullDebit: true, canPhoneNumberTransferFrom: true }

/**
 * Gives only the fields that apply, so a product with no link, phone or rights gets an empty
 * object. By default it may both receive and pay.
 */
function fpsFields(
  product: Held,
  customer: Customer,
  bank: Bank,
  rights: ProductActions = { ...receiving, ...paying },
) {
  // Rights go to a usable product in roubles. Any other gets no actions at all, and the routes
  // then refuse it, but its phone and link are still shown.
  const isFit = isUsable(product) && product.currencyIsoCode === 'RUR'
  const { link, isDefaultBank } = consentOf(bank, customer)
  // The links run from phone to product id, so the search goes by value and takes the first phone
  // found. The empty list makes phone undefined when there is none.
  const [phone] = [...phoneLinksOf(bank, customer)].find(([, id]) => id === product.id) ?? []
  // A product can receive transfers without this bank being the default one: linkFpsTarvik tells
  // the first, fpsLinked the second. After the customer gives up the default bank, fpsLinked is
  // false and the link stays visible.
  return {
    ...(isFit && { actions: rights }),
    ...(phone && { phone }),
    ...(link?.productId === product.id && { linkFpsTarvik: true, fpsLinked: isDefaultBank }),
  }
}

/**
 * The start of the three texts for an application that is still being handled. Together with
 * history alone it forms the text for a repeated application.
 */
const waiting = 'Заявление принято.'
/**
 * Used inside sentences after "в", so the words must keep this grammatical case.
 */
const settings = '[[настройках СБП]]'
const history = 'Его статус — в [[истории обслуживания]].'

/**
 * The public path must repeat the method and path of the cancel route exactly. That handler reads
 * only the intent and no customer. The confirmation timeout takes requestLifetime from the pull
 * code, so the limit shown to the client and the one enforced on answers are the same 86 400
 * seconds.
 */
export const fps: Subject = {
  routes: [
    fpsBankRoutes,
    phoneBookRoutes,
    phoneTransferRoutes,
    returnRoutes,
    fpsTransferRoutes,
    fpsApplicationRoutes,
    recognitionRoutes,
    shopRoutes,
    subscriptionRoutes,
    receivingAccountRoutes,
    phoneLinkRoutes,
    pullRoutes,
    pullConsentRoutes,
    sbpayRoutes,
  ],
  partners: [fpsBankFiles],
  publicPaths: ['POST /v1/fps/pay/link/cancel'],
  demo: {
    // All four helpers take the same two arguments, so they can run in one loop. History goes in
    // first, then the pull requests, subscriptions and app links.
    anna(bank, customer) {
      for (const add of [addFpsHistory, addPullRequests, addSubscriptions, addSbpayLinks]) add(bank, customer)
    },
  },
  productFields: {
    accounts: fpsFields,
    cards: fpsFields,
    // The list of rights replaces the default one, so a deposit can neither pay nor receive pulls.
    // It can be linked to a phone only if replenishment is set, and like other products only if
    // usable and in roubles.
    deposits: (deposit, customer, bank) =>
      fpsFields(deposit, customer, bank, { canLinkToPhone: Boolean(deposit.replenishment) }),
  },
  // The agreement is read from the consent at each call, while the two actions are the same for
  // every customer.
  user: (customer, bank) => ({
    fpsAgreement: consentOf(bank, customer).agreement,
    actions: { canChangeFpsProduct: true, canLinkAnotherPhoneNumber: true },
  }),
  configs: {
    fpsPay: {
      unlinkEnable: true,
      returnUrlToSBPay: '/api/partners/page?app=СБПэй&tokenIntentId={tokenIntentId}&result={result}',
      agreementLinks: [
        { description: 'Условия оплаты через СБПэй', url: 'https://tarvikbank.example/sbpay' },
        { description: 'Согласие на передачу данных оператору СБП', url: 'https://tarvikbank.example/sbpay/data' },
      ],
      docFillTimeout: 120,
      docFillTimeoutMsg: 'Время на подключение счета истекло. Начните заново в приложении СБПэй.',
    },
    fpsMe2MePullCredit: { canShowAccount: true, canChangeProduct: true },
    fpsMe2MePullDebit: {
      confirmationTimeout: requestLifetime,
      confirmationTimeoutMsg: 'Время ответа на запрос истекло. Повторите его в приложении другого банка.',
    },
    fps: {
      allowRevokeIncoming: true,
      defaultBank: {
        confirmCodeLength: 4,
        successText: 'Тарвикбанк установлен банком по умолчанию',
        deleteFormText: 'Отправителям придется самим выбирать банк, в который перевести вам деньги.',
      },
      bruteforceProtectionEnabled: true,
      allowRedirect: true,
      redirectConfirmMsg: 'Получатель — клиент Тарвикбанка. Перейти к переводу внутри банка? Он проходит без комиссии.',
    },
    fpsServiceApplication: {
      allowApplication: true,
      accountSelection: true,
      textToApplication: 'Сначала [[подключите переводы через СБП]].',
      showNoteInTransfers: true,
      textSuccessWithProduct: `Переводы через СБП подключены. Сделать Тарвикбанк банком по умолчанию можно в ${settings}.`,
      textSuccessRepeatWithProduct: 'Переводы через СБП теперь зачисляются на выбранный счет.',
      textSuccessWithoutProduct: `Переводы через СБП подключены. Выберите счет зачисления в ${settings}.`,
      textWaitWithProduct: `${waiting} Банк по умолчанию выбирается в ${settings}. ${history}`,
      textWaitRepeatWithProduct: `${waiting} ${history}`,
      textWaitWithoutProduct: `${waiting} Счет зачисления выбирается в ${settings}. ${history}`,
    },
    fpsSubscription: { useMaxSum: true, nameConfig: { maxLength: 40, validCharacters: 'А-Яа-яЁёA-Za-z0-9 «»№.,-' } },
    phoneNumberConfig: { customerInfoByPhone: true },
    publicPhones: { enabledSearchPhones: true },
    tarvikbankConfig: { phoneCheckCard: true, fpsSortFrequentBanks: true },
    commonTransfer: { amountLimitSendInn, individualUseQRCode: true, legalUseQRCode: true, budgetUseQRCode: true },
  },
  userServices: [
    'fpsTransfer',
    'fpsTransferMe2MePull',
    'fpsAccountApiE',
    'fpsAccountToSBPay',
    'fpsSubscription',
    'fpsQrTransfer',
    'accountPhoneLinkService',
    'cardPhoneLinkService',
    'depositPhoneLinkService',
    'individualTransferScanQRDesc',
    'legalTransferScanQRDesc',
    'budgetTransferScanQRDesc',
  ],
}
