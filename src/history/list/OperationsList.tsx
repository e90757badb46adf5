/*
 * Puts together the page of operations: search field, filter bar, a warning after a timeout, and
 * the rows. One filter object from useOperationsFilter goes to both the bar and the rows, so they
 * act on the same state. The search text takes another way: the field writes it to the store under
 * the page type, and the rows read it from there.
 */
import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { SearchBar } from '@/forms/fields/SearchBar'
import type { TextKey } from '@/i18n/dictionary'
import { usePageData } from '@/ui/data/useData'
import { Page } from '@/ui/page/Page'
import { OperationsFilterBar, type TypeOption } from '../filter/OperationsFilterBar'
import { type FilterOptions, useOperationsFilter } from '../filter/useOperationsFilter'
import { historyActions } from '../historyActions'
import { OperationRows } from './OperationRows'
import './OperationsList.css'

interface OperationsListProps extends FilterOptions {
  /** The types that the filter offers in place of the payments and transfers that the customer may make. */
  readonly types?: readonly TypeOption[]
  readonly title?: string
  readonly operationListHeaderText?: TextKey
  /** Is shown above the list, and beside it on wide pages. */
  readonly beside?: ReactNode
}

/**
 * Kept outside the component so that the usual page passes the same array in every render.
 */
const usedData = [
  dataIds.OPERATION_TYPES,
  dataIds.ACCOUNTS,
  dataIds.CARDS,
  dataIds.DEPOSITS,
  dataIds.CREDITS,
  dataIds.MCC_CODE,
  dataIds.ANALYTICS_CATEGORY,
]

/** The operations of the customer by days, with search and filters. */
export function OperationsList({ types, title, operationListHeaderText, beside, ...options }: OperationsListProps) {
  // The default holds for this component only: options goes on to useOperationsFilter as it came,
  // possibly without a page type.
  const { pageType = 'operations' } = options
  const mobile = useIsNarrow()
  const { operationsHistoryInfo, operationHistory } = useSelector(selectData(dataIds.CONFIGS))
  // Timeouts are recorded for the ordinary history, so other page types get false.
  const isTimeout = useSelector(({ history }) => pageType === 'operations' && history.operations.onTimeout)
  const searchText = useSelector(({ history }) => history.pageFilter[pageType].search)
  const filter = useOperationsFilter(options)
  usePageData(pageType === 'brokerageHistory' ? [...usedData, dataIds.BROKERAGEACCOUNTS] : usedData)

  // Only a recordsCount of exactly 0 hides the rows. A configuration without the setting shows
  // them.
  return (
    <Page title={title} aside={!mobile && beside}>
      {mobile && beside}
      <SearchBar
        value={searchText}
        placeholderText="history/search"
        onChange={text => historyActions.searchOperations(text, pageType)}
      />
      <OperationsFilterBar filter={filter} pageType={pageType} types={types} />
      {isTimeout && operationHistory?.errorMsg && (
        <p className="ryx-operations__warning" role="status">
          {operationHistory.errorMsg}
        </p>
      )}
      {operationsHistoryInfo?.recordsCount !== 0 && (
        <OperationRows
          pageType={pageType}
          filter={filter}
          header={operationListHeaderText ?? 'transactions/listHeader'}
        />
      )}
    </Page>
  )
}
