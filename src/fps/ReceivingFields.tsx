/*
 * Shows a phone picker and a product picker that keep each other in step. The phones come from the
 * user's data and the products from the store; picking in one field looks up the linked product
 * and writes the other field through the surrounding form. That form must therefore hold both
 * fields under the names used here.
 */
import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { ProductPicker, type ProductPickerProps } from '@/forms/pickers/ProductPicker'
import { anyField } from '@/forms/state/declareForm'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { mandatoryHelper } from '@/forms/validation/validators'
import { getPhones } from '@/i18n/person/userDocuments'
import { fpsProductSelectors } from '@/products/fpsProductSelectors'
import type { ProductRecord } from '@/products/productRecords'
import { FpsProductField } from './FpsProductField'

interface ReceivingFieldsProps {
  readonly phone: { readonly visible?: boolean; readonly readOnly?: boolean }
  readonly product: Partial<ProductPickerProps<ProductRecord>>
}

const phoneItemsMap = { title: 'name' } as const
const checkPhone = check(mandatoryHelper('fps/error/phoneNumber'))

/** The form's "phoneNumber", and the "productId" that receives transfers to it. Choosing one may change the other. */
export function ReceivingFields({ phone, product }: ReceivingFieldsProps) {
  const { change } = useForm()
  const user = useSelector(selectData(dataIds.USER))
  // Recomputed only when the user's data changes, so the picker keeps the same list between
  // renders.
  const phones = useMemo(() => getPhones(user), [user])
  const products = useSelector(fpsProductSelectors.products)

  const followProduct = (id: string | number) => {
    const number = products.find(one => one.id === id)?.phone
    // A product without a phone leaves the chosen number as it is.
    if (number) change('phoneNumber', number)
  }
  const followPhone = (number: string | number) => {
    // If several products share the number, the first in the list is taken.
    const linked = products.find(one => one.phone === number)
    if (linked) change('productId', linked.id)
  }
  return (
    <>
      <ProductPicker
        name={anyField('phoneNumber')}
        labelText="fps/phone"
        pickText="fps/phone/choose"
        emptyText="fps/phone/notAvailable"
        items={phones}
        itemsMap={phoneItemsMap}
        validate={checkPhone}
        onPick={followPhone}
        required
        {...phone}
      />
      <FpsProductField name={anyField('productId')} items={products} onPick={followProduct} {...product} />
    </>
  )
}
