import { useEffect, useEffectEvent, useState } from 'react'
import type { SearchRequest } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { closeKeyboard } from '@/platform/device/screen'
import { AppLoader } from '@/platform/loader/appLoader'
import { historyActions } from '../historyActions'
import { type Direction, initialFilterValues, type OperationsFilterValues } from './operationsFilter'
import { fetchFilteredOperations, type HistoryPart } from './operationsRequest'
import { type ListFilter, useListFilter } from './useListFilter'

/** The history that a page lists. */
export type ListedHistory = 'operations' | 'brokerageHistory'

export interface FilterOptions {
  readonly declared: ListFilter<OperationsFilterValues>
  readonly pageType?: ListedHistory
  readonly part?: HistoryPart
  readonly limit?: number
  readonly hidePeriodicity?: boolean
  readonly hideIsChangingPayments?: boolean
  readonly onFetchOperations?: (request: SearchRequest) => Promise<unknown>
  readonly onApplyOperationsFilter?: () => unknown
}

/** `new` hides the present rows until the answer comes. `same` reads them again or reads more of them. */
type Reading = 'new' | 'same'

const { FETCHING, FETCHED } = fetchStatuses

/** The applied filter of a page of operations, and the functions that change it and read the list. */
export function useOperationsFilter(options: FilterOptions) {
  const { declared, pageType = 'operations', limit = 100 } = options
  const filter = useListFilter(declared, { start: initialFilterValues })
  const { applied, isKept } = filter
  /** What the bank was asked for. The directions may have changed since. */
  const [asked, setAsked] = useState(applied)
  const [reading, setReading] = useState<Reading>()
  /** The total number of operations, once the last page has been read. */
  const [end, setEnd] = useState<number>()
  const slot = useSelector(({ history }) => history[pageType].list)
  const known = slot.data.length
  const shouldUpdate = useSelector(({ history }) => history[pageType].shouldUpdate)

  const read = (kind: Reading, formValues: OperationsFilterValues, offset = 0) => {
    const state = getState()
    const { operationHistory } = selectData(dataIds.CONFIGS)(state)
    setReading(kind)
    if (offset === 0) setEnd(undefined)
    historyActions.setOffset(offset)
    const page = {
      ...options,
      formValues,
      valid: true,
      isFullHistory: operationHistory?.enabled === true,
      isApplied: ({ history }: RootState) => history[pageType].filter === true,
      accounts: selectData(dataIds.ACCOUNTS)(state),
      cards: selectData(dataIds.CARDS)(state),
      deposits: selectData(dataIds.DEPOSITS)(state),
      brokerageAccounts: pageType === 'brokerageHistory' ? selectData(dataIds.BROKERAGEACCOUNTS)(state) : [],
    }
    const reply = fetchFilteredOperations(page, offset)
    void AppLoader.fetchPageData(reply)
    return reply
  }

  const { onApplyOperationsFilter: markApplied = historyActions.applyOperationsFilter } = options
  useMountEffect(() => {
    if (!isKept) historyActions.clearFilter(pageType)
    else if (filter.isOn) markApplied()
    void read('new', applied)
    return () => void historyActions.setOffset(0)
  })
  const refresh = useEffectEvent(() => void read('same', asked))
  useEffect(() => {
    if (shouldUpdate) refresh()
  }, [shouldUpdate])
  // A payment from another device must not take the customer away from older rows.
  useNewDocuments(() => {
    if (slot.status === FETCHED && getState().history[pageType].offset === 0 && known <= limit) refresh()
  })

  const apply = (values: OperationsFilterValues) => {
    closeKeyboard()
    markApplied()
    filter.apply(values)
    setAsked(values)
    void read('new', values)
  }
  const hasMore = known > 0 && known % limit === 0 && known !== end
  return {
    ...filter,
    slot,
    part: options.part,
    /** The rows in the state belong to another filter. */
    isOutdated: reading === undefined || (reading === 'new' && slot.status !== FETCHED),
    apply,
    clear: () => apply(initialFilterValues),
    /** Directions filter the rows in the client, unless the bank was asked for one. */
    changeDirections(operationType: readonly Direction[]) {
      const values = { ...applied, operationType }
      if (asked.operationType.length > 0) apply(values)
      else filter.apply(values)
    },
    reload: () => void read('new', asked),
    hasMore,
    async readMore() {
      if (!hasMore || slot.status === FETCHING) return
      await read('same', asked, known)
      const { data, status } = getState().history[pageType].list
      if (status === FETCHED && data.length === known) setEnd(known)
    },
  }
}

export type OperationsFilter = ReturnType<typeof useOperationsFilter>
