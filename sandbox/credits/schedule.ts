import type { Amount } from '@/core/money'
import {
  addAmounts,
  compareAmounts,
  divideAmount,
  isZero,
  multiplyAmount,
  roundAmount,
  subtractAmounts,
} from '@/core/money'
import type { Day } from '@/i18n/dates/days'
import { addMonths, partsOf } from '@/i18n/dates/days'
import type { Bank } from '../bank'
import { bankToday } from '../bankTime'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import type { Product } from '../products/products'

export interface Pay {
  readonly endDate: Day
  readonly amount: string
  readonly percent: string
  readonly mainDebtAmount: string
  readonly restSum: string
  readonly repaid: 'NOT_PAID' | 'FULL' | 'PREPAYMENT'
}

interface Loan {
  readonly debt: Amount
  /** Percent a year. */
  readonly rate: Amount
  readonly firstDay: Day
  /** The largest number of monthly payments. The last one pays all that is left. */
  readonly count: number
  readonly isAnnuity: boolean
  /** The monthly payment of an annuity. Without it, it is computed from the number of payments. */
  readonly payment?: Amount | undefined
}

const precision = 18
export const monthlyRate = (rate: Amount) => divideAmount(rate, 1200, precision)

function annuityOf({ debt, rate, count }: Loan): string {
  if (isZero(rate)) return divideAmount(debt, count, 2)
  const monthly = monthlyRate(rate)
  let growth = '1'
  for (let month = 0; month < count; month += 1) growth = multiplyAmount(growth, addAmounts(1, monthly), precision)
  return divideAmount(multiplyAmount(debt, multiplyAmount(monthly, growth)), subtractAmounts(growth, 1), 2)
}

/** The payments that end a debt: equal ones, or equal parts of the principal with falling interest. */
export function computePays(loan: Loan): readonly Pay[] {
  if (compareAmounts(loan.debt, 0) <= 0) return []
  const { rate, firstDay, count, isAnnuity } = loan
  const payment = isAnnuity ? (loan.payment ?? annuityOf(loan)) : undefined
  const pays: Pay[] = []
  let restSum = roundAmount(loan.debt, 2)
  for (let month = 0; compareAmounts(restSum, 0) > 0; month += 1) {
    const percent = multiplyAmount(restSum, monthlyRate(rate), 2)
    const usual = payment === undefined ? divideAmount(loan.debt, count, 2) : subtractAmounts(payment, percent)
    const mainDebtAmount = month >= count - 1 || compareAmounts(usual, restSum) > 0 ? restSum : usual
    restSum = subtractAmounts(restSum, mainDebtAmount)
    const amount = addAmounts(percent, mainDebtAmount)
    pays.push({ endDate: addMonths(firstDay, month), amount, percent, mainDebtAmount, restSum, repaid: 'NOT_PAID' })
  }
  return pays
}

/** The fields of a credit's record that follow from its planned payments. */
export const scheduleFields = (pays: readonly Pay[]) => ({
  followPayDate: pays[0]?.endDate,
  followPayAmount: pays[0]?.amount,
  endDate: pays.at(-1)?.endDate,
})

/** The debt that is not overdue, and how it is to be paid. */
export function loanOf(credit: Product<'credits'>): Loan {
  const { followPayDate: firstDay = bankToday(), endDate = firstDay } = credit
  const first = partsOf(firstDay)
  const last = partsOf(endDate)
  return {
    debt: subtractAmounts(credit.mainDebtAmount, credit.principalDebtOverdueSum),
    rate: credit.interestRate ?? 0,
    firstDay,
    count: (last.year - first.year) * 12 + last.month - first.month + 1,
    isAnnuity: credit.paymentType !== 'DIFFERENTIAL',
    payment: credit.followPayAmount,
  }
}

/** Computes past payments backwards from today's debt. What they don't explain was repaid early with the first one. */
function computePastPays(credit: Product<'credits'>): Pay[] {
  const { amount: lent, issueDate = '', followPayDate, endDate = bankToday(), overdueSum, avgMonthlyPayment } = credit
  const monthly = monthlyRate(credit.interestRate ?? 0)
  const newest = followPayDate ? addMonths(followPayDate, overdueSum ? -2 : -1) : endDate
  const pays: Pay[] = []
  let restSum = roundAmount(credit.mainDebtAmount ?? 0, 2)
  for (let month = 0; compareAmounts(restSum, lent) < 0; month += 1) {
    const usual = divideAmount(addAmounts(restSum, avgMonthlyPayment), addAmounts(1, monthly), 2)
    const isFirst = addMonths(newest, -month - 2) < issueDate || compareAmounts(usual, lent) > 0
    const before = isFirst ? roundAmount(lent, 2) : usual
    const percent = multiplyAmount(before, monthly, 2)
    const mainDebtAmount = subtractAmounts(before, restSum)
    const repaid = compareAmounts(before, usual) > 0 ? 'PREPAYMENT' : 'FULL'
    pays.unshift({
      endDate: addMonths(newest, -month),
      amount: addAmounts(percent, mainDebtAmount),
      percent,
      mainDebtAmount,
      restSum,
      repaid,
    })
    restSum = before
  }
  return pays
}

const madePaysOf = perCustomer(() => new Map<string, Pay[]>())

/** The payments made so far, the oldest first. Ask for them before the debt changes. */
export function madePays(bank: Bank, customer: Customer, credit: Product<'credits'>): Pay[] {
  const pays = madePaysOf(bank, customer).get(credit.id) ?? computePastPays(credit)
  madePaysOf(bank, customer).set(credit.id, pays)
  return pays
}
