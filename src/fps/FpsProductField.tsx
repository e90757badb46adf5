/*
 * Gives product pickers common texts, an item mapping and a required check. The caller's props are
 * spread last, so any of them replaces its default.
 */
import { ProductPicker, type ProductPickerProps } from '@/forms/pickers/ProductPicker'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { sourceItemsMap } from '@/products/pickers/itemsMaps'
import type { ProductRecord } from '@/products/productRecords'

type Picker = ProductPickerProps<ProductRecord>

/**
 * Made once outside the component, so each render passes the picker the same check.
 */
const checkProduct = check(mandatoryHelper('fps/error/selectedProduct'))

/** A required picker of one of the customer's products. */
export const FpsProductField = (picker: Pick<Picker, 'name' | 'items'> & Partial<Picker>) => (
  <ProductPicker
    labelText="payments/source"
    pickText="payments/selectSource"
    emptyText="payments/noSources"
    itemsMap={sourceItemsMap}
    validate={checkProduct}
    withStatus
    hideClearLink
    required
    {...picker}
  />
)
