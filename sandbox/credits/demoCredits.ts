/*
 * Builds the credits of a demo customer as they stand at a given moment. The table holds days
 * counted from today instead of dates, and running turns each entry into a record whose next
 * payment and end date come from computePays. One credit that is already paid off is written out
 * by hand beside them.
 */
import { dayFrom } from '../bankTime'
import { demoProducts } from '../products/demoProducts'
import type { ProductLists } from '../products/products'
import type { Credit } from './creditFields'
import { computePays, loanOf, scheduleFields } from './schedule'

const { currentAccount, dollarAccount } = demoProducts

interface DemoCredit extends Credit {
  readonly systemName: string
  /** In days from today. */
  readonly days: readonly [issued: number, nextPayment: number]
  /** How many payments are left, where their size isn't given. */
  readonly count?: number
}

/**
 * An entry with repaymentAccountId is repaid through a wallet of the customer. Entries without it
 * carry a repaymentAccountRest of their own, and repayments change the balance there.
 */
const paidFrom = ({ id, number }: { readonly id: string; readonly number: string }) => ({
  repaymentAccount: number,
  repaymentAccountId: id,
})

const demoCredits: readonly DemoCredit[] = [
  {
    id: 'credit-5120',
    systemName: 'Потребительский кредит',
    contractNumber: 'КП-5120/24',
    loanAccount: '45506810000000005120',
    amount: '400000.00',
    mainDebtAmount: '186420.75',
    interestRate: '17.9',
    fullAmount: '18.412',
    followPayAmount: '14380.00',
    days: [-500, 12],
    ...paidFrom(currentAccount),
  },
  {
    id: 'credit-2044',
    systemName: 'Ипотечный кредит',
    contractNumber: 'ИП-2044/22',
    loanAccount: '45507810000000002044',
    amount: '6200000.00',
    mainDebtAmount: '4815230.18',
    interestRate: '9.4',
    followPayAmount: '52740.00',
    days: [-1100, 19],
    ...paidFrom(currentAccount),
  },
  {
    id: 'credit-7301',
    systemName: 'Автокредит',
    contractNumber: 'АК-7301',
    loanAccount: '45507810000000007301',
    isAutoCredit: true,
    amount: '900000.00',
    mainDebtAmount: '900000.00',
    interestRate: '14.5',
    days: [-10, 35],
    count: 36,
    repaymentAccount: '40817810000000017301',
    repaymentAccountRest: '5000.00',
  },
  {
    id: 'credit-3318',
    systemName: 'Кредит на ремонт',
    contractNumber: 'КП-3318',
    loanAccount: '45506810000000003318',
    status: 'OVERDUE',
    amount: '120000.00',
    mainDebtAmount: '78931.90',
    interestRate: '21.5',
    days: [-290, 22],
    count: 14,
    overdueSum: '6046.10',
    principalDebtOverdueSum: '4631.90',
    overduePercentSum: '1414.20',
    overdueDebtInterest: '20',
    fineSum: '26.50',
    penaltySum: '26.50',
    repaymentAccount: '40817810000000013318',
    repaymentAccountRest: '0.00',
  },
  {
    id: 'credit-8450',
    systemName: 'Кредит на обучение',
    contractNumber: 'КВ-8450',
    loanAccount: '45506840000000008450',
    currencyIsoCode: 'USD',
    paymentType: 'DIFFERENTIAL',
    amount: '1500.00',
    mainDebtAmount: '900.00',
    interestRate: '8.5',
    days: [-250, 25],
    count: 12,
    ...paidFrom(dollarAccount),
  },
]

/**
 * Spread first, so an entry can replace these: credit-3318 its status, credit-8450 its currency
 * and payment type.
 */
const usual = { type: 'Потребительский кредит', status: 'UNPAID', paymentType: 'ANNUITY', currencyIsoCode: 'RUR' }

/**
 * The days and count are taken out here so that they don't end up in the record. The default of
 * 600 is only a ceiling for entries that give followPayAmount: 14380.00 a month ends the debt of
 * credit-5120 in 15 payments.
 */
function running(now: Date, { days: [issued, next], count = 600, ...own }: DemoCredit): Credit {
  const issueDate = dayFrom(now, issued)
  const credit = {
    ...usual,
    type: own.systemName,
    ...own,
    issueDate,
    contractDate: issueDate,
    followPayDate: dayFrom(now, next),
  }
  // The record has no endDate yet, and loanOf would then count a single payment, so count has to
  // override its result.
  const planned = scheduleFields(computePays({ ...loanOf(credit), count }))
  // The average has to be set for falling payments too, because madePays works back through the
  // past with it.
  return { ...credit, ...planned, avgMonthlyPayment: planned.followPayAmount }
}

/**
 * The paid-off credit skips running: with a debt of 0.00 computePays returns nothing, and the
 * planned fields would wipe its endDate. Its past payments are worked back from the endDate and
 * avgMonthlyPayment given here.
 */
export const annasCredits = (now: Date): Partial<ProductLists> => ({
  credits: [
    ...demoCredits.map(credit => running(now, credit)),
    {
      ...usual,
      id: 'credit-1007',
      systemName: 'Кредит на технику',
      contractNumber: 'КП-1007',
      loanAccount: '45506810000000001007',
      status: 'PAID',
      amount: '60000.00',
      mainDebtAmount: '0.00',
      interestRate: '19.9',
      avgMonthlyPayment: '5555.20',
      contractDate: dayFrom(now, -430),
      issueDate: dayFrom(now, -430),
      endDate: dayFrom(now, -64),
    },
  ],
})
