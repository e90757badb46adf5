/*
 * Keeps each customer's invoices and lets them be listed, opened from a link, searched for,
 * deleted, printed and paid. For a payment, providerOfInvoice turns an invoice into a provider
 * with a ready form, which the payment dialogue then treats like any other. The paid state comes
 * from two places: the invoice's own status, and the status of an operation in the history that
 * names the invoice. needOpenInvoice checks both before a payment or a deletion.
 */
import * as v from 'valibot'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { filledText, readBody } from '../body'
import type { Customer } from '../customer'
import { print, printedSum, printedTime } from '../documents/pdf'
import { operationsOf } from '../history/ledger'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import { searchRequest } from '../search'
import type { Routes } from '../subject'
import { demoInvoices, linkedInvoice, newInvoice, type SandboxInvoice } from './demoInvoices'
import { needProvider, type Provider } from './providers'

/**
 * An invoice is stored under its own id, and a change replaces the whole object.
 */
const invoicesOf = perCustomer(() => new Map<string, SandboxInvoice>())

export function addDemoInvoices(bank: Bank, customer: Customer) {
  for (const invoice of demoInvoices(bank.startedAt.getTime())) invoicesOf(bank, customer).set(invoice.id, invoice)
}

/** The invoice with the status of its latest payment. */
const shown = (bank: Bank, customer: Customer, invoice: SandboxInvoice) => ({
  ...invoice,
  docStatus: operationsOf(bank, customer).find(({ invoiceId }) => invoiceId === invoice.id)?.status ?? '',
})

/** Finds an invoice. One that is unknown, paid or being paid is refused. */
function needOpenInvoice(bank: Bank, customer: Customer, id: string, paying: readonly string[] = ['inprogress']) {
  const invoice = shown(bank, customer, invoicesOf(bank, customer).get(id) ?? refuse('Счет не найден'))
  if (invoice.invoiceStatus === 'PAID') refuse('Счет уже оплачен')
  // INPROCESS is refused whatever the caller passes; only the check against the history depends on
  // paying.
  if (invoice.invoiceStatus === 'INPROCESS' || paying.includes(invoice.docStatus)) refuse('Счет уже оплачивается')
  return invoice
}

/** The shop's provider with a form that the invoice has filled. */
export function providerOfInvoice(bank: Bank, customer: Customer, id: string): Provider {
  // docStatus is worked out at each reading, so it is taken off here and does not get into the
  // stored invoice when execute saves it as paid.
  const { docStatus, ...invoice } = needOpenInvoice(bank, customer, id)
  const { serviceId, billNum, billFor, toName, totalAmount, validUntil } = invoice
  // The times are compared as text, which needs a format that sorts in order of time. An invoice
  // without a due date does not expire.
  if (validUntil && validUntil < written()) refuse('Счет просрочен')
  const label = (id: string, name: string, defVal?: string) => ({ id, name, reqType: 'label', visible: true, defVal })
  // The provider's record is kept except for the recipient, which becomes the shop. There is a
  // single step, so the next request after it already pays. The amount is read-only, so the check
  // of values returns the invoice's total whatever sum the customer sends.
  return {
    record: { ...needProvider(serviceId).record, recipient: toName },
    steps: [
      () => [
        label('billNum', 'Номер счета', billNum),
        label('billFor', 'Счет выставлен за', billFor),
        { id: 'amount', reqType: 'money', isAmount: true, readOnly: true, defVal: String(totalAmount) },
      ],
    ],
    chargeDetails: { invoiceId: id, isInvoice: true, description: billFor },
    charge: {
      // At the second check the payment in progress is this one, which must not count.
      refusal: () => void needOpenInvoice(bank, customer, id, []),
      // Marks the invoice as paid, after which needOpenInvoice refuses a second payment and a
      // deletion.
      execute: () => invoicesOf(bank, customer).set(id, { ...invoice, invoiceStatus: 'PAID' }),
    },
  }
}

const wrongLink = 'В ссылке нет реквизитов счета'
const link = v.object({ inn: filledText(wrongLink), billNum: filledText(wrongLink), billDate: filledText(wrongLink) })

export function invoiceRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/invoices', context => {
    const customer = context.get('customer')
    const list = [...invoicesOf(bank, customer).values()]
      .map(invoice => shown(bank, customer, invoice))
      .sort((one, other) => (other.billDate ?? '').localeCompare(one.billDate ?? ''))
    return context.json({ result: true, list })
  })
  routes.post('/v1/invoices', async context => {
    const { inn, billNum, billDate } = await readBody(context, link)
    const invoices = invoicesOf(bank, context.get('customer'))
    // Opening the same link again finds the invoice by shop and number, so it keeps its id and
    // status and no second copy appears. A new id is taken only when nothing was found, and a link
    // with an unknown inn is refused.
    const known = [...invoices.values()].find(one => one.inn === inn && one.billNum === billNum)
    const invoice = known ?? linkedInvoice(bank.newId(), inn, billNum, billDate) ?? refuse('Счет не найден')
    invoices.set(invoice.id, invoice)
    return context.json({ result: true, chargeId: invoice.id })
  })
  routes.post('/v1/invoices/update', async context => {
    // The body must have the right form, but its contents are not used: each search adds one new
    // invoice.
    await readBody(context, searchRequest)
    const id = bank.newId()
    invoicesOf(bank, context.get('customer')).set(id, newInvoice(id))
    return context.json({ result: true })
  })
  routes.delete('/v1/invoices/:id', context => {
    const customer = context.get('customer')
    // Going through needOpenInvoice means that an unknown invoice, or one paid or being paid, is
    // refused instead of deleted.
    invoicesOf(bank, customer).delete(needOpenInvoice(bank, customer, context.req.param('id')).id)
    return context.json({ result: true })
  })
}

export function printedInvoices(files: Routes, bank: Bank) {
  files.get('/v1/invoices/:id', context => {
    // Reads the store directly, so paid invoices can be printed too.
    const invoice = invoicesOf(bank, context.get('customer')).get(context.req.param('id'))
    if (!invoice) return print(context, undefined)
    const rows = [
      ['Дата', printedTime(invoice.billDate)],
      ['Получатель', invoice.toName],
      ['ИНН', invoice.inn],
      ['Счет выставлен за', invoice.billFor],
      ['Сумма', printedSum(invoice.totalAmount, 'RUR')],
    ] as const
    return print(context, { title: `Счет № ${invoice.billNum}`, blocks: [{ rows }] })
  })
}
