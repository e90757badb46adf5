import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

const { notFetched } = fetchStatusWrappers

const noHistory = { list: notFetched([]), oneOperation: notFetched({}), offset: 0 }
const noFilter = { foldFilter: true, search: '' }
const noAnalytics = { list: notFetched([]), currency: { list: [], filter: undefined } }
const today = new Date()

/** Branches whose slices are not built yet. Whoever builds one moves its record below. */
const pending = {
  miniStatement: {
    operations: notFetched([]),
    storedDataId: '',
    availableBalance: '',
    currIsoCode: '',
    currencyCode: '',
    date: '',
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
}

declare module '@/core/store/state' {
  interface RootState extends Readonly<typeof pending> {}
}

export const historyState: StartingState<
  'history' | 'productHistory' | 'analyticsHistory' | 'paymentCalendar' | keyof typeof pending
> = {
  ...pending,
  history: {
    serviceHistory: { ...noHistory, filter: undefined },
    routerHistory: [],
    operations: {
      ...noHistory,
      listLast: notFetched([]),
      listPayedCharges: notFetched([]),
      withdrawDocument: notFetched({}),
      filter: false,
      shouldUpdate: false,
      onTimeout: false,
    },
    brokerageHistory: { ...noHistory, filter: undefined, shouldUpdate: false },
    pageFilter: { operations: noFilter, payedCharges: noFilter, serviceHistory: noFilter, brokerageHistory: noFilter },
    currentPage: {},
  },
  productHistory: { serviceHistory: {}, operations: {} },
  analyticsHistory: {
    operations: noAnalytics,
    operationsAll: noAnalytics,
    filters: {
      isCost: true,
      period: { currentYear: today.getFullYear(), currentMonth: today.getMonth() + 1 },
      customPeriod: { startPeriod: null, endPeriod: null, empty: true },
    },
    category: { isCollapsed: true },
  },
  paymentCalendar: {
    list: notFetched([]),
    dates: {},
    currentPayment: notFetched(null),
    currentDate: Math.floor(Date.now() / 1000),
    viewType: 'm',
    filter: [],
    isFilterOpen: false,
    isLoaderShown: false,
    hasFetchFailure: false,
  },
}
