import { isZero } from '@/core/money'
import type { OperationDocument } from '@/documents/operationRecords'
import { ApiTFormat } from '@/i18n/dates/patterns'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import { type SignOptions, signOf } from '../items/operationSum'

/** An operation with its times in the time zone of the history. The first one of each day has `dateView` 1. */
export type ShownOperation = OperationDocument & { readonly date: string; readonly dateView: 0 | 1 }

/**
 * Makes the rows of a list. An operation that is filtered out leaves an empty place. An operation always gives the same
 * row object, so that only the new rows of a long list are drawn.
 */
export function createRowMaker() {
  const made = new WeakMap<OperationDocument, readonly [other: ShownOperation, first: ShownOperation]>()
  const rowsOf = (operation: OperationDocument) => {
    const known = made.get(operation)
    if (known) return known
    const dated = {
      ...operation,
      date: formatTimezoneZonedDate(operation.date, ApiTFormat),
      operDate: formatTimezoneZonedDate(operation.operDate, ApiTFormat),
    }
    const rows = [
      { ...dated, dateView: 0 },
      { ...dated, dateView: 1 },
    ] as const
    made.set(operation, rows)
    return rows
  }
  return (
    operations: readonly OperationDocument[],
    passes: (operation: OperationDocument) => boolean,
  ): readonly ShownOperation[] => {
    const shown = new Array<ShownOperation>(operations.length)
    let day: string | undefined
    operations.forEach((operation, index) => {
      if (!passes(operation)) return
      const [other, first] = rowsOf(operation)
      const ownDay = first.date.slice(0, 10)
      shown[index] = ownDay === day ? other : first
      day = ownDay
    })
    return shown
  }
}

/** The signs by the type of an operation, for when the products do not show which way the money went. */
const usualSigns = new Map([
  ['FPS_INCOMING', '+'],
  ['FPS', '−'],
  ['INDIVIDUAL', '−'],
  ['LEGAL', '−'],
  ['SERVICE', '−'],
])

/** Whether money came in ("plus") or went out ("minus"); undefined if it stayed with the customer. */
export function directionOf(operation: OperationDocument, options: SignOptions): 'plus' | 'minus' | undefined {
  const { type = '', toSum } = operation
  const isQrPayment = type === 'FPS_QR' && !isZero(toSum)
  const sign = isQrPayment ? '−' : signOf(operation, options) || usualSigns.get(type)
  if (!sign) return undefined
  return sign === '+' ? 'plus' : 'minus'
}
