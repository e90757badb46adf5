import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { type Amount, isZero } from '@/core/money'
import { serverDate } from '@/i18n/dates/format'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { accountNumber, cardNumber, cardNumberFull, shortCardNumber } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import type { CreditRecord, ProductRecord } from '../productRecords'
import { isCard, isCredit } from './kinds'

type MaybeProduct = ProductRecord | null | undefined

/** The name that the customer gave the product. The bank fills in its own one until then. */
export const ownNameOf = ({ name, systemName }: ProductRecord): string => (name && name !== systemName ? name : '')

function title(product: ProductRecord, numberForCards: boolean): string {
  const accountType = 'accountType' in product ? product.accountType?.fullName : undefined
  const name = product.name || product.systemName || accountType || ''
  if (!isCard(product) || product.isForeignBank) return name
  const shown = ownNameOf(product) || product.cardType?.paymentSystemTypeName || ''
  return numberForCards ? cardNumber(product.number, shown) || name : shown
}

/** The name of a product. A card of our own bank that the customer hasn't named has that of its payment system. */
export function getProductTitle(product: MaybeProduct, withCurrency = false, numberForCards = false): string {
  if (!product) return ''
  const currency = withCurrency && product.currencyIsoCode ? ` (${product.currencyIsoCode})` : ''
  return title(product, numberForCards) + currency
}

const kindWords: { readonly [Kind in EntityType]?: RegExp } = {
  [entityTypes.ACCOUNT]: /^сч[её]т\s+/i,
  [entityTypes.CARD]: /^карта\s+/i,
  [entityTypes.CREDIT]: /^кредит\s+/i,
  [entityTypes.DEPOSIT]: /^вклад\s+/i,
}

/** The title as it follows the word for the kind: "на вклад «Копилка»", although it is "Вклад «Копилка»". */
export function titleAfterKind(product: ProductRecord): string {
  const word = kindWords[product.entityType]
  return word ? getProductTitle(product).replace(word, '') : getProductTitle(product)
}

/** The title as it follows the word for the kind, in quotation marks: "счет «Текущий счет»", "вклад «Копилка»". */
export function quotedTitle(product: ProductRecord): string {
  const title = titleAfterKind(product)
  return title.startsWith('«') ? title : `«${title}»`
}

/** A card as a document names it: a replaced card has another number now. */
export const asDocumented = (product: ProductRecord, number: string | undefined): ProductRecord =>
  isCard(product) && number?.length === product.number?.length ? { ...product, number } : product

/** The number as the customer reads it, `raw` as the server sent it, `full` with all groups of a card. */
export function getProductNumber(product: MaybeProduct, raw = false, full = false): string {
  switch (product?.entityType) {
    case entityTypes.CARD:
      if (raw) return product.number ?? ''
      return full ? cardNumberFull(product.number) : cardNumber(product.number, product.cardType?.cardTypeName)
    case entityTypes.CREDIT:
      return raw ? (product.loanAccount ?? '') : accountNumber(product.loanAccount)
    case entityTypes.ACCOUNT:
    case entityTypes.DEPOSIT:
    case entityTypes.BROKERAGEACCOUNT:
      return raw ? (product.number ?? '') : accountNumber(product.number)
    default:
      return ''
  }
}

/** "•• 4417" */
export const endOfNumber = (product: ProductRecord): string =>
  shortCardNumber({ number: getProductNumber(product, true) })

/** "Вклад «Копилка» •• 1520" */
export const titleWithNumber = (product: ProductRecord): string =>
  [getProductTitle(product), endOfNumber(product)].filter(Boolean).join(' ')

/** "•• 4417", for a card with a name of its own "МИР •• 4417". The others have the payment system as their title. */
export function productLine(product: ProductRecord): string {
  const system = isCard(product) ? product.cardType?.paymentSystemTypeName : undefined
  return [system !== getProductTitle(product) && system, endOfNumber(product)].filter(Boolean).join(' ')
}

function balanceOf(product: ProductRecord): Amount | undefined {
  switch (product.entityType) {
    case entityTypes.ACCOUNT:
      return product.rest
    case entityTypes.BROKERAGEACCOUNT:
      return product.totalAmount
    case entityTypes.BROKERAGESTOCK:
      return product.stockAmount
    case entityTypes.INSURANCE_CONTRACT:
      return undefined
    case entityTypes.CREDIT:
      if (product.status?.toUpperCase() === 'PAID') return '0'
      // The bank may not send the debt of a running credit.
      return product.mainDebtAmount ?? product.amount
    default:
      return product.balance
  }
}

/** The balance with its currency, `plain` without it, `raw` as the server sent it. */
export function getProductBalance(product: MaybeProduct, raw: true): Amount
export function getProductBalance(product: MaybeProduct, raw?: false, plain?: boolean, format?: string): string
export function getProductBalance(product: MaybeProduct, raw = false, plain = false, format?: string): Amount {
  const amount = product ? balanceOf(product) : undefined
  if (!product || amount === undefined || amount === null || amount === '') return ''
  if (isCard(product) && product.isForeignBank && isZero(amount)) return ''
  if (raw) return amount
  if (plain) return getFormattedAmount(amount, { softScale: true })
  return getFormattedAmount(amount, {
    softScale: true,
    isRate: format === 'float',
    currencyIso: product.currencyIsoCode,
  })
}

/** The second line of a product in lists; cards have none. */
export function getProductDescription(product: MaybeProduct): string {
  switch (product?.entityType) {
    case entityTypes.ACCOUNT:
    case entityTypes.BROKERAGEACCOUNT:
      return getProductNumber(product)
    case entityTypes.DEPOSIT: {
      const { interestRate, closeDate, endDateWithdrawal } = product
      const rate = interestRate ? localizeText('deposits/description', decimalText(interestRate)) : ''
      if (closeDate) return rate + localizeText('products/until', serverDate(closeDate))
      return rate + (endDateWithdrawal ? localizeText('deposits/withdrawalTo', serverDate(endDateWithdrawal)) : '')
    }
    case entityTypes.CREDIT:
      return product.endDate ? ` ${localizeText('credits/until', serverDate(product.endDate))}` : ''
    default:
      return ''
  }
}

/** "12 000 ₽ до 05.03.2025": the next payment of a credit. */
export function getFollowPay({ followPayAmount, followPayDate, currencyIsoCode }: CreditRecord): string {
  if (!followPayAmount) return ''
  const amount = getFormattedAmount(followPayAmount, { softScale: true, currencyIso: currencyIsoCode })
  return followPayDate ? `${amount} ${localizeText('credits/until', serverDate(followPayDate))}` : amount
}

/** The text in which a search looks for a product. @public */
export function getProductKeyWords(product: MaybeProduct): string {
  if (!product) return ''
  const words = [getProductTitle(product), getProductNumber(product, true), getProductBalance(product, true)]
  return (isCredit(product) ? [...words, product.contractNumber ?? ''] : words).join(' ')
}
