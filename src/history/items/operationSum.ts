import { type Amount, compareAmounts, isZero } from '@/core/money'
import { exactFee } from '@/documents/commission/exactFee'
import type { OperationDocument } from '@/documents/operationRecords'
import { hasMovedNothing } from '@/documents/operationStatus'
import { currencyCodes } from '@/i18n/money/currencyList'
import type { ProductsById } from '../descriptions/describeProduct'

type Operation = Partial<OperationDocument>
export type Sign = '+' | '−' | ''

export interface SignOptions {
  readonly products?: ProductsById | undefined
  /** The products that the customer has chosen in a filter. */
  readonly relation?: readonly string[] | undefined
}

/** The sign of money that is paid back after a dispute between customers, or between a customer and a shop. */
function signOfRefund({ fpsC2CScenario, fpsB2CScenario, direction }: Operation): Sign {
  if (fpsB2CScenario === 'C2BDISPUTE') return '+'
  if (fpsC2CScenario !== 'C2CDISPUTE') return ''
  if (direction === 'INCOMING_TRANSFER') return '+'
  return direction === 'OUTGOING_TRANSFER' ? '−' : ''
}

/** Whether money came in or went out. Between the customer's own products there is no sign. */
export function signOf(operation: Operation, { products = {}, relation = [] }: SignOptions): Sign {
  const { type, fromId = '', toId = '', toSum, amount } = operation
  const isOwn = (id: string) => products[id] !== undefined
  switch (type) {
    case 'EARLYPAYMENT':
    case 'CREDITPAYMENT':
      return ''
    case 'ACCOUNT': {
      const [chosen, ...others] = relation
      if ((isOwn(fromId) && isOwn(toId)) || !chosen || others.length > 0 || fromId === toId) return ''
      if (chosen === toId) return '+'
      return chosen === fromId ? '−' : ''
    }
    case 'EXTERNAL':
      if (!isZero(toSum)) return '+'
      if (!isZero(amount)) return '−'
      break
    case 'REIMB': {
      const sign = signOfRefund(operation)
      if (sign) return sign
    }
  }
  if (isOwn(toId)) return '+'
  return isOwn(fromId) ? '−' : ''
}

export interface Sum {
  readonly amount: Amount | undefined
  readonly currencyIso: string | undefined
}

const rouble = currencyCodes.currISOCodeLegacy

/** The sum that the row of an operation shows. */
export function sumOf(operation: Operation): Sum {
  const { type, amount, amountTo, toSum, fromCurrencyIsoCode, toCurrencyIsoCode } = operation
  switch (type) {
    case 'CARD2ACCOUNT':
      return { amount: isZero(amountTo) ? toSum : amountTo, currencyIso: toCurrencyIsoCode }
    case 'EXTERNAL':
      return { amount: isZero(amount) ? toSum : amount, currencyIso: toCurrencyIsoCode || fromCurrencyIsoCode }
    case 'BROKERTRANSFER':
      return { amount, currencyIso: toCurrencyIsoCode }
    case 'FPS_ME2MEPULL_DEBIT':
    case 'FPS_ME2MEPULL_CREDIT':
      return { amount, currencyIso: rouble }
    default:
      return { amount, currencyIso: fromCurrencyIsoCode }
  }
}

/**
 * What the bank has taken for an operation. It names the sum beside the terms of the fee, in them, or as two equal
 * limits.
 */
export function feeOf(operation: Operation): Sum | undefined {
  const { commission, commissionAmount } = operation
  const taken = compareAmounts(commissionAmount, 0) > 0 ? commissionAmount : exactFee(commission ?? undefined)
  if (!taken || hasMovedNothing(operation)) return undefined
  // It may have been taken from an account in another currency.
  const currencyIso =
    commission?.currencyIsoCode ||
    operation.chargesFromCurrencyIsoCode ||
    operation.fromCurrencyIsoCode ||
    operation.toCurrencyIsoCode ||
    rouble
  return { amount: taken, currencyIso }
}

/** The side of an operation that is one of the chosen products; undefined if that's neither or both. */
function chosenSideOf({ fromId = '', toId = '' }: Operation, chosen: readonly string[]): 'from' | 'to' | undefined {
  const isSource = chosen.includes(fromId)
  if (isSource === chosen.includes(toId)) return undefined
  return isSource ? 'from' : 'to'
}

/**
 * What an operation brought to the chosen products or took from them, in the product's currency. Undefined between two
 * of them, and unknown for a purchase abroad.
 */
export function movementOf(
  operation: Operation,
  chosen: readonly string[],
): (Sum & { readonly sign: Sign }) | undefined {
  const { type, amount, amountTo, toSum, fromCurrencyIsoCode, toCurrencyIsoCode } = operation
  const side = type === 'EXTERNAL' ? undefined : chosenSideOf(operation, chosen)
  if (!side) return undefined
  if (side === 'from') return { sign: '−', amount, currencyIso: fromCurrencyIsoCode }
  const credited = [toSum, amountTo].find(sum => !isZero(sum))
  if (credited !== undefined) return { sign: '+', amount: credited, currencyIso: toCurrencyIsoCode }
  return { sign: '+', amount, currencyIso: fromCurrencyIsoCode || toCurrencyIsoCode }
}

/** The sign in a `CustomOperationHistoryItem`, where a payment by QR code always has a minus. */
export const customSignOf = (operation: Operation, options: SignOptions): Sign =>
  operation.type === 'FPS_QR' ? '−' : signOf(operation, options)

export const customSumOf = (operation: Operation): Sum =>
  operation.type === 'FPS_QR'
    ? {
        amount: operation.amount,
        currencyIso: operation.toCurrencyIsoCode || operation.fromCurrencyIsoCode || rouble,
      }
    : sumOf(operation)
