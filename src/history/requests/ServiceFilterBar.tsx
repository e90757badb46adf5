/*
 * Draws the filter of the service history as quick choices, a summary of the applied filter in
 * words, and the sections of the filter form. Two sets of values run side by side: the form holds
 * what is being chosen, and `applied` holds what the list already uses. The summary and the quick
 * choices read `applied`, while the product section follows the form. ListFilter and the quick
 * choices get the same wrapped filter, so values applied through it first pass through
 * `withFittingProducts`.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { historyPeriods, historyProductKinds, historyStatusOptions } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { InputField } from '@/forms/fields/InputField'
import { useFormValues } from '@/forms/state/formValues'
import { useTranslator } from '@/i18n/localize'
import { namesOf, periodWords, productWords } from '../filter/filterWords'
import { FilterSection, ListFilter } from '../filter/ListFilter'
import { validatePeriod } from '../filter/operationsFilter'
import { PeriodSection } from '../filter/PeriodSection'
import { ProductSection } from '../filter/ProductSection'
import { QuickChoices, QuickPeriod } from '../filter/QuickChoices'
import type { AppliedFilter } from '../filter/useListFilter'
import { historyActions } from '../historyActions'
import { historySelectors } from '../historySelectors'
import { selectOwnProducts } from '../items/useOwnProducts'
import { joinNamesakes, type ServiceFilter, takesProducts, withFittingProducts } from './serviceFilter'

const page = 'serviceHistory'
/**
 * The kinds carry a text key in `name`, not a finished text, so the picker is told which field to
 * localize.
 */
const byKey = { titleLocResKey: 'name' } as const

/** The filter of the customer's requests to the bank. */
export function ServiceFilterBar({ filter: given }: { readonly filter: AppliedFilter<ServiceFilter> }) {
  const { form, applied } = given
  const translate = useTranslator()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const locale = useSelector(state => state.locale)
  const accounts = useSelector(selectData(dataIds.ACCOUNTS))
  const cards = useSelector(selectData(dataIds.CARDS))
  const deposits = useSelector(selectData(dataIds.DEPOSITS))
  // Read from the form so that the product section comes and goes while kinds are being picked,
  // before anything is applied. The default stands in while the form has no value for the field.
  const { targetType = [] } = useFormValues(form, ['targetType'])

  const own = useSelector(selectOwnProducts)
  // Replaces `apply` alone and keeps the rest of the given filter. Without it a chosen product
  // could outlive a change of kind: a credit named by the address has to leave when the kind of
  // cards is chosen.
  const filter = { ...given, apply: (values: ServiceFilter) => given.apply(withFittingProducts(values, own)) }

  const inUse = historySelectors.productsSelector({ accounts, cards, deposits })
  // The address may name a credit, or a card that is blocked.
  const named = Object.values(own).filter(one => applied.product.includes(one.id))
  // Named products come first, so the summary and the product section can name them even when
  // `productsSelector` leaves them out. The Set compares by reference, so a product drops out as a
  // duplicate only if both sources hold the same object.
  const products = [...new Set([...named, ...inUse])]
  const statusesMap = historySelectors.statusesMap({ configs, locale })
  // States with the same title become one choice whose id joins theirs with a comma, such as
  // "processed,unknown". The conditions of the search take such an id apart again.
  const statuses = joinNamesakes(
    historySelectors.statusesItems({ configs, locale, statusesLocResKeys: historyStatusOptions }),
    statusesMap.title,
  )
  // The order here is the order of the summary: kinds, products, statuses, number, period. The
  // kind of cards over three months reads "Карта, за 3 месяца". Products are left out when the
  // applied kinds don't take them, and a missing number gives undefined.
  const words = [
    ...namesOf(
      applied.targetType,
      historyProductKinds.map(({ id, name }) => ({ id, name: translate(name) })),
    ),
    ...(takesProducts(applied) ? productWords(applied.product, products) : []),
    ...namesOf(
      applied.status,
      statuses.map(status => ({ id: status.id, name: statusesMap.title(status) })),
    ),
    applied.docNumber ? `№ ${applied.docNumber}` : undefined,
    periodWords(applied),
  ]
  return (
    <ListFilter
      filter={filter}
      words={words}
      validate={validatePeriod}
      quickChoices={
        <>
          <QuickPeriod filter={filter} presets={historyPeriods} />
          <QuickChoices
            label="history/targetType"
            options={historyProductKinds}
            chosen={applied.targetType}
            onChoose={kinds => filter.apply({ ...applied, targetType: kinds })}
          />
        </>
      }
    >
      <PeriodSection form={form} />
      <FilterSection title="history/targetType">
        <LinkPicker
          name={form.fields.targetType}
          items={historyProductKinds}
          itemsMap={byKey}
          multipleSelect
          onPick={() => historyActions.pickTargetType(page)}
        />
      </FilterSection>
      {takesProducts({ targetType }) && <ProductSection form={form} products={products} />}
      <FilterSection title="history/status">
        <LinkPicker
          name={form.fields.status}
          items={statuses}
          itemsMap={statusesMap}
          limit={statuses.length}
          multipleSelect
          onPick={() => historyActions.pickStatus(page)}
        />
      </FilterSection>
      <InputField
        name={form.fields.docNumber}
        labelText="history/docNumber"
        placeholderText="history/docNumber"
        digitsOnly
      />
    </ListFilter>
  )
}
