import type { ReactNode } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { mergeClasses } from '@/core/utils/classNames'
import { SearchBar } from '@/forms/fields/SearchBar'
import { BoundForm } from '@/forms/state/BoundForm'
import type { TextKey } from '@/i18n/dictionary'
import { useTranslator } from '@/i18n/localize'
import { FilterIcon } from '@/icons/controls/FilterIcon'
import { usePageData } from '@/ui/data/useData'
import { Page } from '@/ui/page/Page'
import { FilterPanel, type TypeOption } from '../filter/FilterPanel'
import type { OperationsFilterValues } from '../filter/operationsFilter'
import { equalsInitialValues, initialFilterValues, validateOperationsFilter } from '../filter/operationsFilter'
import { QuickFilters } from '../filter/QuickFilters'
import { type FilterOptions, type ListedHistory, useOperationsFilter } from '../filter/useOperationsFilter'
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

interface SearchLineProps {
  readonly pageType: ListedHistory
  /** A filter chosen in the window behind the button is applied. */
  readonly isFiltered: boolean
}

function SearchLine({ pageType, isFiltered }: SearchLineProps) {
  const translate = useTranslator()
  const text = useSelector(({ history }) => history.pageFilter[pageType].search)
  return (
    <div className="ryx-operations__search">
      <SearchBar
        value={text}
        placeholderText="history/search"
        onChange={value => historyActions.searchOperations(value, pageType)}
      />
      <button
        type="button"
        className={mergeClasses('ryx-round-button ryx-operations__filter', isFiltered && 'ryx-operations__filter--on')}
        aria-haspopup="dialog"
        aria-label={translate('operations/header/filter')}
        onClick={() => historyActions.toggleFilter(pageType)}
      >
        <FilterIcon />
      </button>
    </div>
  )
}

/** Whether anything is applied besides the period and the directions, which the quick filters show. */
const hasPanelFilter = ({ dateStart, dateEnd, operationType, ...others }: OperationsFilterValues) =>
  !equalsInitialValues(initialFilterValues, others)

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
  const { form, pageType = 'operations' } = options
  const mobile = useIsNarrow()
  const { operationsHistoryInfo, operationHistory } = useSelector(selectData(dataIds.CONFIGS))
  const isTimeout = useSelector(({ history }) => pageType === 'operations' && history.operations.onTimeout)
  const filter = useOperationsFilter(options)
  usePageData(pageType === 'brokerageHistory' ? [...usedData, dataIds.BROKERAGEACCOUNTS] : usedData)

  return (
    <Page title={title} aside={!mobile && beside}>
      {mobile && beside}
      <div className="ryx-operations__filters">
        <SearchLine pageType={pageType} isFiltered={hasPanelFilter(filter.applied)} />
        <BoundForm
          form={form}
          initialValues={{ ...initialFilterValues }}
          validate={validateOperationsFilter}
          destroyOnUnmount={false}
          enableReinitialize={!filter.isKept}
          onSubmit={filter.apply}
        >
          <QuickFilters form={form} filter={filter} />
          <FilterPanel form={form} filter={filter} pageType={pageType} types={types} />
        </BoundForm>
      </div>
      {isTimeout && operationHistory?.errorMsg && (
        <p className="ryx-operations__warning" role="status">
          {operationHistory.errorMsg}
        </p>
      )}
      {operationsHistoryInfo?.recordsCount !== 0 && (
        <OperationRows
          form={form}
          pageType={pageType}
          filter={filter}
          header={operationListHeaderText ?? 'transactions/listHeader'}
        />
      )}
    </Page>
  )
}
