/*
 * Answers three GET requests with fixed settings: the configuration record, the switched-on
 * services and the limits flag. The first two are objects of this module, turned into JSON anew
 * for each request, so a change to them at run time shows in the next answer. No handler looks at
 * the session, so all customers get the same values. Since the objects belong to the module and
 * not to a bank, stands created in one process share them.
 */
import { Hono } from 'hono'
import type { StandEnv } from './sessions'

/**
 * Five product sections, from accountInfo to brokerageAccountInfo, refer to this same object. To
 * give one of them another value, replace its reference with an object of its own; writing to this
 * one changes all five.
 */
const renewable = { forceUpdateProduct: true }

/** The server's configuration record: one section for each subject. */
export const configs = {
  appConfig: { serverUnavailableMsg: '', refreshTimeout: 30 },
  tarvikbankConfig: {
    sentrelEnable: false,
    showButtonProduct: ['cardBank', 'deposit', 'credit'],
    osagoVisible: true,
    osagoUrl: 'https://tarvikbank.example/osago',
    kaskoVisible: true,
  },
  omni: { useServerSentEvents: true },
  userConfig: { captchaEnable: true, captchaEnableMobile: true, productHideType: 'hard', canBlockMobileClient: true },
  mainPage: { accountStates: ['OPEN', 'BLOCKED'] },
  availableBalance: {
    displayQuantity: 2,
    accountTypes: ['current', 'savings'],
    cardStates: ['ACTIVE'],
    useAccount: true,
    withoutOverdraft: true,
    productList: ['ACCOUNT', 'DEBIT_CARD', 'CREDIT_CARD'],
  },
  productUpdateInfo: { updateProductByRequest: true },
  accountInfo: renewable,
  cardInfo: renewable,
  depositInfo: renewable,
  creditInfo: renewable,
  brokerageAccountInfo: renewable,
  insuranceProducts: { daysToProlongation: 30, mail: 'kasko@tarvikbank.example', mailHeader: 'Полис КАСКО' },
  operationsHistoryInfo: { recordsCount: 10, showTimeInUserTimezone: true },
  operationHistory: {
    enabled: true,
    maxPeriod: 366,
    errorMsg: 'Показаны не все операции: часть систем банка не ответила',
  },
  rateConfig: {},
  p2pTransferConfig: { p2pServiceId: 'Intervale' },
  fsg: { enable: true },
  fpsPay: { unlinkEnable: true },
  fpsServiceApplication: { allowApplication: true },
  inquiries: { canRequestInquiries: true },
  mapBankObjectsConfig: { showMapBankObjectsMC: true, showMapBankObjectsIC: true },
  pinInfo: { pinAuthOn: true },
  touchIdInfo: { touchIdAuthOn: true },
}

/** The services that are switched on for the demo customer. */
export const userServices = {
  accounts: true,
  cards: true,
  deposits: true,
  credits: true,
  brokerageAccounts: true,
  brokerServiceHistory: true,
  InsuranceDesc: true,
  cashOff: true,
  openAccountService: true,
  closeAccountService: true,
  openMainCardService: true,
  openingAdditionalCardService: true,
  openCreditCardService: true,
  openCreditService: true,
  openDepositService: true,
  creditCalcService: true,
  DepositContributionDesc: true,
  SwitchProductVisibleDesc: true,
  paymentService: true,
  fpsTransfer: true,
  fpsTransferMe2MePull: true,
  fpsAccountApiE: true,
  fpsAccountToSBPay: true,
  fpsSubscription: true,
  visaTransfer: true,
  taxes: true,
  eggInvoiceAndDebts: true,
  utilityBills: true,
  fsgCharges: true,
  invoicingService: true,
  autoPayment: true,
  templateViewService: true,
  operationHistoryService: true,
  calendarService: true,
  serviceOperationHistoryService: true,
  operationAnalyticsService: true,
  withdrawService: true,
  requestInquiryService: true,
  bankService: true,
  personalDataService: true,
  AvatarVisibilityDesc: true,
  UserPasswordChangeDesc: true,
  UserLoginChangeDesc: true,
  MobileChannelAPIDesc: true,
  UL01Desc: true,
  notificationLogService: true,
  SubscriptionDesc: true,
  NotificationSmsDesc: true,
  NotificationEmailDesc: true,
  pushNotifications: true,
  msgFromBnkService: true,
  msgInBnkService: true,
  NS01Desc: true,
  bankCurrencyService: true,
}

/**
 * Takes no bank, because nothing here depends on the stand's state. The paths start at /v1;
 * createStand mounts them under /api, so the first is served at /api/v1/configs.
 */
export function configRoutes() {
  const routes = new Hono<StandEnv>()
  routes.get('/v1/configs', context => context.json(configs))
  // Sent as one flat record of names and flags. Each entry is true, so a test of how the client
  // behaves without a service has to change or remove its entry.
  routes.get('/v1/users/services', context => context.json(userServices))
  // The only answer written in place, so unlike the two above it cannot be changed from outside.
  routes.get('/v1/limits/configs', context => context.json({ showLimits: true }))
  return routes
}
