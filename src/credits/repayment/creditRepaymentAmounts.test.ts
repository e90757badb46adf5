/*
 * Checks the repayment sums and the search for a credit by its account. Each row of the first
 * table replaces parts of one shared context and lists the five expected sums; the second table
 * varies the account, the setting and the customer's service.
 */
import { expect, test } from 'vitest'
import type { CreditRecord } from '@/products/productRecords'
import type { RepaymentContext } from './creditRepaymentAmounts'
import {
  getCreditByLoanAccount,
  getCreditFullAmount,
  getMaxEarlyRepaymentAmount,
  getRecommendSum,
  getRepaymentAmount,
  getRestSum,
} from './creditRepaymentAmounts'

/**
 * The parts differ in size, so a wrong sum shows which one was missed. The first sum with all
 * settings is 1200 + 300 + 45.50 - 500 = 1045.50.
 */
const credit: CreditRecord = {
  id: 'c',
  entityType: 'CREDIT',
  repaymentAmount: 10_000,
  followPayAmount: 1200,
  overdueSum: 300,
  penaltySum: 45.5,
  repaymentAccountRest: 500,
  repaymentAccountId: 'd',
  repaymentAccount: '408',
  loanAccountId: 'loan',
}
const all = {
  creditRepayment: { overdueSum: true, fineSum: true, accountRest: true },
  creditEarlyRepayment: { overdueSum: true, nextPaymentSum: true, accountRest: true, accountRestFull: true },
}
/**
 * Its id equals `repaymentAccountId`, so 100 of the 500 can't be used and only 400 is subtracted.
 */
const deposit = { id: 'd', entityType: 'DEPOSIT', minDepBalance: 100 } as const

// The sums stand in the order of the functions listed in the test body. With all settings the
// third is 1000 + 300 + 1200 - 500 = 2000, and the fourth is 10000 - 1500 - 500 = 8000.
test.each<[string, Partial<RepaymentContext>, string[]]>([
  ['no settings', { configs: {} }, ['1200.00', '10000.00', '1000.00', '10000.00', '10000.00']],
  ['all settings', {}, ['1045.50', '9500.00', '2000.00', '8000.00', '9500.00']],
  [
    'a deposit keeps its least balance',
    { deposits: [deposit] },
    ['1145.50', '9600.00', '2100.00', '8100.00', '9500.00'],
  ],
  [
    'the account holds more than the debt',
    { credit: { ...credit, repaymentAccountRest: 11_000 } },
    ['0.00', '-1000.00', '0.00', '-2500.00', '0.00'],
  ],
  [
    'the rest counts for payments only',
    { configs: { creditRepayment: all.creditRepayment } },
    ['1045.50', '9500.00', '500.00', '10000.00', '10000.00'],
  ],
])('the sums: %s', (_, given, sums) => {
  // The spread is shallow: a row that gives `configs` replaces all the settings, so the last row
  // has none for early repayment.
  const context = { credit, configs: all, deposits: [], ...given }
  const payIn = (one: RepaymentContext) => getRepaymentAmount('1000', one)
  expect(
    [getRecommendSum, getRestSum, payIn, getMaxEarlyRepaymentAmount, getCreditFullAmount].map(sumOf => sumOf(context)),
  ).toEqual(sums)
})

test.each([
  [{ id: 'loan' }, 'LOANACCOUNT', true, credit],
  [{ id: 'x', number: '408' }, 'REPAYMENTACCOUNT', true, credit],
  [{ id: 'loan', number: '408' }, 'CLIENT', true, undefined],
  [{ id: 'loan' }, 'LOANACCOUNT', false, undefined],
] as const)('the credit of the account %j by %s, service %s', (account, repaymentAccountType, creditPayment, found) => {
  // `toBe` expects the very record from the list, not a copy.
  expect(
    getCreditByLoanAccount(account, [credit], { creditRepayment: { repaymentAccountType } }, { creditPayment }),
  ).toBe(found)
})
