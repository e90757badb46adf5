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

/** The aliases of transfers by the number of an account. */
export const accountAliases = {
  ...paymentAliases,
  toBranchBic: ['toBranchBic', 'bic'],
  receiverName: ['receiverName', 'fio'],
  toNumber: ['toNumber', 'account'],
} as const satisfies Aliases<Payment>

const { amount, branch, client, commission, docDate, noteFromBank, operationType, product, receiverName } =
  historyFields

/** Whether the document is a whole schedule, not one payment of it. */
const isSchedule = ({ periodInfo, isCurrentData, isPeriodicChange }: Payment): boolean =>
  Boolean((periodInfo && !isCurrentData) || isPeriodicChange)

/** The date of a payment with its time. */
export const docMoment = (payment: Payment, options?: RowOptions): HistoryItem =>
  docDate({ ...payment, dateFormat: DATE_FULL_FORMAT }, options)

/** The first rows of most payments. */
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
  /** Names the product by the rules of the Faster Payments System. */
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
  /** Offers to change the sum, if the bank allows it. */
  readonly isChangeable?: boolean
  readonly description?: ReactNode
}

/** The sum that is debited from the customer's product. */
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

/** The row of the fee, which is also shown when there is no fee. */
export const fee: PaymentRow = payment => commission(payment, { forceDisplay: true })

export const payerBank: PaymentRow = ({ fromBranchName: name, fromBranchBic: bic }) => branch({ name, bic })

export const targetBank: PaymentRow = ({ toBranchName: name, toBranchBic: bic }) =>
  branch({ name, bic }, { tags: [HistoryItemId.TARGET_BRANCH], name: 'history/receiverBank' })

export const receiver: PaymentRow = payment =>
  receiverName(payment, { id: HistoryItemId.TARGET, tags: [HistoryItemId.TARGET_NAME] })

/** Another person's card or account. */
export const targetNumber = (payment: Payment, options?: RowOptions): HistoryItem =>
  product(
    { number: payment.toNumber, type: payment.toType, bin: payment.toCardBin },
    { tags: [HistoryItemId.TARGET_PRODUCT], name: 'history/toAccount', ...options },
  )

/** Rows for the fee, the receiver, the receiver's account and its bank. */
export const feeAndAccount: readonly PaymentRow[] = [
  fee,
  historyFields.commissionDetails,
  receiver,
  targetNumber,
  targetBank,
]

/** Another person's card or account, or one of the customer's products. */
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

/** Rows that the currency control requires of a transfer. */
export const currencyControl: readonly PaymentRow[] = [
  historyFields.currencyControlTitle,
  historyFields.exchangeRepatriationDate,
  historyFields.loanCurrencyIsoCode,
  historyFields.loanRepaymentSchedule,
  historyFields.loanMainDebtPayments,
  historyFields.loanInterestPayments,
]
