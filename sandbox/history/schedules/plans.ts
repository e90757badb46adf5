import type { PeriodInfo } from '@/documents/documentRecords'
import type { OperationDocument } from '@/documents/operationRecords'
import type { ScheduledDocument, ScheduledPayment } from '@/history/schedule/paymentCalendar'
import type { ServerDate } from '@/i18n/dates/days'
import type { Bank } from '../../bank'
import type { Customer } from '../../customer'
import { perCustomer } from '../../perCustomer'
import { extDocTypeOf } from '../movements'
import { datesOf } from './period'

type Priced<Payment> = Payment & {
  /** What the bank takes for a payment of this sum. The fee can't change where it is missing. */
  readonly feeOf?: (amount: ScheduledPayment['amount']) => Pick<OperationDocument, 'commission' | 'commissionAmount'>
}
export type Plan = Priced<ScheduledDocument>

/** A customer's periodic payments, by their ids. */
export const plansOf = perCustomer(() => new Map<string, Plan>())

export const plannedPayment = (date: ServerDate | undefined, amount: ScheduledPayment['amount']): ScheduledPayment => ({
  date,
  amount,
  status: 'planned',
  actions: { canDelete: true, canEditSum: true, canEditDate: true },
})

/** A plan has the date of its next payment, and can be changed as long as there is one. Each sum has its own fee. */
export function withPayments(plan: Plan, list: readonly ScheduledPayment[]): Plan {
  const payments = list
    .map(payment => (payment.status === 'planned' ? { ...payment, ...plan.feeOf?.(payment.amount) } : payment))
    .toSorted((one, other) => (one.date ?? '').localeCompare(other.date ?? ''))
  const next = payments.find(({ status }) => status === 'planned')
  return {
    ...plan,
    ...plan.feeOf?.(plan.amount),
    payments,
    date: next?.date ?? plan.date,
    status: next ? 'planned' : 'recalled',
    actions: { canEditSum: Boolean(next), canEditDate: Boolean(next) },
  }
}

export function planOf(payment: Priced<OperationDocument>, periodInfo: PeriodInfo): Plan {
  const { paymentName } = periodInfo
  const plan = { ...payment, extDocType: extDocTypeOf(payment), doPeriodically: true, paymentName, periodInfo }
  return withPayments(
    plan,
    datesOf(periodInfo).map(date => plannedPayment(date, payment.amount)),
  )
}

export const isNameTaken = (bank: Bank, customer: Customer, name: string | undefined) =>
  [...plansOf(bank, customer).values()].some(({ paymentName }) => paymentName === name)

/** The payment that a plan repeats, without the fields of the plan itself. */
export function repeatedPayment(bank: Bank, customer: Customer, id: string): OperationDocument | undefined {
  const plan = plansOf(bank, customer).get(id)
  if (!plan) return undefined
  const { payments, changes, periodInfo, doPeriodically, actions, status, date, feeOf, ...payment } = plan
  return payment
}
