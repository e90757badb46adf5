import { fetchStatuses, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { ContractDataState, CreditRequestState, EarlyRepaymentState } from '@/credits/requests/creditRequestSlices'
import type { DepositCloseState, DepositRequestState } from '@/deposits/requests/depositRequestSlices'
import type { PageAttachment } from '@/documents/lookups'
import type { CardLists, DepositRecords } from '@/products/productSlices'
import type { RefreshState } from '@/products/refresh/refreshControl'

const { notFetched } = fetchStatusWrappers
const noCommission = { commission: null }
const analyticsOperations = { list: notFetched([]), currency: { list: [], filter: undefined } }
const today = new Date()
const noAttachments: Readonly<Record<string, readonly PageAttachment[]>> = {}

/** The starting records of slices whose subject is not built yet. Whoever builds one takes it out of here. */
export const pendingSlices = {
  gpay: { cards: notFetched({}), ids: notFetched({}) },
  notifications: { list: [], openedByPush: false },
  pushNotifications: { isFetching: false, isActivated: undefined, isMaster: undefined },
  userCustomization: {},
  cards: {
    overdraft: {},
    limits: {},
    cardActivate: {},
    cardRequest: {},
    cardBlockUnblock: { isBlocking: false, commission: null },
    cardVendors: notFetched([]),
    cardChangeAccount: noCommission,
    cardChangePin: noCommission,
    cardReissue: noCommission,
    cardReject: noCommission,
    setRestrictions: {},
    smsInformation: {},
  },
  credits: {
    schedule: notFetched({ paymentTypeSelected: 'plan', planCurrentPage: 1, factCurrentPage: 1, commonCurrentPage: 1 }),
    repayment: {},
    creditCalc: { diagramList: [] },
  },
  deposits: { depositCalc: { compareTypes: [] } },
  payments: {
    paymentMyself: {},
    paymentPhone: {},
    paymentFPS: {},
    paymentFpsQr: {},
    paymentMe2MePullDebit: { commission: null, commissionIsFetching: false, operationDate: null, isFirstStep: true },
    paymentMe2MePullCredit: {},
    paymentForeign: {},
    paymentPrivate: {},
    paymentIndividual: {},
    paymentLegal: {},
    paymentBudget: {},
    paymentVisa: {},
    paymentP2P: {},
  },
  paymentSingleQr: {},
  currentService: {},
  fatca: { stepFatca: { step: 0 } },
  mailDetails: { showConversation: false, showScroll: false },
  miniStatement: {
    operations: notFetched([]),
    storedDataId: '',
    availableBalance: '',
    currIsoCode: '',
    currencyCode: '',
    date: '',
  },
  news: { shown: [], isNewsActive: true },
  analyticsHistory: {
    operations: analyticsOperations,
    operationsAll: analyticsOperations,
    filters: {
      isCost: true,
      period: { currentYear: today.getFullYear(), currentMonth: today.getMonth() + 1 },
      filterByCategoryLabel: undefined,
      hideFormFilter: true,
      customPeriod: { startPeriod: null, endPeriod: null, empty: true },
    },
    chart: { list: ['donutChart', 'barChart'], type: 'donutChart' },
    category: { isCollapsed: true },
  },
  transactions: {
    period: '0',
    periods: [{ id: '0', type: 'picker', nameLocResKey: 'transactions/customPeriod' }],
    type: '',
    list: notFetched([]),
    infos: notFetched([]),
    rests: {
      incomingBalance: '',
      outgoingBalance: '',
      commissionsForPeriod: '',
      availableBalance: '',
      ownFunds: '',
      blockedFunds: '',
      creditLimit: '',
      unusedCreditLimit: '',
      indebtednessCreditLimit: '',
      interestRate: '',
      penalty: '',
      amountPrincipalDebt: '',
      amountAccruedInterest: '',
      penaltyOverdueDebts: '',
      repaymentNextPayment: '',
      nextPaymentPeriod: '',
      debetOperationsAmount: '',
      creditOperationsAmount: '',
    },
    currencyIsoCode: '',
    updateDisabledTimer: 0,
    offset: 0,
    statementFormat: 2,
    fold: { rests: true, overdraft: true, nextPayment: true },
    storedDataId: '',
    operationType: notFetched(''),
    emailConfirmation: false,
    transactionsPage: '',
  },
  taxes: {},
  payment: {},
  fields: {},
  charges: { UIN: {}, IP: { fines: {}, taxes: {}, housing: {} }, FSG: {} },
  GISGMPConfigurations: notFetched({
    clientDocValues: [],
    savedParameters: [],
    recordsCount: 10,
    uinLength: '',
    timeout: undefined,
  }),
  recoveryPassword: {
    isRecovered: false,
    fromEmailLink: false,
    smsInfo: {},
    confirm: {},
    recoveryModes: [],
    phones: [],
  },
  registration: {
    registrationType: null,
    prevStep: null,
    step: 'REGISTRATION_STEP.INITIAL',
    sms: '',
    smsInfo: {},
    confirm: {},
    prompt: '',
    captcha: { prevCaptcha: null, isFrozenCaptcha: false },
    formValues: {},
    localMask: '9999 9999 9999 9999 9999',
  },
  registrationQuestionnaire: notFetched([]),
  attachments: { errorsMap: {}, attachmentsMap: noAttachments },
  fastPayment: {},
  invoicing: {},
  foreignBanks: {},
  periodicPayment: {},
  p2pFrame: { isOpen: false, height: 0 },
  c2aFrame: notFetched({}),
  points: { params: {}, searchBlock: {} },
  userInfoChange: {},
  PFM: {
    cashOff: notFetched({}),
    modules: Object.fromEntries(
      [
        'main',
        'mobile-main',
        'profile-update-notification',
        'accounts',
        'account-details',
        'transactions-history',
        'reports-account-category',
        'goal-for-account',
        'all-funds',
        'reports-mini-category',
        'goals-mini',
        'suggestions-widget',
      ].map(name => [name, notFetched(undefined)]),
    ),
    isBrowserSupported: true,
    features: [],
  },
  livetex: {},
  webim: {
    status: 'closed',
    user: {},
    configs: {},
    unreadMessages: [],
    unreadMessagesNumber: 0,
    messageObserverInited: false,
    visitorFields: undefined,
    clientState: 'notInitialized',
    operator: null,
    error: null,
  },
  userActivities: { list: [], status: fetchStatuses.NOT_FETCHED, activityTypes: [], foldFilter: true },
  userNotificationsLog: { list: [], status: fetchStatuses.NOT_FETCHED },
  services: { regionId: '', autoPayment: false },
  omni: {},
  PIN: {},
  servicePayment: {},
  contacts: { searchText: '', list: notFetched([]) },
  inquiries: noCommission,
  bankServiceDetails: { state: fetchStatuses.NOT_FETCHED },
  personalization: {},
  biometric: {},
  remoteIdentification: notFetched({
    isAvailable: false,
    isInProgress: false,
    error: null,
    showErrorBiometricData: false,
    showIntroductionDialog: false,
    fiasAddress: null,
  }),
  Me2MePullRequestPage: { initialSnapshot: null },
  fpsBanks: notFetched([]),
  singleAuth: { touchId: null, step: 'password', missedSteps: [] },
  promoSliderInfo: {},
}

/** What stands already of slices whose other parts are pending. */
interface BuiltParts {
  readonly cards: RefreshState & CardLists
  readonly credits: RefreshState & {
    readonly earlyRepayment: EarlyRepaymentState
    readonly creditRequest: CreditRequestState
    readonly contractData: ContractDataState
  }
  readonly deposits: RefreshState &
    DepositRecords & { readonly depositClose: DepositCloseState; readonly depositRequest: DepositRequestState }
}

type PendingSlices = Readonly<typeof pendingSlices> & BuiltParts

declare module '@/core/store/state' {
  interface RootState extends PendingSlices {}
}
