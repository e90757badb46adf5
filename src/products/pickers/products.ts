import { entityTypes } from '@/core/data/entityTypes'
import type { ItemsMap, PickerItem } from '@/forms/pickers/entries'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { shortCardNumber } from '@/i18n/numbers/productNumbers'
import { isCard } from '../helpers/kinds'
import { getProductBalance, getProductNumber, getProductTitle } from '../helpers/productTexts'
import type { ProductRecord } from '../productRecords'

const pickedKinds: ReadonlySet<string | undefined> = new Set([
  entityTypes.ACCOUNT,
  entityTypes.CARD,
  entityTypes.CREDIT,
  entityTypes.DEPOSIT,
])

/** Items of these kinds are the records of the customer's products, perhaps with more fields. */
export const isProduct = (item: PickerItem): item is PickerItem & ProductRecord => pickedKinds.has(item.entityType)

/** The customer's products as most pickers show them. */
export const productItemsMap: ItemsMap<ProductRecord> = {
  title: product => getProductTitle(product),
  description: product => getProductNumber(product),
  info: product => getFormattedAmount(getProductBalance(product, true), product.currencyIsoCode),
}

/** "•• 4417" */
export const endOfNumber = (product: ProductRecord): string =>
  shortCardNumber({ number: getProductNumber(product, true) })

/** "•• 4417", of a card of another bank "МИР •• 4417": the bank's own cards have that for a title. */
export function productLine(product: ProductRecord): string {
  const system = isCard(product) && product.isForeignBank ? product.cardType?.paymentSystemTypeName : undefined
  return [system, endOfNumber(product)].filter(Boolean).join(' ')
}
