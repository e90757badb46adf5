/*
 * Keeps the demo customer's periodic payments and lets the client list, open and change them.
 * Plans hold distances in days, which scheduleOf turns into dated payments around the bank's
 * start, once, when the routes are registered. A change goes through receiveDocument and replaces
 * the stored schedule only when the document is processed. Other customers get an empty list or a
 * 404.
 */
import type { Context } from 'hono'
import * as v from 'valibot'
import type { PeriodicChange } from '@/documents/documentRecords'
import type { ScheduledDocument, ScheduledPayment } from '@/history/schedule/paymentCalendar'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateApi } from '@/i18n/dates/forServer'
import type { StandEnv } from '../auth/sessions'
import type { Bank } from '../bank'
import { optionalText, readBody, sum } from '../body'
import { receiveDocument, senderOf } from '../documents/receiveDocument'
import { demoProducts, from, to } from '../products/demoProducts'
import type { Routes } from '../subject'
import { mother } from './habits'
import { extDocTypeOf } from './movements'

/**
 * Must be above zero, since scheduleOf divides by it.
 */
interface Plan extends Omit<ScheduledDocument, 'payments'> {
  /** Days between the payments, and days to the next one. */
  readonly every: number
  /**
   * Counted from the day on which the bank started.
   */
  readonly next: number
}

const { salaryCard, currentAccount, deposit } = demoProducts
const roubles = { fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'RUR' }

const plans: readonly Plan[] = [
  { id: '800001', paymentName: 'Маме', amount: '10000.00', ...mother, ...roubles, every: 30, next: 8 },
  {
    id: '800002',
    type: 'ACCOUNT',
    paymentName: 'На отпуск',
    amount: '3000.00',
    ...from(salaryCard),
    ...to(deposit),
    ...roubles,
    every: 7,
    next: 2,
  },
  {
    id: '800003',
    type: 'SERVICE',
    paymentName: 'Интернет',
    receiverName: 'Домашний интернет',
    serviceName: 'Домашний интернет',
    amount: '650.00',
    ...from(currentAccount),
    ...roubles,
    every: 30,
    next: 5,
  },
]

/**
 * Days covered on either side of the start day.
 */
const pastAndComing = 90
const weekdays = ['su', 'mo', 'tu', 'we', 'th', 'fr', 'sa'] as const

function scheduleOf({ every, next, ...document }: Plan, now: Date): ScheduledDocument {
  // Noon leaves hours of room on both sides, so a clock change doesn't push a payment into a
  // neighbouring day.
  const noon = dayjs(now).startOf('day').add(12, 'hour')
  // Steps back from the next payment to the earliest one within 90 days. For every 30 and next 8
  // that is 8 - 3 * 30 = -82, and the count is floor(172 / 30) + 1 = 6: days -82, -52, -22, 8, 38
  // and 68.
  const first = next - Math.floor((pastAndComing + next) / every) * every
  const count = Math.floor((pastAndComing - first) / every) + 1
  const payments = Array.from({ length: count }, (_, index): ScheduledPayment => {
    const day = first + index * every
    const date = getDateApi(noon.add(day, 'day'))
    const common = { date, amount: document.amount }
    // A payment due on the start day itself counts as done; later ones can still be edited.
    return day > 0
      ? { ...common, status: 'planned', actions: { canDelete: true, canEditSum: true, canEditDate: true } }
      : { ...common, status: 'processed' }
  })
  const nextDay = noon.add(next, 'day')
  // The document carries the date of its next payment, not of the first in the list.
  const date = getDateApi(nextDay)
  return {
    ...document,
    extDocType: extDocTypeOf({ type: document.type }),
    doPeriodically: true,
    status: 'planned',
    date,
    periodInfo: {
      ...(every === 7
        ? { periodType: 'w', weekPeriod: weekdays.slice(nextDay.day(), nextDay.day() + 1) }
        : { periodType: 'm', monthPeriod: [date] }),
      startDate: payments[0]?.date,
      endDate: payments.at(-1)?.date,
      paymentName: document.paymentName,
    },
    payments,
  }
}

const changedDays = v.optional(v.array(v.union([v.string(), v.object({ date: optionalText, newDate: v.string() })])))

/**
 * Every field may be missing, which means no change of that kind. Unknown fields are dropped while
 * parsing, so they don't reach the document's model.
 */
const periodicChange = v.object({
  id: optionalText,
  date: optionalText,
  amount: v.optional(sum),
  amountDates: v.optional(v.array(v.object({ date: v.string(), amount: v.optional(sum) }))),
  movedDates: v.optional(v.array(v.object({ date: v.string(), newDate: optionalText }))),
  deleteDates: v.optional(v.array(v.string())),
  deleteAllDates: v.optional(v.boolean()),
  monthPeriod: changedDays,
  yearPeriod: changedDays,
})

/**
 * Gives a new document and leaves the old one alone. Payments that are no longer planned pass
 * through untouched, even when all dates are to be deleted.
 */
function changed(document: ScheduledDocument, change: PeriodicChange): ScheduledDocument {
  const { amount, amountDates = [], movedDates = [], deleteDates = [], deleteAllDates } = change
  const payments = (document.payments ?? [])
    .filter(({ date = '', status }) => status !== 'planned' || !(deleteAllDates || deleteDates.includes(date)))
    .map(payment => {
      if (payment.status !== 'planned') return payment
      // The amount for a single day wins over the general one: with amount 3500 and 5000 for one
      // date, that date gets 5000 and the other planned ones 3500. Days are matched by their old
      // date, so a payment can be moved and given a new amount in one change.
      const sum = amountDates.find(({ date }) => date === payment.date)?.amount ?? amount ?? payment.amount
      return {
        ...payment,
        amount: sum,
        date: movedDates.find(({ date }) => date === payment.date)?.newDate ?? payment.date,
      }
    })
  return { ...document, payments }
}

/**
 * The plans belong to this customer alone.
 */
const ownerId = '1001'

/** What a periodic payment repeats, without its days. */
export function repeatedPayment(customerId: string, id: string): ScheduledDocument | undefined {
  const plan = plans.find(plan => plan.id === id)
  if (!plan || customerId !== ownerId) return undefined
  const { every, next, ...payment } = plan
  return payment
}

/** The demo customer's periodic payments, those of three months past and to come. */
export function scheduleRoutes(routes: Routes, bank: Bank) {
  // Changes live in this map, so registering the routes anew brings the original plans back.
  const schedules = new Map(plans.map(plan => [plan.id, scheduleOf(plan, bank.startedAt)]))
  routes.get('/v1/schedules/:from/:to', context => {
    const { from: start, to: end } = context.req.param()
    // Dates are compared as text, which needs the same year-first form on both sides. A payment
    // without a date falls before the start.
    const isWithin = ({ date = '' }: ScheduledPayment) => date >= start && date <= end
    // Filtering works on copies, so the stored schedules keep all their payments. Those with none
    // in the range are left out.
    const list = [...schedules.values()]
      .map(document => ({ ...document, payments: document.payments?.filter(isWithin) }))
      .filter(({ payments }) => payments?.length)
    return context.json({ result: true, list: context.get('customer').id === ownerId ? list : [] })
  })
  // An unknown id and another customer's request get the same 404.
  const giveDocument = (context: Context<StandEnv, '/:id'>) => {
    const document = schedules.get(context.req.param('id'))
    return document && context.get('customer').id === ownerId ? context.json(document) : context.notFound()
  }
  routes.get('/v1/schedules/:id', giveDocument)
  routes.get('/v1/operations/:id{\\d+}', giveDocument)
  routes.put('/v1/schedules/:id', async context => {
    const change = await readBody(context, periodicChange)
    const document = schedules.get(context.req.param('id'))
    if (!document || context.get('customer').id !== ownerId) return context.notFound()
    return context.json(
      receiveDocument(bank, senderOf(context), {
        docType: document.type ?? '',
        model: { ...document, isPeriodicChange: true, changes: [change] },
        // Until this runs, the schedule is served unchanged. A declined or lost document never
        // gets here.
        execute: () => schedules.set(document.id, changed(document, change)),
      }),
    )
  })
}
