/*
 * Serves a customer's operations from bank.operations: lists, searches, single ones and the
 * signing of those still in progress. Reads go through operationsOf, which gives an empty list to
 * a customer without history, and updates store a new list instead of altering the old one.
 * Signing goes through askToConfirm, so the status and the balance change only once the code has
 * been accepted.
 */
import { Hono } from 'hono'
import type { SearchRequest } from '@/core/api/searchRequest'
import { addAmounts } from '@/core/money'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { askToConfirm } from '../documents/confirmations'
import { changeRests } from '../products/balances'
import { refusal } from '../refusal'
import { pageOf } from '../search'
import type { StandEnv } from '../signIn/sessions'
import { merchantCategories } from './merchantCategories'
import type { StandOperation } from './operations'

/** What a search may ask for beside the fields of an operation. */
const searchable = (operation: StandOperation) => ({
  ...operation,
  filterWithoutExternal: !operation.external,
  keyWords: [operation.merchantName, operation.receiverName, operation.description].join(' '),
})

export function operationRoutes(bank: Bank) {
  const operationsOf = ({ id }: Customer) => bank.operations.get(id) ?? []
  // An id that isn't in the list leaves the operations as they were.
  const change = (customer: Customer, id: string, fields: Partial<StandOperation>) =>
    bank.operations.set(
      customer.id,
      operationsOf(customer).map(operation => (operation.id === id ? { ...operation, ...fields } : operation)),
    )

  const routes = new Hono<StandEnv>()
  routes.get('/v1/operations', context => {
    const { _offset = 0, _limit = 100 } = context.req.query()
    const types = context.req.queries('type')
    const operations = operationsOf(context.get('customer'))
    // Without a type in the query all operations count; with one, an operation that has no type is
    // left out.
    const wanted = types ? operations.filter(({ type = '' }) => types.includes(type)) : operations
    return context.json(pageOf(wanted, { _offset: Number(_offset), _limit: Number(_limit) }))
  })
  routes.post('/v1/operations/search', async context => {
    const request = await context.req.json<SearchRequest>()
    // The helper fields are added for the search and taken off again below, so the client never
    // sees them.
    const { list, ...reply } = pageOf(operationsOf(context.get('customer')).map(searchable), request)
    return context.json({ ...reply, list: list.map(({ filterWithoutExternal, keyWords, ...operation }) => operation) })
  })
  routes.get('/v1/operations/:id{\\d+}', async (context, next) => {
    const operation = operationsOf(context.get('customer')).find(({ id }) => id === context.req.param('id'))
    // An id not found here goes on to the next handler of this path, such as the one for scheduled
    // payments. That one ends with a 404, so these routes have to be registered before it.
    return operation ? context.json(operation) : next()
  })
  routes.post('/v1/operations/:id{\\d+}/mail', context => context.json({ result: true }))
  routes.get('/v1/mccCodes', context => context.json({ result: true, list: merchantCategories }))

  /** The customer signs an operation that has waited for it, or says that it is he who pays. */
  routes.post('/v1/confirm/doc/:action{sign|fraud}', async context => {
    const { docId } = await context.req.json<{ readonly docId?: string }>()
    const [session, customer] = [context.get('session'), context.get('customer')]
    const operation = customer && operationsOf(customer).find(({ id }) => id === docId)
    // Covers an unknown id and a missing customer too, as both leave operation undefined.
    if (operation?.status !== 'inprogress') {
      return context.json(refusal('Операция уже не ждет подтверждения'))
    }
    // Runs after the last step. The fee is charged on top: 1000 with a fee of 10 lowers the
    // balance of the source by 1010. Without a fromId no balance changes.
    const complete = () => {
      const done = { status: 'processed', actions: {}, needConfirmFA: false } as const
      change(customer, operation.id, done)
      const paid = addAmounts(operation.amount, operation.commissionAmount)
      if (operation.fromId) changeRests(bank, customer, { [operation.fromId]: `-${paid}` })
      return { result: true, docId, status: 'processed', model: { ...operation, ...done } }
    }
    const order = { session, customer, steps: ['code'], fields: { model: operation }, complete } as const
    return context.json(askToConfirm(bank, order))
  })
  return routes
}
