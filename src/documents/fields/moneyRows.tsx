import type { ReactNode } from 'react'
import type { Amount } from '@/core/money'
import { isEmpty } from '@/core/utils/values'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { numberByType } from '@/i18n/numbers/productNumbers'
import { modalActions } from '@/platform/modal/modalSlice'
import { getProductNumber, getProductTitle } from '@/products/helpers/productTexts'
import { commissionTextHelper } from '../commission/commissionTextHelper'
import type { DocumentFields } from '../documentRecords'
import { DocType } from '../documentTypes'
import { findProductById } from '../lookups'
import { type HistoryItem, HistoryItemId } from '../rows'
import { lineList, makeRow, type RowOptions } from './makeRow'

/** One of the customer's products, or somebody's by its number alone. */
export interface ProductReference {
  readonly id?: string | undefined
  readonly number?: string | undefined
  readonly iso?: string | undefined
  /** "card", "account" or "deposit". */
  readonly type?: string | undefined
  readonly bin?: string | undefined
  /** The type of the transfer, where the card has a picture of its own. */
  readonly transferType?: string | undefined
  readonly cardIcon?: string | undefined
  readonly addDescription?: ReactNode
}

interface Sum {
  readonly amount?: Amount | null | undefined
  readonly iso?: string | undefined
  /** The day of the planned payment whose sum may be changed. */
  readonly changeAmountDate?: string | undefined
  readonly description?: ReactNode
}

interface CommissionOptions extends RowOptions {
  /** Says so where the operation costs nothing. */
  readonly forceDisplay?: boolean
}

type Charged = Pick<DocumentFields, 'commission'>

/** Products, sums and fees. */
export const moneyRows = {
  product(reference: ProductReference, options: RowOptions = {}): HistoryItem {
    const { id, number, iso, type, transferType, cardIcon, addDescription = '' } = reference
    const own = findProductById(id)
    const check = options.check ?? options.value ?? own ?? number
    const row = { ...makeRow(undefined, undefined, check, options), number, addDescription }
    if (!check || options.value) return row
    const foreign = number && numberByType(number, type) + (iso ? ` (${iso})` : '')
    return {
      ...row,
      value: own ? getProductTitle(own, true) : foreign,
      description: getProductNumber(own),
      icon: type === 'card' && transferType === DocType.foreign ? cardIcon : undefined,
    }
  },

  amount({ amount, iso, changeAmountDate, description }: Sum, options?: RowOptions): HistoryItem {
    const sum = getFormattedAmount(amount, { currencyIso: iso })
    const row = { ...makeRow('history/amount', sum, amount, options), description }
    if (!changeAmountDate) return row
    const onClick = () => void modalActions.setPage('changePayments', { amountDates: changeAmountDate })
    return { ...row, link: { text: localize('history/changeAmount'), onClick } }
  },

  commission({ commission }: Charged, options: CommissionOptions = {}): HistoryItem {
    const { forceDisplay, value, check = true, ...others } = options
    const text = value ?? commissionTextHelper.getCommissionText(commission ?? {}, forceDisplay)
    return {
      ...makeRow('history/commission', text, undefined, others),
      id: HistoryItemId.COMMISSION,
      check: Boolean(check) && !isEmpty(text),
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
