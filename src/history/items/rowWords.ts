/*
 * Turns an operation into the title and the grey note of its row. rowWords tries the cases in
 * order: a purchase with a merchant, a periodic change, a transfer between own products, an
 * operation with a known partner, and last the bare type. The helpers above it supply the parts:
 * productName the customer's side, partnerOf the other side, kindOf the sort of payment. Missing
 * parts come back empty and are dropped when the note is joined.
 */
import { isZero } from '@/core/money'
import { fpsPaymentDocTypes } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { getCategoryName, getOperationType } from '@/documents/operationTypes'
import { shortCardNumber } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import { isCard } from '@/products/helpers/kinds'
import { asDocumented, getProductTitle } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import type { ProductsById } from '../descriptions/describeProduct'
import { shortenTitle } from './shortenTitle'

type Operation = Partial<OperationDocument>

export interface MerchantCategory {
  readonly code: string
  readonly description: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly MCC_CODE: readonly MerchantCategory[]
  }
}

export interface RowContext {
  readonly products?: ProductsById | undefined
  readonly categories?: readonly MerchantCategory[] | undefined
}

/**
 * A BUDGET payment counts only with its flag set to true, while the listed types count by
 * themselves. The picture of the row uses the same test, so a change here alters both.
 */
export const isFpsOperation = ({ type = '', fpsPayment }: Operation): boolean =>
  fpsPaymentDocTypes.includes(type) || (type === 'BUDGET' && fpsPayment === true)

/**
 * The number from the operation is put on the product first, so that an old row keeps the card
 * number it was made with.
 */
const nameOf = (product: ProductRecord, number?: string) => getProductTitle(asDocumented(product, number), false, true)

/** Names another person's product by its last digits. */
function numberedName(number: string | undefined, kind: string | undefined): string {
  // The empty result lets joined leave the product out of the note.
  if (!number) return ''
  return localizeText(kind === 'account' ? 'custom/common/account' : 'custom/common/card', number.slice(-4))
}

/**
 * A product missing from the map is named by the last four digits in the operation, so
 * 220012******4417 gives 4417.
 */
const sourceName = ({ fromId = '', fromNumber, fromType }: Operation, products: ProductsById) =>
  products[fromId] ? nameOf(products[fromId], fromNumber) : numberedName(fromNumber, fromType)

const targetName = ({ toId = '', toNumber, toType }: Operation, products: ProductsById) =>
  products[toId] ? nameOf(products[toId], toNumber) : numberedName(toNumber, toType)

/** The name of the customer's product in an operation. */
function productName(operation: Operation, products: ProductsById): string {
  const { type, creditId = '', fromId, fromNumber, toId = '' } = operation
  // Comes before the choice of sides, since the credit is to be named even when the paying account
  // is known too.
  if (products[creditId] && (type === 'CREDITPAYMENT' || type === 'EARLYPAYMENT')) return nameOf(products[creditId])
  // With toId b known and no known source, the target is named. When both sides are known, as from
  // a to b, the source is.
  const isIncoming = products[toId] !== undefined && !products[fromId ?? '']
  return isIncoming || (!fromId && !fromNumber) ? targetName(operation, products) : sourceName(operation, products)
}

/**
 * Drops undefined, false and empty parts, so no dot is left dangling. The no-break space keeps the
 * dot on the line of the text before it.
 */
const joined = (...parts: readonly (string | undefined | false)[]) => parts.filter(Boolean).join('\u00a0· ')

/** The category of an operation with a merchant, and its card. A salary is one too: the payer is its merchant. */
function purchaseNote(operation: Operation, { products = {}, categories = [] }: RowContext): string {
  const { mcc, operationIcon, toSum, fromId = '', fromNumber, toId = '', toNumber } = operation
  // Without a category the note says purchase or top-up, depending on toSum.
  const category = mcc && operationIcon !== 'tarvikbank' ? categories.find(({ code }) => code === mcc) : undefined
  const product = products[fromId] ?? products[toId]
  // The number has to come from the same side as the product, or the card would show the digits of
  // the other one.
  const card = product && asDocumented(product, products[fromId] ? fromNumber : toNumber)
  return joined(
    category?.description ??
      localizeText(isZero(toSum) ? 'history/custom/purchase' : 'history/filter/operationType/plus'),
    isCard(card) ? shortCardNumber(card) : card && nameOf(card),
  )
}

const toNamedReceiver: readonly (string | undefined)[] = ['FPS', 'FPS_QR']

/** The person or company that paid the customer or was paid. */
export function partnerOf(operation: Operation): string | undefined {
  const { type, receiverName, recipientName, toName, fromName, fromLegalName, payerOrReceiver } = operation
  // In an incoming payment receiverName is the customer, so only the sender's names are read.
  if (type === 'FPS_INCOMING' || type === 'FPS_INCOMING_B2C') return fromName || fromLegalName
  // For the types in toNamedReceiver, payerOrReceiver is not used even as a last resort: the test
  // has a bank there and a person in recipientName.
  return receiverName || (toNamedReceiver.includes(type) ? recipientName || toName : payerOrReceiver)
}

function kindOf(operation: Operation): string {
  const { type, docType, toSum, doPeriodically, autoPayment, autoPaymentRequestType } = operation
  // The order matters: a periodic payment is named as such whatever its type is.
  if (doPeriodically) return localizeText('history/periodicPayment')
  if (autoPayment || autoPaymentRequestType) return getOperationType(operation)
  if (type === 'EXTERNAL' && !isZero(toSum)) return localizeText('history/filter/operationType/plus')
  return isFpsOperation(operation) ? localizeText('history/custom/fps') : getCategoryName(type || docType, operation)
}

interface RowWords {
  readonly title: string
  /** The grey line. */
  readonly note: string
  /** The two names in the note of a transfer between the customer's own products. */
  readonly between?: readonly [source: string, target: string]
}

/** The texts in the row of an operation: a title with the receiver, the payer or the type, and a note. */
export function rowWords(operation: Operation, context: RowContext): RowWords {
  const { type, merchantName, external, isPeriodicChange, doPeriodically, isCashbackReturn } = operation
  const { products = {} } = context
  // Returns before productName is called, as purchaseNote finds the product itself and writes a
  // card by its number alone.
  if (external && merchantName) {
    return { title: shortenTitle(merchantName), note: purchaseNote(operation, context) }
  }
  const product = productName(operation, products)
  const typeName = isCashbackReturn ? localizeText('history/type/fpsCashbackReturn') : getOperationType(operation)
  if (isPeriodicChange) {
    return { title: localizeText('payments/calendar/periodModified'), note: joined(typeName, product) }
  }
  // Both products must be in the map. If one is missing, the operation goes on to the partner or
  // the type.
  if (type === 'ACCOUNT' && products[operation.fromId ?? ''] && products[operation.toId ?? '']) {
    const from = sourceName(operation, products)
    const to = targetName(operation, products)
    return { title: localizeText('frequent/empty/paymentMyself'), note: `${from} → ${to}`, between: [from, to] }
  }
  const partner = partnerOf(operation)
  if (partner) return { title: shortenTitle(partner), note: joined(kindOf(operation), product) }
  // The title already has the type, so the note gets a kind only for a periodic payment.
  return { title: shortenTitle(typeName), note: joined(doPeriodically && kindOf(operation), product) }
}
