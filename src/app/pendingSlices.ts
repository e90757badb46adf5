/*
 * Holds the starting values of many branches of the store and takes their types from those same
 * values. Data wrapped by `notFetched` already has a first value inside, while the plain records
 * start just as they are written. `cards`, `credits` and `deposits` are only partly here:
 * `BuiltParts` adds the types of their other parts. `PendingSlices` joins both and is merged into
 * `RootState`, so an edit of a value can change what the selectors elsewhere compile against.
 */
import { fetchStatuses, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { ContractDataState, CreditRequestState, EarlyRepaymentState } from '@/credits/requests/creditRequestSlices'
import type { DepositCloseState, DepositRequestState } from '@/deposits/requests/depositRequestSlices'
import type { PageAttachment } from '@/documents/lookups'
import type { CardLists, DepositRecords } from '@/products/productSlices'
import type { RefreshState } from '@/products/refresh/refreshControl'
import { noCharges } from '@/services/charges/startingRecords'

/**
 * Keeps a first value together with the mark that nothing was fetched, so that the empty list of
 * `cardVendors` can be told from a fetched list without entries. `userActivities` and
 * `userNotificationsLog` keep a plain status beside their list instead.
 */
const { notFetched } = fetchStatusWrappers
/**
 * One object shared by `cardChangeAccount`, `cardChangePin`, `cardReissue` and `cardReject`. A
 * change has to replace it, since a write in place would show in all four.
 */
const noCommission = { commission: null }
/**
 * The annotation carries the type into `RootState`: from a bare `{}` the compiler could not tell
 * that lists of `PageAttachment` are kept here under string keys.
 */
const noAttachments: Readonly<Record<string, readonly PageAttachment[]>> = {}

/** The starting records of slices whose subject is not built yet. Whoever builds one takes it out of here. */
export const pendingSlices = {
  gpay: { cards: notFetched({}), ids: notFetched({}) },
  notifications: { list: [], openedByPush: false },
  pushNotifications: { isFetching: false, isActivated: undefined, isMaster: undefined },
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
  fields: {},
  charges: noCharges,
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
  invoicing: { searchText: '', pageOffset: 0, invoice: null },
  periodicPayment: {},
  userInfoChange: Object.fromEntries(
    ['PersonalData', 'BirthDatePlace', 'PersonalDoc', 'ResidenceDoc', 'MigrationCard', 'Address', 'Contacts', 'AddInfo']
      .flatMap(part => [`fold${part}Header`, `disable${part}Header`])
      .map(name => [name, true]),
  ),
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
  PIN: { inProcess: false },
  servicePayment: {},
  remoteIdentification: notFetched({
    isAvailable: false,
    isInProgress: false,
    error: null,
    showErrorBiometricData: false,
    showIntroductionDialog: false,
    fiasAddress: null,
  }),
  singleAuth: { touchId: null, step: 'password', missedSteps: [] },
}

/** What stands already of slices whose other parts are pending. */
interface BuiltParts {
  /**
   * Only types are added here. The values of these fields are not in `pendingSlices`, so whoever
   * puts the starting tree together has to supply them as well.
   */
  readonly cards: RefreshState & CardLists
  /**
   * These parts stand beside `schedule`, `repayment` and `creditCalc`, whose types come from the
   * values above.
   */
  readonly credits: RefreshState & {
    readonly earlyRepayment: EarlyRepaymentState
    readonly creditRequest: CreditRequestState
    readonly contractData: ContractDataState
  }
  /**
   * The fields of `DepositRecords` lie directly in `deposits`, next to `depositCalc`, while
   * closing and request each have a record of their own.
   */
  readonly deposits: RefreshState &
    DepositRecords & { readonly depositClose: DepositCloseState; readonly depositRequest: DepositRequestState }
}

/**
 * The intersection reaches into the shared keys, so `cards` has both its pending and its built
 * fields; an interface could not extend two types whose `cards` differ. Names made with
 * `Object.fromEntries` are not checked by the compiler: `userInfoChange` starts with 16 flags, two
 * for each of 8 parts, such as `foldAddressHeader` and `disableAddressHeader`, all true.
 */
type PendingSlices = Readonly<typeof pendingSlices> & BuiltParts

declare module '@/core/store/state' {
  // Each key of `PendingSlices` becomes a branch of the store. A key taken out of `pendingSlices`
  // leaves this type too, unless `BuiltParts` names it, and then needs a declaration by its own
  // slice.
  interface RootState extends PendingSlices {}
}
