/*
 * Saves, reads, changes and deletes the templates whose fields a payment page fills in. A page
 * sends a model, from which the fields for lists are derived, and both are stored together. A
 * template made from an operation has only the operation's fields, so its model is rebuilt under
 * the page's names on reading. Changing such a template stores a model, and from then on that one
 * is used.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { readBody } from '../body'
import type { Customer } from '../customer'
import { findWallet } from '../products/balances'
import { findBank } from '../products/banks'
import { findProvider } from '../services/providers'
import type { Routes } from '../subject'
import { withHiddenNumbers } from './cardNumbers'
import { checkNameIsFree, type Model, type SandboxTemplate, templateName, templatesOf } from './templates'

const templateBody = v.object({
  name: templateName,
  frequent: v.optional(v.boolean()),
  model: v.optional(v.record(v.string(), v.unknown())),
})

/**
 * In these tables the key is the field of the model and the value is the field of the operation
 * from which it is read.
 */
const ownNames = { chargesFrom: 'chargesFromId', toName: 'receiverName', amountFrom: 'amount', ground: 'description' }
const byDetails = { account: 'toNumber', bic: 'toBranchBic', kpp: 'toKpp', payerInn: 'inn' }
const toBudget = {
  toName: 'receiverName',
  toAccount: 'toNumber',
  toBic: 'toBranchBic',
  tag: 'adminTag',
  field101: 'taxStatus',
  field102: 'kpp',
  field103: 'toKpp',
  field104: 'taxCBC',
  field105: 'taxOKATO',
  field106: 'taxReason',
  field107: 'taxPeriod',
  field107Param1: 'taxPeriodParam1',
  field107Param2: 'taxPeriodParam2',
  field107Param3: 'taxPeriodParam3',
  field108: 'taxDocNum',
  field109: 'taxDocDate',
}
/** Under which names an operation has the fields of its document. The others are called alike. */
const operationNames = new Map<unknown, Readonly<Record<string, string>>>([
  [DocType.friend, ownNames],
  [DocType.foreign, ownNames],
  [DocType.visa, ownNames],
  [DocType.currency, ownNames],
  [DocType.phone, ownNames],
  [DocType.FPS, {}],
  [DocType.private, { ...byDetails, fio: 'receiverName' }],
  [DocType.individual, { ...byDetails, fio: 'receiverName' }],
  [DocType.legal, { ...byDetails, orgName: 'receiverName' }],
  [DocType.budget, toBudget],
])

/**
 * Anything but a filled string becomes undefined, so that a fallback after it can apply.
 */
const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

/** What lists show of a template. */
function fieldsOf(bank: Bank, customer: Customer, model: Model) {
  const source = findWallet(bank, customer, text(model.from))
  const target = findWallet(bank, customer, text(model.to))
  // The ids, types and currencies come from the customer's own products. A recipient elsewhere has
  // no wallet, so only its number and name are taken from the model.
  return {
    amount: text(model.amount ?? model.amountFrom),
    serviceId: text(model.serviceId),
    fromId: source?.id,
    fromNumber: source?.number,
    fromType: source?.walletType,
    fromCurrencyIsoCode: source?.currencyIsoCode,
    receiverName: text(model.fio ?? model.orgName ?? model.toName) ?? findProvider(text(model.serviceId))?.record.name,
    toId: target?.id,
    toNumber: target?.number ?? text(model.account ?? model.toAccount ?? model.toNumber),
    toCurrencyIsoCode: target?.currencyIsoCode,
  }
}

/**
 * A stored model is returned as it is. Otherwise the list of field values becomes an object by
 * ids: the contract field of demo template 700005 gives { contract: '55-020977' }.
 */
const plainModelOf = ({
  model,
  fromId,
  toId,
  amount,
  fromCurrencyIsoCode,
  serviceId,
  fieldValues,
}: SandboxTemplate): Model =>
  model ?? {
    from: fromId,
    to: toId,
    amount,
    currencyIsoCode: fromCurrencyIsoCode,
    serviceId,
    fieldValues: fieldValues && Object.fromEntries(fieldValues.map(({ id, value }) => [id, value])),
  }

/** A template that was made from an operation has no model. */
function modelOf(template: SandboxTemplate): Model {
  const names = operationNames.get(template.type)
  // Types without a table, such as a payment for a service, need no renaming.
  if (template.model || !names) return plainModelOf(template)
  const operation: Model = { ...template }
  // These are the template's own data or go by another name in a model. The receiver's name comes
  // back through the table, as orgName for a legal entity.
  const { id, name, createdDate, commission, chargesFromId, receiverName, ...fields } = operation
  const renamed = Object.fromEntries(Object.entries(names).map(([field, source]) => [field, operation[source]]))
  // A UIN belongs to one charge, and that one is paid.
  const ofCharge = template.type === DocType.budget && fields.uip !== '0' && { uip: undefined, amount: undefined }
  // The order matters: plainModelOf brings the amount back, so the fields of a paid charge must be
  // cleared last. With the uip '0' both uip and amount stay.
  return { ...fields, ...plainModelOf(template), ...renamed, ...ofCharge }
}

/**
 * Only these two types can carry whole card numbers, which are replaced by a masked and an
 * encrypted form before anything is stored.
 */
const kept = (bank: Bank, customer: Customer, type: string | undefined, model: Model): Model =>
  type === DocType.friend || type === DocType.foreign ? withHiddenNumbers(bank, customer, model) : model

/** Serves the path at which a payment page saves a new template, which is listed under the given type. */
export function serveNewTemplate(routes: Routes, bank: Bank, path: string, type: string) {
  routes.post(path, async context => {
    const customer = context.get('customer')
    const { name, frequent = false, model: sent = {} } = await readBody(context, templateBody)
    // This comes before fieldsOf, which copies toNumber from the model: otherwise the list would
    // show the whole card number.
    const model = kept(bank, customer, type, sent)
    checkNameIsFree(bank, customer, name)
    const id = bank.newId()
    const about = { id, name, type, isFrequent: frequent, createdDate: written() }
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
    // A budget model names its bank in toBic, the others in bic. Without a known bank the field is
    // missing from the JSON.
    return context.json({ ...template, model, toBranchNameNew: findBank(model.bic ?? model.toBic)?.name })
  })
  routes.put('/v1/templates/:id{\\d+}', async context => {
    const customer = context.get('customer')
    const id = context.req.param('id')
    const old = templatesOf(bank, customer).get(id)
    if (!old) return context.notFound()
    // A request that only renames the template sends no model, so the present one is used and
    // stored.
    const { name, model: sent = modelOf(old) } = await readBody(context, templateBody)
    const model = kept(bank, customer, old.type, sent)
    // Its own id is passed, so that saving under an unchanged name is not refused.
    checkNameIsFree(bank, customer, name, id)
    // The derived fields replace the old ones even where they are undefined, so a product that was
    // removed from the model doesn't linger in the list. The type and the creation date stay.
    templatesOf(bank, customer).set(id, { ...old, ...fieldsOf(bank, customer, model), name, model })
    return context.json({ result: true, templateId: id })
  })
  routes.delete('/v1/templates/:id{\\d+}', context => {
    const wasThere = templatesOf(bank, context.get('customer')).delete(context.req.param('id'))
    return wasThere ? context.json({ result: true }) : context.notFound()
  })
}
