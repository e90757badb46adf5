/*
 * Serves the repayment of credits, regular and early, with the fee and the work calendar. A route
 * reads the credit, checks the source and the amount, and hands receivePayment an execute callback
 * that changes the credit. Money for the repayment account goes through fillRepaymentAccount,
 * which also collects what is overdue there, and money that lowers the debt goes through
 * lowerDebt, which plans the payments again. Both paths add to the list from madePays, and have to
 * ask for it before the debt changes.
 */
import * as v from 'valibot'
import type { Amount } from '@/core/money'
import { addAmounts, compareAmounts, isZero, multiplyAmount, roundAmount, subtractAmounts } from '@/core/money'
import { earlyRepayment } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import { isDayOff } from '@/forms/dates/calendar/calendarGrid'
import type { Bank } from '../bank'
import { bankToday } from '../bankTime'
import { dayText, mailRequest, optionalText, readBody, sum, sumOrZero } from '../body'
import type { Customer } from '../customer'
import { printedSum } from '../documents/pdf'
import { sendMail } from '../mail'
import { receivePayment } from '../payments/servePayment'
import type { Wallet } from '../products/balances'
import { findWallet, needWallet } from '../products/balances'
import { changeProduct, replaceProducts } from '../products/productChanges'
import { listProducts } from '../products/products'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import type { Credit } from './creditFields'
import { needCredit } from './creditFields'
import { computePays, loanOf, madePays, scheduleFields } from './schedule'
import { workCalendar } from './workCalendar'

const { FULL, PARTLY, REDUCEPAYMENT, REDUCETIME, GET_IN_BANK, GET_IN_MAIL } = earlyRepayment

/**
 * The source needs the given permission and the credit's own currency, since sums are moved
 * without conversion. A rouble account can't repay credit-8450, which is in dollars.
 */
function needSource(bank: Bank, customer: Customer, id: string, credit: Credit, flag: `canCredit${string}`): Wallet {
  const source = needWallet(bank, customer, id)
  return source.actions?.[flag] && source.currencyIsoCode === credit.currencyIsoCode
    ? source
    : refuse('С этого счета погасить кредит нельзя')
}

/** For a repayment account that is not among the customer's products: only the credit's record has its balance. */
function changeOwnRest(bank: Bank, customer: Customer, id: string, by: Amount) {
  const { repaymentAccountId, repaymentAccountRest } = needCredit(bank, customer, id)
  // With a repaymentAccountId the money is in a wallet, which receivePayment credits as its
  // target, so the record must stay as it is.
  changeProduct(
    bank,
    customer,
    'credits',
    id,
    repaymentAccountId ? {} : { repaymentAccountRest: addAmounts(repaymentAccountRest, by) },
  )
}

/** Gives the credits that were paid from a closed account repayment accounts of their own. */
export function replaceRepaymentAccount(bank: Bank, customer: Customer, closedId: string) {
  const paidFromIt = listProducts(bank, customer, 'credits').filter(one => one.repaymentAccountId === closedId)
  for (const { id, repaymentAccount = '', loanAccount = '' } of paidFromIt) {
    // Without the id, later payments are kept in this record. The number stays 20 digits long, 15
    // + 1 + 4: for credit-5120 it ends in 15120, in the same way as the account of credit-7301
    // ends in 17301.
    changeProduct(bank, customer, 'credits', id, {
      repaymentAccountId: undefined,
      repaymentAccount: `${repaymentAccount.slice(0, 15)}1${loanAccount.slice(-4)}`,
      repaymentAccountRest: '0.00',
    })
  }
}

/** Takes what is overdue from the repayment account: interest first, then principal, then the fine. */
function collectOverdue(bank: Bank, customer: Customer, id: string) {
  const credit = needCredit(bank, customer, id)
  let left = credit.repaymentAccountRest ?? 0
  // A wallet's balance isn't in the record, so nothing is collected from it here.
  if (credit.repaymentAccountId || isZero(credit.overdueSum)) return
  // Each call lowers what is left for the next, so the order of the calls decides what gets paid
  // first. With 2000.00 on credit-3318, interest takes 1414.20, principal the other 585.80 and the
  // fine gets nothing.
  const take = (owed: Amount | undefined) => {
    const paid = compareAmounts(left, owed) < 0 ? left : (owed ?? 0)
    left = subtractAmounts(left, paid)
    return paid
  }
  const percent = take(credit.overduePercentSum)
  const mainDebtAmount = take(credit.principalDebtOverdueSum)
  const penaltySum = subtractAmounts(credit.penaltySum, take(credit.penaltySum))
  // The fine stays out of this sum because overdueSum doesn't hold it either: 6046.10 is 1414.20
  // of interest and 4631.90 of principal.
  const amount = addAmounts(percent, mainDebtAmount)
  const overdueSum = subtractAmounts(credit.overdueSum, amount)
  const debt = subtractAmounts(credit.mainDebtAmount, mainDebtAmount)
  // This has to come before the record changes. The first call to madePays works the past out from
  // the current debt, and from the lowered debt it would count this principal once more.
  madePays(bank, customer, credit).push({
    endDate: bankToday(),
    amount,
    percent: roundAmount(percent, 2),
    mainDebtAmount: roundAmount(mainDebtAmount, 2),
    restSum: debt,
    repaid: 'FULL',
  })
  // The credit stops being overdue only when the fine is paid as well. After 2000.00 on
  // credit-3318, 4046.10 and a fine of 26.50 remain, so its status is kept.
  changeProduct(bank, customer, 'credits', id, {
    repaymentAccountRest: left,
    mainDebtAmount: debt,
    overdueSum,
    principalDebtOverdueSum: subtractAmounts(credit.principalDebtOverdueSum, mainDebtAmount),
    overduePercentSum: subtractAmounts(credit.overduePercentSum, percent),
    penaltySum,
    fineSum: penaltySum,
    ...(isZero(addAmounts(overdueSum, penaltySum)) && { status: 'UNPAID', overdueDebtInterest: undefined }),
  })
}

/** Money arrives at a repayment account that only the credit's record knows. */
export function fillRepaymentAccount(bank: Bank, customer: Customer, id: string, amount: Amount) {
  // The money has to be on the account first, because collectOverdue reads the balance from the
  // record again.
  changeOwnRest(bank, customer, id, amount)
  collectOverdue(bank, customer, id)
}

const aboutCredit = ({ id, contractNumber, currencyIsoCode }: Credit) => ({
  creditId: id,
  contractNumber,
  fromCurrencyIsoCode: currencyIsoCode,
  toCurrencyIsoCode: currencyIsoCode,
})

const payment = v.object({ from: v.string(), amount: sum, toNumber: optionalText })

const application = v.object({
  repaymentType: v.picklist([PARTLY, FULL]),
  amount: sum,
  from: optionalText,
  repaymentDate: v.optional(dayText('Дата погашения указана неверно')),
  reduceType: v.optional(v.picklist([REDUCEPAYMENT, REDUCETIME])),
  provideScheduleType: v.optional(v.picklist([GET_IN_BANK, GET_IN_MAIL])),
  email: v.optional(mailRequest.entries.email),
  receivePTSPlace: optionalText,
  commission: v.optional(v.object({ amount: v.optional(sumOrZero) })),
})
type Application = v.InferOutput<typeof application>

/** A tenth of a percent. */
const feeOf = (amount: Amount) => multiplyAmount(amount, '0.001', 2)

/**
 * Gives the first reason against an early repayment, or undefined. An amount equal to the debt
 * passes for both kinds, and a smaller one only for PARTLY. Days are compared as year-first text,
 * which sorts by date, and without a day both checks of it are skipped.
 */
function faultOf(credit: Credit, { repaymentType, amount, repaymentDate: day }: Application): string | undefined {
  const debt = printedSum(credit.repaymentAmount, credit.currencyIsoCode)
  const order = compareAmounts(amount, credit.repaymentAmount)
  if (!credit.actions?.canCreditEarlyRepayment) return 'Этот кредит нельзя погасить досрочно'
  if (order > 0) return `Сумма больше задолженности по кредиту: ${debt}`
  if (order < 0 && repaymentType === FULL) return `Для полного погашения нужно ${debt}`
  if (day && day < bankToday()) return 'Дата погашения уже прошла'
  return day && isDayOff(day, workCalendar()) ? 'Досрочное погашение возможно только в рабочий день' : undefined
}

/** The debt is lowered at once, whatever day the customer has chosen. */
function lowerDebt(bank: Bank, customer: Customer, credit: Credit, { amount, reduceType }: Application) {
  const loan = loanOf(credit)
  const debt = subtractAmounts(loan.debt, amount)
  // The loan covers only debt that isn't overdue, so the overdue principal is added back for the
  // record. 310 paid on credit-3318 turns 74300.00 into 73990.00 for the schedule and 78931.90
  // into 78621.90 for the record.
  const restSum = addAmounts(debt, credit.principalDebtOverdueSum)
  const made = { endDate: bankToday(), amount, percent: '0.00', mainDebtAmount: amount, restSum }
  madePays(bank, customer, credit).push({ ...made, repaid: 'PREPAYMENT' })

  // An annuity needs no new count, since the same payment simply ends a smaller debt sooner.
  // Falling payments get fewer parts of about the same size: with 300 of 900 repaid and 12
  // payments left, ceil(12 * 600 / 900) = 8 parts of 75.
  const shorter = loan.isAnnuity ? {} : { count: Math.ceil((loan.count * Number(debt)) / Number(loan.debt)) }
  // Unless the term is to be reduced, the old payment is dropped and computed anew for the same
  // count, which keeps the end date.
  const pays = computePays({ ...loan, debt, ...(reduceType === REDUCETIME ? shorter : { payment: undefined }) })
  // With no debt left there are no payments and scheduleFields gives undefined, so today's endDate
  // has to be spread after it.
  const fields = {
    mainDebtAmount: restSum,
    ...scheduleFields(pays),
    ...(pays[0] ? { avgMonthlyPayment: pays[0].amount } : { status: 'PAID', endDate: bankToday() }),
  }
  replaceProducts(bank, customer, 'credits', list =>
    list.map(one => (one.id === credit.id ? { ...one, ...fields } : one)),
  )
}

export function repaymentRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/calendar/workCalendar', context => context.json({ result: true, ...workCalendar() }))

  routes.put('/v1/credits/:id/repaid', async context => {
    const customer = context.get('customer')
    const credit = needCredit(bank, customer, context.req.param('id'))
    // Without toNumber the money goes to the repayment account.
    const { from, amount, toNumber = credit.repaymentAccount } = await readBody(context, payment)
    const source = needSource(bank, customer, from, credit, 'canCreditRepayment')
    if (!credit.actions?.canCreditRepayment) refuse('Кредит уже погашен')
    if (toNumber !== credit.repaymentAccount && toNumber !== credit.loanAccount) refuse('Это не счет погашения кредита')
    // Money on the loan account lowers the debt at once.
    const isToLoan = toNumber !== credit.repaymentAccount
    // This matters only for the repayment account. The same wallet may pay straight to the loan
    // account.
    if (!isToLoan && from === credit.repaymentAccountId)
      refuse('Источник списания должен отличаться от счета погашения')
    if (compareAmounts(amount, credit.repaymentAmount) > 0) refuse('Сумма больше задолженности по кредиту')
    return context.json(
      receivePayment(context, bank, {
        docType: DocType.creditPayment,
        source,
        target: isToLoan ? undefined : findWallet(bank, customer, credit.repaymentAccountId),
        amount,
        details: { ...aboutCredit(credit), toNumber },
        // The credit may have changed since the draft, so its record is read again by id. For a
        // credit with a wallet fillRepaymentAccount changes nothing, as the target has received
        // the money.
        execute() {
          if (isToLoan)
            return lowerDebt(bank, customer, needCredit(bank, customer, credit.id), { amount, repaymentType: PARTLY })
          fillRepaymentAccount(bank, customer, credit.id, amount)
        },
      }),
    )
  })

  routes.post('/v1/credits/:id/earlyRepaid/commission', async context => {
    const { currencyIsoCode } = needCredit(bank, context.get('customer'), context.req.param('id'))
    const fee = feeOf((await readBody(context, v.object({ amount: sumOrZero }))).amount)
    // The fee is exact, so both limits are the same: 50.00 for 50000.
    return context.json({ result: true, minAmount: fee, maxAmount: fee, currencyIsoCode })
  })

  routes.put('/v1/credits/:id/earlyRepaid', async context => {
    const customer = context.get('customer')
    // The record is read at each call, because the checks and execute below run later than this
    // request's first look at the credit.
    const creditNow = () => needCredit(bank, customer, context.req.param('id'))
    const credit = creditNow()
    const body = await readBody(context, application)
    const { from = credit.repaymentAccountId, amount, commission, reduceType, ...details } = body
    // A credit with no wallet of its own and no from in the request has no source, and is then
    // repaid from the balance in its record.
    const source = from ? needSource(bank, customer, from, credit, 'canCreditEarlyRepayment') : undefined
    const taken = addAmounts(amount, feeOf(amount))
    // The balance has to cover the fee too. Credit-7301 has 5000.00 there, so 4900 with a fee of
    // 4.90 fits, while 5000 would need 5005.00.
    const lacksRest = () => !source && compareAmounts(creditNow().repaymentAccountRest, taken) < 0
    const fault = faultOf(credit, body)
    if (fault) refuse(fault)
    return context.json(
      receivePayment(context, bank, {
        docType: DocType.earlyPayment,
        source,
        amount,
        fee: { amount: feeOf(amount), payer: source },
        seenFee: commission?.amount,
        details: { ...aboutCredit(credit), ...details, afterRepaymentType: reduceType },
        refusal: () => (lacksRest() ? 'Недостаточно средств на счете погашения' : faultOf(creditNow(), body)),
        execute() {
          // Without a source there is no wallet to debit, so the amount and the fee are taken from
          // the record here.
          if (!source) changeOwnRest(bank, customer, credit.id, subtractAmounts(0, taken))
          lowerDebt(bank, customer, creditNow(), body)
          if (details.email)
            sendMail(customer, `Новый график по договору ${credit.contractNumber} отправлен на ${details.email}`)
        },
      }),
    )
  })
}
