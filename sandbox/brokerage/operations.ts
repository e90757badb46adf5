/*
 * Serves a customer's brokerage history: pages, searches, single operations, mailing and printing.
 * All of these draw on one combined list, made afresh for each request from the general ledger's
 * top-ups and a separate book. Since single operations are looked up in that list too, an id that
 * belongs to another customer is simply not found.
 */
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { mailRequest, readBody } from '../body'
import type { Customer } from '../customer'
import { print } from '../documents/pdf'
import { chequeOf } from '../documents/printedDocuments'
import { operationsOf } from '../history/ledger'
import type { SandboxOperation } from '../history/operations'
import { sendMail } from '../mail'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import { pageOf, searchRequest } from '../search'
import type { Routes } from '../subject'

/** Operations that are only in the brokerage account's history, the newest first. */
export const brokersBooks = perCustomer((): SandboxOperation[] => [])

/**
 * The two lists are joined without sorting. The result is the newest first as long as the book's
 * records are older than the ledger's top-ups, as the generated past ones are.
 */
const brokerageOperations = (bank: Bank, customer: Customer) => [
  ...operationsOf(bank, customer).filter(({ type }) => type === DocType.transferBrokerageReplenish),
  ...brokersBooks(bank, customer),
]

const findOperation = (bank: Bank, customer: Customer, id: string) =>
  brokerageOperations(bank, customer).find(operation => operation.id === id)

export function operationRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/broker/operations', context => {
    // Query values arrive as text, hence the conversion below; without them the page starts at 0
    // and has a limit of 100.
    const { _offset = 0, _limit = 100 } = context.req.query()
    const operations = brokerageOperations(bank, context.get('customer'))
    return context.json(pageOf(operations, { _offset: Number(_offset), _limit: Number(_limit) }))
  })
  routes.post('/v1/broker/operations/search', async context => {
    const request = await readBody(context, searchRequest)
    const operations = brokerageOperations(bank, context.get('customer'))
    // The extra flag exists while pageOf applies the request, and is taken off again before the
    // answer, so the client gets the same fields as from the plain list.
    const { list, ...reply } = pageOf(
      operations.map(one => ({ ...one, filterWithoutExternal: true })),
      request,
    )
    return context.json({ ...reply, list: list.map(({ filterWithoutExternal, ...operation }) => operation) })
  })
  routes.get('/v1/broker/operations/:id', context => {
    const operation = findOperation(bank, context.get('customer'), context.req.param('id'))
    return operation ? context.json(operation) : context.notFound()
  })
  routes.post('/v1/broker/operations/:id/mail', async context => {
    const { email } = await readBody(context, mailRequest)
    const customer = context.get('customer')
    // A refusal leaves the handler here, so nothing is mailed for an unknown id. The address has
    // been checked before that.
    const { docNumber } = findOperation(bank, customer, context.req.param('id')) ?? refuse('Операция не найдена')
    sendMail(customer, `Брокерская операция № ${docNumber} отправлена на ${email}`)
    return context.json({ result: true })
  })
}

/**
 * Registered on a separate set of routes for files, which is why the path can be the same as that
 * of the JSON answer.
 */
export function printedOperations(files: Routes, bank: Bank) {
  files.get('/v1/broker/operations/:id', context => {
    const customer = context.get('customer')
    const operation = findOperation(bank, customer, context.req.param('id'))
    return print(context, operation && chequeOf(`Брокерская операция № ${operation.docNumber}`, customer, operation))
  })
}
