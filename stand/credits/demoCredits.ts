/*
 * Supplies two demo credits, a consumer loan and a mortgage, both repaid from the same current
 * account. Dates are counted from the given moment, so the next payments stay 12 and 19 days ahead
 * of it.
 */
import { dayFrom, demoProducts } from '../products/demoProducts'
import type { ProductLists } from '../products/products'

/**
 * Both the number and the id of the repayment account are taken from here, so they match the
 * account in the demo list.
 */
const { currentAccount } = demoProducts

/**
 * The day counts on either side of now make up the term: 500 past and 595 to come are 1095 days,
 * three years of 365. Move both to shift a credit without changing its length.
 */
export const annasCredits = (now: Date): Partial<ProductLists> => ({
  credits: [
    {
      id: 'credit-5120',
      systemName: 'Потребительский кредит',
      type: 'Потребительский кредит',
      contractNumber: 'КП-5120/24',
      loanAccount: '45506810000000005120',
      status: 'UNPAID',
      amount: '400000.00',
      mainDebtAmount: '186420.75',
      interestRate: '17.9',
      contractDate: dayFrom(now, -500),
      issueDate: dayFrom(now, -500),
      endDate: dayFrom(now, 595),
      followPayDate: dayFrom(now, 12),
      followPayAmount: '14380.00',
      repaymentAccount: currentAccount.number,
      repaymentAccountId: currentAccount.id,
      currencyIsoCode: 'RUR',
    },
    {
      id: 'credit-2044',
      systemName: 'Ипотечный кредит',
      type: 'Ипотечный кредит',
      contractNumber: 'ИП-2044/22',
      loanAccount: '45507810000000002044',
      status: 'UNPAID',
      amount: '6200000.00',
      mainDebtAmount: '4815230.18',
      interestRate: '9.4',
      contractDate: dayFrom(now, -1100),
      issueDate: dayFrom(now, -1100),
      endDate: dayFrom(now, 5200),
      followPayDate: dayFrom(now, 19),
      followPayAmount: '52740.00',
      repaymentAccount: currentAccount.number,
      repaymentAccountId: currentAccount.id,
      currencyIsoCode: 'RUR',
    },
  ],
})
