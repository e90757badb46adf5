import type { ItemsMap } from '@/forms/pickers/entries'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import { BankLogo } from '../banks/BankLogo'
import type { WithLogo } from '../banks/bankInfo'
import { getStatus, getStatusClassName } from '../helpers/productStatus'
import { endOfNumber, getProductBalance, getProductNumber, getProductTitle, productLine } from '../helpers/productTexts'
import { ProductLogotype } from '../ProductLogotype'
import type { ProductRecord } from '../productRecords'

/** The customer's products as most pickers show them. */
export const productItemsMap: ItemsMap<ProductRecord> = {
  title: product => getProductTitle(product),
  titleSuffix: endOfNumber,
  description: product => getProductNumber(product),
  shortDescription: productLine,
  info: product => getProductBalance(product),
  picture: product => <ProductLogotype item={product} entityType={product.entityType} />,
  status: product => getStatusClassName(product) !== 'active' && getStatus(product),
}

/** The products that may pay, with a mark on the favourite. */
export const sourceItemsMap: ItemsMap<ProductRecord> = {
  ...productItemsMap,
  icon: ({ isFavouriteProduct }) => isFavouriteProduct && <FavouriteIcon width={16} />,
}

/** The `picture` of a bank in a picker. */
export const bankPicture = (bank: WithLogo & { readonly id: string }) => <BankLogo bank={bank} />
