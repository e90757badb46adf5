import { combineSlices } from '@/core/store/combineSlices'
import { createReducer, type Reducer } from '@/core/store/createReducer'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { OperationDocument } from '@/documents/operationRecords'
import { type HistoryListReply, type ListSlot, newestFirst } from '../state/slots'

export interface AnalyticsCurrency {
  /** All currencies that the operations are in. */
  readonly list: readonly (string | undefined)[]
  /** The one that is counted. */
  readonly filter?: string | undefined
}

export interface AnalyticsOperations {
  readonly list: ListSlot<OperationDocument>
  readonly currency: AnalyticsCurrency
}

interface Month {
  readonly currentYear: number
  /** From 1 to 12. */
  readonly currentMonth: number
}

interface CustomPeriod {
  readonly startPeriod: string | null
  readonly endPeriod: string | null
  readonly empty: boolean
}

export interface AnalyticsFilters {
  /** Spending; false for income. */
  readonly isCost: boolean
  readonly period: Month
  readonly filterByCategoryLabel?: string | undefined
  readonly customPeriod: CustomPeriod
}

interface AnalyticsHistory {
  /** Of the chosen month or period. */
  readonly operations: AnalyticsOperations
  /** Of the last half year. */
  readonly operationsAll: AnalyticsOperations
  readonly filters: AnalyticsFilters
  readonly category: { readonly isCollapsed: boolean }
}

declare module '@/core/store/state' {
  interface RootState {
    readonly analyticsHistory: AnalyticsHistory
  }
}

export const analyticsActionTypes = {
  FETCH_OPERATIONS_ANALYTICS_REQUEST: 'ANALYTICS.FETCH_OPERATIONS_ANALYTICS_REQUEST',
  FETCH_OPERATIONS_ANALYTICS_SUCCESS: 'ANALYTICS.FETCH_OPERATIONS_ANALYTICS_SUCCESS',
  FETCH_OPERATIONS_ANALYTICS_FAILURE: 'ANALYTICS.FETCH_OPERATIONS_ANALYTICS_FAILURE',
  FETCH_OPERATIONS_ALL_ANALYTICS_REQUEST: 'ANALYTICS.FETCH_OPERATIONS_ALL_ANALYTICS_REQUEST',
  FETCH_OPERATIONS_ALL_ANALYTICS_SUCCESS: 'ANALYTICS.FETCH_OPERATIONS_ALL_ANALYTICS_SUCCESS',
  FETCH_OPERATIONS_ALL_ANALYTICS_FAILURE: 'ANALYTICS.FETCH_OPERATIONS_ALL_ANALYTICS_FAILURE',
  SET_ANALYTICS_CURRENCY_FILTER: 'ANALYTICS.SET_ANALYTICS_CURRENCY_FILTER',
  CLEAR_OPERATIONS: 'ANALYTICS.CLEAR_OPERATIONS',
  CHANGE_ANALYTICS_IS_COST: 'ANALYTICS.CHANGE_ANALYTICS_IS_COST',
  SET_ANALYTICS_CATEGORY_FILTER: 'ANALYTICS.SET_ANALYTICS_CATEGORY_FILTER',
  CLEAR_ANALYTICS_CATEGORY_FILTER: 'ANALYTICS.CLEAR_ANALYTICS_CATEGORY_FILTER',
  SET_CUSTOM_PERIOD_FILTER: 'ANALYTICS.SET_CUSTOM_PERIOD_FILTER',
  SET_PERIOD_FILTER: 'ANALYTICS.SET_PERIOD_FILTER',
  CLEAR_PERIOD_FILTER: 'ANALYTICS.CLEAR_PERIOD_FILTER',
  SET_CATEGORY_COLLAPSED: 'ANALYTICS.SET_CATEGORY_COLLAPSED',
  SET_CATEGORY_RELEASE: 'ANALYTICS.SET_CATEGORY_RELEASE',
} as const

const types = analyticsActionTypes
const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers

const rouble = 'RUR'

const currencyOf = ({ type, fromCurrencyIsoCode, fromCurrencyIsoCodeProduct, toCurrencyIsoCode }: OperationDocument) =>
  type === 'FPS_INCOMING' ? fromCurrencyIsoCode : fromCurrencyIsoCodeProduct || toCurrencyIsoCode

/** The currencies of a list. Roubles are counted first, if there are any. */
export function analyticsCurrencies({ list = [] }: HistoryListReply<OperationDocument>): AnalyticsCurrency {
  const currencies = [...new Set(list.map(currencyOf))]
  return { list: currencies, filter: currencies.includes(rouble) ? rouble : (currencies[0] ?? '') }
}

const noCurrency: AnalyticsCurrency = { list: [], filter: undefined }
const noOperations: AnalyticsOperations = { list: notFetched([]), currency: noCurrency }

const operations = (family: 'OPERATIONS' | 'OPERATIONS_ALL'): Reducer<AnalyticsOperations> =>
  createReducer(
    noOperations,
    {
      REQUEST: types[`FETCH_${family}_ANALYTICS_REQUEST`],
      SUCCESS: types[`FETCH_${family}_ANALYTICS_SUCCESS`],
      FAILURE: types[`FETCH_${family}_ANALYTICS_FAILURE`],
    },
    {
      REQUEST: ({ list }) => ({ list: fetching(list.data), currency: noCurrency }),
      SUCCESS(_, reply: HistoryListReply<OperationDocument>) {
        const list = newestFirst(reply.list)
        return { list: fetched(list), currency: analyticsCurrencies({ list }) }
      },
      FAILURE: ({ list }, error: unknown) => ({ list: fetchError(list.data, error), currency: noCurrency }),
    },
    types,
    {
      SET_ANALYTICS_CURRENCY_FILTER: (state, filter: string) =>
        state.currency.filter === filter ? state : { ...state, currency: { ...state.currency, filter } },
      CLEAR_OPERATIONS: () => noOperations,
    },
  )

const today = new Date()
const initialFilters: AnalyticsFilters = {
  isCost: true,
  period: { currentYear: today.getFullYear(), currentMonth: today.getMonth() + 1 },
  customPeriod: { startPeriod: null, endPeriod: null, empty: true },
}

const filters = createReducer(initialFilters, types, {
  CHANGE_ANALYTICS_IS_COST: (state, isCost: boolean) => ({ ...state, isCost }),
  /** The same category a second time shows all again. */
  SET_ANALYTICS_CATEGORY_FILTER: (state, label: string | undefined) => ({
    ...state,
    filterByCategoryLabel: label === state.filterByCategoryLabel ? undefined : label,
  }),
  CLEAR_ANALYTICS_CATEGORY_FILTER: state => ({ ...state, filterByCategoryLabel: undefined }),
  SET_CUSTOM_PERIOD_FILTER: (state, period: CustomPeriod | undefined) => ({
    ...state,
    customPeriod: period ?? initialFilters.customPeriod,
  }),
  SET_PERIOD_FILTER: (state, period: Month | undefined) => ({ ...state, period: period ?? initialFilters.period }),
  CLEAR_PERIOD_FILTER: () => initialFilters,
})

const folded: AnalyticsHistory['category'] = { isCollapsed: true }

/** What the customer's money was spent on, and how he looks at it. */
export const analyticsHistoryReducer = combineSlices<AnalyticsHistory>({
  operations: operations('OPERATIONS'),
  operationsAll: operations('OPERATIONS_ALL'),
  filters,
  category: createReducer(folded, types, {
    SET_CATEGORY_COLLAPSED: () => ({ isCollapsed: true }),
    SET_CATEGORY_RELEASE: () => ({ isCollapsed: false }),
  }),
})
