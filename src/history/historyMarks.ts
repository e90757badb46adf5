import { dispatch } from '@/core/store/store'
import { addRouterHistory } from './routerHistory'
import { historyActionTypes as types } from './state/actionTypes'
import type { HistoryPage } from './state/historyReducer'

const note =
  (type: string) =>
  (pageType: HistoryPage = 'operations') =>
    dispatch({ type, data: { pageType } })

/** What the history pages remember: filters, searches and places in their lists. */
export const historyMarks = {
  applyServicesFilter: () => dispatch({ type: types.APPLY_SERVICES_FILTER }),
  applyOperationsFilter: () => dispatch({ type: types.APPLY_OPERATIONS_FILTER }),
  /** All filters are off, and the page has no search. */
  clearFilter: note(types.CLEAR_FILTER),
  toggleFilter: note(types.TOGGLE_FILTER),
  searchOperations: (value: string, pageType: HistoryPage = 'operations') =>
    dispatch({ type: types.SEARCH_OPERATIONS, data: { pageType, value } }),
  /** Every history has it in common: a page sets it to 0 when it opens and when it closes. */
  setOffset: (offset: number) => dispatch({ type: types.SET_OFFSET, data: offset }),
  /** Something was paid: the lists on screen read again. */
  setShouldUpdate: () => dispatch({ type: types.SET_SHOULD_UPDATE }),
  setPageType: (pageType: 'payments' | 'services') => dispatch({ type: types.SET_PAGE_TYPE, data: pageType }),
  addRouterHistory,

  pickProduct: note(types.PICK_PRODUCT),
  pickStatus: note(types.PICK_STATUS),
  pickTargetType: note(types.PICK_TARGET_TYPE),
  pickType: note(types.PICK_TYPE),
  pickPeriodicity: note(types.PICK_PERIODICITY),
}
