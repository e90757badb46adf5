import type { Context } from 'hono'
import { streamSSE } from 'hono/streaming'
import * as v from 'valibot'
import type { SandboxEnv } from '../auth/sessions'
import { type Bank, endSession } from '../bank'
import { optionalText, readBody } from '../body'
import type { Session } from '../customer'
import type { Routes } from '../subject'
import type { News } from './customerStore'

/** What has changed. The bank tells all devices of the customer, which then fetch the new data. */
type Announcement =
  | 'accounts'
  | 'cards'
  | 'credits'
  | 'deposits'
  | 'brokerageAccount'
  | 'clientInfo'
  | 'autoPayment'
  | 'useractions'
  | 'cashoff'
  | 'notClientBecameClient'

/** Call it after a change of the customer's money or data: `announce(bank, customer.id, ['accounts', 'cards'])`. */
export function announce(bank: Bank, customerId: string, changed: readonly Announcement[]) {
  for (const name of new Set(changed)) bank.storeOf(customerId).announce(`server:${name}`, true)
}

/** The bank ends the customer's sessions on all devices, or on all others. */
export function endAllSessions(bank: Bank, customerId: string, kept?: Session) {
  for (const session of bank.sessions.values()) {
    if (session.customerId === customerId && session !== kept) endSession(bank, session)
  }
}

const longestWait = 25_000

const oneKey = v.object({ id: v.string() })
const someKeys = v.object({ ids: v.array(v.string()) })

const isNews = ({ dataMap }: News) => Object.keys(dataMap).length > 0

/** The customer's shared values, and two ways to wait for their changes: a delayed answer and a stream of events. */
export function crossChannelRoutes(routes: Routes, bank: Bank) {
  const storeOf = (context: Context<SandboxEnv>) => bank.storeOf(context.get('customer').id)
  const isOpen = (token: string) => bank.sessions.get(token)?.customerId !== undefined

  routes.post('/v1/omni/get', async context => {
    const { id } = await readBody(context, oneKey)
    return context.json({ data: storeOf(context).values.get(id) })
  })

  routes.post('/v1/omni/getList', async context => {
    const { ids } = await readBody(context, someKeys)
    const entries = [...storeOf(context).values].filter(([key]) => ids.includes(key))
    return context.json({ dataMap: Object.fromEntries(entries) })
  })

  routes.post('/v1/omni/set', async context => {
    const { id, data } = await readBody(context, v.object({ id: v.string(), data: v.string() }))
    storeOf(context).set(id, data)
    return context.json({ result: true })
  })

  routes.post('/v1/omni/setList', async context => {
    const { dataMap } = await readBody(context, v.object({ dataMap: v.record(v.string(), v.string()) }))
    for (const [id, data] of Object.entries(dataMap)) storeOf(context).set(id, data)
    return context.json({ result: true })
  })

  routes.post('/v1/omni/delete', async context => {
    const { id } = await readBody(context, oneKey)
    storeOf(context).values.delete(id)
    return context.json({ result: true })
  })

  routes.post('/v1/omni/onchangeList', async context => {
    const { ids, inToken } = await readBody(context, v.object({ ...someKeys.entries, inToken: optionalText }))
    const { token } = context.get('session')
    const store = storeOf(context)
    const news = store.newsSince(inToken, ids, token)
    // The first request is answered at once. With the token of its answer the client misses no later change.
    if (inToken === undefined || isNews(news)) return context.json(news)
    await store.nextChange(longestWait)
    const next = store.newsSince(inToken, ids, token)
    return isOpen(token) || isNews(next) ? context.json(next) : context.json({ result: false }, 401)
  })

  routes.get('/events', context => {
    const ids = context.req.queries('ids') ?? []
    const { token } = context.get('session')
    const store = storeOf(context)
    return streamSSE(context, async stream => {
      stream.onAbort(() => store.wake())
      let news = store.newsSince(context.req.header('Last-Event-ID'), ids, token)
      while ((isOpen(token) || isNews(news)) && !stream.aborted) {
        // Also sent without news: it tells the client where to go on from, and keeps the connection open.
        await stream.writeSSE({ event: 'omni', id: news.outToken, data: JSON.stringify(news) })
        if (isOpen(token) && !isNews(store.newsSince(news.outToken, ids, token))) await store.nextChange(longestWait)
        news = store.newsSince(news.outToken, ids, token)
      }
    })
  })
}
