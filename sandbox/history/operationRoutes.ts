/*
 * Serves the customer's operations over HTTP: paged lists, a search, single operations, mailing,
 * merchant codes, and the signing of an operation that waits for it. Reading goes through the
 * ledger, and the lists, the search and the single operation add the right to recall just before
 * the reply, so that right is worked out anew and never stored here. Signing is the one route that
 * changes the ledger: it checks the operation, asks for a code, and books the operation as
 * processed once the code step completes.
 */
import * as v from 'valibot'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Bank } from '../bank'
import { mailRequest, readBody } from '../body'
import { askToConfirm } from '../documents/confirmations'
import { senderOf } from '../documents/receiveDocument'
import { refuse } from '../refusal'
import { pageOf, searchRequest } from '../search'
import type { Routes } from '../subject'
import { book, findOperation, lacksMoney, operationsOf } from './ledger'
import { merchantCategories } from './merchantCategories'
import type { Held } from './movements'
import { withRecall } from './recalls'
import { plansOf, repeatedPayment } from './schedules/plans'

/** All by which the customer may know an operation: its row and its window may name it differently. */
const keyWordsOf = (operation: OperationDocument) => [
  operation.merchantName,
  operation.serviceName,
  operation.receiverName,
  operation.recipientName,
  operation.payerOrReceiver,
  operation.paymentName,
  operation.description,
]

/** What a search looks at. An account is also found by what its cards have paid or received. */
function searchable(operation: OperationDocument & Held) {
  // The empty defaults let a missing id be looked up in the holders, which then yields undefined.
  // Each id becomes a pair: for a card 7 whose money lay on account 3, fromId turns into ['7',
  // '3'], so a filter by either can match.
  const { fromId = '', toId = '', chargesFromId = '', holders = {} } = operation
  return {
    ...operation,
    fromId: [fromId, holders[fromId]],
    toId: [toId, holders[toId]],
    chargesFromId: [chargesFromId, holders[chargesFromId]],
    filterWithoutExternal: !operation.external,
    keyWords: keyWordsOf(operation).join(' '),
    operation: withRecall(operation),
  }
}

export function operationRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/operations', context => {
    const { _offset = 0, _limit = 100 } = context.req.query()
    const types = context.req.queries('type')
    const operations = operationsOf(bank, context.get('customer')).map(withRecall)
    // The types are filtered before the page is cut, so offset and limit count matching
    // operations. Without a type in the query the whole history is paged.
    const wanted = types ? operations.filter(({ type = '' }) => types.includes(type)) : operations
    return context.json(pageOf(wanted, { _offset: Number(_offset), _limit: Number(_limit) }))
  })
  // All types in the customer's history, even if they may no longer make such payments.
  routes.get('/v1/operations/types', context => {
    const types = operationsOf(bank, context.get('customer')).flatMap(({ type }) => type ?? [])
    return context.json({ result: true, list: [...new Set(types)].sort() })
  })
  routes.post('/v1/operations/search', async context => {
    const request = await readBody(context, searchRequest)
    const customer = context.get('customer')
    // Only a search by name also finds plans: they are not operations, but their names are taken.
    const isByName = 'column' in request.filter && request.filter.column === 'paymentName'
    const plans = isByName ? [...plansOf(bank, customer).values()].map(plan => ({ ...plan })) : []
    const { list, ...reply } = pageOf([...plans, ...operationsOf(bank, customer)].map(searchable), request)
    // The search ran on the widened rows, whose ids are arrays. The reply unwraps the operation
    // kept inside each row, so the client gets the usual shape.
    return context.json({ ...reply, list: list.map(({ operation }) => operation) })
  })
  // The id must be digits, so words such as "types" do not match here. An unknown id is passed on
  // to later handlers instead of being answered.
  routes.get('/v1/operations/:id{\\d+}', async (context, next) => {
    const operation = findOperation(bank, context.get('customer'), context.req.param('id'))
    return operation ? context.json(withRecall(operation)) : next()
  })
  routes.post('/v1/operations/:id{\\d+}/mail', async context => {
    await readBody(context, mailRequest)
    const customer = context.get('customer')
    const id = context.req.param('id')
    // A number that is no operation may still be that of a repeated payment, which can be mailed
    // as well.
    const isOwn = findOperation(bank, customer, id) ?? repeatedPayment(bank, customer, id)
    return isOwn ? context.json({ result: true }) : context.notFound()
  })
  routes.get('/v1/mccCodes', context => context.json({ result: true, list: merchantCategories }))

  /** The customer signs an operation that waits for it, or confirms that the payment is their own. */
  routes.post('/v1/confirm/doc/:action{sign|fraud}', async context => {
    const { docId } = await readBody(context, v.object({ docId: v.string() }))
    const { session, customer } = senderOf(context)
    // Runs twice, when the code is asked for and again on completion, because the status or the
    // balance may change in between. The operation has taken no money while "inprogress", so its
    // full sum must still be there.
    const waiting = () => {
      const operation = customer && findOperation(bank, customer, docId)
      if (operation?.status !== 'inprogress') refuse('Операция уже не ждет подтверждения')
      return lacksMoney(bank, customer, [operation]) ? refuse('Недостаточно средств для перевода') : operation
    }
    const complete = () => {
      // Booking under the known id changes that operation instead of adding one. Its money moves
      // at this moment, and an operation from an earlier day gets today's date.
      const model = book(bank, customer, { id: waiting().id, status: 'processed', actions: {}, needConfirmFA: false })
      return { result: true, docId, status: 'processed', model }
    }
    const order = { session, customer, steps: ['code'], fields: { model: waiting() }, complete } as const
    return context.json(askToConfirm(bank, order))
  })
}
