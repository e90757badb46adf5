import type { ReactNode } from 'react'
import type { Amount } from '@/core/money'
import { isEmpty } from '@/core/utils/values'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { numberByType } from '@/i18n/numbers/productNumbers'
import { getCardTypeImage } from '@/products/cardModel'
import { asDocumented, getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import { ProductLogotype } from '@/products/ProductLogotype'
import type { ProductRecord } from '@/products/productRecords'
import { pickerProductTexts } from '@/products/tiles/pickerProductTexts'
import { commissionTextHelper } from '../commission/commissionTextHelper'
import type { DocumentFields } from '../documentRecords'
import { DocType, isFpsDocType } from '../documentTypes'
import { findProductById } from '../lookups'
import { hasMovedNothing } from '../operationStatus'
import { type HistoryItem, HistoryItemId } from '../rows'
import { changeLink, lineList, makeRow, type RowOptions } from './makeRow'

/** One of the customer's products, or another person's product, of which only the number is known. */
export interface ProductReference {
  readonly id?: string | undefined
  readonly number?: string | undefined
  readonly iso?: string | undefined
  /** "card", "account" or "deposit". */
  readonly type?: string | undefined
  readonly bin?: string | undefined
  /** The type of the transfer: with `DocType.foreign` the card's picture is `cardIcon`. */
  readonly transferType?: string | undefined
  readonly cardIcon?: string | undefined
  readonly addDescription?: ReactNode
  /** Names the product by the rules of the Faster Payments System. */
  readonly isFps?: boolean | undefined
}

interface Sum {
  readonly amount?: Amount | null | undefined
  readonly iso?: string | undefined
  /** The day of the planned payment whose sum may be changed. */
  readonly changeAmountDate?: string | undefined
  readonly description?: ReactNode
}

interface CommissionOptions extends RowOptions {
  /** Shows the row also when there is no fee. */
  readonly forceDisplay?: boolean
}

type Charged = Pick<DocumentFields, 'commission' | 'isPeriodicChange' | 'status'>

/** The bank's picture of a card. A card of the customer's without one gets our drawing. */
function cardPicture({ bin, number, transferType, cardIcon }: ProductReference, own: ProductRecord | undefined) {
  const ownBin = own && 'cardBin' in own ? own.cardBin : undefined
  const picture = transferType === DocType.foreign ? cardIcon : getCardTypeImage(bin || ownBin || number)
  return picture ?? (own && <ProductLogotype item={own} entityType={own.entityType} />)
}

/** Rows for products, sums and fees. */
export const moneyRows = {
  product(reference: ProductReference, options: RowOptions = {}): HistoryItem {
    const { id, number, iso, type, transferType, addDescription = '' } = reference
    const isFps = reference.isFps || isFpsDocType(transferType)
    const found = findProductById(id)
    const own = found && asDocumented(found, number)
    const check = options.check ?? options.value ?? own ?? number
    const row = { ...makeRow(undefined, undefined, check, options), number, addDescription }
    if (!check || options.value) return row
    const foreign = number && numberByType(number, type) + (iso && !isFps ? ` (${iso})` : '')
    if (isFps) {
      const { getProductDescription, getProductTitle: titleOf } = pickerProductTexts
      return { ...row, value: own ? titleOf(own) : foreign, description: own && getProductDescription(own) }
    }
    return {
      ...row,
      value: own ? getProductTitle(own, true) : foreign,
      description: getProductNumber(own),
      icon: type === 'card' ? cardPicture(reference, own) : undefined,
    }
  },

  amount({ amount, iso, changeAmountDate, description }: Sum, options?: RowOptions): HistoryItem {
    const sum = getFormattedAmount(amount, { currencyIso: iso })
    const row = { ...makeRow('history/amount', sum, amount, options), description }
    if (!changeAmountDate) return row
    return { ...row, link: changeLink('history/changeAmount', { amountDates: changeAmountDate }) }
  },

  /**
   * A change of planned payments costs nothing itself, and doesn't say what they will cost. For what the bank has refused
   * it has taken nothing.
   */
  commission({ commission, isPeriodicChange, status }: Charged, options: CommissionOptions = {}): HistoryItem {
    const { forceDisplay, value, check = true, ...others } = options
    const text = value ?? commissionTextHelper.getCommissionText(commission ?? {}, forceDisplay)
    return {
      ...makeRow('history/commission', text, undefined, others),
      id: HistoryItemId.COMMISSION,
      check: Boolean(check) && !isPeriodicChange && !hasMovedNothing({ status }) && !isEmpty(text),
    }
  },

  commissionDetails({ commission }: Charged, options?: RowOptions): HistoryItem {
    const lines = commission?.commissionDetails ?? []
    const value = lineList(lines.map(({ text }) => text))
    return {
      ...makeRow('common/commissionDetails', value, undefined, options),
      id: HistoryItemId.COMMISSION_DETAILS,
      check: lines.length > 0,
    }
  },
}
