import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useNavigationType } from 'react-router'
import type { SearchRequest } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { type FormValues, selectFormIsValid } from '@/forms/state/formSlice'
import { useForm } from '@/forms/state/useForm'
import { closeKeyboard } from '@/platform/device/screen'
import { AppLoader } from '@/platform/loader/appLoader'
import { historyActions } from '../historyActions'
import type { FilterForm } from './operationsFilter'
import { type Direction, initialFilterValues, type OperationsFilterValues } from './operationsFilter'
import { fetchFilteredOperations, type HistoryPart } from './operationsRequest'

/** The history that a page lists. */
export type ListedHistory = 'operations' | 'brokerageHistory'

export interface FilterOptions {
  readonly form: FilterForm
  readonly pageType?: ListedHistory
  readonly part?: HistoryPart
  readonly limit?: number
  readonly hidePeriodicity?: boolean
  readonly hideIsChangingPayments?: boolean
  readonly onFetchOperations?: (request: SearchRequest) => Promise<unknown>
  readonly onApplyOperationsFilter?: () => unknown
}

const textsOf = (value: unknown): readonly string[] =>
  Array.isArray(value) ? value.filter(entry => typeof entry === 'string') : []
const textOf = (value: unknown) => (typeof value === 'string' && value ? value : null)
const isDirection = (value: string) => value === 'plus' || value === 'minus'
const isPeriodicity = (value: string) => value === 'period' || value === 'oneTime'

/** Reads the filter from the values of its form. Missing values are as in an empty filter. */
export const filterValuesOf = (values: FormValues = {}): OperationsFilterValues => ({
  dateStart: textOf(values.dateStart),
  dateEnd: textOf(values.dateEnd),
  operationType: textsOf(values.operationType).filter(isDirection),
  product: textsOf(values.product),
  status: textsOf(values.status),
  type: textsOf(values.type),
  periodicity: textsOf(values.periodicity).filter(isPeriodicity),
  isChangingPayments: values.isChangingPayments !== false,
  docNumber: textOf(values.docNumber),
  autoPayment: values.autoPayment === true,
})

/** `new` hides the present rows until the answer comes. `same` reads them again or reads more of them. */
type Reading = 'new' | 'same'

const { FETCHING, FETCHED } = fetchStatuses

/** The applied filter of a page of operations, and the functions that change it and read the list. */
export function useOperationsFilter(options: FilterOptions) {
  const { form, pageType = 'operations', limit = 100 } = options
  const isReturn = useNavigationType() === 'POP'
  /** The filter is kept if the customer comes back to the page. */
  const [isKept] = useState(() => isReturn && getState().history[pageType].filter === true)
  const readForm = () => filterValuesOf(form.values())
  const [applied, setApplied] = useState(() => (isKept ? readForm() : initialFilterValues))
  /** The applied values for calls that run before the next render. */
  const latest = useRef(applied)
  const [reading, setReading] = useState<Reading>()
  /** The total number of operations, once the last page has been read. */
  const [end, setEnd] = useState<number>()
  const slot = useSelector(({ history }) => history[pageType].list)
  const shouldUpdate = useSelector(({ history }) => history[pageType].shouldUpdate)
  const { change, changeAll } = useForm(form)

  const read = (kind: Reading, formValues: OperationsFilterValues, offset = 0) => {
    const state = getState()
    const { operationHistory } = selectData(dataIds.CONFIGS)(state)
    setReading(kind)
    if (offset === 0) setEnd(undefined)
    historyActions.setOffset(offset)
    const page = {
      ...options,
      formValues,
      valid: selectFormIsValid(state, form.name),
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

  useMountEffect(() => {
    void read('new', applied)
    return () => void historyActions.setOffset(0)
  })
  const refresh = useEffectEvent(() => void read('same', applied))
  useEffect(() => {
    if (shouldUpdate) refresh()
  }, [shouldUpdate])

  const apply = () => {
    closeKeyboard()
    const values = readForm()
    const { onApplyOperationsFilter = historyActions.applyOperationsFilter } = options
    onApplyOperationsFilter()
    latest.current = values
    setApplied(values)
    void read('new', values)
  }
  const known = slot.data.length
  const hasMore = known > 0 && known % limit === 0 && known !== end
  return {
    slot,
    part: options.part,
    isKept,
    applied,
    /** The rows in the state belong to another filter. */
    isOutdated: reading === undefined || (reading === 'new' && slot.status !== FETCHED),
    apply,
    /** Resets the form to the applied values. */
    cancel() {
      const { operationType, ...others } = latest.current
      const asked = operationType.length > 0 ? latest.current : others
      changeAll(asked)
    },
    /** Directions filter the rows in the client. The bank is asked only if the applied filter has a direction. */
    changeDirections(directions: readonly Direction[]) {
      change('operationType', directions)
      if (applied.operationType.length > 0) apply()
    },
    clear() {
      changeAll(initialFilterValues)
      apply()
    },
    reload: () => void read('new', applied),
    hasMore,
    async readMore() {
      if (!hasMore || slot.status === FETCHING) return
      await read('same', applied, known)
      const { data, status } = getState().history[pageType].list
      if (status === FETCHED && data.length === known) setEnd(known)
    },
  }
}

export type OperationsFilter = ReturnType<typeof useOperationsFilter>
