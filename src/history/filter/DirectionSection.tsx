/*
 * Offers the directions as a multiple choice that reads and writes the `operationType` field of
 * the form it is given; the choice stays in that form until the form's owner applies it.
 */
import { operationDirectionOptions } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import type { Form } from '@/forms/state/declareForm'
import { FilterSection } from './ListFilter'
import type { OperationsFilterValues } from './operationsFilter'

interface DirectionSectionProps {
  readonly form: Form<Pick<OperationsFilterValues, 'operationType'>>
}

const byKey = { titleLocResKey: 'name' } as const

/** Whether the money comes in or goes out. */
export const DirectionSection = ({ form }: DirectionSectionProps) => (
  <FilterSection title="history/title/operationMove">
    <LinkPicker name={form.fields.operationType} items={operationDirectionOptions} itemsMap={byKey} multipleSelect />
  </FilterSection>
)
