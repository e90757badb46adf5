import type { ReactNode } from 'react'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import { localize } from '@/i18n/localize'
import { historyFields } from '../../fields/historyFields'
import type { RowOptions } from '../../fields/makeRow'
import type { OperationDocument } from '../../operationRecords'
import { pickPeriodInfo } from '../../periodic/periodicDocuments'
import { periodicChangeFields } from '../../periodic/periodicRows'
import { type HistoryItem, HistoryItemId } from '../../rows'
import type { Aliases, RowBuilder } from '../documentRenderer'

export type Payment = Partial<OperationDocument>
export type PaymentRow = RowBuilder<Payment>

/** Payments of every kind come with these fields under either name. */
export const paymentAliases = {
  fromId: ['fromId', 'from'],
  amountFrom: ['amountFrom', 'amount'],
  name: ['name', 'fromClient'],
} as const satisfies Aliases<Payment>

/** The same for transfers by the number of an account. */
export const accountAliases = {
  ...paymentAliases,
  toBranchBic: ['toBranchBic', 'bic'],
  receiverName: ['receiverName', 'fio'],
  toNumber: ['toNumber', 'account'],
} as const satisfies Aliases<Payment>

const { amount, branch, client, commission, docDate, noteFromBank, operationType, product, receiverName } =
  historyFields

/** The document stands for a whole schedule, not for one payment of it. */
const isSchedule = ({ periodInfo, isCurrentData, isPeriodicChange }: Payment): boolean =>
  Boolean((periodInfo && !isCurrentData) || isPeriodicChange)

/** With the time, where the server tells it. */
export const docMoment = (payment: Payment, options?: RowOptions): HistoryItem =>
  docDate({ ...payment, dateFormat: DATE_FULL_FORMAT }, options)

/** With these rows most payments begin. */
export const paymentHead: readonly PaymentRow[] = [
  periodicChangeFields.paymentName,
  noteFromBank,
  operationType,
  docMoment,
]

export const changeRows: readonly PaymentRow[] = [
  periodicChangeFields.changingAmount,
  periodicChangeFields.changingDate,
  periodicChangeFields.changingPeriod,
  periodicChangeFields.deletingPayments,
]

export const schedule: PaymentRow = payment =>
  periodicChangeFields.periodicPayment({ ...payment, periodInfo: payment.periodInfo ?? pickPeriodInfo(payment) })

export const payer: PaymentRow = payment => client(payment, { name: 'history/payer' })

interface SourceOptions extends RowOptions {
  /** Named as the Faster Payments System wants it. */
  readonly isFps?: boolean | undefined
}

export const source = (payment: Payment, { isFps, ...options }: SourceOptions = {}): HistoryItem =>
  product(
    {
      id: payment.fromId,
      number: payment.fromNumber,
      iso: payment.fromCurrencyIsoCode,
      type: payment.fromType,
      bin: payment.fromCardBin,
      isFps,
    },
    {
      id: HistoryItemId.SOURCE,
      tags: [HistoryItemId.SOURCE_PRODUCT],
      name: 'history/fromCardOrAccount',
      ...options,
    },
  )

interface SumOptions extends RowOptions {
  /** Whether this is a payment whose sum can still be changed, should the bank allow it. */
  readonly isChangeable?: boolean
  readonly description?: ReactNode
}

/** What leaves the customer's product. */
export function sum(
  payment: Payment,
  { isChangeable = !isSchedule(payment), description, ...options }: SumOptions = {},
): HistoryItem {
  const { amountFrom, fromCurrencyIsoCode: iso, actions, docDate: day } = payment
  return amount(
    {
      amount: amountFrom,
      iso,
      description,
      changeAmountDate: isChangeable && actions?.canEditSum ? day : undefined,
    },
    {
      id: HistoryItemId.AMOUNT,
      value: isSchedule(payment) ? localize('periodicPayment/amount') : undefined,
      ...options,
    },
  )
}

/** The fee, also where there is none. */
export const fee: PaymentRow = payment => commission(payment, { forceDisplay: true })

export const payerBank: PaymentRow = ({ fromBranchName: name, fromBranchBic: bic }) => branch({ name, bic })

export const targetBank: PaymentRow = ({ toBranchName: name, toBranchBic: bic }) =>
  branch({ name, bic }, { tags: [HistoryItemId.TARGET_BRANCH], name: 'history/receiverBank' })

export const receiver: PaymentRow = payment =>
  receiverName(payment, { id: HistoryItemId.TARGET, tags: [HistoryItemId.TARGET_NAME] })

/** Somebody else's card or account. */
export const targetNumber = (payment: Payment, options?: RowOptions): HistoryItem =>
  product(
    { number: payment.toNumber, type: payment.toType, bin: payment.toCardBin },
    { tags: [HistoryItemId.TARGET_PRODUCT], name: 'history/toAccount', ...options },
  )

/** What it costs to send money to an account, and whose account it is. */
export const feeAndAccount: readonly PaymentRow[] = [
  fee,
  historyFields.commissionDetails,
  receiver,
  targetNumber,
  targetBank,
]

/** Somebody's card or account, or a product of the customer's own. */
export const targetProduct = (payment: Payment, options?: RowOptions): HistoryItem =>
  product(
    {
      id: payment.toId,
      number: payment.toNumber,
      iso: payment.toCurrencyIsoCode,
      type: payment.toType,
      bin: payment.toCardBin,
    },
    { id: HistoryItemId.TARGET, tags: [HistoryItemId.TARGET_PRODUCT], ...options },
  )

/** What the currency control wants to know of a transfer. */
export const currencyControl: readonly PaymentRow[] = [
  historyFields.currencyControlTitle,
  historyFields.exchangeRepatriationDate,
  historyFields.loanCurrencyIsoCode,
  historyFields.loanRepaymentSchedule,
  historyFields.loanMainDebtPayments,
  historyFields.loanInterestPayments,
]
