/*
 * Supplies the state that the history parts of the store hold before anything is read. Most
 * fetched data starts as `notFetched` around an empty value, so a reader finds a list or an object
 * before the first reply. The user activities differ: they keep their status beside the list.
 */
import { fetchStatuses, fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'
import { moduleNames } from './finance/moduleNames'
import type { PfmState } from './finance/pfmSlice'

const { notFetched } = fetchStatusWrappers

/**
 * Spread into three histories, which therefore share the same inner objects until a reducer
 * replaces them. Changing one in place would change the others too.
 */
const noHistory = { list: notFetched([]), oneOperation: notFetched({}), offset: 0 }
const noFilter = { search: '' }
const noAnalytics = { list: notFetched([]), currency: { list: [], filter: undefined } }

/**
 * Each name in `moduleNames` gets its own entry, so a new module needs no edit here. The cast
 * restores the key names that Object.fromEntries loses.
 */
const noModules = Object.fromEntries(moduleNames.map(name => [name, notFetched(undefined)])) as PfmState['modules']

/**
 * The calendar has no `start` or `end` here, since they are set only once a period has been read.
 * Its null `currentDate` means today.
 */
export const historyState: StartingState<
  | 'history'
  | 'productHistory'
  | 'analyticsHistory'
  | 'transactions'
  | 'miniStatement'
  | 'paymentCalendar'
  | 'PFM'
  | 'userActivities'
  | 'leftFilters'
> = {
  leftFilters: {},
  PFM: { cashOff: notFetched({}), modules: noModules, isBrowserSupported: true, features: [] },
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
      period: null,
      customPeriod: { startPeriod: null, endPeriod: null, empty: true },
    },
    category: { isCollapsed: true },
  },
  transactions: {
    list: notFetched([]),
    infos: [],
    rests: {},
    currencyIsoCode: '',
    storedDataId: '',
    updateDisabledTimer: 0,
    offset: 0,
    fold: { rests: true, overdraft: true, nextPayment: true },
    transactionsPage: '',
  },
  userActivities: { list: [], status: fetchStatuses.NOT_FETCHED, activityTypes: [] },
  miniStatement: { operations: notFetched([]) },
  paymentCalendar: {
    list: notFetched([]),
    dates: {},
    currentPayment: notFetched(null),
    currentDate: null,
    viewType: 'm',
    filter: [],
    isLoaderShown: false,
    hasFetchFailure: false,
  },
}
