/*
 * Completes a stored credit with what depends on the day and on other products, and finds a
 * customer's credits by id. The fields are worked out from the credit's status, its debts and its
 * repayment account, so they need no update when those change.
 */
import { addAmounts, roundAmount } from '@/core/money'
import { addDays } from '@/i18n/dates/days'
import type { Bank } from '../bank'
import { bankToday } from '../bankTime'
import type { Customer } from '../customer'
import { findWallet, restOf } from '../products/balances'
import type { Product, ProductFields } from '../products/products'
import { listProducts } from '../products/products'
import { refuse } from '../refusal'
import { workingDayAfter } from './workCalendar'

export type Credit = Product<'credits'>

/** Fields that are computed from the credit's debt, its repayment account and today's date. */
export const creditFields: ProductFields['credits'] = (credit, customer, bank) => {
  // May find nothing, in which case the account's balance is left out of the result.
  const account = findWallet(bank, customer, credit.repaymentAccountId)
  // The first working day after today. It is both the proposed repayment date and the start of a
  // window that ends 30 days later.
  const firstDay = workingDayAfter(bankToday())
  const isOpen = credit.status !== 'PAID'
  // A paid credit allows no repayment and gets no dates. An unpaid one allows ordinary and early
  // repayment, and one in any other status ordinary repayment alone.
  return {
    branchName: 'Отделение «Центральное»',
    repaymentAmount: roundAmount(addAmounts(credit.mainDebtAmount, credit.overduePercentSum, credit.penaltySum), 2),
    ...(account && { repaymentAccountRest: restOf(account) }),
    ...(isOpen && { followPayDateStart: firstDay, followPayDateEnd: addDays(firstDay, 30), repaymentDate: firstDay }),
    dateOrPaymentReduction: 'BOTH_OPTIONS',
    actions: {
      canCreditRepayment: isOpen,
      canCreditEarlyRepayment: credit.status === 'UNPAID',
    },
  }
}

/**
 * For callers that can go on without the credit. `needCredit` refuses the request instead.
 */
export const findCredit = (bank: Bank, customer: Customer, id: string | undefined): Credit | undefined =>
  listProducts(bank, customer, 'credits').find(credit => credit.id === id)

export const needCredit = (bank: Bank, customer: Customer, id: string | undefined): Credit =>
  findCredit(bank, customer, id) ?? refuse('Кредит не найден')
