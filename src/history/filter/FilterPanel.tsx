/*
 * Draws the filter of a history page in a modal window. The choices being edited live in the form,
 * while `filter` holds what the list uses, so the fields change nothing in the list until
 * `filter.apply()` runs. Whether the window is open is kept in the store by page type, not in
 * local state, and applying, clearing and dismissing each have to toggle that flag as well as tell
 * `filter` what happened. The draft also steers the window itself: the direction thins the offered
 * types, and the period decides whether the apply button works.
 */
import { type FormEvent, useId, useLayoutEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { operationDirectionOptions } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { useFormValues } from '@/forms/state/formValues'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { localize, Text } from '@/i18n/localize'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { historyActions } from '../historyActions'
import { historySelectors } from '../historySelectors'
import { FilterPicker } from './FilterPicker'
import { historyProducts } from './historyProducts'
import type { FilterForm } from './operationsFilter'
import { equalsInitialValues, initialFilterValues, isPeriodAllowed, offeredPeriods } from './operationsFilter'
import { PeriodFields } from './PeriodFields'
import { filterValuesOf, type ListedHistory, type OperationsFilter } from './useOperationsFilter'
import './filters.css'

/** A kind of operation that a filter offers. */
export interface TypeOption {
  readonly id: string
  readonly name: string
}

interface FilterPanelProps {
  readonly form: FilterForm
  readonly filter: OperationsFilter
  /**
   * Picks the open flag in the store, and adds brokerage accounts to the products for
   * 'brokerageHistory'.
   */
  readonly pageType: ListedHistory
  /** Offered in place of the payments and transfers that the customer may make. */
  readonly types?: readonly TypeOption[] | undefined
}

const byKey = { titleLocResKey: 'name' } as const
const byName = { title: 'name' } as const
/**
 * Ids taken out of the customer's own types while incoming money is chosen.
 */
const repayments = new Set(['CREDITPAYMENT', 'EARLYPAYMENT'])
const periodFields = ['dateStart', 'dateEnd'] as const

/**
 * On a narrow screen the two date fields are left out and the presets remain. A preset goes
 * through `changeAll`, which gets both dates in one call, so the form needs no separate change for
 * either end. The message under the fields uses the same check that disables the apply button in
 * `Fields`.
 */
function PeriodSection({ form }: Pick<FilterPanelProps, 'form'>) {
  const mobile = useIsNarrow()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { dateStart, dateEnd } = filterValuesOf(useFormValues(form, periodFields))
  const { changeAll } = useForm(form)
  return (
    <>
      <PeriodFields
        period={{ dateStart, dateEnd }}
        presets={offeredPeriods(configs)}
        withDates={!mobile}
        onPick={changeAll}
      />
      {!isPeriodAllowed({ dateStart, dateEnd }, configs) && (
        <p className="ryx-form__errors" role="alert">
          <Text k="history/period/error" />
        </p>
      )}
    </>
  )
}

function Fields({ form, filter, pageType, types }: Omit<FilterPanelProps, 'isOpen'>) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const ownTypes = useSelector(historySelectors.typesSelector)
  const accounts = useSelector(selectData(dataIds.ACCOUNTS))
  const cards = useSelector(selectData(dataIds.CARDS))
  const deposits = useSelector(selectData(dataIds.DEPOSITS))
  const brokerageAccounts = useSelector(selectData(dataIds.BROKERAGEACCOUNTS))
  // Follows the draft, not the applied values, so the window reacts before anything is applied.
  // `filterValuesOf` has to supply an array for `operationType`, because it is read below with no
  // fallback.
  const values = filterValuesOf(useFormValues(form, [...periodFields, 'operationType']))
  const { valid } = useForm(form)
  const productsId = useId()

  // Spreading `false` adds no key, so on other pages `brokerageAccounts` is absent from the
  // argument altogether.
  const products = historyProducts.getProducts({
    accounts,
    cards,
    deposits,
    ...(pageType === 'brokerageHistory' && { brokerageAccounts }),
  })
  // True as soon as 'plus' is among the directions, even with another one chosen beside it.
  const isIncome = values.operationType.includes('plus')
  // Types passed in by the page are offered as they are; the thinning applies to the customer's
  // own types. An empty `types` array still counts as given, since `??` replaces just null and
  // undefined, and it hides the whole section.
  const offered = types ?? ownTypes.filter(({ id }) => !isIncome || !repayments.has(id))
  const isAllowed = isPeriodAllowed(values, configs)

  // `preventDefault` keeps the browser from sending the form and loading a page. React passes
  // events up the component tree, even out of a portal, so `stopPropagation` keeps a form around
  // the window from handling this one. Invalid fields end the submit early, with the window still
  // open and nothing applied.
  const submit = (event: FormEvent) => {
    event.preventDefault()
    event.stopPropagation()
    if (!valid) return
    filter.apply()
    historyActions.toggleFilter(pageType)
  }
  return (
    <form noValidate className="ryx-filter-panel" onSubmit={submit}>
      <section>
        <h3>
          <Text k="history/title/datePeriod" />
        </h3>
        <PeriodSection form={form} />
      </section>
      {!filter.part && (
        <section>
          <h3>
            <Text k="history/title/operationMove" />
          </h3>
          <LinkPicker
            name={form.fields.operationType}
            items={operationDirectionOptions}
            itemsMap={byKey}
            multipleSelect
          />
        </section>
      )}
      {products.length > 0 && (
        <section>
          <h3 id={productsId}>
            <Text k="history/title/cardOrAccount" />
          </h3>
          <FilterPicker
            name={form.fields.product}
            items={products}
            itemsMap={productItemsMap}
            required
            aria-labelledby={productsId}
          />
        </section>
      )}
      {offered.length > 0 && (
        <section>
          <h3>
            <Text k="history/title/operationType" />
          </h3>
          <LinkPicker
            name={form.fields.type}
            items={offered}
            itemsMap={byName}
            multipleSelect
            onPick={() => historyActions.pickType(pageType)}
          />
        </section>
      )}
      <ModalButtons>
        <SubmitButton disabled={!isAllowed}>
          <Text k="common/apply" />
        </SubmitButton>
        {!equalsInitialValues(initialFilterValues, filter.applied) && (
          <Button
            classModifiers="third"
            onClick={() => {
              // The button is there when the applied values differ from the initial ones, so an
              // unapplied draft alone does not bring it up.
              filter.clear()
              historyActions.toggleFilter(pageType)
            }}
          >
            <Text k="common/clear" />
          </Button>
        )}
      </ModalButtons>
    </form>
  )
}

/** All filters of the history, in a window over its list. */
export function FilterPanel({ pageType, filter, form, types }: FilterPanelProps) {
  // The store keeps the opposite fact, that the filter is folded, hence the negation.
  const isOpen = useSelector(({ history }) => !history.pageFilter[pageType].foldFilter)
  // The way out for a dismissed window: `cancel` takes the place of `apply`. Submitting and
  // clearing toggle the flag themselves and do not pass through here.
  const close = () => {
    historyActions.toggleFilter(pageType)
    filter.cancel()
  }
  const { change } = useForm(form)
  // The products are chosen anew each time the window opens.
  useLayoutEffect(() => {
    // A layout effect runs before the browser paints, so the previous choice does not flash up.
    // `change` must keep its identity while the window is open, or the effect would run again and
    // empty a choice just made. If there is a single product, the required picker then chooses it
    // again by itself.
    if (isOpen) change('product', [])
  }, [isOpen, change])
  // An earlier visit may have left the window open.
  useMountEffect(() => {
    if (isOpen) historyActions.toggleFilter(pageType)
  })
  return (
    <ModalWithFixedHeader
      isOpen={isOpen}
      onRequestClose={close}
      modalHeader={() => <ModalTitle>{localize('operations/header/filter')}</ModalTitle>}
    >
      <Fields form={form} filter={filter} pageType={pageType} types={types} />
    </ModalWithFixedHeader>
  )
}
