import type { ItemsMap } from '@/forms/pickers/entries'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { shortCardNumber } from '@/i18n/numbers/productNumbers'
import { FavouriteIcon } from '@/icons/controls/FavouriteIcon'
import { BankLogo } from '../banks/BankLogo'
import type { WithLogo } from '../banks/bankInfo'
import { isCard } from '../helpers/kinds'
import { getStatus, getStatusClassName } from '../helpers/productStatus'
import { getProductBalance, getProductNumber, getProductTitle } from '../helpers/productTexts'
import { ProductLogotype } from '../ProductLogotype'
import type { ProductRecord } from '../productRecords'

/** "•• 4417" */
export const endOfNumber = (product: ProductRecord): string =>
  shortCardNumber({ number: getProductNumber(product, true) })

/** "•• 4417", for a card of another bank "МИР •• 4417". Our own cards have the payment system in their title. */
export function productLine(product: ProductRecord): string {
  const system = isCard(product) && product.isForeignBank ? product.cardType?.paymentSystemTypeName : undefined
  return [system, endOfNumber(product)].filter(Boolean).join(' ')
}

/** The customer's products as most pickers show them. */
export const productItemsMap: ItemsMap<ProductRecord> = {
  title: product => getProductTitle(product),
  titleSuffix: endOfNumber,
  description: product => getProductNumber(product),
  shortDescription: productLine,
  info: product => getFormattedAmount(getProductBalance(product, true), product.currencyIsoCode),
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
