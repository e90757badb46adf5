import { BankLogo } from '@/products/banks/BankLogo'
import { ProductLogotype } from '@/products/ProductLogotype'
import { isProduct } from '@/products/pickers/products'
import type { PickerItem } from './entries'

export const hasPicture = (item: PickerItem): boolean => isProduct(item) || Boolean(item.bic || item.image)

/** The picture of a product or the logo of a bank; other things have none. */
export function ItemPicture({ item }: { readonly item: PickerItem }) {
  if (isProduct(item)) return <ProductLogotype item={item} entityType={item.entityType} />
  return hasPicture(item) && <BankLogo bank={item} />
}
