/*
 * Calculates credit offers and keeps the results so that they can be mailed or printed later. The
 * calculation route works out the payments of each requested program and returns them with a
 * stored id. The mail route and the file route take that id and the program id back to find the
 * same result. Results are held per customer, so an id is of no use to another one.
 */
import * as v from 'valibot'
import { addMonths } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import type { Bank } from '../bank'
import { bankDayOf } from '../bankTime'
import { mailRequest, readBody, sum } from '../body'
import { print } from '../documents/pdf'
import { sendMail } from '../mail'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { needTerms } from './programs'
import type { Pay } from './schedule'
import { computePays } from './schedule'
import { paysTable } from './scheduleRoutes'

/**
 * A whole number of months, from 1 up.
 */
export const months = v.pipe(v.number(), v.integer(), v.minValue(1, 'Срок кредита указан неверно'))

/**
 * The date is checked before it is turned into a bank day, so text that cannot be parsed gets its
 * own message and does not reach the transformation.
 */
const model = v.object({
  productId: v.string(),
  currency: v.looseObject({ isoCode: v.string() }),
  amount: sum,
  term: months,
  date: v.pipe(
    v.string(),
    v.check(text => !Number.isNaN(Date.parse(text)), 'Дата выдачи указана неверно'),
    v.transform(text => bankDayOf(text)),
  ),
  isAnnuite: v.boolean(),
})

interface Calculation {
  readonly name: string
  readonly isoCode: string
  readonly pays: readonly Pay[]
}

/** By the id of the calculation and the id of the program, with a blank between them. */
const calculationsOf = perCustomer(() => new Map<string, Calculation>())

export function calculatorRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/credits/request/calc', async context => {
    const { models } = await readBody(context, v.object({ models: v.array(model) }))
    // One id covers the whole request, and the program id tells its results apart. If a program
    // appears twice in one request, the later result replaces the earlier one.
    const storedDataId = bank.newId()
    const results = models.map(({ productId, currency, amount, term, date, isAnnuite: isAnnuity }) => {
      const { isoCode } = currency
      const { program, rate } = needTerms({ programId: productId, isoCode, amount, term, isAnnuity })
      // The first payment falls one month after the payout date, and `term` is the number of
      // payments. A payout on 10 March with a term of 12 gives twelve payments from 10 April.
      const pays = computePays({
        debt: amount,
        rate,
        firstDay: addMonths(date, 1),
        count: term,
        isAnnuity,
      })
      calculationsOf(bank, context.get('customer')).set(`${storedDataId} ${productId}`, {
        name: program.name,
        isoCode,
        pays,
      })
      // The four lists run in parallel: the same index in each describes the same payment.
      return {
        productId,
        currency,
        storedDataId,
        payDates: pays.map(pay => serverDate(pay.endDate)),
        pays: pays.map(pay => pay.amount),
        bodyPays: pays.map(pay => pay.mainDebtAmount),
        percents: pays.map(pay => pay.percent),
      }
    })
    return context.json(results)
  })

  routes.post('/v1/credits/request/:id/mail', async context => {
    const customer = context.get('customer')
    const { mail, productId } = await readBody(
      context,
      v.object({ mail: mailRequest.entries.email, productId: v.string() }),
    )
    // `refuse` throws, so `name` is read from a calculation that was found.
    const { name } =
      calculationsOf(bank, customer).get(`${context.req.param('id')} ${productId}`) ?? refuse('Расчет не найден')
    sendMail(customer, `Расчет кредита «${name}» отправлен на ${mail}`)
    return context.json({ result: true })
  })

  // Stores no application. It tells the customer that an offer is being prepared.
  routes.post('/v1/credits/request', context => {
    sendMail(context.get('customer'), 'Сотрудник банка готовит для вас предложение по кредиту')
    return context.json({ result: true })
  })
}

/**
 * Shares its path with the POST route above. `serveFiles` sends a GET here when the session is in
 * the address.
 */
export function calculationFiles(files: Routes, bank: Bank) {
  files.get('/v1/credits/request', context => {
    const { storedDataId, productId } = context.req.query()
    const found = calculationsOf(bank, context.get('customer')).get(`${storedDataId} ${productId}`)
    // When nothing was stored under these ids, `print` receives undefined in place of a document.
    return print(
      context,
      found && { title: `Расчет кредита «${found.name}»`, blocks: [paysTable(found.pays, found.isoCode)] },
    )
  })
}
