import { accountNumber, maskedProductNumber } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import { isCard } from '../helpers/kinds'
import { getProductNumber, getProductTitle, ownNameOf } from '../helpers/productTexts'
import type { ProductRecord } from '../productRecords'

/** How operations, forms and the history name a product. */
export const pickerProductTexts = {
  /** "Зарплатная •• 4417". Without the number the text ends with the space. */
  getProductTitle(product: ProductRecord, withoutNumber = false): string {
    if (!isCard(product)) return getProductTitle(product, false, true)
    const name = ownNameOf(product) || localizeText('cards/cardAccount')
    return `${name} ${withoutNumber ? '' : maskedProductNumber(product.number)}`
  },

  getProductDescription: (product: ProductRecord): string =>
    isCard(product) ? accountNumber(product.paymentRequisites?.account) : getProductNumber(product),
}
