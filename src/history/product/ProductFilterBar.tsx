/*
 * Draws the search field and the filter above a product's operations, and a notice from the
 * configs when the bank's reply timed out. All of its state comes from the caller in `operations`.
 * The search text goes straight to the store under the product's id, whereas the period and
 * direction are edited in the filter's form and checked before they are applied.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { SearchBar } from '@/forms/fields/SearchBar'
import { useTranslator } from '@/i18n/localize'
import { DirectionSection } from '../filter/DirectionSection'
import { directionWords, periodWords } from '../filter/filterWords'
import { ListFilter } from '../filter/ListFilter'
import { offeredPeriods, validateProductPeriod } from '../filter/operationsFilter'
import { PeriodSection } from '../filter/PeriodSection'
import { productHistoryActions } from '../state/productHistory'
import type { ProductOperations } from './useProductOperations'

interface ProductFilterBarProps {
  readonly operations: ProductOperations
  /**
   * False leaves out the search field, as the product list does on a narrow screen.
   */
  readonly hasSearch: boolean
}

/** The search and the filter above the operations of one product. */
export function ProductFilterBar({ operations, hasSearch }: ProductFilterBarProps) {
  // `filter.applied` holds the values the list was read with, `filter.form` those being edited.
  // The words describe the applied ones, so they keep matching the rows while the customer edits.
  const { productId, productType, entry, filter } = operations
  const translate = useTranslator()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  // May be absent from the configs, in which case a timeout shows no notice.
  const { operationHistory } = configs
  return (
    <>
      {hasSearch && (
        <SearchBar
          value={entry.searchText}
          placeholderText="history/search"
          onChange={text => productHistoryActions.searchOperations(text, productId)}
        />
      )}
      <ListFilter
        filter={filter}
        words={[
          ...directionWords(filter.applied.operationType),
          periodWords(filter.applied) ?? translate('history/words/wholeTime'),
        ]}
        validate={values => validateProductPeriod(values, configs)}
      >
        <PeriodSection form={filter.form} presets={offeredPeriods(configs)} />
        {/* The operations of a credit are repayments only. */}
        {productType !== entityTypes.CREDIT && <DirectionSection form={filter.form} />}
      </ListFilter>
      {entry.onTimeout && operationHistory?.errorMsg && (
        <p className="ryx-list-filter__hint" role="status">
          {operationHistory.errorMsg}
        </p>
      )}
    </>
  )
}
