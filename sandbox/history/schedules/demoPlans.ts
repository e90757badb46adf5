/*
 * Gives a sandbox customer ready periodic payments, built around the day the bank started. Each
 * row of the table holds a payment, the shape of its period and the days to its next payment. From
 * these the code makes a period, lets planOf work out the dates, and splits them at the start day.
 * Past dates are paired with operations already in the customer's ledger, so those must be booked
 * beforehand to be linked.
 */
import { type Amount, multiplyAmount } from '@/core/money'
import type { PeriodInfo } from '@/documents/documentRecords'
import type { Day } from '@/i18n/dates/days'
import { addDays, dayAt, partsOf, weekdayOf } from '@/i18n/dates/days'
import type { Bank } from '../../bank'
import { bankDayOf, dayFrom, momentOn, written } from '../../bankTime'
import type { Customer } from '../../customer'
import { demoProducts, from, to } from '../../products/demoProducts'
import { fee, mother } from '../habits'
import { book, operationsOf } from '../ledger'
import { usualTime, weekdays } from './period'
import { type Plan, planOf, plansOf, withPayments } from './plans'

const { salaryCard, currentAccount, deposit } = demoProducts
const roubles = { fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'RUR' }

const service = (serviceId: string, serviceName: string, contract: string) => ({
  type: 'SERVICE',
  serviceId,
  serviceName,
  receiverName: serviceName,
  fieldValues: [{ id: 'contract', name: 'Номер договора', value: contract, valueLabel: contract }],
  ...from(currentAccount),
})

const weekly = (day: Day): PeriodInfo => ({
  periodType: 'w',
  weekPeriod: weekdays.filter((_, place) => place === weekdayOf(day)),
})
/**
 * A monthly plan reads just the day of the month from this date (see fallsOn), so the month
 * written here has no effect.
 */
const monthly = (day: Day): PeriodInfo => ({
  periodType: 'm',
  monthPeriod: [`${dayAt(partsOf(day).year, 0, partsOf(day).date)}T${usualTime}`],
})
/** In the night, when the day in UTC is still the one before. */
const yearly = (day: Day): PeriodInfo => ({
  periodType: 'y',
  yearPeriod: [written(momentOn(dayAt(2000, partsOf(day).month, partsOf(day).date), '02:30:00'))],
  endDate: addDays(day, 800),
})

/**
 * A hundredth of the sum: 100 on a payment of 10000.00. withPayments calls it again for each
 * planned sum.
 */
const feeToOtherBank = (amount: Amount | undefined) => fee(multiplyAmount(amount, '0.01', 2))

/** Each with its period and the number of days to the next payment. */
const plans: readonly (readonly [Omit<Plan, 'payments'>, (next: Day) => PeriodInfo, number])[] = [
  [{ id: '800001', paymentName: 'Маме', amount: '10000.00', ...mother, feeOf: feeToOtherBank }, monthly, 8],
  [
    { id: '800002', paymentName: 'На отпуск', amount: '3000.00', type: 'ACCOUNT', ...from(salaryCard), ...to(deposit) },
    weekly,
    2,
  ],
  [
    { id: '800003', paymentName: 'Интернет', amount: '650.00', ...service('4101', 'Домашний интернет', '55-018342') },
    monthly,
    5,
  ],
  [
    {
      id: '800004',
      paymentName: 'Страховка',
      amount: '4900.00',
      ...service('4111', 'Страхование квартиры', '77-204518'),
    },
    yearly,
    21,
  ],
]

/** Adds plans from three months ago to three months ahead. Their payments in the history, if any, move to their days. */
export function addDemoPlans(bank: Bank, customer: Customer) {
  const inDays = (days: number) => dayFrom(bank.startedAt, days)
  for (const [payment, period, next] of plans) {
    const { id, paymentName } = payment
    // The period is spread last, so the yearly plan's own endDate, 821 days ahead, replaces the
    // usual 90.
    const info = { startDate: inDays(-90), endDate: inDays(90), paymentName, ...period(inDays(next)) }
    const plan = planOf({ ...payment, ...roubles }, info)
    const all = plan.payments ?? []
    // A payment that falls on the start day itself is not coming: it goes with the past ones and
    // counts as processed.
    const coming = all.filter(({ date = '' }) => bankDayOf(date) > inDays(0))
    const booked = operationsOf(bank, customer).filter(({ periodDocId }) => periodDocId === id)
    const past = all
      .slice(0, -coming.length)
      .reverse()
      .map(({ date, amount }, index) => {
        // The dates are reversed by now, so the first operation gets the latest past date. Dates
        // left without an operation stay processed, with no id.
        const operation = booked[index]
        if (operation) book(bank, customer, { id: operation.id, date, docDate: date })
        return { id: operation?.id, date, amount, status: 'processed' as const }
      })
    // withPayments sorts the list again, which the reversed past needs, and finds the next planned
    // date anew.
    plansOf(bank, customer).set(id, withPayments(plan, [...past, ...coming]))
  }
}
