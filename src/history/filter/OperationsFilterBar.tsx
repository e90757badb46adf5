/*
 * Assembles the list filter for a page of operations from the store's products, types and
 * settings. Two sets of values run side by side: the form's draft decides which types the window
 * offers, while the applied values feed the words above the list and the quick choices. The
 * window's sections write to the form and wait for its submit; the quick choice of direction goes
 * straight to `filter`. When the filter has a `part`, the direction is left out both beside the
 * button and in the window.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { operationDirectionOptions } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { useFormValues } from '@/forms/state/formValues'
import { historyActions } from '../historyActions'
import { historySelectors } from '../historySelectors'
import { DirectionSection } from './DirectionSection'
import { directionWords, leftOutWords, namesOf, periodWords, productWords } from './filterWords'
import { historyProducts } from './historyProducts'
import { FilterSection, ListFilter } from './ListFilter'
import { offeredPeriods, validateOperationsFilter } from './operationsFilter'
import { PeriodSection } from './PeriodSection'
import { ProductSection } from './ProductSection'
import { QuickChoices, QuickPeriod } from './QuickChoices'
import type { ListedHistory, OperationsFilter } from './useOperationsFilter'

/** A kind of operation that a filter offers. */
export interface TypeOption {
  readonly id: string
  readonly name: string
}

interface OperationsFilterBarProps {
  readonly filter: OperationsFilter
  /**
   * Decides whether brokerage accounts are offered and whether the words mention what is left out;
   * a picked type is also reported under it.
   */
  readonly pageType: ListedHistory
  /** Offered in place of the payments and transfers that the customer may make. */
  readonly types?: readonly TypeOption[] | undefined
}

const byName = { title: 'name' } as const
const repayments = new Set(['CREDITPAYMENT', 'EARLYPAYMENT'])

/**
 * All four selectors run on each page because hooks may not be called conditionally. The page type
 * matters just for the argument, where brokerage accounts are added for 'brokerageHistory'.
 */
function useProducts(pageType: ListedHistory) {
  const accounts = useSelector(selectData(dataIds.ACCOUNTS))
  const cards = useSelector(selectData(dataIds.CARDS))
  const deposits = useSelector(selectData(dataIds.DEPOSITS))
  const brokerageAccounts = useSelector(selectData(dataIds.BROKERAGEACCOUNTS))
  return historyProducts.getProducts({
    accounts,
    cards,
    deposits,
    ...(pageType === 'brokerageHistory' && { brokerageAccounts }),
  })
}

/** The filter of a page of operations: period, direction, products and types. */
export function OperationsFilterBar({ filter, pageType, types }: OperationsFilterBarProps) {
  const { form, applied, part } = filter
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const ownTypes = useSelector(historySelectors.typesSelector)
  const products = useProducts(pageType)
  // The form may not hold these fields yet, so both fall back to an empty list before their length
  // is read.
  const { operationType = [], product = [] } = useFormValues(form, ['operationType', 'product'])
  // Holds for the draft ['plus'] with no product. A second direction or any chosen product makes
  // it false, and repayments are offered again.
  const isIncome = operationType.length === 1 && operationType[0] === 'plus' && product.length === 0
  // Types passed in by the page skip this thinning, and an empty array of them hides the section.
  const offered = types ?? ownTypes.filter(({ id }) => !isIncome || !repayments.has(id))
  // The order here is the order in which the words are handed on. Names are looked up in the full
  // list of types rather than in `offered`, so an applied repayment keeps its name while the draft
  // hides it from the choice. The spread helpers may add several words; the others add one or
  // undefined, which `ListFilter` accepts.
  const words = [
    ...directionWords(applied.operationType),
    pageType === 'operations' ? leftOutWords(applied) : undefined,
    ...productWords(applied.product, products),
    ...namesOf(applied.type, types ?? ownTypes),
    periodWords(applied),
  ]
  // Validation gets `configs` through a closure, because `ListFilter` passes it nothing but the
  // form's values.
  return (
    <ListFilter
      filter={filter}
      words={words}
      validate={values => validateOperationsFilter(values, configs)}
      quickChoices={
        <>
          <QuickPeriod filter={filter} presets={offeredPeriods(configs)} />
          {/* A page about one sort of payments lists only spending. */}
          {!part && (
            <QuickChoices
              label="history/title/operationMove"
              options={operationDirectionOptions}
              chosen={applied.operationType}
              onChoose={filter.changeDirections}
            />
          )}
        </>
      }
    >
      <PeriodSection form={form} presets={offeredPeriods(configs)} />
      {!part && <DirectionSection form={form} />}
      <ProductSection form={form} products={products} />
      {offered.length > 0 && (
        <FilterSection title="history/title/operationType">
          <LinkPicker
            name={form.fields.type}
            items={offered}
            itemsMap={byName}
            multipleSelect
            onPick={() => historyActions.pickType(pageType)}
          />
        </FilterSection>
      )}
    </ListFilter>
  )
}
