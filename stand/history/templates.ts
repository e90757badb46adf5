/*
 * Lists a customer's payment templates and makes new ones out of past or repeated payments. The
 * templates live in memory, in one Map from customer id to list, created when templateRoutes is
 * called. The same Map is handed to transferTemplateRoutes, so a template made or changed there
 * shows up in the list here. Lists are replaced, not changed in place.
 */
import { Hono } from 'hono'
import type { TemplateRecord } from '@/payments/templateRecords'
import type { Bank } from '../bank'
import { refusal } from '../refusal'
import type { StandEnv } from '../signIn/sessions'
import { demoProducts, from, to } from './demoProducts'
import { mother } from './habits'
import { repeatedPayment } from './schedules'
import { newTemplateId, transferTemplateRoutes } from './transferTemplates'

const { salaryCard, dollarAccount, deposit } = demoProducts
const roubles = { fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'RUR' }

/**
 * These ids stay below 710001, the first one newTemplateId gives out, so a new template can't
 * clash with them.
 */
const firstTemplates: readonly TemplateRecord[] = [
  { id: '700001', name: 'Маме', amount: '10000.00', ...mother, ...roubles, isFrequent: true },
  {
    id: '700002',
    name: 'В копилку',
    type: 'ACCOUNT',
    amount: '5000.00',
    ...from(salaryCard),
    ...to(deposit),
    ...roubles,
    isFrequent: true,
  },
  {
    id: '700003',
    name: 'Садовое товарищество',
    type: 'LEGAL',
    receiverName: 'СНТ «Ромашка»',
    amount: '1200.00',
    ...from(salaryCard),
    ...roubles,
  },
  { id: '700004', name: 'Телефон Миши', type: 'SERVICE', serviceId: '4102', amount: '500.00', ...from(salaryCard) },
  { id: '700005', name: 'Интернет на даче', type: 'SERVICE', serviceId: '4101', amount: '650.00', ...from(salaryCard) },
  { id: '700006', name: 'Сбор класса', type: 'FPS', amount: '1500.00', ...from(salaryCard) },
  { id: '700007', name: 'Кружок робототехники', type: 'SERVICE', amount: '3200.00', ...from(salaryCard) },
  { id: '700008', name: 'Аренда гаража', type: 'INDIVIDUAL', amount: '4000.00', ...from(salaryCard), ...roubles },
  {
    id: '700009',
    name: 'Доллары на счёт',
    type: 'ACCOUNT',
    amount: '10000.00',
    ...from(salaryCard),
    ...to(dollarAccount),
    fromCurrencyIsoCode: 'RUR',
    toCurrencyIsoCode: 'USD',
  },
]

const dayLength = 86_400_000

/** The payments that customers have kept. */
export function templateRoutes(bank: Bank) {
  // The place in the list sets the age, in steps of nine days: place 0 was created 9 days before
  // the bank's start, place 8 was created 81 days before it.
  const createdDate = (place: number) => new Date(bank.startedAt.getTime() - (place + 1) * 9 * dayLength).toISOString()
  const templates = new Map([
    ['1001', firstTemplates.map((template, place) => ({ ...template, createdDate: createdDate(place) }))],
  ])
  const routes = new Hono<StandEnv>()
  routes.get('/v1/templates', context =>
    context.json({ result: true, list: templates.get(context.get('customer').id) ?? [] }),
  )
  routes.post('/v1/templates/operations/:id', async context => {
    // A missing name becomes an empty one, so it gets the refusal below instead of failing at
    // trim.
    const { name = '' } = await context.req.json<{ readonly name?: string }>()
    const { id: owner } = context.get('customer')
    const wanted = context.req.param('id')
    const operation = bank.operations.get(owner)?.find(({ id }) => id === wanted) ?? repeatedPayment(owner, wanted)
    // From here to templates.set nothing is awaited, so two requests can't both find the same name
    // free.
    const own = templates.get(owner) ?? []
    if (!operation) return context.notFound()
    if (!name.trim()) return context.json(refusal('Укажите название шаблона'))
    if (own.some(template => template.name === name)) {
      return context.json(refusal('Шаблон с таким названием уже есть'))
    }
    // What belongs to the one past operation, such as its status, dates and number, is dropped;
    // the rest is the payment to repeat.
    const { status, date, docDate, docNumber, entityType, ...payment } = operation
    // The new id and name have to follow the spread, or those of the operation would win.
    const template = { ...payment, id: newTemplateId(), name, createdDate: new Date().toISOString() }
    templates.set(owner, [...own, template])
    return context.json({ result: true })
  })
  // Mounted at the root, because those routes spell out their full paths themselves.
  routes.route('/', transferTemplateRoutes(bank, templates))
  return routes
}
