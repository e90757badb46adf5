/*
 * Keeps the state behind the analytics page: two lists of operations, the filters and the
 * collapsed flag of the category. Both lists go through the same stage handlers, so a reply for
 * either is sorted newest first and its currencies are derived from that sorted list. When a
 * request starts or fails, the currency goes back to its starting value while the data known so
 * far is handed on. Setting a filter fetches nothing, so whoever changes the period also has to
 * request its operations.
 */
import { listOf } from '@/core/store/fetchedStages'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StageHandlers } from '@/core/store/slice'
import { declareSlice } from '@/core/store/slice'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Day } from '@/i18n/dates/days'
import { historyState } from '../startingState'
import { type HistoryListReply, type ListSlot, newestFirst } from '../state/slots'

export interface AnalyticsCurrency {
  /** All currencies that the operations are in. */
  readonly list: readonly (string | undefined)[]
  /** The currency whose operations are counted. */
  readonly filter?: string | undefined
}

export interface AnalyticsOperations {
  readonly list: ListSlot<OperationDocument>
  readonly currency: AnalyticsCurrency
}

export interface Month {
  readonly currentYear: number
  /** From 1 to 12. */
  readonly currentMonth: number
}

/**
 * While `empty` is true, `shownSpan` uses the month and ignores both days. Otherwise it needs both
 * of them, and `endPeriod` is the last day shown: 5 March to 20 April is fetched up to, not
 * including, 21 April.
 */
interface CustomPeriod {
  readonly startPeriod: Day | null
  readonly endPeriod: Day | null
  readonly empty: boolean
}

export interface AnalyticsFilters {
  /** Whether spending is shown, not income. */
  readonly isCost: boolean
  /** Null for the present month. */
  readonly period: Month | null
  /**
   * While this is undefined, `selectChosen` falls back to the largest category.
   */
  readonly filterByCategoryLabel?: string | undefined
  readonly customPeriod: CustomPeriod
}

interface AnalyticsHistory {
  /** The operations of the chosen month or period. */
  readonly operations: AnalyticsOperations
  /** The operations of the last half year. */
  readonly operationsAll: AnalyticsOperations
  readonly filters: AnalyticsFilters
  readonly category: { readonly isCollapsed: boolean }
}

/**
 * Merges the key of this slice into the shared `RootState`, which is what lets the selectors read
 * `analyticsHistory` with its types.
 */
declare module '@/core/store/state' {
  interface RootState {
    readonly analyticsHistory: AnalyticsHistory
  }
}

const { fetching, fetched, fetchError } = fetchStatusWrappers

const rouble = 'RUR'

/**
 * The `||` also passes over an empty product code. The result may be undefined, which the type of
 * the currency list allows for.
 */
const currencyOf = ({ type, fromCurrencyIsoCode, fromCurrencyIsoCodeProduct, toCurrencyIsoCode }: OperationDocument) =>
  type === 'FPS_INCOMING' ? fromCurrencyIsoCode : fromCurrencyIsoCodeProduct || toCurrencyIsoCode

/** The currencies of a list. Roubles are counted first, if there are any. */
export function analyticsCurrencies({ list = [] }: HistoryListReply<OperationDocument>): AnalyticsCurrency {
  // A Set keeps the order of first appearance, so in a list sorted newest first the fallback is
  // the currency of the newest operation. USD, EUR, USD gives USD and EUR with USD as the filter;
  // with RUR anywhere among them the filter is RUR.
  const currencies = [...new Set(list.map(currencyOf))]
  return { list: currencies, filter: currencies.includes(rouble) ? rouble : (currencies[0] ?? '') }
}

const { operations: noOperations, filters: initialFilters } = historyState.analyticsHistory
const noCurrency = noOperations.currency

const operations: Required<StageHandlers<AnalyticsOperations, HistoryListReply<OperationDocument>>> = {
  request: ({ list }) => ({ list: fetching(list.data), currency: noCurrency }),
  success({ list: known }, reply) {
    const items = listOf(reply)
    // A reply without a list is stored as an error, although the request itself succeeded.
    if (!items) return { list: fetchError(known.data, reply), currency: noCurrency }
    const list = newestFirst(items)
    return { list: fetched(list), currency: analyticsCurrencies({ list }) }
  },
  failure: ({ list }, error) => ({ list: fetchError(list.data, error), currency: noCurrency }),
}

const prefix = 'ANALYTICS.'

/** Fetches the operations for the analytics and sets the filters of its page. */
export const analyticsActions = {
  ...declareSlice('analyticsHistory.operations', prefix, { fetchOperationsAnalytics: operations }),
  ...declareSlice('analyticsHistory.operationsAll', prefix, { fetchOperationsAllAnalytics: operations }),
  ...declareSlice(['analyticsHistory.operations', 'analyticsHistory.operationsAll'], prefix, {
    // Returns the same state object when nothing changes, so selectors memoised on it need not
    // compute again.
    setAnalyticsCurrencyFilter: (state, filter: string) =>
      state.currency.filter === filter ? state : { ...state, currency: { ...state.currency, filter } },
    clearOperations: () => noOperations,
  }),
  ...declareSlice('analyticsHistory.filters', prefix, {
    changeAnalyticsIsCost: (state, isCost: boolean) => ({ ...state, isCost }),
    /** Choosing the chosen category again shows all categories. */
    setAnalyticsCategoryFilter: (state, label: string | undefined) => ({
      ...state,
      filterByCategoryLabel: label === state.filterByCategoryLabel ? undefined : label,
    }),
    clearAnalyticsCategoryFilter: state => ({ ...state, filterByCategoryLabel: undefined }),
    // Called without a period it restores the starting one. `stepMonth` relies on this, because a
    // custom period that is not empty would hide the month it has just set.
    setCustomPeriodFilter: (state, period: CustomPeriod | undefined) => ({
      ...state,
      customPeriod: period ?? initialFilters.customPeriod,
    }),
    setPeriodFilter: (state, period: Month | undefined) => ({ ...state, period: period ?? initialFilters.period }),
    // Resets all the filters, including `isCost` and the chosen category, not just the period.
    clearPeriodFilter: () => initialFilters,
  }),
  ...declareSlice('analyticsHistory.category', prefix, {
    setCategoryCollapsed: () => ({ isCollapsed: true }),
    setCategoryRelease: () => ({ isCollapsed: false }),
  }),
}
