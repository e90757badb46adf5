import { ProductPicker, type ProductPickerProps } from '@/forms/pickers/ProductPicker'
import { asksForCreditCard } from '../favourite/favouriteProductHelpers'
import type { ProductRecord } from '../productRecords'
import { sourceItemsMap } from './itemsMaps'

type SourcePickerProps = Omit<ProductPickerProps<ProductRecord>, 'itemsMap'>

/** A picker of the product that pays. It never picks a credit card for the customer, and the empty field says so. */
export function SourcePicker(props: SourcePickerProps) {
  const isOwnChoice = asksForCreditCard(props.items)
  return (
    <ProductPicker
      {...props}
      itemsMap={sourceItemsMap}
      pickText={isOwnChoice ? 'products/chooseCreditCard' : props.pickText}
      doNotCheckOneRequiredItem={isOwnChoice || props.doNotCheckOneRequiredItem === true}
    />
  )
}
