import { type ConfirmationItem, HistoryItemId, isNamed } from '@/documents/rows'
import { getFormattedAmount } from '@/i18n/money/amounts'
import type { Confirmation } from '../confirmationSlice'
import { documentSum } from './documentSum'

const { AMOUNT, COMMISSION, COMMISSION_DETAILS } = HistoryItemId

/** Tells which rows of a document only repeat the head of its window: its title, the kind of operation, the sum, the fee. */
export function saidInHead({ params = {}, response }: Confirmation): (row: ConfirmationItem) => boolean {
  const { title, hideInfoComponent = false, noCommission = false } = params
  const sum = documentSum(response?.model)
  const shownSum = sum && getFormattedAmount(sum.amount, { currencyIso: sum.currencyIso })
  return row => {
    if (title && (row.info === title || isNamed(row, 'history/operationType'))) return true
    if (row.id === AMOUNT) return !row.description && (shownSum ? row.info === shownSum : !hideInfoComponent)
    return (row.id === COMMISSION || row.id === COMMISSION_DETAILS) && !hideInfoComponent && !noCommission
  }
}
