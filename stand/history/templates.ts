import { Hono } from 'hono'
import type { TemplateRecord } from '@/payments/templateRecords'
import type { Bank } from '../bank'
import type { StandEnv } from '../sessions'
import { demoProducts, from, to } from './demoProducts'
import { mother } from './habits'

const { salaryCard, deposit } = demoProducts
const roubles = { fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'RUR' }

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
]

/** The payments that customers have kept. */
export function templateRoutes(bank: Bank) {
  const templates = new Map([['1001', firstTemplates]])
  const routes = new Hono<StandEnv>()
  routes.get('/v1/templates', context =>
    context.json({ result: true, list: templates.get(context.get('customer').id) ?? [] }),
  )
  routes.post('/v1/templates/operations/:id', async context => {
    const { name = '' } = await context.req.json<{ readonly name?: string }>()
    const { id: owner } = context.get('customer')
    const operation = bank.operations.get(owner)?.find(({ id }) => id === context.req.param('id'))
    const own = templates.get(owner) ?? []
    if (!operation) return context.notFound()
    if (!name.trim()) return context.json({ result: false, messages: ['Укажите название шаблона'] })
    if (own.some(template => template.name === name)) {
      return context.json({ result: false, messages: ['Шаблон с таким названием уже есть'] })
    }
    const { status, date, docDate, docNumber, entityType, ...payment } = operation
    templates.set(owner, [...own, { ...payment, id: String(700_001 + own.length), name }])
    return context.json({ result: true })
  })
  return routes
}
