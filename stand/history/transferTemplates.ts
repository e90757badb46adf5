/*
 * Creates, reads, changes and deletes templates that carry the model of a payment page. The Map of
 * templates belongs to the caller and is shared with it; ownOf reads a customer's list and keep
 * puts a new list in its place. Before a template is written, faultOf checks its name and fieldsOf
 * works out the list fields from the model. An unknown template gives a 404, while a bad name
 * gives a refusal in an ordinary JSON answer.
 */
import { Hono } from 'hono'
import type { TemplateRecord } from '@/payments/templateRecords'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { findWallet } from '../products/balances'
import { refusal } from '../refusal'
import type { StandEnv } from '../signIn/sessions'

/** The document of a payment page, as its template keeps it. */
type Model = Readonly<Record<string, unknown>>

/**
 * A template may come without a model; modelOf then builds one from the list fields.
 */
interface StandTemplate extends TemplateRecord {
  readonly model?: Model
}
type Templates = Map<string, readonly StandTemplate[]>

/**
 * Describes the expected JSON only; nothing checks it at run time, hence the defaults and the text
 * helper.
 */
interface TemplateRequest {
  readonly name?: string
  readonly frequent?: boolean
  readonly model?: Model
}

/** The types of documents by the names under which their pages keep templates. */
const types: Readonly<Record<string, string>> = { account: 'ACCOUNT' }

/**
 * Numbers, objects and empty strings all become undefined: '500.00' stays, 500 doesn't.
 */
const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

/** A new one is never named like one that has been deleted. */
let lastId = 710_000
/**
 * Increments before use, so the first id is 710001. The counter belongs to the module, so all Maps
 * of templates in the process share it.
 */
export const newTemplateId = () => String(++lastId)

/** Templates of transfers, which the payment pages make, read, change and delete. */
export function transferTemplateRoutes(bank: Bank, templates: Templates) {
  const ownOf = ({ id }: Customer) => templates.get(id) ?? []
  const keep = (customer: Customer, list: readonly StandTemplate[]) => templates.set(customer.id, list)

  /** What lists show of a template. */
  const fieldsOf = (customer: Customer, model: Model) => {
    const products = bank.productsOf(customer.id)
    // The two ids are looked up in the order from, to, and the destructuring relies on that order.
    // A product that isn't found leaves its fields undefined.
    const [source, target] = [model.from, model.to].map(id => findWallet(products, text(id)))
    return {
      amount: text(model.amount),
      fromId: source?.id,
      fromNumber: source?.number,
      fromCurrencyIsoCode: source?.currencyIsoCode,
      toId: target?.id,
      toNumber: target?.number,
      toCurrencyIsoCode: target?.currencyIsoCode,
    }
  }
  const modelOf = ({ model, fromId, toId, amount, fromCurrencyIsoCode }: StandTemplate): Model =>
    model ?? { from: fromId, to: toId, amount, currencyIsoCode: fromCurrencyIsoCode }

  // Returns the text of the refusal, or undefined if the name will do. A change passes its own id,
  // so that a template may keep its name without clashing with itself.
  const faultOf = (customer: Customer, { name = '' }: TemplateRequest, ownId?: string) => {
    if (!name.trim()) return 'Укажите название шаблона'
    const isTaken = ownOf(customer).some(template => template.name === name && template.id !== ownId)
    return isTaken ? 'Шаблон с таким названием уже есть' : undefined
  }

  const routes = new Hono<StandEnv>()
  routes.post('/v1/templates/transfers/:kind', async context => {
    const customer = context.get('customer')
    const request = await context.req.json<TemplateRequest>()
    const { name = '', frequent, model = {} } = request
    // Only kinds listed in types can be created: account gives ACCOUNT, while an unlisted kind
    // ends in a 404.
    const type = types[context.req.param('kind')]
    if (!type) return context.notFound()
    const fault = faultOf(customer, request)
    if (fault) return context.json(refusal(fault))
    const id = newTemplateId()
    const createdDate = new Date().toISOString()
    const template = { ...fieldsOf(customer, model), id, name, type, isFrequent: frequent === true, createdDate, model }
    keep(customer, [...ownOf(customer), template])
    return context.json({ result: true, templateId: id })
  })
  // The pattern lets through digits only, so a word in this place doesn't count as an id.
  routes.get('/v1/templates/:id{\\d+}', context => {
    const template = ownOf(context.get('customer')).find(({ id }) => id === context.req.param('id'))
    return template ? context.json({ ...template, model: modelOf(template) }) : context.notFound()
  })
  routes.put('/v1/templates/:id{\\d+}', async context => {
    const customer = context.get('customer')
    const request = await context.req.json<TemplateRequest>()
    const id = context.req.param('id')
    const old = ownOf(customer).find(template => template.id === id)
    if (!old) return context.notFound()
    const fault = faultOf(customer, request, id)
    if (fault) return context.json(refusal(fault))
    const { name = '', model = modelOf(old) } = request
    // The order matters: id, type and creation date survive from the old template, while the
    // fields derived from the model replace the old ones, even with undefined when a product is no
    // longer named.
    const changed = { ...old, ...fieldsOf(customer, model), name, model }
    keep(
      customer,
      ownOf(customer).map(template => (template === old ? changed : template)),
    )
    return context.json({ result: true, templateId: id })
  })
  routes.delete('/v1/templates/:id{\\d+}', context => {
    const customer = context.get('customer')
    const others = ownOf(customer).filter(({ id }) => id !== context.req.param('id'))
    // An equal length means that the filter removed nothing, so there was no such template.
    if (others.length === ownOf(customer).length) return context.notFound()
    keep(customer, others)
    return context.json({ result: true })
  })
  return routes
}
