/*
 * Keeps the transfer templates of payment pages: serveNewTemplate adds one creation route per path
 * and type, and transferTemplateRoutes reads, changes and deletes. Templates sit in the collection
 * by id that templatesOf returns for a customer. Bodies are checked against templateBody first,
 * then the name is checked, and only then is anything written. The model is stored whole, and the
 * fields for lists are derived from it again at each write.
 */
import * as v from 'valibot'
import type { Bank } from '../bank'
import { readBody } from '../body'
import type { Customer } from '../customer'
import { findWallet } from '../products/balances'
import { findBank } from '../products/banks'
import type { Routes } from '../subject'
import { checkNameIsFree, type Model, type StandTemplate, templateName, templatesOf } from './templates'

/**
 * One schema serves both creating and changing. The model may hold any values under its keys,
 * which is why fieldsOf passes what it takes through text.
 */
const templateBody = v.object({
  name: templateName,
  frequent: v.optional(v.boolean()),
  model: v.optional(v.record(v.string(), v.unknown())),
})

const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

/** What lists show of a template. */
function fieldsOf(bank: Bank, customer: Customer, model: Model) {
  const [source, target] = [model.from, model.to].map(id => findWallet(bank, customer, text(id)))
  // The receiver's name is the first of fio, orgName and toName that is present. For the number, a
  // product of the customer goes first, and the account typed into the document counts only when
  // there is none.
  return {
    amount: text(model.amount),
    fromId: source?.id,
    fromNumber: source?.number,
    fromCurrencyIsoCode: source?.currencyIsoCode,
    receiverName: text(model.fio ?? model.orgName ?? model.toName),
    toId: target?.id,
    toNumber: target?.number ?? text(model.account ?? model.toAccount),
    toCurrencyIsoCode: target?.currencyIsoCode,
  }
}

/**
 * For a template kept without a model, rebuilds the least a page needs from its list fields.
 */
const modelOf = ({ model, fromId, toId, amount, fromCurrencyIsoCode }: StandTemplate): Model =>
  model ?? { from: fromId, to: toId, amount, currencyIsoCode: fromCurrencyIsoCode }

/** Serves the path at which a payment page keeps a new template, which is listed under the given type. */
export function serveNewTemplate(routes: Routes, bank: Bank, path: string, type: string) {
  routes.post(path, async context => {
    const customer = context.get('customer')
    const { name, frequent = false, model = {} } = await readBody(context, templateBody)
    // Has to come before the write. Its result isn't used, so only an exception from it can stop
    // the request.
    checkNameIsFree(bank, customer, name)
    const id = bank.newId()
    const about = { id, name, type, isFrequent: frequent, createdDate: new Date().toISOString() }
    templatesOf(bank, customer).set(id, { ...fieldsOf(bank, customer, model), ...about, model })
    return context.json({ result: true, templateId: id })
  })
}

/** Templates of transfers, which the payment pages read, change and delete. */
export function transferTemplateRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/templates/:id{\\d+}', context => {
    const template = templatesOf(bank, context.get('customer')).get(context.req.param('id'))
    if (!template) return context.notFound()
    const model = modelOf(template)
    // The bank's name is looked up by BIC on each read and isn't stored with the template. If none
    // is found, the field is missing from the JSON.
    return context.json({ ...template, model, toBranchNameNew: findBank(model.bic ?? model.toBic)?.name })
  })
  routes.put('/v1/templates/:id{\\d+}', async context => {
    const [customer, id] = [context.get('customer'), context.req.param('id')]
    const old = templatesOf(bank, customer).get(id)
    if (!old) return context.notFound()
    const { name, model = modelOf(old) } = await readBody(context, templateBody)
    // The template's own id goes along, so that it can be saved under its present name.
    checkNameIsFree(bank, customer, name, id)
    // Id, type and creation date come from old; the derived fields then replace the old ones,
    // including those that are now undefined.
    templatesOf(bank, customer).set(id, { ...old, ...fieldsOf(bank, customer, model), name, model })
    return context.json({ result: true, templateId: id })
  })
  routes.delete('/v1/templates/:id{\\d+}', context => {
    // delete tells whether the id was there, so no separate lookup is needed.
    const wasThere = templatesOf(bank, context.get('customer')).delete(context.req.param('id'))
    return wasThere ? context.json({ result: true }) : context.notFound()
  })
}
