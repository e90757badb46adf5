/*
 * Draws the filter section in which products are chosen: a picker bound to the form's product
 * field and labelled through the id that the section hands down. With no products the component
 * yields false, which React renders as nothing, so the title disappears too.
 */
import type { Form } from '@/forms/state/declareForm'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import type { ProductRecord } from '@/products/productRecords'
import { FilterPicker } from './FilterPicker'
import { FilterSection } from './ListFilter'
import type { OperationsFilterValues } from './operationsFilter'

interface ProductSectionProps {
  readonly form: Form<Pick<OperationsFilterValues, 'product'>>
  readonly products: readonly ProductRecord[]
}

/** The products whose entries are listed. */
export const ProductSection = ({ form, products }: ProductSectionProps) =>
  products.length > 0 && (
    <FilterSection title="history/title/cardOrAccount">
      {labelId => (
        <FilterPicker
          name={form.fields.product}
          items={products}
          itemsMap={productItemsMap}
          aria-labelledby={labelId}
        />
      )}
    </FilterSection>
  )
