/*
 * Builds a credit's payment schedule, keeps it for the customer under a fresh id, and mails or
 * prints it later from that stored copy. The JSON routes and the file routes share one map per
 * customer, so the schedule has to be opened first: mailing and printing look it up by the
 * `storedDataId` that the opening returned. Payments are computed once per opening, and a printed
 * table repeats the rows of that opening instead of computing new ones. The file with the credit's
 * details does not depend on any of this and reads the credit directly.
 */
import * as v from 'valibot'
import { type Amount, addAmounts, isZero, roundAmount } from '@/core/money'
import type { SchedulePart } from '@/credits/schedule/scheduleSlice'
import { serverDate } from '@/i18n/dates/format'
import texts from '@/i18n/texts/credits'
import type { Bank } from '../bank'
import { mailRequest, readBody } from '../body'
import type { Customer } from '../customer'
import type { Printed, PrintedRow } from '../documents/pdf'
import { print, printedRate, printedSum } from '../documents/pdf'
import { sendMail } from '../mail'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import type { Credit } from './creditFields'
import { findCredit } from './creditFields'
import type { Pay } from './schedule'
import { computePays, loanOf, madePays } from './schedule'

/**
 * Rounding comes once, after the whole column has been summed, not at each payment.
 */
const total = (pays: readonly Pay[], column: 'amount' | 'percent' | 'mainDebtAmount') =>
  roundAmount(addAmounts(...pays.map(pay => pay[column])), 2)

/**
 * Numbering starts at 1 in each part. With 3 made and 12 planned payments, separate parts are
 * numbered 1–3 and 1–12, while a common part runs from 1 to 15. The commission is zero in the rows
 * and in the total, so the two agree.
 */
const partOf = (pays: readonly Pay[]): SchedulePart => ({
  paymentsDataList: pays.map((pay, index) => ({ ...pay, paymentNumber: index + 1, commission: '0.00' })),
  totalAmount: total(pays, 'amount'),
  totalPercent: total(pays, 'percent'),
  totalMainDebtAmount: total(pays, 'mainDebtAmount'),
  totalCommission: '0.00',
})

/** The schedules that the customer has opened, by their `storedDataId`. */
const storedOf = perCustomer(() => new Map<string, { readonly credit: Credit; readonly pays: readonly Pay[] }>())

/**
 * Both ids have to fit: a `storedDataId` that was opened for one credit gives undefined under the
 * path of another, just as an unknown one does.
 */
function storedSchedule(bank: Bank, customer: Customer, creditId: string, storedDataId = '') {
  const stored = storedOf(bank, customer).get(storedDataId)
  return stored?.credit.id === creditId ? stored : undefined
}

export function scheduleRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/credits/:id/schedule', context => {
    const customer = context.get('customer')
    const credit = findCredit(bank, customer, context.req.param('id'))
    // A missing credit is an ordinary answer with `result: false` here, whereas the mail route
    // below goes through `refuse`.
    if (!credit) return context.json({ result: false, outputMessages: [{ message: 'Кредит не найден' }] })

    const fact = madePays(bank, customer, credit)
    const plan = computePays(loanOf(credit))
    const storedDataId = bank.newId()
    // Made payments come before planned ones, and both the common numbering and the printed table
    // keep this order.
    const all = [...fact, ...plan]
    // The joint list is stored for every type of credit, even when the answer splits it into two
    // parts, because the printed table is a single one. Each opening adds an entry under its own
    // id, and nothing here removes the earlier ones, so a window opened before can still print its
    // schedule.
    storedOf(bank, customer).set(storedDataId, { credit, pays: all })
    // Mortgages are kept in another of the bank's systems, which has one list for past and planned payments.
    const pays =
      credit.type === 'Ипотечный кредит' ? { common: partOf(all) } : { fact: partOf(fact), plan: partOf(plan) }
    return context.json({ result: true, pays, paysCount: 10, storedDataId })
  })

  routes.post('/v1/credits/:id/schedule/mail', async context => {
    const customer = context.get('customer')
    // The usual fields of a mail request are extended by the schedule's id, which is required
    // here, while the printing route takes it from an optional query parameter.
    const { email, storedDataId } = await readBody(
      context,
      v.object({ ...mailRequest.entries, storedDataId: v.string() }),
    )
    // `refuse` ends the request, so `credit` is certain to be there for the message.
    const { credit } =
      storedSchedule(bank, customer, context.req.param('id'), storedDataId) ?? refuse('График не найден')
    sendMail(customer, `График платежей по договору ${credit.contractNumber} отправлен на ${email}`)
    return context.json({ result: true })
  })
}

/**
 * The cells of a line have to stay in the order of the columns: date, payment, main debt,
 * interest, rest. Nothing but the position ties a sum to its heading.
 */
export const paysTable = (pays: readonly Pay[], currency: string | undefined) => ({
  columns: [
    { name: 'Дата', width: 75 },
    ...['Платеж', 'Основной долг', 'Проценты', 'Остаток'].map(name => ({ name, align: 'right' as const })),
  ],
  lines: pays.map(({ endDate, amount, mainDebtAmount, percent, restSum }) => [
    serverDate(endDate),
    ...[amount, mainDebtAmount, percent, restSum].map(one => printedSum(one, currency)),
  ]),
})

/**
 * `||` and not `??`, so that an empty name also falls back to the system's one.
 */
const creditRows = (credit: Credit): readonly PrintedRow[] => [
  ['Кредит', credit.name || credit.systemName],
  ['Номер договора', credit.contractNumber],
  ['Дата выдачи', serverDate(credit.issueDate)],
  ['Дата окончания', serverDate(credit.endDate)],
  ['Сумма кредита', printedSum(credit.amount, credit.currencyIsoCode)],
  ['Ставка', printedRate(credit.interestRate)],
  ['Полная задолженность', printedSum(credit.repaymentAmount, credit.currencyIsoCode)],
]

/**
 * Gives two blocks, the heading and its rows, for the caller to spread. A section that is left out
 * therefore takes its heading with it.
 */
const headed = (title: keyof typeof texts, rows: readonly PrintedRow[]) =>
  [{ heading: texts[title] }, { rows }] as const

/** The details in the credit's window, under the same names. */
function creditDetails(credit: Credit): Printed['blocks'] {
  const sum = (amount: Amount | undefined) => printedSum(amount, credit.currencyIsoCode)
  // A zero debt becomes undefined instead of a printed zero. `sum` is for the rows where a zero is
  // worth printing.
  const owed = (amount: Amount | undefined) => (isZero(amount) ? undefined : sum(amount))
  // Any other payment type, a missing one included, is printed as an annuity.
  const isDifferential = credit.paymentType === 'DIFFERENTIAL'
  // Only these two statuses have a label of their own. The search through the entries finds
  // nothing for any other status or for none, and the row then says "unpaid".
  const statuses = { PAID: texts['credits/statusPaid'], OVERDUE: texts['credits/statusOverdue'] }
  // Whether this section is printed depends on `overdueSum` alone, whatever the other rows hold.
  const overdue: readonly PrintedRow[] = [
    [texts['credits/overdueSum'], owed(credit.overdueSum)],
    [texts['credits/principalDebtOverdueSum'], owed(credit.principalDebtOverdueSum)],
    [texts['credits/overduePercentSum'], owed(credit.overduePercentSum)],
    [texts['credits/overdueDebtInterest'], printedRate(credit.overdueDebtInterest)],
    [texts['credits/penaltyOverLiabilities'], owed(credit.fineSum)],
  ]
  // Left out for a paid credit only, so an overdue one can have both this section and the one
  // above.
  const next: readonly PrintedRow[] = [
    [texts['credits/followPayDate'], serverDate(credit.followPayDate)],
    [texts['credits/followPayAmount'], sum(credit.followPayAmount)],
  ]
  return [
    {
      rows: [
        [texts['credits/contractNumber'], credit.contractNumber],
        [texts['credits/issueDate'], serverDate(credit.issueDate)],
        [texts['credits/creditName'], credit.name || credit.systemName],
        [texts['credits/creditType'], credit.type],
        [
          texts['credits/paymentType'],
          texts[isDifferential ? 'credits/paymentType/differential' : 'credits/paymentType/annuity'],
        ],
        [
          texts['credits/creditStatus'],
          Object.entries(statuses).find(([status]) => status === credit.status)?.[1] ?? texts['credits/statusUnpaid'],
        ],
        [texts['credits/debtAmount'], sum(credit.repaymentAmount)],
        [texts['credits/creditAmount'], sum(credit.amount)],
        [texts['credits/creditExpiration'], serverDate(credit.endDate)],
        [texts['credits/mainDebtAmount'], sum(credit.mainDebtAmount)],
        [texts['credits/rate'], printedRate(credit.interestRate)],
        [texts['credits/contractDate'], serverDate(credit.contractDate)],
        [texts['credits/branchName'], credit.branchName],
        [texts['credits/fullAmount'], printedRate(credit.fullAmount)],
        [texts['credits/avgMonthlyPayment'], sum(credit.avgMonthlyPayment)],
        [texts['credits/repaymentAccount'], credit.repaymentAccount],
        [texts['credits/repaymentAccountRest'], sum(credit.repaymentAccountRest)],
      ],
    },
    ...(isZero(credit.overdueSum) ? [] : headed('credits/overdueDetails', overdue)),
    ...(credit.status === 'PAID' ? [] : headed('credits/nextPayDetails', next)),
  ]
}

export function creditFiles(files: Routes, bank: Bank) {
  files.get('/v1/credits/:id/schedule', context => {
    const stored = storedSchedule(
      bank,
      context.get('customer'),
      context.req.param('id'),
      context.req.query('storedDataId'),
    )
    // An unknown schedule stays undefined on its way to `print`, which is called in either case
    // and has to answer for a missing document too.
    const blocks = stored && [
      { rows: creditRows(stored.credit) },
      paysTable(stored.pays, stored.credit.currencyIsoCode),
    ]
    return print(context, blocks && { title: 'График платежей', blocks })
  })
  // No `storedDataId` is needed: the credit is looked up at each request.
  files.get('/v1/credits/:id', context => {
    const credit = findCredit(bank, context.get('customer'), context.req.param('id'))
    return print(context, credit && { title: 'Детальная информация по кредиту', blocks: creditDetails(credit) })
  })
}
