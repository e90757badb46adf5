/*
 * Serves the signed-in customer's operations, by page or singly, in the order in which the bank
 * holds them.
 */
import { Hono } from 'hono'
import type { Bank } from './bank'
import type { StandEnv } from './sessions'

export function operationRoutes(bank: Bank) {
  const routes = new Hono<StandEnv>()
  routes.get('/v1/operations', context => {
    // Query values arrive as strings, hence Number below. Offset 100 with limit 50 gives places
    // 100 to 149; an offset past the end gives an empty list.
    const { _offset = 0, _limit = 100 } = context.req.query()
    const first = Number(_offset)
    const operations = bank.operations.get(context.get('customer').id) ?? []
    return context.json({ result: true, list: operations.slice(first, first + Number(_limit)) })
  })
  routes.get('/v1/operations/:id{\\d+}', context => {
    const operations = bank.operations.get(context.get('customer').id) ?? []
    const operation = operations.find(({ id }) => id === context.req.param('id'))
    return operation ? context.json(operation) : context.notFound()
  })
  return routes
}
