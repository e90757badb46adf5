import { isZero } from '@/core/money'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Day } from '@/i18n/dates/days'
import { historyDay } from '@/i18n/periods'
import { type Direction, staysWithCustomer } from '../filter/operationsFilter'
import { type SignOptions, signOf } from '../items/operationSum'

/** The first operation of each day has `dateView` 1. */
export type ShownOperation = OperationDocument & { readonly dateView: 0 | 1 }

type Rows = readonly [other: ShownOperation, first: ShownOperation]

/**
 * Makes the rows of a list. An operation that is filtered out leaves an empty place. An operation always gives the same
 * row object, so that only the new rows of a long list are drawn.
 */
export function createRowMaker() {
  const made = new WeakMap<OperationDocument, { readonly day: Day | undefined; readonly rows: Rows }>()
  const rowsOf = (operation: OperationDocument) => {
    const known = made.get(operation)
    if (known) return known
    const rows: Rows = [
      { ...operation, dateView: 0 },
      { ...operation, dateView: 1 },
    ]
    const entry = { day: historyDay(operation.date), rows }
    made.set(operation, entry)
    return entry
  }
  return (
    operations: readonly OperationDocument[],
    passes: (operation: OperationDocument) => boolean,
  ): readonly ShownOperation[] => {
    const shown = new Array<ShownOperation>(operations.length)
    let previousDay: Day | undefined
    operations.forEach((operation, index) => {
      if (!passes(operation)) return
      const { day, rows } = rowsOf(operation)
      shown[index] = rows[day === previousDay ? 0 : 1]
      previousDay = day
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

interface DirectionOptions extends SignOptions {
  /** The types that the customer has chosen in a filter. */
  readonly types?: readonly string[] | undefined
}

/**
 * Whether money came in ("plus") or went out ("minus"). With products chosen their side counts, as in the bank's answer;
 * without, money that stayed with the customer did neither, unless they ask for this type by its name.
 */
export function hasDirection(operation: OperationDocument, wanted: Direction, options: DirectionOptions): boolean {
  const { type = '', toSum, fromId = '', toId = '' } = operation
  const { products = {}, relation, types } = options
  const side = wanted === 'plus' ? toId : fromId
  if (relation?.length) return relation.includes(side)
  if (staysWithCustomer(type) && types?.includes(type)) return products[side] !== undefined
  const isQrPayment = type === 'FPS_QR' && !isZero(toSum)
  const sign = isQrPayment ? '−' : signOf(operation, options) || usualSigns.get(type)
  return sign === (wanted === 'plus' ? '+' : '−')
}
