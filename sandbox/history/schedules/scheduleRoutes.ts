/*
 * Shows a customer's periodic payments and accepts changes to them. Reading goes straight to the
 * customer's map of plans. A change becomes a document passed to receiveDocument, and the map is
 * written in its execute callback, from the plan as it stands at that moment.
 */
import { serverDate } from '@/i18n/dates/format'
import type { Bank } from '../../bank'
import { bankDayOf } from '../../bankTime'
import { readBody } from '../../body'
import { receiveDocument, senderOf } from '../../documents/receiveDocument'
import type { Routes } from '../../subject'
import { changedPlan, endedPayments, planChange } from './changePlan'
import { plansOf, repeatedPayment } from './plans'

export function scheduleRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/schedules/:from/:to', context => {
    const { from, to } = context.req.param()
    // Dates are compared as text, with both ends included. A plan without payments in the range is
    // left out of the list.
    const list = [...plansOf(bank, context.get('customer')).values()]
      .map(plan => ({ ...plan, payments: plan.payments?.filter(({ date = '' }) => date >= from && date <= to) }))
      .filter(({ payments }) => payments?.length)
    return context.json({ result: true, list })
  })
  // A plan can also be asked for as an operation. An id that is no plan goes on to the next
  // matching handler, so the order in which routes are registered matters.
  for (const path of ['/v1/schedules/:id', '/v1/operations/:id{\\d+}'] as const) {
    routes.get(path, async (context, next) => {
      const plan = plansOf(bank, context.get('customer')).get(context.req.param('id'))
      return plan ? context.json(plan) : next()
    })
  }
  routes.put('/v1/schedules/:id', async context => {
    const change = await readBody(context, planChange)
    const customer = context.get('customer')
    const id = context.req.param('id')
    const plans = plansOf(bank, customer)
    const plan = plans.get(id)
    const payment = repeatedPayment(bank, customer, id)
    if (!plan || !payment) return context.notFound()
    // Another change may be signed first.
    const changed = () => changedPlan(plans.get(id) ?? plan, change)
    // The operation has no sums, because a change moves no money.
    const { id: _, docNumber, docDate, amount, toSum, commission, commissionAmount, ...about } = payment
    // Calling changed here refuses an impossible change at once, before there is any document.
    const operation = { ...about, periodInfo: changed().periodInfo, isPeriodicChange: true, changes: [change] }
    const ended = endedPayments(plan, change).map(date => serverDate(bankDayOf(date)))
    return context.json(
      receiveDocument(bank, senderOf(context), {
        docType: plan.type ?? '',
        model: { ...operation, docType: plan.type },
        operation,
        ...(ended.length > 0 && {
          warnings: [`По новым дням не состоится платеж ${ended.join(', ')}: новая дата не входит в срок графика`],
        }),
        // The result is dropped: what counts is that changedPlan throws if the change no longer
        // fits the plan.
        refusal: () => void changed(),
        execute(document) {
          const next = changed()
          const entry = { ...change, id: document.id, date: document.date }
          // The newest change comes first, under the id and date of its document.
          plans.set(id, { ...next, changes: [entry, ...(next.changes ?? [])] })
        },
      }),
    )
  })
}
